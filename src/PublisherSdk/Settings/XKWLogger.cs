namespace Aldervane;

/// The packages' lines in the engine's log, written on the main thread whoever speaks. Builds that go to players write none.
public static class XKWLogger
{
    public static void Log(string? message, string? tag = null) => Write(OutputKind.Info, message, tag);
    public static void LogWarning(string? message, string? tag = null) => Write(OutputKind.Warning, message, tag);
    public static void LogError(string? message, string? tag = null) => Write(OutputKind.Error, message, tag);
    public static void LogException(Exception exception, string? tag = null) => Write(OutputKind.Error, exception.Message, tag, exception);

    static void Write(OutputKind kind, string? message, string? tag, Exception? exception = null)
    {
        if (string.IsNullOrEmpty(message) || CommonConfig.GetConfig().IsProductionMode && !Product.IsDebugBuild) return;
        string line = $"[ALDERVANE-SDK] {(string.IsNullOrEmpty(tag) ? "" : $"[{tag}] ")}{message}";
        if (MainThread.IsCurrent) Output.Handler(kind, line, exception);
        else MainThread.Post(() => Output.Handler(kind, line, exception));
    }
}
