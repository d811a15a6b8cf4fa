namespace Aldervane;

/// Service locator of the packages, by registered type. A type that was never registered is created on first use.
public static class AldervaneServiceFactory
{
    public static T GetService<T>() where T : class => Slot<T>.Service ?? Slot<T>.Make();
    public static T? GetServiceIfExists<T>() where T : class => Slot<T>.Service;
    public static bool ServiceExists<T>() where T : class => Slot<T>.Service is not null;

    public static T Register<T>(T service) where T : class
    {
        Slot<T>.Set(service, null, false);
        return service;
    }

    public static void Register<T, TType>(bool isTransient) where T : class where TType : T, new() => Register<T>(static () => new TType(), isTransient);

    public static void Register<T>(Type type, bool isTransient) where T : class => Register(() => (T)Activator.CreateInstance(type)!, isTransient);

    /// A transient service is made anew for every caller, any other one once.
    public static void Register<T>(Func<T> factory, bool isTransient) where T : class => Slot<T>.Set(null, factory, isTransient);

    public static void Unregister<T>() where T : class => Slot<T>.Set(null, null, false);

    static class Slot<T> where T : class
    {
        static readonly Lock gate = new();
        static volatile T? service;
        static Func<T>? factory;
        static bool isTransient;

        public static T? Service => service;

        public static void Set(T? newService, Func<T>? newFactory, bool transient)
        {
            lock (gate) (service, factory, isTransient) = (newService, newFactory, transient);
            AldervaneServiceFactoryRegistry.Register(typeof(T), Unregister<T>);
        }

        public static T Make()
        {
            lock (gate)
            {
                if (service is not null) return service;
                var made = factory is null ? Activator.CreateInstance<T>() : factory();
                if (!isTransient) service = made;
                AldervaneServiceFactoryRegistry.Register(typeof(T), Unregister<T>);
                return made;
            }
        }
    }
}
