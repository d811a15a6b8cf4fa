using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a tag with the most important fact about an item, such as its event, its limited availability, or that it is new.
public class ItemTag : Layout
{
    readonly Pill pill = null!;

    /// Sheen over the tags of items that the player can win at the moment.
    readonly SceneObject? lightSheenAnimation;

    ItemData? itemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref itemData);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        var tag = itemData is null ? default : Choose(itemData);
        Object.ActiveSelf = tag.Text is not null;
        lightSheenAnimation.SafeSetActive(tag.Shines);
        if (tag.Text is not null) pill.Set(tag.Text, tag.Color);
    }

    /// Returns the first tag that applies. Current events take precedence over past ones.
    static (string? Text, Color Color, bool Shines) Choose(ItemData item)
    {
        if (item.IsInBundle(out _, includeDiamondBundles: !Configs.ExcludeBuyAllBundlesInChallengeShop))
            return (StringConstants.ItemTags.BundleItem, Colors.LumbrelYellow, false);
        bool isOffered = item.IsFromActiveEndlessOffer(), isCoop = item.IsFromCurrentCoop(), isPass = item.IsFromCurrentRezozoReve();
        if (item.IsEndlessOfferExclusive() && isOffered) return Exclusive(true);
        if (item.IsCoopExclusive() && isCoop) return Exclusive(true);
        if (item.IsRezozoReveExclusive() && isPass) return (StringConstants.ItemTags.RezozoReve, Colors.SeasonPassGold, false);
        if (item.IsRezozoReveExclusive() && item.IsFromCurrentNewUserRezozoReve())
            return (StringConstants.ItemTags.WelcomePassItem, Colors.SeasonPassBlue, false);
        if (item.IsEndlessOfferExclusive()) return Exclusive(isOffered);
        if (item.IsCoopExclusive()) return Exclusive(isCoop);
        if (item.IsRezozoReveExclusive()) return (StringConstants.ItemTags.RezozoReve, Colors.DisabledGrey, false);
        if (item.IsUnlockedWithNurture()) return (StringConstants.ItemTags.Grown, Colors.GrownGreen, false);
        if (item.IsSpecialty()) return (StringConstants.ItemTags.Limited, item.IsExpired() ? Colors.DisabledGrey : Colors.LumbrelYellow, false);
        if (item.InActiveSet()) return (StringConstants.ItemTags.InSet, Colors.TextDefaultDarkBlue, false);
        return item.IsNew() ? (StringConstants.ItemTags.New, Colors.BadgeBlue, false) : default;
    }

    static (string, Color, bool) Exclusive(bool isActive) =>
        (StringConstants.ItemTags.Exclusive, isActive ? Colors.ExclusiveGold : Colors.DisabledGrey, isActive);
}
