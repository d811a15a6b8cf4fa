namespace Kinloft.Common.Loot;

public enum LootStateType
{
    StringSet,
    Integer,
}

/// Asks for a stored value.
public class LootStateRead
{
    public LootStateType Type { get; set; }
    public string? Key { get; set; }
}

/// Changes a stored value.
public abstract class LootStateWrite(string key)
{
    public string Key { get; } = key;

    public static LootStateWrite StringSet(string key, Func<HashSet<string>, HashSet<string>> mutator) => new Write<HashSet<string>>(key, mutator);

    public static LootStateWrite Integer(string key, Func<int, int> mutator) => new Write<int>(key, mutator);

    /// The mutator may change the value that it is given, and returns the one to store.
    public sealed class Write<T>(string key, Func<T, T> mutator) : LootStateWrite(key)
    {
        public Func<T, T> Mutator => mutator;

        public T Apply(T value) => mutator(value);
    }
}
