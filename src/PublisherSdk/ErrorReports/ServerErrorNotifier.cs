using System.Globalization;
using System.Text.RegularExpressions;
using Kinloft.Common;
using Facts = System.Collections.Generic.Dictionary<string, object?>;

namespace Corrowin.Bugsnag.Api.Internal;

/// Reports errors to the game's server, from any thread: those passed to Notify and, automatically, logged exceptions, crashes, unobserved task exceptions and
/// freezes. Failures of the notifier itself never reach the game.
public sealed partial class ServerErrorNotifier : IErrorNotifier
{
    const int MaxEarlyErrors = 50, MaxMessageLength = 1000, MaxStackTraceLength = 8000;

    /// Number of checks without a new frame before a freeze is reported. Elapsed time alone isn't enough, because the computer may have been asleep.
    const int ChecksBeforeFreeze = 5;

    /// Maximum nesting of maps in metadata. Deeper maps are converted to text.
    const int Depth = 3;

    /// Reentrancy guard: log lines that the notifier itself causes are not reported.
    [ThreadStatic] static bool isBusy;

    readonly Lock gate = new();
    readonly List<Breadcrumb> breadcrumbs = [];
    readonly Dictionary<string, Facts> metadata = [];
    readonly Queue<(string Key, ErrorEvent Event)> early = [];
    ErrorNotifierSettings settings = new();
    ErrorReportQueue? queue;
    Timer? watch;
    string? user;
    long frame;
    int checksWithoutNewFrame;

    public ServerErrorNotifier()
    {
        Output.Written += OnLogWritten;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
        TaskScheduler.UnobservedTaskException += OnUnobservedTaskException;
    }

    public void Start(ErrorNotifierSettings newSettings) => Do(() =>
    {
        settings = newSettings;
        metadata["device"] = Plain(new Facts
        {
            ["system"] = Machine.System, ["model"] = Machine.Model, ["locale"] = Machine.Locale, ["processor"] = Machine.ProcessorName,
            ["processors"] = Environment.ProcessorCount, ["memory"] = Machine.MemoryInMegabytes, ["graphics"] = Machine.GraphicsName,
            ["graphicsVersion"] = Machine.GraphicsVersion, ["screen"] = $"{Machine.ScreenWidth}x{Machine.ScreenHeight}",
        }, Depth);
        SetMetadata("app", "version", Product.Version);
        SetMetadata("app", "build", NativeInfo.GetAppBuildNumber());
        SetMetadata("app", "releaseStage", settings.ReleaseStage);
        queue = new(settings);
        if (!settings.AutoNotify) early.Clear();
        while (early.TryDequeue(out var one)) Send(one.Key, one.Event);
        watch?.Dispose();
        watch = settings is { AutoNotify: true, FreezeTimeout: { } patience }
            ? new(_ => DetectFreeze(patience), null, patience / ChecksBeforeFreeze, patience / ChecksBeforeFreeze)
            : null;
    });

    public void Stop()
    {
        Output.Written -= OnLogWritten;
        AppDomain.CurrentDomain.UnhandledException -= OnCrash;
        TaskScheduler.UnobservedTaskException -= OnUnobservedTaskException;
        Do(() =>
        {
            watch?.Dispose();
            queue?.Save();
        });
    }

    public void SetUser(string? id) => Do(() => user = id);

    public void LeaveBreadcrumb(Breadcrumb breadcrumb) => Do(() =>
    {
        if (settings.MaximumBreadcrumbs <= 0 || settings.EnabledBreadcrumbTypes?.Contains(breadcrumb.Type) == false) return;
        if (breadcrumbs.Count >= settings.MaximumBreadcrumbs) breadcrumbs.RemoveRange(0, breadcrumbs.Count - settings.MaximumBreadcrumbs + 1);
        breadcrumbs.Add(breadcrumb with { Metadata = breadcrumb.Metadata is { } facts ? Plain(facts, Depth) : null });
    });

    public void SetMetadata(string section, string key, object? value) => Do(() =>
    {
        if (!metadata.TryGetValue(section, out var facts)) metadata[section] = facts = [];
        if (value is null) facts.Remove(key);
        else facts[key] = Plain(value, Depth);
    });

    public void Notify(Exception exception, Func<ErrorEvent, bool>? prepare = null) =>
        Do(() => Take(exception, exception.Message, ErrorSeverity.Error, prepare));

    // ---- automatic error capture ----

    void OnLogWritten(OutputKind kind, string text, Exception? exception)
    {
        var type = exception is not null ? LogType.Exception
            : kind switch { OutputKind.Error => LogType.Error, OutputKind.Warning => LogType.Warning, _ => LogType.Log };
        if (isBusy) return;
        if (settings.AutoNotify && type >= settings.NotifyLevel)
            Do(() => Take(exception, text, settings.ReportExceptionLogsAsHandled ? ErrorSeverity.Warning : ErrorSeverity.Error));
        else if (type >= settings.BreadcrumbLogLevel) LeaveBreadcrumb(new(text, BreadcrumbType.Log));
    }

    /// Saves the report of a crash, which is sent after the next start because the process ends here.
    void OnCrash(object sender, UnhandledExceptionEventArgs crash)
    {
        if (settings.AutoNotify && crash.ExceptionObject is Exception exception) Notify(exception);
        Do(() => queue?.Save());
    }

    /// Reports the exception of a fire-and-forget task, which nothing else observes.
    void OnUnobservedTaskException(object? sender, UnobservedTaskExceptionEventArgs forgotten)
    {
        if (settings.AutoNotify
            && forgotten.Exception.Flatten().InnerExceptions.FirstOrDefault(static one => one is not OperationCanceledException) is { } failure)
            Notify(failure);
    }

    /// Timer callback that detects a freeze. It reports the beginning, because the game may never recover.
    void DetectFreeze(TimeSpan patience)
    {
        if (Loop.Frame != frame || Loop.IsPaused) (frame, checksWithoutNewFrame) = (Loop.Frame, 0);
        else if (++checksWithoutNewFrame == ChecksBeforeFreeze)
            Do(() => Take(null, $"No frame for {patience.TotalSeconds:0.#} seconds", ErrorSeverity.Error, kind: "Freeze"));
    }

    /// Captures an error. Exceptions of the same type with the same stack trace count as one error.
    void Take(Exception? exception, string text, ErrorSeverity severity, Func<ErrorEvent, bool>? prepare = null, string kind = nameof(LogType.Error))
    {
        while (exception is AggregateException { InnerException: { } inner }) exception = inner;
        kind = exception?.GetType().Name ?? kind;
        string key = ErrorReportQueue.KeyOf($"{kind}\n{exception?.StackTrace ?? text}");
        if (queue?.TryCountRepeat(key) == true) return;

        var one = new ErrorEvent
        {
            Class = kind, Message = text, Severity = severity, GroupingId = key, Causes = [.. CausesOf(exception)], Breadcrumbs = [.. breadcrumbs],
            StackTrace = exception?.InnerException is { } cause ? $"{exception.StackTrace}\nbecause of {cause}" : exception?.StackTrace,
            Metadata = metadata.ToDictionary(static section => section.Key, static IReadOnlyDictionary<string, object?> (section) => new Facts(section.Value)),
        };
        if (prepare?.Invoke(one) == false) return;
        if (queue is not null) Send(key, one);
        else if (early.Count < MaxEarlyErrors) early.Enqueue((key, one));
        LeaveBreadcrumb(new($"{kind}: {text}", BreadcrumbType.Error));
    }

    void Send(string key, ErrorEvent one)
    {
        if (queue!.TryCountRepeat(key) || settings.OnError?.Invoke(one) == false) return;
        queue.Add(new()
        {
            Session = queue.Session, Key = key, Count = 1, Time = Loop.UtcNow, Player = user, Class = one.Class, Message = Clean(one.Message, MaxMessageLength),
            StackTrace = one.StackTrace is { } stack ? Clean(stack, MaxStackTraceLength) : null,
            Severity = $"{one.Severity}".ToLowerInvariant(), Context = one.Context,
            Before = [.. one.Breadcrumbs.Select(static step =>
                new ErrorReportBreadcrumb(step.Time, $"{step.Type}".ToLowerInvariant(), Clean(step.Message, MaxMessageLength), (Facts?)step.Metadata))],
            About = one.Metadata.ToDictionary(static section => section.Key, static section => Plain(section.Value, Depth)),
        });
    }

    static IEnumerable<ErrorCause> CausesOf(Exception? exception)
    {
        while ((exception = exception?.InnerException) is not null) yield return new(exception.GetType().Name, exception.Message, exception.StackTrace);
    }

    // ---- privacy and size of the reported data ----

    static object? Plain(object? value, int depth) => value switch
    {
        null or bool or int or long => value,
        IEnumerable<KeyValuePair<string, object?>> map when depth > 0 => Plain(map, depth),
        _ => Clean(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "", MaxMessageLength),
    };

    /// Takes a snapshot of metadata as plain JSON values, because the originals may change later or not be serialisable.
    static Facts Plain(IEnumerable<KeyValuePair<string, object?>> facts, int depth)
    {
        var plain = new Facts();
        foreach (var (key, value) in facts) plain[key] = Plain(value, depth - 1);
        return plain;
    }

    /// Truncates a text and removes e-mail addresses and the path of the home folder, since both may contain the player's name.
    static string Clean(string text, int most)
    {
        if (text.Length > most) text = text[..most];
        if (Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home)
            text = text.Replace(home, "~", StringComparison.OrdinalIgnoreCase);
        return EmailAddress().Replace(text, "…@…");
    }

    void Do(Action work)
    {
        lock (gate)
        {
            bool wasBusy = isBusy;
            isBusy = true;
            try { work(); }
            catch { /* Whoever reports an error has enough to do with that one. */ }
            finally { isBusy = wasBusy; }
        }
    }

    [GeneratedRegex(@"[^\s@<>""'(),:;]+@[^\s@<>""'(),:;]+\.\w+")]
    private static partial Regex EmailAddress();
}
