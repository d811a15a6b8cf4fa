using ProtoBuf;

namespace Hollyrest.Backend.Economy;

/// All commodities with the amount that the player owns, including 0, in the format of the game's own inventory.
[ProtoContract]
sealed class AllPossibleInventory
{
    [ProtoMember(1)] public required Content Inventory { get; init; }

    public static AllPossibleInventory Of(InventoryResponse owned) => new()
    {
        Inventory = new() { Items = Commodities.Keys.ToDictionary(static key => key, key => Item.Of(key, owned.OwnedItems.GetValueOrDefault(key))) },
    };

    [ProtoContract]
    public sealed class Content
    {
        [ProtoMember(1)] public required Dictionary<string, Item> Items { get; init; }
    }

    [ProtoContract]
    public sealed class Item
    {
        [ProtoMember(1)] public long Quantity { get; init; }
        [ProtoMember(6)] public string? CommodityKey { get; init; }
        [ProtoMember(7)] public DateTime? Modified { get; init; }
        [ProtoMember(8)] public DateTime? RechargeStart { get; init; }

        public static Item Of(string key, UserInventoryLineItemDto? owned) =>
            new() { CommodityKey = key, Quantity = owned?.Count ?? 0, Modified = owned?.Modified, RechargeStart = owned?.RechargeDate };
    }
}
