using System.Collections;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Kinloft.Common;

namespace Corrowin.Bugsnag.Api.Internal;

/// Uploads error reports to the server, equal errors as one report with a count. Unsent reports are saved to a file, so that they survive the end of the game.
sealed class ErrorReportQueue
{
    const string File = "errors.json";
    const int MaxReports = 100, MaxRestoredReports = 50, BatchSize = 10;

    static readonly Backoff pause = new(1, 60);

    readonly Lock gate = new(), saving = new();
    readonly MountPoint storage = MountPointService.GetMountPointForLocalPersistentStorage("corrowin-errors");
    readonly Dictionary<(string Session, string Key), Known> reports = [];
    readonly ErrorNotifierSettings settings;
    bool isSessionReported;

    public ErrorReportQueue(ErrorNotifierSettings settings)
    {
        (this.settings, isSessionReported) = (settings, !settings.AutoCaptureSessions);
        try
        {
            var unsent = storage.Exists(File) ? JsonSerializer.Deserialize<List<ErrorReport>>(storage.ReadAllText(File)) : null;
            foreach (var report in (unsent ?? []).TakeLast(MaxRestoredReports)) reports[(report.Session, report.Key)] = new(report);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            // An unreadable file loses the old reports, which isn't worth an error of its own.
        }
        AldervaneServiceFactory.GetService<IEngineFacade>().StartRoutine(Deliver());
    }

    public string Session { get; } = Guid.NewGuid().ToString("N");

    public static string KeyOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 8));

    /// Counts a repeated error. False if the error is new in this session.
    public bool TryCountRepeat(string key)
    {
        lock (gate)
        {
            if (!reports.TryGetValue((Session, key), out var known)) return false;
            known.Report.Count++;
            known.Report.Time = Loop.UtcNow;
            return true;
        }
    }

    public void Add(ErrorReport report)
    {
        lock (gate)
            if (reports.Count >= MaxReports || !reports.TryAdd((report.Session, report.Key), new(report))) return;
        Task.Run(Save);
    }

    public void Save()
    {
        lock (saving)
            try
            {
                string? unsent = null;
                lock (gate)
                {
                    var all = reports.Values.Where(static known => !known.IsSent).Select(static known => known.Report).ToList();
                    if (all.Count > 0) unsent = JsonSerializer.Serialize(all);
                }
                if (unsent is not null) storage.WriteAllText(File, unsent);
                else if (storage.Exists(File)) storage.DeleteFile(File);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { /* They can still be sent. */ }
    }

    IEnumerator Deliver()
    {
        for (int failures = 0; ;)
        {
            yield return Wait.RealSeconds(pause.After(failures));
            WebRequest? answer = null;
            if (!isSessionReported)
            {
                yield return AldervaneWebRequest.Send("POST", $"/sessions", one => answer = one, request => Write(request, Session));
                failures = (isSessionReported = IsFinalResponse(answer)) ? 0 : failures + 1;
                if (!isSessionReported) continue;
            }
            if (FindDue().Count == 0) continue;
            List<(Known Known, int Count)> sent = [];
            yield return AldervaneWebRequest.Send("POST", $"/errors", one => answer = one, request =>
            {
                lock (gate)
                {
                    sent = [.. FindDue().Take(BatchSize).Select(static known => (known, known.Report.Count))];
                    Write(request, sent.Select(static one => one.Known.Report));
                }
            });
            bool isOver = IsFinalResponse(answer);
            failures = isOver ? 0 : failures + 1;
            if (isOver) MarkSent(answer is null ? null : sent);
        }
    }

    void Write<T>(WebRequest request, T content)
    {
        request.Headers["Content-Type"] = "application/json";
        if (settings.ApiKey.Length > 0) request.Headers["Authorization"] = $"Bearer {settings.ApiKey}";
        request.Body = JsonSerializer.SerializeToUtf8Bytes(content);
    }

    /// Whether a request needs no retry: it succeeded, the server rejected it (4xx), or the player refused consent (null).
    static bool IsFinalResponse(WebRequest? answer) => answer is null || answer.Result == WebResult.Success || answer.StatusCode is >= 400 and < 500;

    List<Known> FindDue()
    {
        lock (gate) return [.. reports.Values.Where(known => !known.IsSent && Loop.UtcNow >= known.SentAt + settings.TimePerUniqueLog)];
    }

    /// Marks reports as sent, each with the count that the server has received. Null marks all of them.
    void MarkSent(List<(Known Known, int Count)>? told)
    {
        lock (gate)
            foreach (var (known, count) in told ?? [.. reports.Values.Select(static known => (known, known.Report.Count))])
            {
                (known.Sent, known.SentAt) = (count, Loop.UtcNow);
                if (known.Report.Session != Session) reports.Remove((known.Report.Session, known.Report.Key));
            }
        Task.Run(Save);
    }

    sealed class Known(ErrorReport report)
    {
        public ErrorReport Report { get; } = report;

        /// The report's count that the server has received.
        public int Sent { get; set; }
        public DateTime SentAt { get; set; }
        public bool IsSent => Sent == Report.Count;
    }
}
