namespace Aldervane.Torvane;

/// Receives the result of every test that ends, and the summaries of all when the run is over.
public interface ITestResultsPublisher
{
    void PublishSuccess(string testName, float elapsedTime, string? outputFilename, IReadOnlyList<string> logLines, string? parentName);
    void PublishError(string testName, float elapsedTime, string error, string? outputFilename, IReadOnlyList<string> logLines, string? parentName);
    void Shutdown(IReadOnlyList<string> logLines);
    void Finish(IReadOnlyList<TestResultSummary> summaries, IReadOnlyList<string> logLines);
}
