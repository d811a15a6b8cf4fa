using Tollmere.Econ;

namespace Hollyrest;

/// What an item is to the garden that the player designs.
public static partial class ItemUtils
{
    /// The player would have to buy it: all that they own stand there already.
    public static bool IsPreview(ItemData? item) => IsPreview(item?.Id ?? 0);

    /// <inheritdoc cref="IsPreview(ItemData?)"/>
    public static bool IsPreview(int itemId) => itemId != 0 && !NUFManager.IsFreeItemsEnabled
        && (GlobalData.DesignData?.EntryData.GetNotBorrowedCount(itemId) ?? 0) >= (GlobalData.UserData?.Inventory?.GetCount(Table.Item, itemId) ?? 0);

    public static bool IsOutOfClimate(this ItemData item) =>
        GlobalData.DesignData is { } design && item.Climate != 0 && (item.Climate & design.ChallengeData.ClimateMask) == 0;

    public static bool InActiveSet(this ItemData item) => Engine.Get<ItemSetManager>()?.InActiveSet(item) == true;
    public static int InActiveSetIndex(this ItemData item) => Engine.Get<ItemSetManager>()?.GetActiveSetIndex(item) ?? -1;
}
