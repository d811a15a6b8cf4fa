using System.Runtime.CompilerServices;
using Kinloft.Common;
using Stage;

/// Forwards the services' log to Output, where tests look for errors.
sealed class Logs : ILoggerFactory, ILogger
{
    /// Runs before any test, since classes cache their logger when they are first used.
    [ModuleInitializer]
    internal static void Install() => LogManager.Instance.Factory = new Logs();

    public ILogger GetLogger(string? name) => this;

    public bool IsEnabled(LogLevel level) => true;

    public void Log(LogLevel level, string? message) =>
        Output.Handler(level >= LogLevel.Error ? OutputKind.Error : level == LogLevel.Warn ? OutputKind.Warning : OutputKind.Info, message ?? "", null);
}
