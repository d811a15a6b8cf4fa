namespace Aldervane.Torvane;

public sealed class TestResultSummary
{
    public string TestName { get; set; } = "";
    public int NumberOfSuccesses { get; set; }
    public int NumberOfFailures { get; set; }
    public string? SummaryMessage { get; set; }
    public DateTime EndTime { get; set; }

    /// The test that ran it, if any.
    public string? ParentName { get; set; }
}
