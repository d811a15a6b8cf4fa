using System.Text.Json.Serialization;

namespace Kinloft.Common;

/// An error in a player's game, as reported to the server. Equal errors of a session share a key, and Count is their running total, so a report that is sent
/// twice counts only once.
public sealed class ErrorReport
{
    [JsonRequired] public string Session { get; init; } = "";
    [JsonRequired] public string Key { get; init; } = "";
    [JsonRequired] public int Count { get; set; }
    [JsonRequired] public string Class { get; init; } = "";
    public string Message { get; init; } = "";
    public string? StackTrace { get; init; }
    public string? Severity { get; init; }
    public string? Context { get; init; }
    public string? Player { get; init; }
    public DateTime Time { get; set; }

    /// Breadcrumbs: events before the error, the oldest first.
    public List<ErrorReportBreadcrumb> Before { get; init; } = [];

    /// Metadata, by section and name.
    public Dictionary<string, Dictionary<string, object?>> About { get; init; } = [];
}

/// Breadcrumb: an event before the error.
public sealed record ErrorReportBreadcrumb(DateTime Time, string Type, string Message, Dictionary<string, object?>? About = null);
