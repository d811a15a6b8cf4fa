namespace Aldervane;

/// Everything that the frame loop drives, by priority; of equal ones, the first to come is the first to be called.
public static class ServiceBehaviourRegister
{
    static IServiceBehaviour[] behaviours = [];

    public static void Add(IServiceBehaviour behaviour) => behaviours = [.. behaviours.Append(behaviour).OrderBy(static one => one.Priority())];

    public static void Remove(IServiceBehaviour behaviour) => behaviours = [.. behaviours.Where(one => one != behaviour)];

    /// As they are now: later changes don't show in it.
    public static IServiceBehaviour[] GetAll() => behaviours;

    public static void UnRegisterAll() => behaviours = [];
}
