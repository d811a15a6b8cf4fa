using Kinloft.Common;

namespace SharedModel.Tests.Framework;

/// Logger that keeps its messages in memory.
class Log(LogLevel threshold = LogLevel.Trace) : ILogger
{
    public List<string> Lines { get; } = [];

    public bool IsEnabled(LogLevel level) => level >= threshold;
    void ILogger.Log(LogLevel level, string? message) => Lines.Add($"{level} {message}");
}
