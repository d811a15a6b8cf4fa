using System.Numerics;

namespace Hollyrest;

/// Fits the height of a collection's popup to its plants, and fades the prize out once it is claimed.
public class NurtureCollectionPopupAnimation : Component, IPopupAnimation
{
    const float ExtraHeightWithPrize = 120, ExtraHeightWithoutPrize = -50, BoostRowHeight = 156, ExtraPadding = 20, SpaceBelowPrize = 56;
    const double Seconds = 0.5;

    readonly Rectangle header = null!;

    /// Where there isn't room for all plants, they scroll above the boosts and the prize.
    readonly Rectangle plants = null!;

    /// Row for boosts: above the prize, or in its place once that is claimed.
    readonly SceneObject boosts = null!;

    readonly CanvasGroup badgeGroup = null!, rewardsGroup = null!;

    public override void OnEnable() => ScreenFrame.Limit(Rectangle);
    public override void OnUpdate() => ScreenFrame.Limit(Rectangle);

    public void Set(bool setImmediately, NurtureCollectionData data, GridLayout gridLayout)
    {
        float height = GetPopupSize(data, gridLayout);
        bool hasPrize = !data.IsPrizeCollected;
        boosts.Rectangle!.AnchoredPosition = new(0, SpaceBelowPrize + (hasPrize ? ExtraHeightWithPrize + 28 : 0));
        plants.OffsetMin = new(0, boosts.ActiveSelf ? boosts.Rectangle.AnchoredPosition.Y + boosts.Rectangle.Height
            : hasPrize ? SpaceBelowPrize + rewardsGroup.Rectangle.Height : 0);
        if (setImmediately)
        {
            Rectangle.Height = height;
            rewardsGroup.Alpha = hasPrize ? 1 : 0;
            rewardsGroup.Interactable = rewardsGroup.BlocksPointer = hasPrize;
            return;
        }
        Tweens.To(() => Rectangle.Height, value => Rectangle.Height = value, height, Seconds).With(Object);
        rewardsGroup.FadeTo(hasPrize ? 1 : 0, Seconds).Then(() => rewardsGroup.Interactable = rewardsGroup.BlocksPointer = hasPrize);
    }

    public float GetPopupSize(NurtureCollectionData data, GridLayout gridLayout)
    {
        int rows = (data.MaxProgress + gridLayout.Columns - 1) / gridLayout.Columns;
        float boostsHeight = !boosts.ActiveSelf ? 0 : data.IsPrizeCollected ? BoostRowHeight + 50 : BoostRowHeight;
        return header.Height + GetRewardsHeightAdjustment(data) + boostsHeight
            + rows * (gridLayout.CellSize.Y + gridLayout.Options.Padding.Y) + rows * gridLayout.Options.Spacing.Y - 1
            + ExtraPadding;
    }

    public static float GetRewardsHeightAdjustment(NurtureCollectionData data) => data.IsPrizeCollected ? ExtraHeightWithoutPrize : ExtraHeightWithPrize;

    public Sequence? GetOpenTween()
    {
        badgeGroup.Alpha = 0;
        badgeGroup.FadeTo(1, Seconds);
        return null;
    }

    public Sequence? GetCloseTween()
    {
        EventManager.Invoke(UIEvent.CloseCollectionPopup);
        return null;
    }
}
