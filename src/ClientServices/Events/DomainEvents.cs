using System.Reflection;
using Kinloft.Client.Services.Utility;
using Stage;

namespace Kinloft.Client.Services;

/// The bus on which services and the game tell each other what has happened. Everything runs on the main thread,
/// and <see cref="Raise"/> returns once every handler has run.
public static class DomainEvents
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(DomainEvents));

    /// Copy-on-write: an array never changes, so that handlers can be added and removed while an event is being raised.
    static readonly Dictionary<Type, IDomainEventHandler[]> handlers = [];
    static readonly HashSet<Type> everRaised = [];

    /// Called before the first event of each type is delivered. If the callback returns false, the event isn't delivered; its action raises the event later.
    public static Func<Type, Action, bool>? OnFirstRaise { get; set; }

    public static IDomainEventObserver? EventObserver { get; set; }

    /// Delivers to the handlers of <typeparamref name="T"/> itself: those of its base types don't hear it.
    public static void Raise<T>(T args)
    {
        if (OnFirstRaise is { } takesOver && everRaised.Add(typeof(T)) && !takesOver(typeof(T), () => Raise(args))) return;

        if (EventObserver is { } observer) RunSafely("Error OnRaise", () => observer.OnRaise(args));

        foreach (var handler in HandlersOf(typeof(T))) Deliver((IDomainEventHandler<T>)handler, args);
    }

    /// Raises an event object from a pool, for frequent events. Handlers mustn't keep the object, because it is reused.
    public static void RaisePooled<T>(Action<T>? fill = null) where T : class, new()
    {
        using var lent = ObjectPool<T>.Default.Acquire();
        fill?.Invoke(lent.Value);
        Raise(lent.Value);
    }

    static void Deliver<T>(IDomainEventHandler<T> handler, T args)
    {
        if (EventObserver is { } observer) RunSafely("Error EventObserver OnHandle", () => observer.OnHandle(handler, args));
        try
        {
            handler.Handle(args);
        }
        catch (Exception exception)
        {
            logger.Error("Error handler Handle", exception);
        }
    }

    static void RunSafely(string failure, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            logger.Error(failure, exception);
        }
    }

    public static void RegisterDomainEventHandler<T>(IDomainEventHandler<T> handler)
    {
        RegisterNonServerDomainEventHandler(handler);
        RegisterIfServerEvent<T>();
    }

    /// Registers a listener until the component is destroyed. With whileEnabled, events are dropped while the component is disabled.
    public static void Listen<T>(this Component owner, Action<T> listener, bool whileEnabled = false)
    {
        var handler = RegisterDomainEventHandler<T>(happened => { if (whileEnabled ? owner.IsActiveAndEnabled : owner.Exists()) listener(happened); });
        owner.Destroyed += () => UnregisterDomainEventHandler(handler);
    }

    /// Returns the handler, which is needed to unregister the callback.
    public static GenericHandler<T> RegisterDomainEventHandler<T>(Action<T> callback)
    {
        var handler = new GenericHandler<T>(callback);
        RegisterDomainEventHandler(handler);
        return handler;
    }

    /// Registers a handler without subscribing to the server's events of this type.
    public static void RegisterNonServerDomainEventHandler<T>(IDomainEventHandler<T> handler)
    {
        ThrowIfAutoHandler(handler is IDomainEventAutoHandler<T>);
        RegisterDomainEventHandler(handler, typeof(T));
    }

    /// Registers a class that handles several event types. Like the two overloads below, it doesn't subscribe to server events.
    public static void RegisterDomainEventHandler(IDomainEventHandler handler)
    {
        ThrowIfAutoHandler(IsHandler(handler.GetType()));
        RegisterDomainEventHandler(handler, GetIDomainEventTypes(handler));
    }

    public static void RegisterDomainEventHandler(IDomainEventHandler handler, IEnumerable<Type> types)
    {
        foreach (var type in types) RegisterDomainEventHandler(handler, type);
    }

    public static void RegisterDomainEventHandler(IDomainEventHandler handler, Type type) =>
        handlers[type] = [.. HandlersOf(type), handler];

    public static void UnregisterDomainEventHandler<T>(IDomainEventHandler<T> handler) =>
        UnregisterDomainEventHandler(handler, typeof(T));

    public static void UnregisterDomainEventHandler(IDomainEventHandler handler) =>
        UnregisterDomainEventHandler(handler, GetIDomainEventTypes(handler));

    public static void UnregisterDomainEventHandler(IDomainEventHandler handler, IEnumerable<Type> types)
    {
        foreach (var type in types) UnregisterDomainEventHandler(handler, type);
    }

    /// Removes one registration. A handler that was registered twice remains registered once.
    public static void UnregisterDomainEventHandler(IDomainEventHandler handler, Type type)
    {
        var all = HandlersOf(type);
        int index = Array.IndexOf(all, handler);
        if (index >= 0) handlers[type] = [.. all[..index], .. all[(index + 1)..]];
    }

    /// Makes and registers the handlers that the assemblies declare with <see cref="IDomainEventAutoHandler{T}"/>.
    public static void RegisterDomainEventHandlers(params IEnumerable<Assembly> modules)
    {
        foreach (var type in modules.SelectMany(module => module.GetTypes()).Where(IsHandler))
        {
            var handler = (IDomainEventHandler)Activator.CreateInstance(type)!;
            RegisterDomainEventHandler(handler, GetIDomainEventTypes(handler));
        }
    }

    public static IEnumerable<Type> GetIDomainEventTypes(IDomainEventHandler handler) =>
        ArgumentsOf(typeof(IDomainEventHandler<>), handler.GetType());

    /// Whether the class is one that <see cref="RegisterDomainEventHandlers"/> makes.
    public static bool IsHandler(Type type) =>
        type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && ArgumentsOf(typeof(IDomainEventAutoHandler<>), type).Any();

    public static bool IsServerEvent(Type type) => type.IsDefined(typeof(ServerEventDataAttribute), inherit: false);

    public static void RemoveAllHandlers() => handlers.Clear();

    public static void ShutDown()
    {
        OnFirstRaise = null;
        EventObserver = null;
        RemoveAllHandlers();
        everRaised.Clear();
    }

    static IDomainEventHandler[] HandlersOf(Type type) => handlers.GetValueOrDefault(type, []);

    static IEnumerable<Type> ArgumentsOf(Type contract, Type type) =>
        type.GetInterfaces().Where(one => one.IsGenericType && one.GetGenericTypeDefinition() == contract).Select(one => one.GenericTypeArguments[0]);

    static void RegisterIfServerEvent<T>()
    {
        if (IsServerEvent(typeof(T))) ServerEvents.RegisterServerEvent<T>();
    }

    static void ThrowIfAutoHandler(bool isAutoHandler)
    {
        if (isAutoHandler) throw new ArgumentException("Handler should not be of type IDomainEventAutoHandler", "handler");
    }
}
