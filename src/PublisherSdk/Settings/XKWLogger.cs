namespace Aldervane;

/// Writes the packages' messages to the engine's log, always on the main thread.
/// Production builds show none of them, but exceptions still reach the error reports.
public static class XKWLogger
{
    public static void Log(string? message, string? tag = null) => Write(OutputKind.Info, message, tag);
    public static void LogWarning(string? message, string? tag = null) => Write(OutputKind.Warning, message, tag);
    public static void LogError(string? message, string? tag = null) => Write(OutputKind.Error, message, tag);
    public static void LogException(Exception exception, string? tag = null, string? message = null) =>
        Write(OutputKind.Error, message ?? exception.Message, tag, exception);

    static void Write(OutputKind kind, string? message, string? tag, Exception? exception = null)
    {
        bool isShown = !CommonConfig.GetConfig().IsProductionMode || Product.IsDebugBuild;
        if (string.IsNullOrEmpty(message) || !isShown && exception is null) return;
        string line = $"[ALDERVANE-SDK] {(string.IsNullOrEmpty(tag) ? "" : $"[{tag}] ")}{message}";
        if (MainThread.IsCurrent) Output.Write(kind, line, exception, isShown);
        else MainThread.Post(() => Output.Write(kind, line, exception, isShown));
    }
}
