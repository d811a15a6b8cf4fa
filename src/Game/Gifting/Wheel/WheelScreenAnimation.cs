using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// The animations of the wheel's screen: the opening, the reveal of each prize, and the change to the summary.
public sealed class WheelScreenAnimation : Component
{
    const float HiddenY = -1500, RestingAngle = -18, SwingAngle = 78, RayDegreesPerSecond = 6,
        RevealedScale = 0.82f, Small = 0.28f, RegularGlowAlpha = 0.8f, TextStartAbovePlace = 20;
    const double TitleSeconds = 2, TitleSlideSeconds = 1.2, OpenSeconds = 1.5, FriendsLeaveDelay = 2, SkySeconds = 0.4,
        BounceSeconds = 1.4, RestSeconds = 2, DropSeconds = 0.8, LeaveSeconds = 1, SummarySeconds = 1, FoundSeconds = 0.5;

    readonly Rectangle stem = null!, wheel = null!, rays = null!;
    readonly CanvasGroup sky = null!, summaryGroup = null!, logo = null!, prizeWords = null!, found = null!;
    readonly WheelProfilesLayout friends = null!;
    readonly WheelSummaryLayout summary = null!;
    readonly WheelPrize prize = null!;

    readonly Box heroOutline = null!;
    readonly Particles burst = null!;

    Sequence? sequence;

    public bool IsPlaying => sequence is { IsPlaying: true };

    static readonly Vector2 hidden = new(0, HiddenY);
    Vector2 stemPlace, wheelPlace, logoPlace, summaryPlace, wordsPlace;

    public override void OnCreate() => (stemPlace, wheelPlace, logoPlace, summaryPlace, wordsPlace) = (stem.AnchoredPosition, wheel.AnchoredPosition,
        logo.Rectangle.AnchoredPosition, summary.Rectangle.AnchoredPosition, prizeWords.Rectangle.AnchoredPosition);

    public override void OnUpdate()
    {
        if (sky.Alpha > 0) rays.Object.LocalAngles += new Vector3(0, 0, RayDegreesPerSecond * Loop.Delta);
    }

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

    /// Shows the title alone at first, then the friends, and then the wheel, which rises from below, grows and swings out. The row of prizes takes the friends'
    /// place once they have left.
    public void Open(SceneObject petals, bool isOver)
    {
        Stop();
        (sky.Alpha, summaryGroup.Alpha, logo.Alpha) = (0, 0, 0);
        summary.SetActive(false);
        friends.SetActive(false);
        (stem.AnchoredPosition, wheel.AnchoredPosition) = (stemPlace + hidden, wheelPlace + hidden);
        if (isOver) return;
        (petals.LocalAngles, petals.LocalScale) = (new(0, 0, RestingAngle + SwingAngle), new(0.1f));
        found.Alpha = 0;
        friends.SetActive(true);
        logo.Rectangle.AnchoredPosition = logoPlace with { Y = -Rectangle.Height / 2 };
        var opening = Begin().Append(logo.FadeTo(1, TitleSeconds)).Append(logo.SlideTo(logoPlace, TitleSlideSeconds).Ease(Ease.OutQuad));
        opening.Insert(opening.Duration - 0.4, friends.AppearWithText());
        double rises = opening.Duration - 1;
        opening.Insert(rises, stem.SlideTo(stemPlace, OpenSeconds).Ease(Ease.OutBack)).Insert(rises, wheel.SlideTo(wheelPlace, OpenSeconds).Ease(Ease.OutBack))
            .Insert(rises, Tweens.Run(SwingAngle, 0f, OpenSeconds, left => petals.LocalAngles = new(0, 0, RestingAngle + left)).Ease(Ease.OutQuad))
            .Insert(rises, petals.ScaleTo(1, OpenSeconds).Ease(Ease.OutQuad));
        opening.Insert(opening.Duration + FriendsLeaveDelay, friends.Leave()).Append(found.FadeTo(1, FoundSeconds));
    }

    /// Shows the row of prizes in place of the friends.
    public void HideFriends()
    {
        friends.SetActive(false);
        found.Alpha = 1;
    }

    /// Reveals a prize: it bounces in above the wheel, rests there, and flies to its place in the row.
    public void Reveal(LineItem reward, bool isHero, Rectangle place, Action onLanded)
    {
        Begin();
        prize.SetData(reward);
        prize.SetActive(true);
        heroOutline.SetActive(isHero);
        var pill = prizeWords.Get<Box>()!;
        pill.Gradient = isHero ? WheelRewardLayout.HeroPill : null;
        pill.Shadows = isHero ? Styles.Get<IReadOnlyList<Shadow>>("floating") : [];
        (prize.Rectangle.AnchoredPosition, prize.Object.LocalScale) = (new(0, -Rectangle.Height * 3 / 8), default);
        (prizeWords.Alpha, prizeWords.Rectangle.AnchoredPosition) = (0, wordsPlace + new Vector2(0, TextStartAbovePlace));
        sequence!.Insert(0, prize.ScaleTo(RevealedScale, BounceSeconds).Ease(Ease.OutBounce))
            .Insert(0, prizeWords.FadeTo(1, 0.6)).Insert(0, prizeWords.SlideTo(wordsPlace, 1).Ease(Ease.OutQuad))
            .Insert(0.4, burst.Play).Insert(0.4, sky.FadeTo(isHero ? 1 : RegularGlowAlpha, SkySeconds));
        double landing = BounceSeconds + RestSeconds;
        sequence.Insert(landing, prize.MoveTo(new Vector3(place.WorldArea.Center, 0), DropSeconds).Ease(Ease.OutQuad))
            .Insert(landing, prize.ScaleTo(Small, DropSeconds).Ease(Ease.OutQuad))
            .Insert(landing, sky.FadeTo(0, DropSeconds))
            .Append(() =>
            {
                prize.SetActive(false);
                onLanded();
            });
    }

    public void ShowSummary()
    {
        Begin();
        summary.SetActive(true);
        friends.SetActive(true);
        EventManager.Invoke(UIEvent.WheelSummaryLayoutShown);
        summary.Rectangle.AnchoredPosition = summaryPlace + hidden;
        sequence!.Insert(0, stem.SlideTo(stemPlace + hidden, LeaveSeconds).Ease(Ease.InQuad))
            .Insert(0, wheel.SlideTo(wheelPlace + hidden, LeaveSeconds).Ease(Ease.InQuad))
            .Insert(0, logo.FadeTo(0, LeaveSeconds))
            .Insert(0, sky.FadeTo(1, SkySeconds))
            .Insert(0.4, () => summaryGroup.Alpha = 1)
            .Insert(0.4, summary.SlideTo(summaryPlace, SummarySeconds).Ease(Ease.OutQuad))
            .Insert(0.65, static () => EventManager.Invoke(AudioEvent.OnWheelSummaryShown))
            .Insert(0.65, friends.Gather());
        foreach (var reward in summary.Rewards)
        {
            reward.LocalScale = default;
            sequence.Insert(0.65, reward.ScaleTo(1, SummarySeconds).Ease(Ease.OutQuad));
        }
    }
}
