namespace Kinloft.Common.Loot;

/// Marks a generator that repeats its entry. The copies don't count towards the limit on nested rolls.
public interface IRepeatingLootGenerator;

/// A generator that filters all loot chosen beneath it in the tree.
public interface ILootFilter
{
    List<ChosenLoot> Filter(List<ChosenLoot> loot);
}

/// A generator that reads parts of the player's state, such as the inventory. These parts are loaded before it is rolled.
public interface IStateDependentLootGenerator
{
    IReadOnlyList<CommonState> RequiredState { get; }
}

/// A generator with state that is stored from one generation to the next.
public interface IStatefulLootGenerator
{
    List<LootStateRead> ListRequiredState();

    /// State changes to store once the player has received this result.
    List<LootStateWrite>? GetStateUpdates(IReadOnlyList<ChosenLoot>? loot, IReadOnlyList<LootAnnotation>? annotations);
}

/// Marks a generator whose stored state needs code of its own in the loot service.
public interface ICustomStatefulLootGenerator;
