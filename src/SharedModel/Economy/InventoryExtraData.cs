using Kinloft.Common.Collections;
using Kinloft.Common.PrizeBoxes;
using ProtoBuf;

namespace Kinloft.Common;

/// Serialized records that travel beside an inventory change, each under its key.
[ProtoContract]
public class InventoryExtraData
{
    [ProtoMember(1)] public Dictionary<string, byte[]>? Data { get; set; }
}

/// Where a record lies in the extra data, and what it is.
public class InventoryExtraDataKey(string value, Type type)
{
    public static readonly InventoryExtraDataKey PrizeBoxes = new(nameof(PrizeBoxes), typeof(List<PrizeBoxDto>));
    public static readonly InventoryExtraDataKey CollectionsOpenedItemPacks = new(nameof(CollectionsOpenedItemPacks), typeof(List<CollectionsOpenedItemPackDto>));
    public static readonly InventoryExtraDataKey CollectionsOwnedItemPacks = new(nameof(CollectionsOwnedItemPacks), typeof(List<CollectionsOwnedItemPackDto>));

    public string Value { get; } = value;
    public Type Type { get; } = type;
}
