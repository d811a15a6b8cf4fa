using System.Globalization;

namespace Kinloft.Common;

/// Logging methods for each level. A message or an exception alone always reaches the logger; anything else is formatted only if the level is enabled.
public static class LoggerExtensions
{
    extension(ILogger logger)
    {
        public void Log(LogLevel level, Exception exception) => logger.Log(level, exception.ToString());

        public void Log(LogLevel level, string? message, Exception exception)
        {
            if (logger.IsEnabled(level)) logger.Log(level, $"{message} - {exception}");
        }

        public void Log(LogLevel level, string format, params object?[] args)
        {
            if (logger.IsEnabled(level)) logger.Log(level, string.Format(CultureInfo.InvariantCulture, format, args));
        }

        public void Log(LogLevel level, object? value)
        {
            if (logger.IsEnabled(level)) logger.Log(level, value?.ToString());
        }

        public void LogException(LogLevel level, string? message, Exception exception) => logger.Log(level, message, exception);

        public void Trace(string? message) => logger.Log(LogLevel.Trace, message);
        public void Trace(Exception exception) => logger.Log(LogLevel.Trace, exception);
        public void Trace(string? message, Exception exception) => logger.Log(LogLevel.Trace, message, exception);
        public void TraceException(string? message, Exception exception) => logger.Log(LogLevel.Trace, message, exception);
        public void Trace(string format, params object?[] args) => logger.Log(LogLevel.Trace, format, args);
        public void Trace(object? value) => logger.Log(LogLevel.Trace, value);

        public void Debug(string? message) => logger.Log(LogLevel.Debug, message);
        public void Debug(Exception exception) => logger.Log(LogLevel.Debug, exception);
        public void Debug(string? message, Exception exception) => logger.Log(LogLevel.Debug, message, exception);
        public void DebugException(string? message, Exception exception) => logger.Log(LogLevel.Debug, message, exception);
        public void Debug(string format, params object?[] args) => logger.Log(LogLevel.Debug, format, args);
        public void Debug(object? value) => logger.Log(LogLevel.Debug, value);

        public void Info(string? message) => logger.Log(LogLevel.Info, message);
        public void Info(Exception exception) => logger.Log(LogLevel.Info, exception);
        public void Info(string? message, Exception exception) => logger.Log(LogLevel.Info, message, exception);
        public void InfoException(string? message, Exception exception) => logger.Log(LogLevel.Info, message, exception);
        public void Info(string format, params object?[] args) => logger.Log(LogLevel.Info, format, args);
        public void Info(object? value) => logger.Log(LogLevel.Info, value);

        public void Warn(string? message) => logger.Log(LogLevel.Warn, message);
        public void Warn(Exception exception) => logger.Log(LogLevel.Warn, exception);
        public void Warn(string? message, Exception exception) => logger.Log(LogLevel.Warn, message, exception);
        public void WarnException(string? message, Exception exception) => logger.Log(LogLevel.Warn, message, exception);
        public void Warn(string format, params object?[] args) => logger.Log(LogLevel.Warn, format, args);
        public void Warn(object? value) => logger.Log(LogLevel.Warn, value);

        public void Error(string? message) => logger.Log(LogLevel.Error, message);
        public void Error(Exception exception) => logger.Log(LogLevel.Error, exception);
        public void Error(string? message, Exception exception) => logger.Log(LogLevel.Error, message, exception);
        public void ErrorException(string? message, Exception exception) => logger.Log(LogLevel.Error, message, exception);
        public void Error(string format, params object?[] args) => logger.Log(LogLevel.Error, format, args);
        public void Error(object? value) => logger.Log(LogLevel.Error, value);

        public void Fatal(string? message) => logger.Log(LogLevel.Fatal, message);
        public void Fatal(Exception exception) => logger.Log(LogLevel.Fatal, exception);
        public void Fatal(string? message, Exception exception) => logger.Log(LogLevel.Fatal, message, exception);
        public void FatalException(string? message, Exception exception) => logger.Log(LogLevel.Fatal, message, exception);
        public void Fatal(string format, params object?[] args) => logger.Log(LogLevel.Fatal, format, args);
        public void Fatal(object? value) => logger.Log(LogLevel.Fatal, value);
    }
}
