namespace Aldervane;

/// Converts the kinds of log messages from and to their names in the settings.
public static class AldervaneCoreExtensions
{
    public static string AsText(this OutputKind logType) => logType switch
    {
        OutputKind.Info => "log",
        OutputKind.Warning => "warning",
        _ => "error",
    };

    /// Parses the name of a kind. An unknown name is logged and counts as "error".
    public static OutputKind SetLogType(string? text)
    {
        switch (text?.Trim().ToLowerInvariant())
        {
            case "log": return OutputKind.Info;
            case "warning": return OutputKind.Warning;
            case "error" or "assert" or "exception": return OutputKind.Error;
        }
        XKWLogger.LogError($"Invalid call to LogType.SetLogType(). Please verify the usage! (set default: Error): {text}");
        return OutputKind.Error;
    }
}
