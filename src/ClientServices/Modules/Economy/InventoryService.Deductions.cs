namespace Kinloft.Client.Services;

// Local deductions: commodities that the player has spent in a game, and of which the server doesn't know yet. They are subtracted when the server sends the
// player's inventory.
public partial class InventoryService
{
    public LocalGameCommodityDeductions? LocalGameCommodityDeductions
    {
        get => DiskBasedCache.Get<LocalGameCommodityDeductions>(CacheKeys.LocalGameCommodityDeductionsKey);
        set => DiskBasedCache.Set(CacheKeys.LocalGameCommodityDeductionsKey, value, serializeInMainThread: true);
    }

    public void AddLocalCommodityDeduction(string gameId, string commodityKey, int quantity) =>
        ChangeDeductions(deductions => deductions.Add(gameId, commodityKey, quantity));

    public void RemoveLocalCommodityDeduction(string gameId) => ChangeDeductions(deductions => deductions.Remove(gameId));

    public void DeductLocalCommodityDeductions(Inventory inventory)
    {
        foreach (var (commodityKey, quantity) in LocalGameCommodityDeductions?.CommodityDeductions.Values.SelectMany(game => game) ?? [])
            if (inventory.Get(commodityKey) is { } item) item.Quantity -= quantity;
    }

    void ChangeDeductions(Action<LocalGameCommodityDeductions> change)
    {
        var deductions = LocalGameCommodityDeductions ?? new();
        change(deductions);
        LocalGameCommodityDeductions = deductions;
    }
}
