using System.Reflection;

namespace Kinloft.Common;

/// Service locator for the long-lived services of the process, by type. A service that isn't registered is created on first use.
public static class CommonServiceFactory
{
    static readonly ServiceFactoryDupeTracker dupeTracker =
        new(typeof(CommonServiceFactory), LogManager.Instance.GetLogger(nameof(CommonServiceFactory)));

    public static bool ThrowIfGettingNonRegisteredService { get; set; }

    /// Whether to log a warning when a second instance of a class is registered or created.
    public static bool LogDuplicates { get; set; }

    public static T GetService<T>() where T : class => ServiceContainer<T>.Service;
    public static T? GetServiceIfExists<T>() where T : class => ServiceContainer<T>.Existing;

    public static bool ServiceExists<T>() where T : class => ServiceContainer<T>.Existing is not null;
    public static bool ServiceRegistered<T>() where T : class => ServiceContainer<T>.Registered;

    public static void Register<T>(T service) where T : class
    {
        ArgumentNullException.ThrowIfNull(service);
        ServiceContainer<T>.Set(service, null, false);
    }

    public static void Register<T, TType>(bool isTransient) where T : class where TType : T => Register<T>(typeof(TType), isTransient);

    public static void Register<T>(Type type, bool isTransient) where T : class => Register(() => (T)New(type), isTransient);

    /// A transient service is made anew for every caller, any other one once.
    public static void Register<T>(Func<T> factory, bool isTransient) where T : class => ServiceContainer<T>.Set(null, factory, isTransient);

    public static void Unregister<T>() where T : class => ServiceContainer<T>.Clear();

    static object New(Type type) =>
        Activator.CreateInstance(type, BindingFlags.Public | BindingFlags.Instance | BindingFlags.DoNotWrapExceptions, null, null, null)!;

    static class ServiceContainer<T> where T : class
    {
        static readonly Lock serviceLock = new();
        static volatile T? service;
        static Func<T>? factory;
        static bool isTransient;

        public static T Service => service ?? Make();
        public static T? Existing => service;
        public static bool Registered => service is not null || factory is not null;

        public static void Clear() => Set(null, null, false);

        public static void Set(T? newService, Func<T>? newFactory, bool transient)
        {
            lock (serviceLock)
            {
                (service, factory, isTransient) = (newService, newFactory, transient);
                CommonServiceFactoryRegistry.Register(typeof(T), Clear);
                if (LogDuplicates) dupeTracker.DuplicateInstanceCheck(newService);
            }
        }

        static T Make()
        {
            lock (serviceLock)
            {
                if (service is not null) return service;
                if (factory is null && ThrowIfGettingNonRegisteredService)
                    throw new InvalidOperationException($"Trying to get non-registered service {typeof(T).Name}");

                var made = factory is null ? (T)New(typeof(T)) : factory();
                if (isTransient) return made;

                service = made;
                if (LogDuplicates) dupeTracker.DuplicateInstanceCheck(made);
                return made;
            }
        }
    }
}
