namespace Kinloft.Common.Loot;

/// Its copies don't count against the number of nested rolls.
public interface IRepeatingLootGenerator;

/// Has the last word on all chosen loot beneath it.
public interface ILootFilter
{
    List<ChosenLoot> Filter(List<ChosenLoot> loot);
}

/// Needs to know something of the player before it is rolled.
public interface IStateDependentLootGenerator
{
    IReadOnlyList<CommonState> RequiredState { get; }
}

/// Remembers something from one generation to the next.
public interface IStatefulLootGenerator
{
    List<LootStateRead> ListRequiredState();

    /// What the player's receiving this result changes.
    List<LootStateWrite>? GetStateUpdates(IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations);
}

/// Remembers something in a way that the loot service has to know.
public interface ICustomStatefulLootGenerator;
