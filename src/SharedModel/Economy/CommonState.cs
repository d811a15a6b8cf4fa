namespace Kinloft.Common;

/// A named place in the map of a user's state. Providers are found by the object itself, so use the ones that stand here.
public class CommonState(string identifier)
{
    /// What the player holds, by commodity key.
    public static readonly CommonState<Dictionary<string, long>> BasicInventory = new(nameof(BasicInventory));

    public string Identifier { get; } = identifier;

    public void WriteStateToDictionary(Dictionary<string, object?>? state, object? value)
    {
        if (state is not null) state[Identifier] = value;
    }
}

public class CommonState<T>(string identifier) : CommonState(identifier) where T : class
{
    public T? ReadFrom(Dictionary<string, object?>? state) => state?.GetValueOrDefault(Identifier) as T;
}
