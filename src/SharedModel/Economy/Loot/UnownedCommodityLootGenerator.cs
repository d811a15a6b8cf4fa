using Kinloft.Common.Loot.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Gives a commodity that the player doesn't own yet, or the fallback if the player owns all of them.
[ProtoContract]
[LootGenerator]
public class UnownedCommodityLootGenerator : LootGenerator, IStateDependentLootGenerator
{
    static readonly CommonState[] requiredState = [CommonState.BasicInventory];

    [ProtoMember(201)] public List<UnownedCommodityLootEntry>? Entries { get; set; }
    [ProtoMember(202)] public LootItem? Fallback { get; set; }

    public IReadOnlyList<CommonState> RequiredState => requiredState;

    public override LootGeneratorResult Roll(LootGenerationContext context)
    {
        var owned = CommonState.BasicInventory.ReadFrom(context.UserState) ?? throw new InvalidOperationException("The inventory has not been loaded");
        var unowned = Entries?.Where(entry => owned.GetValueOrDefault(entry.Item?.CommodityKey ?? "") < 1) ?? [];
        if (SingleLootSelector.Select(context, unowned)?.Item is not { } item) return new() { Loot = [Fallback] };

        // The inventory is copied because it belongs to the code that loaded it. Only this generation counts the item as owned.
        var key = item.CommodityKey ?? "";
        var ownedNow = new Dictionary<string, long>(owned) { [key] = owned.GetValueOrDefault(key) + item.Quantity };
        CommonState.BasicInventory.WriteStateToDictionary(context.UserState, ownedNow);
        return new() { Loot = [item] };
    }

    public override IEnumerable<LootItem?> GetPossibleLoot()
    {
        var loot = Entries?.Select(entry => (LootItem?)entry.Item) ?? [];
        return Fallback is null ? loot : loot.Append(Fallback);
    }

    [ProtoContract]
    public class UnownedCommodityLootEntry : IWeightEntry
    {
        [ProtoMember(1)] public CommodityLoot? Item { get; set; }
        [ProtoMember(2)] public int Weight { get; set; }
    }
}
