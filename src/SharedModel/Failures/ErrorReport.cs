using System.Text.Json.Serialization;

namespace Kinloft.Common;

/// An error in somebody's game, as it tells the server.
/// Equal ones of a session share a key, and each report says how many there were by then: one that comes twice counts once.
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

    /// The oldest first.
    public List<ErrorReportStep> Before { get; init; } = [];

    /// Facts in their sections.
    public Dictionary<string, Dictionary<string, object?>> About { get; init; } = [];
}

/// What happened before an error.
public sealed record ErrorReportStep(DateTime Time, string Type, string Message, Dictionary<string, object?>? About = null);
