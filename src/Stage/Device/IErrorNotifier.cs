namespace Stage;

/// Reports errors and crashes to the game's developers.
public interface IErrorNotifier
{
    /// The device's own error reporting service. Null where there is none: the game then uses its own implementation.
    static IErrorNotifier? Current { get; set; }

    /// Starts sending errors, including those that were logged since the notifier was created.
    void Start(ErrorNotifierSettings settings);

    /// Stops watching for errors. Those that haven't been sent are saved for the next start.
    void Stop();

    /// Sets the player's id, which must not reveal who the player is.
    void SetUser(string? id);

    void LeaveBreadcrumb(Breadcrumb breadcrumb);

    /// Attaches a value to all later errors; null removes it.
    void SetMetadata(string section, string key, object? value);

    /// Reports an exception. The callback can change the event first, or discard it by returning false.
    void Notify(Exception exception, Func<ErrorEvent, bool>? prepare = null);
}

/// Severity of a log line, in ascending order.
public enum LogType { Log, Warning, Assert, Error, Exception }

public enum ErrorSeverity { Info, Warning, Error }

public enum BreadcrumbType { Navigation, Request, Process, Log, User, State, Error, Manual }

/// Something that happened before an error, and may explain it.
public sealed record Breadcrumb(string Message, BreadcrumbType Type, IReadOnlyDictionary<string, object?>? Metadata = null)
{
    public DateTime Time { get; init; } = Loop.UtcNow;
}

/// An error that is about to be sent. Callbacks may still change it.
public sealed class ErrorEvent
{
    public required string Class { get; init; }
    public required string Message { get; set; }
    public string? StackTrace { get; set; }

    /// Inner exceptions, from the outermost inwards.
    public IReadOnlyList<ErrorCause> Causes { get; init; } = [];

    /// Groups errors: all that count as the same error share this id.
    public string GroupingId { get; init; } = "";

    public ErrorSeverity Severity { get; set; } = ErrorSeverity.Error;

    /// Where in the game it happened.
    public string? Context { get; set; }

    /// The oldest first.
    public List<Breadcrumb> Breadcrumbs { get; init; } = [];

    public Dictionary<string, IReadOnlyDictionary<string, object?>> Metadata { get; init; } = [];
}

public sealed record ErrorCause(string Class, string Message, string? StackTrace);

public sealed record ErrorNotifierSettings
{
    public string ReleaseStage { get; init; } = "";

    public string ApiKey { get; init; } = "";

    /// Whether logged errors and unhandled exceptions are reported automatically. If not, log lines still become breadcrumbs.
    public bool AutoNotify { get; init; } = true;

    /// Minimum severities at which a log line is reported as an error or kept as a breadcrumb. Warnings are left out by default, since without a network there
    /// are so many that they would displace all other breadcrumbs.
    public LogType NotifyLevel { get; init; } = LogType.Exception;
    public LogType BreadcrumbLogLevel { get; init; } = LogType.Error;

    public int MaximumBreadcrumbs { get; init; } = 25;

    /// Null for all.
    public IReadOnlyList<BreadcrumbType>? EnabledBreadcrumbTypes { get; init; }

    /// Whether every start of the game is reported, to calculate the share of sessions without a crash.
    public bool AutoCaptureSessions { get; init; } = true;

    /// Time without a new frame after which a freeze is reported, or null for never. By default debug builds report none, since a debugger may pause the game.
    public TimeSpan? FreezeTimeout { get; init; } = Product.IsDebugBuild ? null : DefaultFreezeTimeout;
    public static readonly TimeSpan DefaultFreezeTimeout = TimeSpan.FromSeconds(5);

    /// Minimum time between two reports of the same error; repetitions are counted and sent together.
    public TimeSpan TimePerUniqueLog { get; init; } = TimeSpan.FromSeconds(5);

    /// Whether exceptions that are known only from the log are reported as warnings.
    public bool ReportExceptionLogsAsHandled { get; init; }

    /// Called for every error before it is sent; returning false discards it.
    public Func<ErrorEvent, bool>? OnError { get; init; }
}
