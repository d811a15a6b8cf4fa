using Kinloft.Common;

namespace Hollyrest;

/// Brings the services' diagnostics to the engine's log.
public class ConsoleLogger : ILogger
{
    public bool IsEnabled(LogLevel level) => level >= LogManager.Instance.LogLevel;

    public void Log(LogLevel level, string? message)
    {
        switch (level)
        {
            case LogLevel.Trace or LogLevel.Debug or LogLevel.Info: Output.Info(message ?? ""); break;
            case LogLevel.Warn: Output.Warn(message ?? ""); break;
            default: Output.Error(message ?? ""); break;
        }
    }
}

public class ConsoleLoggerFactory : ILoggerFactory
{
    static readonly ConsoleLogger logger = new();

    public ILogger GetLogger(string? name) => logger;
}
