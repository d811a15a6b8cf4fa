namespace Kinloft.Common;

/// Remembers which services were ever registered, so that shutting down can let go of them all.
public static class CommonServiceFactoryRegistry
{
    static readonly OrderedDictionary<Type, Action> containers = [];

    internal static void Register(Type type, Action clear)
    {
        lock (containers) containers.TryAdd(type, clear);
    }

    public static void ShutDownAll()
    {
        // Clearing takes the service's own lock, which others hold while they register here.
        Action[] all;
        lock (containers) all = [.. containers.Values];

        foreach (var clear in all) clear();
    }
}
