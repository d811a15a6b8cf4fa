using System.Numerics;
using Tollmere.Econ;

namespace Hollyrest;

/// Animates the popup of a growing plant: the plant itself, the progress bar, the tilting watering can and the flying drops.
public class NurtureProgressPopupAnimation : PlantAnimationView
{
    const double FadeSeconds = 0.67, ProgressDelay = 3.5, PrizeDelay = 3, PrizeSeconds = 0.5, PrizeFadeOutDelay = 2;

    /// Fraction of the progress bar's animation for the last stage after which the popup closes, to make room for the plant's card.
    const double CloseFraction = 0.8;

    const float DropStartSeconds = 0.5f, DropSpread = 100;
    const int MaxDrops = 8;
    const double SplashDelay = 1.9;

    readonly CanvasGroup dim = null!, closeButtonCanvasGroup = null!;
    readonly NurturePopupProgressBar? progressBar;
    readonly Particles burstParticles = null!, lingeringParticles = null!, splash = null!;
    readonly NurturePopupBoostAnims? boostAnims;

    /// Template of the water drops, the watering can's spout, and the point where drops reach the plant.
    readonly Graphic waterIcon = null!;
    readonly Rectangle dropletStartPoint = null!, dropletGrowPoint = null!;

    Sequence? prizeSequence, progressBarSequence, wateringCanSequence;

    NurtureProgressPopup Popup => Get<NurtureProgressPopup>()!;

    public override void OnDisable()
    {
        TweenUtils.SafeKill(progressBarSequence);
        TweenUtils.SafeKill(prizeSequence);
        (dim.Alpha, closeButtonCanvasGroup.Alpha) = (0, 1);
        StopWatering();
    }

    public void StopWatering() => TweenUtils.SafeKill(wateringCanSequence);

    // ---- callbacks of the plant's animation ----

    public override void ShowVideo(bool showVideo)
    {
        base.ShowVideo(showVideo);
        if (showVideo && Data is not null && IsActiveAndEnabled) boostAnims?.Play(Data);
    }

    public override void OnGrowing()
    {
        ProgressBarSequence();
        if (!GameConstants.Configs.Nurture.CollectionEnabled && Data?.NurtureData is { IsOnLastStage: true }) PrizeSequence();
    }

    public Sequence ProgressBarSequence()
    {
        progressBarSequence = new Sequence().AppendWait(ProgressDelay).Append(progressBar?.AnimationSequence());
        if (GameConstants.Configs.Nurture.CollectionEnabled && Data?.NurtureData is { IsOnLastStage: true })
            progressBarSequence.Insert(progressBarSequence.Duration * CloseFraction, Popup.OnClosePressed);
        return progressBarSequence;
    }

    /// Celebrates a completed plant. The close button returns at the end, since no other popup follows.
    public Sequence PrizeSequence() => prizeSequence = new Sequence()
        .Insert(0, ParticleBurst)
        .Insert(0, dim.FadeTo(1, PrizeSeconds))
        .Insert(0, closeButtonCanvasGroup.FadeTo(0, PrizeSeconds))
        .Insert(PrizeFadeOutDelay, dim.FadeTo(0, PrizeSeconds))
        .Insert(PrizeFadeOutDelay, closeButtonCanvasGroup.FadeTo(1, PrizeSeconds))
        .PrependWait(PrizeDelay);

    public void ParticleBurst()
    {
        foreach (var particles in (Particles[])[burstParticles, lingeringParticles])
        {
            particles.Stop();
            particles.Play();
        }
    }

    /// Lets water drops fly from the player's balance to the plant, without holding up its growth.
    public void Water(int amount)
    {
        var drops = new Sequence();
        int shown = Math.Min(amount, MaxDrops);
        for (int i = 0; i < shown; i++)
            Fly(drops, Popup.CurrencyBadge.Object.Position, dropletGrowPoint.Object.Position, at: DropStartSeconds / shown * i, shift: 0);
        if (shown > 0) drops.Insert(SplashDelay, splash.Play).With(Object);
    }

    // ---- the watering can ----

    /// Completes when the can is empty, or when the popup is closed.
    public Task AnimateWateringCanAndDroplets()
    {
        if (Data?.NurtureData is not { } plant) return Task.CompletedTask;
        var can = Popup.WateringCanButton;
        can.Button.Interactable = false;
        wateringCanSequence = new Sequence()
            .Insert(0, can.SubButtons.FadeTo(0, FadeSeconds))
            .Insert(0.5, can.Can.RotateLocalTo(new(0, 0, -45), 2).Ease(Ease.OutElastic))
            .Insert(1, Droplets(plant))
            .Insert(3, can.CanvasGroup.FadeTo(0, FadeSeconds));
        return wateringCanSequence.Ended();
    }

    /// If the can's water is enough for the next stage, the drops for it fly to the plant. All others fly to the player's balance.
    Sequence Droplets(NurtureData plant)
    {
        int water = GameConstants.Configs.Nurture.WateringCanWater;
        int needed = Popup.CouldGrowWithWateringCan() ? Math.Min(NurtureUtils.GetGrowCost(plant), water) : 0;
        var purse = Popup.CurrencyBadge;
        var drops = new Sequence().OnKill(() => purse.Object.LocalScale = Vector3.One);
        if (water > needed) drops.Insert(2, purse.ScaleTo(1.25f, 0.5).Ease(Ease.InOutQuad));
        for (int i = 0; i < water; i++)
        {
            var target = i < needed ? dropletGrowPoint : purse.Rectangle;
            Fly(drops, dropletStartPoint.Object.Position, target.Object.Position, at: DropStartSeconds / water * i, shift: DropSpread / water * i);
        }
        if (water > needed) drops.Append(purse.ScaleTo(1, 0.5).Ease(Ease.InOutQuad));
        return drops;
    }

    void Fly(Sequence drops, Vector3 from, Vector3 to, double at, float shift)
    {
        var drop = CreateUtils.AddChild(Popup.Object, waterIcon.Object);
        drop.Position = from;
        drop.Rectangle!.AnchoredPosition += new Vector2(shift);
        drop.LocalScale = Vector3.Zero;
        drops.Insert(at, drop.ScaleTo(2, 0.5).Ease(Ease.OutBounce))
            .Insert(at + 0.5, Go(drop, to.X, static (place, x) => place with { X = x }, static place => place.X).Ease(Ease.OutExpo))
            .Insert(at + 0.5, Go(drop, to.Y, static (place, y) => place with { Y = y }, static place => place.Y).Ease(Ease.InExpo))
            .Insert(at + 1.5, drop.ScaleTo(0.5f, 0.5).OnKill(drop.Destroy))
            .Insert(at + 2, drop.Destroy);
    }

    /// Moves a drop along one axis. The different easing of the two axes bends its path.
    static Tween Go(SceneObject drop, float to, Func<Vector3, float, Vector3> with, Func<Vector3, float> of) =>
        Tweens.To(() => of(drop.Position), value => drop.Position = with(drop.Position, value), to, 1.5).With(drop);
}
