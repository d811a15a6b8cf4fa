using System.Globalization;
using System.Text;

namespace Aldervane.Torvane;

/// Writes a readable summary of all tests that ran to a text file.
public sealed class SessionSummaryPublisher : TestResultsPublisher
{
    string? file;

    protected override string FileExtension => ".txt";

    protected override void WriteSuccess(string testName, float elapsedTime, string? outputFilename, IReadOnlyList<string> logLines, string? parentName) =>
        file = outputFilename;

    protected override void WriteError(string testName, float elapsedTime, string error,
        string? outputFilename, IReadOnlyList<string> logLines, string? parentName) =>
        file = outputFilename;

    public override void Finish(IReadOnlyList<TestResultSummary> summaries, IReadOnlyList<string> logLines)
    {
        if (file is not null) AtomicFile.Write(file, Describe(summaries));
    }

    public static string Describe(IEnumerable<TestResultSummary> summaries)
    {
        var text = new StringBuilder();
        foreach (var one in summaries)
        {
            string indent = string.IsNullOrEmpty(one.ParentName) ? "" : "\t";
            int all = one.NumberOfSuccesses + one.NumberOfFailures;
            double share = one.NumberOfFailures == 0 ? 100 : 100.0 * one.NumberOfSuccesses / all;
            text.Append(CultureInfo.CurrentCulture, $"{indent}{one.TestName} {one.NumberOfSuccesses}/{all} ({share:n0} %) passed\n");
            if (one.SummaryMessage is not null) text.Append($"{indent}\t{one.SummaryMessage}\n");
        }
        return text.ToString();
    }
}
