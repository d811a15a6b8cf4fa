using System.Numerics;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Animation for a claimed step: its rewards fly off, the frog leaps to the next stone, the old stone leaves, and the others move up.
public class EndlessOfferRewardAnimation : Component
{
    const float MoveSeconds = 0.3f, LeapHeight = 130;
    const double LeapSeconds = 0.45, DelayBetweenMoves = 0.1, ArrowSeconds = 0.2,
        UnlockDelay = 0.5, ArrowsDelay = 0.9, LevelButtonHoldSeconds = 0.5, HurryTimeScale = 2;
    const string LevelContent = "UserLevelButton";

    /// Position of the frog from the left edge of the stone. Free is the share of the stone's image that is empty at that edge.
    static readonly Vector2 frogOffset = new(-38, 96);
    const float Free = 0.1f;

    readonly Container container = null!;
    readonly ImageLoader frog = null!;
    readonly SceneObject arrows = null!, inputBlocker = null!;
    readonly Particles ripples = null!;

    EndlessOfferPopupAnim popupAnim = null!;

    public bool IsAnimating { get; private set; }

    public override void OnCreate() => popupAnim = Get<EndlessOfferPopupAnim>()!;
    public override void OnEnable() => SetAnimating(false);

    /// Blocks input, and keeps the back key from completing the animation.
    void SetAnimating(bool isAnimating)
    {
        IsAnimating = inputBlocker.ActiveSelf = isAnimating;
        EffectsLayerController.Controller?.PauseClearOnBackPressed = isAnimating;
    }

    public void PlaceFrog(bool isThere)
    {
        frog.SetActive(isThere);
        frog.SetData(Images.GetImage(Images.FrogId));
        frog.Object.SiblingIndex = frog.Object.Parent!.Children.Count - 1;
        frog.Rectangle.AnchoredPosition = GetFrogPosition(0);
    }

    Vector2 GetFrogPosition(int index)
    {
        var place = container.GetRect(index);
        float width = container.Instances.OfType<EndlessOfferItemLayout>().FirstOrDefault()?.StoneWidth ?? place.Width;
        return new(place.X + (place.Width - width) / 2 + Free * width + frogOffset.X, -place.Y - frogOffset.Y);
    }

    /// Plays the animation, and completes when it has ended.
    public async Task ClaimEndlessOffer(List<LineItem> rewards, int stepsLeft)
    {
        SetAnimating(true);
        try { await Play(rewards, stepsLeft); }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) SetAnimating(false);
    }

    /// Opens the popups that belong to trees and seed pack boxes.
    public static async Task OpenRewardPopups(List<LineItem> rewards)
    {
        if (rewards.Exists(LineItemUtils.IsTrees) && Engine.Get<OTPManager>() is { } trees) await trees.UpdateTrees(fetch: false, pushPopup: true);
        if (rewards.Exists(LineItemUtils.IsSeedPackBox) && Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes();
    }

    Task Play(List<LineItem> rewards, int stepsLeft)
    {
        var sequence = new Sequence().With(this);
        if (container.GetInstance(0) is EndlessOfferItemLayout claimed)
        {
            sequence.Append(claimed.GetItemRewardAnimationSequence()).Append(FlyToPurse(rewards, claimed)).Append(HideArrows());
            var next = container.Count > 1 ? container.GetInstance(1) as EndlessOfferItemLayout : null;
            if (next is null) Output.Warn("No next claimable offer, next rewarded and progress should reset.");
            else sequence.Append(Leap());
            sequence.Append(Leave()).Join(Tweens.After(0, () =>
            {
                ripples.Object.Position = claimed.Object.Position;
                ripples.Play();
            }));
            double leaving = sequence.Duration;
            sequence.Append(MoveItemsUp());
            if (next is not null)
                sequence.Insert(leaving + UnlockDelay, next.UnlockOffer()).Insert(leaving + UnlockDelay + ArrowsDelay, popupAnim.ShowArrows(stepsLeft));
        }
        return PlayInEffectsLayer(sequence);
    }

    /// Plays the sequence in the effects layer, where a touch doubles its speed.
    static async Task PlayInEffectsLayer(Sequence sequence)
    {
        EffectsLayerController.Controller?.InitializeAnimation(new EffectsLayerAnimation { Sequence = sequence, SkipAction = Hurry });
        await sequence.Ended();
        EffectsLayerController.InvokeOnInventoryChanged();

        void Hurry()
        {
            EffectsLayerContentRaiserController.Controller?.UnraiseAll();
            sequence.TimeScale = HurryTimeScale;
        }
    }

    static Sequence FlyToPurse(List<LineItem> rewards, Component from)
    {
        var sequence = new Sequence();
        var effects = EffectsLayerController.Controller;
        if (rewards.Exists(LineItemUtils.IsCoinsOrDiamonds))
            sequence.Insert(0, effects?.GetPlayCurrencyAnimation(rewards, from.Object.Position, null).Sequence);
        if (!rewards.Exists(LineItemUtils.IsXp)) return sequence;
        return sequence.Insert(0, static () => EventManager.Invoke(AudioEvent.OnCollectXP))
            .Insert(0, () => effects?.RaiseContent(LevelContent))
            .Insert(0, effects?.FlyUpRewardController.ExperienceAnimation(from.Object.Position).Sequence)
            .AppendWait(LevelButtonHoldSeconds).Append(() => effects?.UnraiseContent(LevelContent)).Append(EffectsLayerController.ReleaseLevelButton);
    }

    Sequence HideArrows()
    {
        var sequence = new Sequence();
        foreach (var arrow in arrows.AllBelow<EndlessOfferArrow>()) sequence.Insert(0, arrow.AnimTransform.Object.ScaleTo(0, ArrowSeconds));
        return sequence;
    }

    Sequence Leap()
    {
        Vector2 from = GetFrogPosition(0), to = GetFrogPosition(1);
        return new Sequence().Insert(0, Tweens.Run(0f, 1f, LeapSeconds, Fly));

        void Fly(float time) =>
            frog.Rectangle.AnchoredPosition = Vector2.Lerp(from, to, time) + new Vector2(0, LeapHeight * MathF.Sin(time * MathF.PI));
    }

    /// Moves the first stone out of sight.
    Sequence Leave()
    {
        var place = container.GetRect(0);
        return container.AnimateRect(0, place with { Y = place.Y - place.Height - 100 }, MoveSeconds, Ease.InBack, moveOtherRects: false, setRect: true);
    }

    Sequence MoveItemsUp()
    {
        var sequence = new Sequence();
        for (int i = 1; i < container.Count; i++)
            if (container[i] is not null)
                sequence.Insert((i - 1) * DelayBetweenMoves,
                    container.AnimateRect(i, GetRectAfterMoveUp(i), MoveSeconds, Ease.OutBack, moveOtherRects: false, setRect: true));
        return sequence.Insert(0, frog.SlideTo(GetFrogPosition(0), MoveSeconds).Ease(Ease.OutBack));
    }

    /// New place of an entry that moves up. The closing stone has a row of its own, and keeps its distance from the last step.
    Rect GetRectAfterMoveUp(int i)
    {
        Rect own = container.GetRect(i), before = container.GetRect(i - 1);
        return container[i] is EndlessOfferItemLayout.Data ? before
            : own with { Y = i == 1 ? before.Y : own.Y - before.Y + container.GetRect(i - 2).Y };
    }
}
