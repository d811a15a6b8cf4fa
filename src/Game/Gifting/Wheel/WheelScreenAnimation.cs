using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// How the wheel grows, what it looks like when something was won, and how the wheel makes way for all that it has brought.
public sealed class WheelScreenAnimation : Component
{
    const float Below = -1500, Resting = -18, Swing = 78, RaysTurn = 6, Small = 0.28f, RegularGlow = 0.8f;
    const double OpenSeconds = 1.5, SkySeconds = 0.4, RiseSeconds = 1.4, ShownSeconds = 1, DropSeconds = 0.5, LeaveSeconds = 1;

    /// Where the prize hangs on its petal, and where it is admired, from the upper edge.
    static readonly Vector2 onPetal = new(0, -514), high = new(0, -300);

    readonly Rectangle stem = null!, wheel = null!, rays = null!, summary = null!;
    readonly CanvasGroup sky = null!, friends = null!, summaryGroup = null!, logo = null!;
    readonly WheelPrize prize = null!;
    readonly Particles burst = null!;

    Sequence? sequence;

    public bool IsPlaying => sequence is { IsPlaying: true };

    static readonly Vector2 hidden = new(0, Below);
    Vector2 stemPlace, wheelPlace;

    public override void OnCreate() => (stemPlace, wheelPlace) = (stem.AnchoredPosition, wheel.AnchoredPosition);

    public override void OnUpdate()
    {
        if (sky.Alpha > 0) rays.Object.LocalAngles += new Vector3(0, 0, RaysTurn * Loop.Delta);
    }

    /// Everything at once, as if the player had waited.
    public void Complete() => sequence?.Complete();

    public void Stop()
    {
        TweenUtils.SafeKill(sequence);
        prize.SetActive(false);
    }

    Sequence Begin()
    {
        Complete();
        return sequence = new Sequence().With(this);
    }

    /// It rises from below and swings out. The friends stand where prizes will, as long as there are none.
    public void Open(SceneObject petals, bool hasPrizes, bool isOver)
    {
        Stop();
        (sky.Alpha, friends.Alpha, summaryGroup.Alpha) = (0, 0, 0);
        summary.SetActive(false);
        (stem.AnchoredPosition, wheel.AnchoredPosition) = (stemPlace + hidden, wheelPlace + hidden);
        logo.Alpha = 0;
        if (isOver) return;
        petals.LocalAngles = new(0, 0, Resting + Swing);
        Begin().Insert(0, stem.SlideTo(stemPlace, OpenSeconds).Ease(Ease.OutBack)).Insert(0, wheel.SlideTo(wheelPlace, OpenSeconds).Ease(Ease.OutBack))
            .Insert(0.2, Tweens.Run(Swing, 0f, OpenSeconds, left => petals.LocalAngles = new(0, 0, Resting + left)).Ease(Ease.OutBack))
            .Insert(0.9, logo.FadeTo(1, 0.5)).Insert(1.2, friends.FadeTo(hasPrizes ? 0 : 1, 0.5));
    }

    public void HideFriends() => friends.FadeTo(0, 0.3);

    /// The prize leaves its petal, is admired, and drops into the place that waits for it.
    public void Reveal(LineItem reward, WheelPetal petal, bool isHero, Rectangle place, Action onLanded)
    {
        Begin();
        prize.SetData(reward);
        prize.SetActive(true);
        petal.Prize.SetActive(false);
        (prize.Rectangle.AnchoredPosition, prize.Object.LocalScale) = (onPetal, new(Small));
        sequence!.Insert(0, sky.FadeTo(isHero ? 1 : RegularGlow, SkySeconds))
            .Insert(0, logo.FadeTo(0, SkySeconds))
            .Insert(0, prize.SlideTo(high, RiseSeconds).Ease(Ease.OutCubic))
            .Insert(0, prize.ScaleTo(isHero ? 1 : 0.8f, RiseSeconds).Ease(Ease.OutBack))
            .Insert(0.2, () => { if (isHero) burst.Play(); });
        double landing = RiseSeconds + ShownSeconds;
        sequence.Insert(landing, prize.MoveTo(new Vector3(place.WorldArea.Center, 0), DropSeconds).Ease(Ease.InQuad))
            .Insert(landing, prize.ScaleTo(Small, DropSeconds).Ease(Ease.InQuad))
            .Insert(landing, sky.FadeTo(0, DropSeconds))
            .Insert(landing, logo.FadeTo(1, DropSeconds))
            .Append(() =>
            {
                prize.SetActive(false);
                petal.Prize.SetActive(true);
                onLanded();
            });
    }

    public void ShowSummary()
    {
        Begin();
        summary.SetActive(true);
        EventManager.Invoke(UIEvent.WheelSummaryLayoutShown);
        sequence!.Insert(0, stem.SlideTo(stemPlace + hidden, LeaveSeconds).Ease(Ease.InQuad))
            .Insert(0, wheel.SlideTo(wheelPlace + hidden, LeaveSeconds).Ease(Ease.InQuad))
            .Insert(0, logo.FadeTo(0, SkySeconds))
            .Insert(0, sky.FadeTo(1, SkySeconds))
            .Insert(0.4, friends.FadeTo(1, SkySeconds))
            .Insert(0.25, static () => EventManager.Invoke(AudioEvent.OnWheelSummaryShown))
            .Insert(0.4, summaryGroup.FadeTo(1, SkySeconds));
    }
}
