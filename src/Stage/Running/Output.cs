namespace Stage;

public enum OutputKind { Info, Warning, Error }

/// Log of messages for developers. A test or a console replaces the handler.
public static class Output
{
    public delegate void Receiver(OutputKind kind, string text, Exception? exception);

    public static Receiver Handler { get; set; } = WriteToConsole;

    /// Raised for every message, even if it isn't shown, on the thread that writes it.
    public static event Receiver? Written;

    public static void Info(string text) => Write(OutputKind.Info, text);
    public static void Warn(string text) => Write(OutputKind.Warning, text);
    public static void Error(string text) => Write(OutputKind.Error, text);
    public static void Exception(Exception exception, string text = "") => Write(OutputKind.Error, text.Length > 0 ? text : exception.Message, exception);

    public static void Write(OutputKind kind, string text, Exception? exception = null, bool isShown = true)
    {
        if (isShown) Handler(kind, text, exception);
        Written?.Invoke(kind, text, exception);
    }

    public static void WriteToConsole(OutputKind kind, string text, Exception? exception)
    {
        var stream = kind == OutputKind.Info ? Console.Out : Console.Error;
        stream.WriteLine(exception is null ? text : $"{text}\n{exception}");
    }

    /// Handler for players' terminals: writes only errors, without stack traces.
    public static void WriteErrors(OutputKind kind, string text, Exception? exception)
    {
        if (kind == OutputKind.Error) Console.Error.WriteLine(exception is null || text.Contains(exception.Message) ? text : $"{text}: {exception.Message}");
    }
}
