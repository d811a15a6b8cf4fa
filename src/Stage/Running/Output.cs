namespace Stage;

public enum OutputKind { Info, Warning, Error }

/// Where every message ends that is meant for developers. A test or a console replaces the handler.
public static class Output
{
    public delegate void Receiver(OutputKind kind, string text, Exception? exception);

    public static Receiver Handler { get; set; } = WriteToConsole;

    public static void Info(string text) => Handler(OutputKind.Info, text, null);
    public static void Warn(string text) => Handler(OutputKind.Warning, text, null);
    public static void Error(string text) => Handler(OutputKind.Error, text, null);
    public static void Exception(Exception exception, string text = "") =>
        Handler(OutputKind.Error, text.Length > 0 ? text : exception.Message, exception);

    public static void WriteToConsole(OutputKind kind, string text, Exception? exception)
    {
        var stream = kind == OutputKind.Info ? Console.Out : Console.Error;
        stream.WriteLine(exception is null ? text : $"{text}\n{exception}");
    }
}
