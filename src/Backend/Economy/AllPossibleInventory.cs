using ProtoBuf;

namespace Hollyrest.Backend.Economy;

/// Every commodity that there is, also those of which the player has none, in the form in which the game keeps its inventory.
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
