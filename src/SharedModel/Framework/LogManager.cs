namespace Kinloft.Common;

/// Provides loggers. Set the factory at startup, before the first class asks for its logger, because classes keep the one they get.
public class LogManager
{
    public static readonly LogManager Instance = new();
    public static readonly ILogger NullLoggerInstance = NullLogger.Instance;

    public ILoggerFactory? Factory { get; set; }

    /// Lowest level that loggers report as enabled.
    public LogLevel LogLevel { get; set; } = LogLevel.Trace;

    public ILogger GetLogger(string? context) => Factory?.GetLogger(context) ?? NullLoggerInstance;
}

public class NullLogger : ILogger
{
    public static readonly NullLogger Instance = new();

    public bool IsEnabled(LogLevel level) => false;
    public void Log(LogLevel level, string? message) { }
}
