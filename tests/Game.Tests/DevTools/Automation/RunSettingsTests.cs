using Aldervane.Torvane;
using Stage;

/// Tests the launch arguments of automated test runs, and the metrics that one run saves for the next.
public sealed class RunSettingsTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public RunSettingsTests() => Folders.Data = folder;

    static MobileAutomationConfigProvider StartWith(params string[] extras)
    {
        Product.Arguments = ["game", .. extras.SelectMany(static extra => new[] { "--extra", extra })];
        var provider = new MobileAutomationConfigProvider();
        AutomationConfigProvider.ActiveProvider = provider;
        return provider;
    }

    [Fact]
    public void Whoever_starts_the_game_says_what_it_is_for()
    {
        var run = StartWith("wendrelBaseUrl=https://here", "automationRunNumber=3", @"runId=the\ first=one");
        Assert.Equal(("https://here/", 3, "the first=one", null), (run.WendrelBaseUrl, run.AutomationRunNumber, run.RunId, run.DeviceUdid));
        Assert.False(AutomationConfigProvider.IsAwsDeviceFarmEnvironment);
        Assert.Equal(0, StartWith("automationRunNumber=x", "wendrelBaseUrl=").AutomationRunNumber);
        Assert.StartsWith("https://", AutomationConfigProvider.WendrelBaseUrl);
        Assert.EndsWith("/", AutomationConfigProvider.WendrelBaseUrl);
        Assert.Equal(1, new TorvaneSettings { SpeedMultiplier = 2 }.SpeedMultiplier);
        Assert.Equal("https://own/", new TorvaneSettings { CustomTorvaneServicesApiRoot = " https://own " }.WendrelBaseUrl);
        Assert.Equal(AutomationConfigProvider.WendrelBaseUrl, new TorvaneSettings { CustomTorvaneServicesApiRoot = "  " }.WendrelBaseUrl);
    }

    [Fact]
    public void Instructions_come_as_they_are_or_not_at_all()
    {
        using var farm = new FaultyServer(static request => request.Path == "/run" ? new(200, "tap Let’s go") : new(404, "nothing"));
        List<string?> heard = [];
        foreach (string page in new[] { "run", "none" })
        {
            var run = StartWith($"automationConfigUrl={farm.Url}/{page}");
            Assert.True(AutomationConfigProvider.IsAwsDeviceFarmEnvironment);
            var fetching = new SceneObject("fetching").Add<PermanentObject>().Run(run.GetAutomationConfig(heard.Add));
            StepUntil(() => !fetching.IsRunning);
        }
        Assert.Equal(["tap Let’s go"], heard);
        Assert.StartsWith($"Torvane: Failed to download automation config from [{farm.Url}/none]", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_run_goes_on_where_the_last_start_of_the_game_ended()
    {
        new TorvaneRunMetricSet { metricName = "fps", sampleTimes = [1, 2, 41.5f], sampleValues = [60, 0, 30] }.Save();
        Assert.StartsWith("""{"runId":"","metricName":"fps","clientId":"","sampleTimes":[1,2,41.5],""",
            File.ReadAllText(TorvaneRunMetricSet.SavedMetricSetPath));
        StartWith("automationRunNumber=2");
        Assert.Equal(42.5f, TorvaneRunMetricSet.CurrentRunTimeOffset);
        var next = new TorvaneRunMetricSet { metricName = "fps", sampleTimes = [0, 1], sampleValues = [50, 51] };
        next.Merge(TorvaneRunMetricSet.Load());
        Assert.Equal([1, 2, 41.5f, 0, 43.5f], next.sampleTimes);
        // A frame rate of 0 is a valid sample.
        Assert.Equal([60, 0, 30, 50, 51], next.sampleValues);
        next.Merge(new() { metricName = "memory", sampleTimes = [1], sampleValues = [1] });
        Assert.Equal(5, next.sampleTimes.Length);

        TorvaneRunMetricSet.KnownOffset = null;
        StartWith();
        Assert.Equal(0, TorvaneRunMetricSet.CurrentRunTimeOffset);
        File.WriteAllText(TorvaneRunMetricSet.SavedMetricSetPath, "{\"runId\":");
        Assert.Null(TorvaneRunMetricSet.Load());
    }

    [Fact]
    public void Every_frame_can_show_its_time()
    {
        var marker = SceneObject.Flat("marker").Add<FrameSynchMarkerVisual>();
        TorvaneRunMetricSet.KnownOffset = 0;
        Frames(1, seconds: 1.501);
        // The marker shows 150 hundredths of a second as a binary number.
        Assert.Equal([5, 6, 8, 11], Enumerable.Range(4, 32).Where(i => marker.OutputColors[i] == Color.White));
    }

    [Fact]
    public void Whoever_starts_tests_elsewhere_writes_their_results_himself()
    {
        string file = Path.Combine(folder, "out.txt");
        foreach (bool isForced in new[] { false, true })
        {
            (Product.Arguments, TestResultsPublisher.ForceWrite) = (["game", "-runTests"], isForced);
            var publisher = new SessionSummaryPublisher();
            publisher.PublishSuccess("roses", 1, Path.ChangeExtension(file, ".xml"), [], null);
            var roses = new TestResultSummary { TestName = "roses", NumberOfSuccesses = 3, NumberOfFailures = 1 };
            publisher.Finish([roses, new() { TestName = "thorns", ParentName = "roses", SummaryMessage = "ouch" }], []);
            Assert.Equal(isForced, File.Exists(file));
        }
        Assert.Equal("roses 3/4 (75 %) passed\n\tthorns 0/0 (100 %) passed\n\t\touch\n", File.ReadAllText(file));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
