namespace Kinloft.Common.Loot;

public class LootGenerationOptions
{
    public int? Seed { get; set; }

    /// Client and server draw the same from the same seed.
    public bool Deterministic { get; set; }
}

/// The state of one generation, from its first roll to its last.
public class LootGenerationContext
{
    /// Random number generator for all rolls. Generators use no other, so that a seed reproduces the loot.
    public Random RNG { get; set; } = Random.Shared;

    /// The caller's own map: what is written here outlives the generation.
    public Dictionary<string, object?>? Parameters { get; set; }
    public Dictionary<string, object?> TransientParameters { get; set; } = [];

    /// The player's state as loaded for this generation, by key.
    public Dictionary<string, object?>? UserState { get; set; }

    /// Reads a value from the parameters or else from the player's loaded state. Returns false if it is the loaded state, which must be copied before a change.
    public bool GetLocalOrCachedUserState<T>(string key, out T? value) where T : class
    {
        if (Parameters is not null && Parameters.TryGetValue(key, out var local))
        {
            value = local as T;
            return true;
        }
        value = UserState?.GetValueOrDefault(key) as T;
        return value is null;
    }
}
