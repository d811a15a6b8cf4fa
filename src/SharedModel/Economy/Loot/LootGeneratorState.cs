using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Stored state of all loot generators of a player, by state key.
public interface ILootGeneratorState
{
    Dictionary<string, HashSet<string>?>? StringSets { get; set; }
    Dictionary<string, int>? Integers { get; set; }
}

[ProtoContract]
public class LootGeneratorStateDto : ILootGeneratorState
{
    /// Protobuf doesn't distinguish an empty set from null, so a key's value may be null.
    [ProtoMember(1)] public Dictionary<string, HashSet<string>?>? StringSets { get; set; } = [];
    [ProtoMember(2)] public Dictionary<string, int>? Integers { get; set; } = [];
}

public static class LootGeneratorStateExtensions
{
    public static object? GetState(this ILootGeneratorState state, LootStateType type, string key) => type switch
    {
        LootStateType.Integer => state.Integers?.GetValueOrDefault(key),
        LootStateType.StringSet => state.StringSets?.GetValueOrDefault(key),
        _ => throw new ArgumentOutOfRangeException(nameof(type), "Unknown LootGeneratorStateType value"),
    };

    /// A new set for an unknown key; it isn't stored.
    public static HashSet<string> GetStringSet(this ILootGeneratorState state, string key) => (state.StringSets ??= []).GetValueOrDefault(key) ?? [];

    public static int GetInteger(this ILootGeneratorState state, string key) => (state.Integers ??= []).GetValueOrDefault(key);

    public static void SetState(this ILootGeneratorState state, string key, HashSet<string> value) => (state.StringSets ??= [])[key] = value;

    public static void SetState(this ILootGeneratorState state, string key, int value) => (state.Integers ??= [])[key] = value;
}
