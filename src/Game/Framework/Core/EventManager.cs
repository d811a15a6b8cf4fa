using System.Collections;

namespace Hollyrest;

/// How managers, screens and trackers tell each other that something has happened. An event is a member of any enumeration;
/// raising it calls its listeners at once. A listener that throws ends the raise, not the caller.
public static class EventManager
{
    static readonly List<IDictionary> tablesWithArgument = [];

    /// One pair of tables for each enumeration: no event is ever boxed.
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

    /// Listens for as long as the component lives, or hears only what happens while it is enabled. Said once, when it is created:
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

    /// Forgets the listeners that take an argument. The others belong to what outlives a restart.
    public static void Clear()
    {
        foreach (var table in tablesWithArgument) table.Clear();
    }
}
