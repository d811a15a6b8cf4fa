namespace Kinloft.Common;

/// Identifies one part of a player's state, such as the inventory. Providers are looked up by reference, so use the instances defined here.
public class CommonState(string identifier)
{
    /// Quantities that the player owns, by commodity key.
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
