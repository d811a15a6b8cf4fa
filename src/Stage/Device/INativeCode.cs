namespace Stage;

/// Bridge to native third-party code on phones, which is called by the names of its classes and methods.
public interface INativeCode
{
    static INativeCode Current { get; set; } = new NoNativeCode();

    /// Takes strings, booleans, numbers and listeners. Returns a boolean, number, string or null; always null if there is no such class.
    object? Call(string className, string method, params object?[] arguments);
}

/// Receives callbacks from native code, on any thread.
public interface INativeListener
{
    /// Name of the native interface that this listener implements.
    string InterfaceName { get; }

    void Call(string method, string? argument = null);
}

public sealed class NoNativeCode : INativeCode
{
    public object? Call(string className, string method, params object?[] arguments) => null;
}
