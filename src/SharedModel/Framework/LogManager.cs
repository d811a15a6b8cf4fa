namespace Kinloft.Common;

/// Hands out loggers. Install a factory before the first class asks for its logger: it keeps what it gets.
public class LogManager
{
    public static readonly LogManager Instance = new();
    public static readonly ILogger NullLoggerInstance = NullLogger.Instance;

    public ILoggerFactory? Factory { get; set; }

    /// Loggers pass on this level and those above it.
    public LogLevel LogLevel { get; set; } = LogLevel.Trace;

    public ILogger GetLogger(string? context) => Factory?.GetLogger(context) ?? NullLoggerInstance;
}

/// Discards everything.
public class NullLogger : ILogger
{
    public static readonly NullLogger Instance = new();

    public bool IsEnabled(LogLevel level) => false;
    public void Log(LogLevel level, string? message) { }
}
