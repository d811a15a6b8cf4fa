namespace Aldervane;

/// All service behaviours by priority. Of equal priorities, the behaviour added first is called first.
public static class ServiceBehaviourRegister
{
    static IServiceBehaviour[] behaviours = [];

    public static void Add(IServiceBehaviour behaviour) => behaviours = [.. behaviours.Append(behaviour).OrderBy(static one => one.Priority())];

    public static void Remove(IServiceBehaviour behaviour) => behaviours = [.. behaviours.Where(one => one != behaviour)];

    /// A snapshot, which later additions and removals don't change.
    public static IServiceBehaviour[] GetAll() => behaviours;

    public static void UnRegisterAll() => behaviours = [];
}
