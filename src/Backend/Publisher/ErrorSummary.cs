using System.Text;

namespace Hollyrest.Backend.Publisher;

/// An error of the log, with the total count and the latest report.
public sealed record ErrorSummary(long Count, string? Player, ErrorReport Report)
{
    const int Frames = 5, Steps = 6;

    public override string ToString()
    {
        var text = new StringBuilder($"{Report.Time:yyyy-MM-dd HH:mm:ss} {Count}× {Player ?? "nobody"} {Report.Class}: {Report.Message}");
        if (Report.Context is { } context) text.Append($" ({context})");
        string[] frames = (Report.StackTrace ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        foreach (string frame in frames.Take(Frames)) text.Append($"\n    {frame}");
        if (Report.About.GetValueOrDefault("app")?.GetValueOrDefault("build") is { } build) text.Append($"\n    build {build}");
        if (Report.About.GetValueOrDefault("featureFlags") is { Count: > 0 } features)
            text.Append("\n    with: ").AppendJoin(", ", features.Select(static one => $"{one.Key} {one.Value}"));
        if (Report.Before.Count == 0) return text.ToString();
        text.Append("\n    before it: ").AppendJoin(", ", Report.Before.TakeLast(Steps).Select(static step => $"{step.Type} {step.Message}"));
        return text.ToString();
    }
}
