using ProtoBuf;
using static Kinloft.Common.ObfuscatorUtility;

namespace Kinloft.Client.Services;

/// The player's balances, as this device knows them.
[ProtoContract]
public class Inventory
{
    public Inventory() { }

    public Inventory(InventoryResponse response)
    {
        Version = response.Version;
        foreach (var (key, owned) in response.OwnedItems)
            InventoryItems[key] = new() { CommodityKey = key, Quantity = owned.Count, ModifiedDate = owned.Modified, RechargeStartTime = owned.RechargeDate };
    }

    public Inventory(IEnumerable<InventoryInfo> items)
    {
        foreach (var item in items)
            InventoryItems[item.CommodityKey!] = new()
            {
                CommodityKey = item.CommodityKey,
                Quantity = item.Quantity,
                ModifiedDate = item.ModifiedDate,
                RechargeStartTime = item.RechargeStartTime,
            };
    }

    /// By commodity key.
    [ProtoMember(1)] public Dictionary<string, InventoryItem> InventoryItems { get; set; } = [];

    /// Version that the server increases with each change; 0 if it didn't send one.
    public long Version { get; }

    public IEnumerable<InventoryItem> AllItems => InventoryItems.Values;

    public InventoryItem? Get(string commodityKey) => InventoryItems.GetValueOrDefault(commodityKey);

    public InventoryItem Create(string commodityKey)
    {
        var item = new InventoryItem { CommodityKey = commodityKey };
        InventoryItems.Add(commodityKey, item);
        return item;
    }

    public long GetQuantity(string commodityKey) => Get(commodityKey)?.Quantity ?? 0;

    /// Shallow copy: a new dictionary with the same items.
    public Dictionary<string, InventoryItem> ToDictionary() => new(InventoryItems);
}

[ProtoContract]
public class InventoryItem : ICloneable
{
    /// Obfuscated in memory, so that the balance isn't easy to find there.
    [ProtoMember(1)] public long Quantity { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(6)] public string? CommodityKey { get; set; }
    [ProtoMember(7)] public DateTime? ModifiedDate { get; set; }

    /// Unset while nothing recharges.
    [ProtoMember(8)] public DateTime? RechargeStartTime { get; set; }

    public object Clone() => MemberwiseClone();
}

/// Inventory of all commodities that exist, including those that the player doesn't own.
[ProtoContract]
public class GetAllPossibleInventoryResponse
{
    [ProtoMember(1)] public Inventory? Inventory { get; set; }
}
