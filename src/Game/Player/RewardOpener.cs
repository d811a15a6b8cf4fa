using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Opens the seed pack boxes that the player has received, and offers to plant his trees. The inventory has to contain them already.
static class RewardOpener
{
    public static async Task Open(IEnumerable<LineItem>? won)
    {
        var kinds = (won ?? []).ToList();
        if (kinds.Exists(LineItemUtils.IsSeedPackBox) && Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes();
        if (kinds.Exists(LineItemUtils.IsTrees) && Engine.Get<OTPManager>() is { } trees) await trees.UpdateTrees(fetch: false, pushPopup: false);
    }

    /// Opens the boxes of a purchase, and also offers trees that were left from before.
    public static Task OpenBought(IEnumerable<LineItem> bought) => Open(bought.Append(new(Table.Currency, Currency.Trees, 0)));

    /// Delivers rewards after the player has left the screen on which he claimed them. They fly from the middle of the screen.
    public static void PresentRewards(List<LineItem>? won)
    {
        EffectsLayerController.Controller?.PlayCurrencyAnimation(sourcePosition: null);
        _ = Open(won);
    }

    /// Returns the player's unopened boxes and unplanted trees.
    public static List<LineItem> GetUnopened(InventoryData? inventory) => inventory is null ? [] :
        [.. inventory.GetOwnedLineItems(Table.SeedPackBox), inventory.GetLineItem(Table.Currency, Currency.Trees)];

    /// Opens the boxes and offers the trees that have been added since an earlier state.
    public static Task OpenNew(InventoryData? inventory, List<LineItem> before) =>
        Open(GetUnopened(inventory).Where(item => item.c > before.Find(item.IsSame).c));

    /// Opens all boxes that are left, and offers the trees unless the player was asked about them already.
    public static Task OpenRemaining(InventoryData? inventory) =>
        Open(GetUnopened(inventory).Where(static item => !item.IsTrees() || Engine.Get<OTPManager>() is { HasNewTrees: true }));
}
