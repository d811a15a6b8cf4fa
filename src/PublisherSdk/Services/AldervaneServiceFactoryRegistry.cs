using System.Collections.Concurrent;

namespace Aldervane;

/// Remembers which services there ever were, so that all of them can be let go at once.
public static class AldervaneServiceFactoryRegistry
{
    static readonly ConcurrentDictionary<Type, Action> slots = [];

    internal static void Register(Type type, Action clear) => slots.TryAdd(type, clear);

    public static void ShutDownAll()
    {
        foreach (var clear in slots.Values) clear();
    }
}
