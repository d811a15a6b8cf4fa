namespace Kinloft.Common.Loot;

public enum LootStateType
{
    StringSet,
    Integer,
}

/// Request for one value of a generator's stored state.
public class LootStateRead
{
    public LootStateType Type { get; set; }
    public string? Key { get; set; }
}

/// Change of one value of a generator's stored state.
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
