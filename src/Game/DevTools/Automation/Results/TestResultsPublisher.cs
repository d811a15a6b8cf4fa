namespace Aldervane.Torvane;

/// Base class of publishers that write test results to files. With -runTests on the command line another program reports the tests, so nothing is written
/// unless ForceWrite is set.
public abstract class TestResultsPublisher : ITestResultsPublisher
{
    public static bool ForceWrite { get; set; }

    static bool Writes => ForceWrite || !Product.Arguments.Contains("-runTests");

    public virtual void PublishSuccess(string testName, float elapsedTime, string? outputFilename, IReadOnlyList<string> logLines, string? parentName)
    {
        if (Writes) WriteSuccess(testName, elapsedTime, SetFilenameExtension(outputFilename), logLines, parentName);
    }

    public virtual void PublishError(string testName, float elapsedTime, string error,
        string? outputFilename, IReadOnlyList<string> logLines, string? parentName)
    {
        if (Writes) WriteError(testName, elapsedTime, error, SetFilenameExtension(outputFilename), logLines, parentName);
    }

    protected abstract string FileExtension { get; }
    public virtual void Shutdown(IReadOnlyList<string> logLines) { }
    public virtual void Finish(IReadOnlyList<TestResultSummary> summaries, IReadOnlyList<string> logLines) { }
    protected abstract void WriteSuccess(string testName, float elapsedTime, string? outputFilename, IReadOnlyList<string> logLines, string? parentName);
    protected abstract void WriteError(string testName, float elapsedTime, string error,
        string? outputFilename, IReadOnlyList<string> logLines, string? parentName);

    public string? SetFilenameExtension(string? filename) => Path.ChangeExtension(filename, FileExtension);
}
