namespace Kinloft.Common;

/// Tracks every service type that has been registered, so that all of these services can be released at shutdown.
public static class CommonServiceFactoryRegistry
{
    static readonly OrderedDictionary<Type, Action> containers = [];

    internal static void Register(Type type, Action clear)
    {
        lock (containers) containers.TryAdd(type, clear);
    }

    public static void ShutDownAll()
    {
        // Deadlock: clearing a service takes its lock, which another thread may hold while it registers here. So services are cleared outside this lock.
        Action[] all;
        lock (containers) all = [.. containers.Values];

        foreach (var clear in all) clear();
    }
}
