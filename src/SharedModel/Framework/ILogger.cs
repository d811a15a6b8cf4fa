namespace Kinloft.Common;

public enum LogLevel
{
    Trace = 0,
    Debug = 1,
    Info = 2,
    Warn = 3,
    Error = 4,
    Fatal = 5,
}

/// Receives log messages. It can be called from any thread.
public interface ILogger
{
    bool IsEnabled(LogLevel level);
    void Log(LogLevel level, string? message);
}

public interface ILoggerFactory
{
    ILogger? GetLogger(string? name);
}
