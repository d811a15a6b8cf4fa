namespace Stage;

/// Keeps a failure in one component or listener from stopping the frame.
static class Guard
{
    public static void Call(Component component, Action<Component> call)
    {
        try { call(component); }
        catch (Exception exception) { Report(component, exception); }
    }

    /// Calls every listener of an event. An exception in one is logged, and the others are still called.
    public static void Tell<T>(Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(what); }
            catch (Exception exception) { Output.Exception(exception); }
    }

    /// <inheritdoc cref="Tell{T}(Action{T}?, T)"/>
    public static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception exception) { Output.Exception(exception); }
    }

    public static void Report(Component component, Exception exception) =>
        Output.Exception(exception, $"{component}: {exception.Message}");
}
