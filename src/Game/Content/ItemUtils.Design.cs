using Tollmere.Econ;

namespace Hollyrest;

/// Tells how an item relates to the garden that the player is designing.
public static partial class ItemUtils
{
    /// Whether another piece of the item would have to be bought, because the player has placed all pieces that they own.
    public static bool IsPreview(ItemData? item) => IsPreview(item?.Id ?? 0);

    /// <inheritdoc cref="IsPreview(ItemData?)"/>
    public static bool IsPreview(int itemId) => itemId != 0 && !NUFManager.IsFreeItemsEnabled
        && (GlobalData.DesignData?.EntryData.GetNotBorrowedCount(itemId) ?? 0) >= (GlobalData.UserData?.Inventory?.GetCount(Table.Item, itemId) ?? 0);

    public static bool IsOutOfClimate(this ItemData item) =>
        GlobalData.DesignData is { } design && item.Climate != 0 && (item.Climate & design.ChallengeData.ClimateMask) == 0;

    public static bool InActiveSet(this ItemData item) => Engine.Get<ItemSetManager>()?.InActiveSet(item) == true;
    public static int InActiveSetIndex(this ItemData item) => Engine.Get<ItemSetManager>()?.GetActiveSetIndex(item) ?? -1;
}
