namespace Stage;

/// Keeps a failure in one component from stopping the frame.
static class Guard
{
    public static void Call(Component component, Action<Component> call)
    {
        try { call(component); }
        catch (Exception exception) { Report(component, exception); }
    }

    public static void Report(Component component, Exception exception) =>
        Output.Exception(exception, $"{component}: {exception.Message}");
}
