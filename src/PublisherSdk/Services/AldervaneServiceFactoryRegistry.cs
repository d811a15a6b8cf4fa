using System.Collections.Concurrent;

namespace Aldervane;

/// Remembers every service type that was used, so that all services can be released at once.
public static class AldervaneServiceFactoryRegistry
{
    static readonly ConcurrentDictionary<Type, Action> slots = [];

    internal static void Register(Type type, Action clear) => slots.TryAdd(type, clear);

    public static void ShutDownAll()
    {
        foreach (var clear in slots.Values) clear();
    }
}
