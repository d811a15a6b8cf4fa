namespace Stage;

/// Tells the makers of a game what goes wrong where it is played. Phones have services for it.
public interface IErrorNotifier
{
    /// The one that came with the device. Where there is none, a game can bring its own.
    static IErrorNotifier? Current { get; set; }

    /// From now on errors are told, also those that the log has shown since the notifier was made.
    void Start(ErrorNotifierSettings settings);

    /// What wasn't told yet is told after the next start.
    void Stop();

    /// The player, by an id that says nothing of him.
    void SetUser(string? id);

    void LeaveBreadcrumb(Breadcrumb breadcrumb);

    /// Goes with every later error, as long as it isn't null.
    void SetMetadata(string section, string key, object? value);

    /// What is prepared is left out when the answer is false.
    void Notify(Exception exception, Func<ErrorEvent, bool>? prepare = null);
}

/// How bad a line of the log is, the worst last.
public enum LogType { Log, Warning, Assert, Error, Exception }

public enum ErrorSeverity { Info, Warning, Error }

public enum BreadcrumbType { Navigation, Request, Process, Log, User, State, Error, Manual }

/// Something that happened before an error, and may explain it.
public sealed record Breadcrumb(string Message, BreadcrumbType Type, IReadOnlyDictionary<string, object?>? Metadata = null)
{
    public DateTime Time { get; init; } = Loop.UtcNow;
}

/// An error on its way. Whoever gets to see it may still change it.
public sealed class ErrorEvent
{
    public required string Class { get; init; }
    public required string Message { get; set; }
    public string? StackTrace { get; set; }

    /// What led to it, the last cause first.
    public IReadOnlyList<ErrorCause> Causes { get; init; } = [];

    /// The same for all that count as one.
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

    /// Lets the notifier speak to its service.
    public string ApiKey { get; init; } = "";

    /// Whether errors are told that nobody has handed over. What the log says explains the others all the same.
    public bool AutoNotify { get; init; } = true;

    /// From which lines of the log on there is an error to tell, and from which on a breadcrumb. Without a network,
    /// warnings would leave no room for anything else.
    public LogType NotifyLevel { get; init; } = LogType.Exception;
    public LogType BreadcrumbLogLevel { get; init; } = LogType.Error;

    public int MaximumBreadcrumbs { get; init; } = 25;

    /// Null for all.
    public IReadOnlyList<BreadcrumbType>? EnabledBreadcrumbTypes { get; init; }

    /// Whether each start is told, so that one knows how many go well.
    public bool AutoCaptureSessions { get; init; } = true;

    /// How long the game may stand still before that is an error; null for as long as it likes. Developers stop it on purpose.
    public TimeSpan? FreezeAfter { get; init; } = Product.IsDebugBuild ? null : UsualFreeze;
    public static readonly TimeSpan UsualFreeze = TimeSpan.FromSeconds(5);

    /// Equal errors are told together.
    public TimeSpan TimePerUniqueLog { get; init; } = TimeSpan.FromSeconds(5);

    /// Whether errors that only the log knows of count as warnings.
    public bool ReportExceptionLogsAsHandled { get; init; }

    /// Asked for every error; false keeps it back.
    public Func<ErrorEvent, bool>? OnError { get; init; }
}
