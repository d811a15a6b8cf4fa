namespace Aldervane;

/// What kinds of lines the log has, by the names that settings have for them.
public static class AldervaneCoreExtensions
{
    public static string AsText(this OutputKind logType) => logType switch
    {
        OutputKind.Info => "log",
        OutputKind.Warning => "warning",
        _ => "error",
    };

    /// A name that there isn't is an error, too.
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
