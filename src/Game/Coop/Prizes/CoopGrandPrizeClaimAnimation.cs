using System.Numerics;

namespace Hollyrest;

/// Opening animation of the grand prize: the completed goals of all teams appear one after the other, then fade out for the prize.
public class CoopGrandPrizeClaimAnimation : CoopPrizeAnimation
{
    const double StartDelay = 0.5, GoalInterval = 0.4, SlideSeconds = 0.8, PopDelay = 2.7, ShowSeconds = 1, StaggerDelay = 0.1;
    const float Small = 0.9f;

    readonly CanvasGroup popupCanvasGroup = null!, claimButtonCanvasGroup = null!, bouquetsSectionCanvasGroup = null!;
    readonly Particles particleBurst = null!;
    readonly SceneObject backgroundShine = null!;
    readonly List<CoopLevelUpImageLayout> completedBouquetLayouts = [];
    readonly CoopRewardsLayout coopRewardsLayout = null!;
    readonly List<CanvasGroup> slideInCanvasGroups = [];

    void Initialize()
    {
        (popupCanvasGroup.Alpha, bouquetsSectionCanvasGroup.Alpha, claimButtonCanvasGroup.Alpha) = (0, 1, 0);
        backgroundShine.ActiveSelf = false;
        foreach (var part in slideInCanvasGroups) part.Alpha = 0;
        var goals = GlobalData.CoopData?.CMSData?.GoalImages ?? [];
        for (int i = 0; i < completedBouquetLayouts.Count; i++)
        {
            var bouquet = completedBouquetLayouts[i];
            bouquet.SetData(goals.ElementAtOrDefault(i) is [.., var last] ? AssetManager.GetPath(last) : null);
            bouquet.SetBlurred(false);
            bouquet.NormalImage.Alpha = 0;
            bouquet.Object.LocalScale = new(Small);
        }
    }

    public override Sequence GetOpenTween()
    {
        Initialize();
        var celebration = new Sequence();
        for (int i = 0; i < completedBouquetLayouts.Count; i++) celebration.Insert(StartDelay + i * GoalInterval, Reveal(completedBouquetLayouts[i]));
        celebration.Insert(PopDelay, particleBurst.Play).Insert(PopDelay, () => backgroundShine.ActiveSelf = true);
        foreach (var bouquet in completedBouquetLayouts) celebration.Insert(PopDelay, bouquet.ScaleTo(1, ShowSeconds).Ease(Ease.OutBack));
        celebration.Insert(PopDelay, bouquetsSectionCanvasGroup.FadeTo(0, ShowSeconds)).Insert(PopDelay, popupCanvasGroup.FadeTo(1, ShowSeconds));
        double at = PopDelay + ShowSeconds;
        for (int i = 0; i < slideInCanvasGroups.Count; i++) celebration.Insert(at + i * StaggerDelay, SlideIn(slideInCanvasGroups[i]));
        celebration.Insert(celebration.Duration - 0.25, Pop(claimButtonCanvasGroup));
        return AddPrizeEffects(celebration.Append(AnimateItems), "CoopGrandPrizeContent", PopDelay + ShowSeconds);
    }

    void AnimateItems()
    {
        foreach (var reward in coopRewardsLayout.Rewards.Where(static one => one.IsItemReward)) _ = reward.AnimateReward();
    }

    static Sequence Reveal(CoopLevelUpImageLayout bouquet)
    {
        var place = bouquet.Rectangle.AnchoredPosition;
        return new Sequence()
            .Insert(0, bouquet.NormalImage.FadeTo(1, SlideSeconds))
            .Insert(0, Tweens.Run(-75f, 0f, SlideSeconds, below => bouquet.Rectangle.AnchoredPosition = place + new Vector2(0, below)).Ease(Ease.OutCubic))
            .Insert(0.6, bouquet.RewardParticles.Play)
            .Insert(0.6, bouquet.ScaleTo(1, 0.1))
            .Insert(0.7, bouquet.ScaleTo(Small, 0.2));
    }
}
