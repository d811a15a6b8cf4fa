namespace Stage;

/// A phone's own code, which other makers bring along: it is reached by the names of its classes and their methods alone.
public interface INativeCode
{
    static INativeCode Current { get; set; } = new NoNativeCode();

    /// Arguments are texts, truths, numbers and listeners. Answers with a truth, a number, a text or nothing, and with nothing where there is no such class.
    object? Call(string className, string method, params object?[] arguments);
}

/// Whom native code calls back, on any of its threads.
public interface INativeListener
{
    /// The name that native code has for its kind.
    string InterfaceName { get; }

    void Call(string method, string? argument = null);
}

/// A device without any.
public sealed class NoNativeCode : INativeCode
{
    public object? Call(string className, string method, params object?[] arguments) => null;
}
