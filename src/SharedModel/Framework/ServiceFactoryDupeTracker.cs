namespace Kinloft.Common;

/// Logs a warning when a service factory gets a second instance of the same class, once for each class.
public class ServiceFactoryDupeTracker(Type factoryType, ILogger logger)
{
    readonly Dictionary<Type, object> firstInstances = [];
    readonly HashSet<Type> reported = [];

    public void DuplicateInstanceCheck(object? service)
    {
        if (service is null) return;

        lock (firstInstances)
        {
            var type = service.GetType();
            var first = firstInstances.GetOrAdd(type, _ => service);
            if (!ReferenceEquals(first, service) && reported.Add(type))
                logger.Warn("Two or more instances of {0} were registered with {1}.\n\nTrace:\n{2}",
                    type.FullName, factoryType.Name, Environment.StackTrace);
        }
    }
}
