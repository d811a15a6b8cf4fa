using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Boxes of seeds that were won want to be opened, and trees to be planted. The inventory has to know of them already.
static class Unpacking
{
    public static async Task Open(IEnumerable<LineItem>? won)
    {
        var kinds = (won ?? []).ToList();
        if (kinds.Exists(LineItemUtils.IsSeedPackBox) && Engine.Get<NurtureSeedPackBoxManager>() is { } boxes) await boxes.TryOpenSeedPackBoxes();
        if (kinds.Exists(LineItemUtils.IsTrees) && Engine.Get<OTPManager>() is { } trees) await trees.UpdateTrees(fetch: false, pushPopup: false);
    }

    /// After a purchase, trees that still wait from before are spoken of as well.
    public static Task OpenBought(IEnumerable<LineItem> bought) => Open(bought.Append(new(Table.Currency, Currency.Trees, 0)));

    /// Whoever has left the place where he took it gets it all the same, from the middle of the screen.
    public static void HandOver(List<LineItem>? won)
    {
        EffectsLayerController.Controller?.PlayCurrencyAnimation(sourcePosition: null);
        _ = Open(won);
    }

    /// What the player has of both.
    public static List<LineItem> GetPacked(InventoryData? inventory) => inventory is null ? [] :
        [.. inventory.GetOwnedLineItems(Table.SeedPackBox), inventory.GetLineItem(Table.Currency, Currency.Trees)];

    /// What has come since, of whatever way it came.
    public static Task OpenNew(InventoryData? inventory, List<LineItem> before) =>
        Open(GetPacked(inventory).Where(item => item.c > before.Find(item.IsSame).c));

    /// All but the trees that he was asked about and has left.
    public static Task OpenLeft(InventoryData? inventory) =>
        Open(GetPacked(inventory).Where(static item => !item.IsTrees() || Engine.Get<OTPManager>() is { HasUnoffered: true }));
}
