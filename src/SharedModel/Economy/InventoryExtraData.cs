using Kinloft.Common.Collections;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.PrizeBoxes;
using ProtoBuf;

namespace Kinloft.Common;

/// Serialized records that travel beside an inventory change, each under its key.
[ProtoContract]
public class InventoryExtraData
{
    [ProtoMember(1)] public Dictionary<string, byte[]>? Data { get; set; }

    public T? Read<T>(InventoryExtraDataKey key) where T : class
    {
        if (key.Type != typeof(T))
            throw new ArgumentException($"ExtraDataKey {key.Value} expects data to be {key.Type.Name}, but was read as {typeof(T).Name}");
        return Data?.GetValueOrDefault(key.Value) is { } bytes ? CommonServiceFactory.GetService<ISerializer>().Deserialize<T>(bytes) : null;
    }
}

/// Key of a record in the extra data, with the type of that record.
public class InventoryExtraDataKey(string value, Type type)
{
    public static readonly InventoryExtraDataKey PrizeBoxes = new(nameof(PrizeBoxes), typeof(List<PrizeBoxDto>));
    public static readonly InventoryExtraDataKey CollectionsOpenedItemPacks =
        new(nameof(CollectionsOpenedItemPacks), typeof(List<CollectionsOpenedItemPackDto>));
    public static readonly InventoryExtraDataKey CollectionsOwnedItemPacks = new(nameof(CollectionsOwnedItemPacks), typeof(List<CollectionsOwnedItemPackDto>));
    public static readonly InventoryExtraDataKey PlayerXp = new("ZQ.PlayerXp", typeof(PlayerXpInventoryExtraData));

    public string Value { get; } = value;
    public Type Type { get; } = type;
}

public static class InventoryExtraDataExtensions
{
    public static List<PrizeBoxDto>? GetPrizeBoxes(this InventoryExtraData data) =>
        data.Read<List<PrizeBoxDto>>(InventoryExtraDataKey.PrizeBoxes);

    public static List<CollectionsOpenedItemPackDto>? GetCollectionsOpenedItemPacks(this InventoryExtraData data) =>
        data.Read<List<CollectionsOpenedItemPackDto>>(InventoryExtraDataKey.CollectionsOpenedItemPacks);

    public static List<CollectionsOwnedItemPackDto>? GetCollectionsOwnedItemPacks(this InventoryExtraData data) =>
        data.Read<List<CollectionsOwnedItemPackDto>>(InventoryExtraDataKey.CollectionsOwnedItemPacks);

    public static PlayerXpInventoryExtraData? GetPlayerXp(this InventoryExtraData? data) =>
        data?.Read<PlayerXpInventoryExtraData>(InventoryExtraDataKey.PlayerXp);
}
