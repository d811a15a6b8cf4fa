using System.Collections;

namespace Hollyrest;

/// Publish/subscribe between managers, screens and trackers. An event is a value of any enum; Invoke calls its listeners synchronously. An exception in a
/// listener skips the remaining ones but doesn't reach the caller.
public static class EventManager
{
    static readonly List<IDictionary> tablesWithArgument = [];

    /// Listener tables for one enum type; generic, so that events are never boxed.
    static class Of<TEvent> where TEvent : struct, Enum
    {
        public static readonly Dictionary<TEvent, Action<object?>?> WithArgument = [];
        public static readonly Dictionary<TEvent, Action?> Plain = [];

        static Of() => tablesWithArgument.Add(WithArgument);
    }

    public static void AddListener<TEvent>(TEvent e, Action listener) where TEvent : struct, Enum =>
        Of<TEvent>.Plain[e] = Of<TEvent>.Plain.GetValueOrDefault(e) + listener;

    public static void AddListener<TEvent>(TEvent e, Action<object?> listener) where TEvent : struct, Enum =>
        Of<TEvent>.WithArgument[e] = Of<TEvent>.WithArgument.GetValueOrDefault(e) + listener;

    /// Subscribes until the component is destroyed; whileEnabled skips events while it is disabled. Call it once, in OnCreate:
    /// `this.Listen(GameEvent.OnInventoryChanged, SetDirty)`.
    public static void Listen<TEvent>(this Component owner, TEvent e, Action listener, bool whileEnabled = false) where TEvent : struct, Enum
    {
        Action heard = whileEnabled ? () => { if (owner.IsActiveAndEnabled) listener(); } : listener;
        AddListener(e, heard);
        owner.Destroyed += () => RemoveListener(e, heard);
    }

    /// <inheritdoc cref="Listen{TEvent}(Component, TEvent, Action, bool)"/>
    public static void Listen<TEvent>(this Component owner, TEvent e, Action<object?> listener, bool whileEnabled = false) where TEvent : struct, Enum
    {
        Action<object?> heard = whileEnabled ? argument => { if (owner.IsActiveAndEnabled) listener(argument); } : listener;
        AddListener(e, heard);
        owner.Destroyed += () => RemoveListener(e, heard);
    }

    public static void RemoveListener<TEvent>(TEvent e, Action listener) where TEvent : struct, Enum
    {
        if (Of<TEvent>.Plain.TryGetValue(e, out var listeners)) Of<TEvent>.Plain[e] = listeners - listener;
    }

    public static void RemoveListener<TEvent>(TEvent e, Action<object?> listener) where TEvent : struct, Enum
    {
        if (Of<TEvent>.WithArgument.TryGetValue(e, out var listeners)) Of<TEvent>.WithArgument[e] = listeners - listener;
    }

    public static bool IsListening<TEvent>(TEvent e, Action listener) where TEvent : struct, Enum =>
        Of<TEvent>.Plain.GetValueOrDefault(e)?.GetInvocationList().Contains(listener) == true;

    public static bool IsListening<TEvent>(TEvent e, Action<object?> listener) where TEvent : struct, Enum =>
        Of<TEvent>.WithArgument.GetValueOrDefault(e)?.GetInvocationList().Contains(listener) == true;

    /// Calls the listeners without an argument first, then the others with null.
    public static void Invoke<TEvent>(TEvent e) where TEvent : struct, Enum
    {
        try
        {
            Of<TEvent>.Plain.GetValueOrDefault(e)?.Invoke();
            Of<TEvent>.WithArgument.GetValueOrDefault(e)?.Invoke(null);
        }
        catch (Exception exception) { Output.Exception(exception); }
    }

    /// Calls the listeners with an argument first, then the others.
    public static void Invoke<TEvent>(TEvent e, object? argument) where TEvent : struct, Enum
    {
        try
        {
            Of<TEvent>.WithArgument.GetValueOrDefault(e)?.Invoke(argument);
            Of<TEvent>.Plain.GetValueOrDefault(e)?.Invoke();
        }
        catch (Exception exception) { Output.Exception(exception); }
    }

    /// Removes the listeners that take an argument. The others are kept, since they belong to objects that survive a restart.
    public static void Clear()
    {
        foreach (var table in tablesWithArgument) table.Clear();
    }
}
