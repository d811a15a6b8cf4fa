using System.Collections.Concurrent;

namespace Stage;

/// Tells which frame loop callbacks a component type overrides, so that the loop never calls the empty ones. Cached per type.
readonly record struct LoopCallbacks(bool Start, bool Update, bool LateUpdate)
{
    static readonly ConcurrentDictionary<Type, LoopCallbacks> known = [];

    public static LoopCallbacks Of(Component component) => known.GetOrAdd(component.GetType(), static type => new(
        Overrides(type, nameof(Component.OnStart)),
        Overrides(type, nameof(Component.OnUpdate)),
        Overrides(type, nameof(Component.OnLateUpdate))));

    static bool Overrides(Type type, string method) => type.GetMethod(method, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
