using Aldervane;
using Aldervane.Analytics;
using Aldervane.Common;
using Aldervane.RuleEngine;
using Hollyrest;
using Tollmere.Analytics;

/// Base class for analytics tests: events are recorded and reach no server.
public abstract class AnalyticsTest : GameTest
{
    readonly List<EventMetaData> told = [];

    protected AnalyticsTest(params (string Path, string Text)[] templates) : base(
        [("CommonConfig", """<CommonConfig apiKey="garden" services="http://127.0.0.1:1"/>"""), .. templates])
    {
        CorrowinSdk.Start();
        AnalyticsPackage.EventPipelineProcessorApi!.RegisterEventProcessor(1, told.Add);
        Manager = Engine.Add<AnalyticsManager>();
        Frames(1);
    }

    protected AnalyticsManager Manager { get; }

    /// Parameters of the events with this name since the last call, which clears the record.
    protected List<IReadOnlyDictionary<string, object?>> Told(string name)
    {
        using var done = new ManualResetEventSlim();
        AldervaneServiceFactory.GetService<IBackgroundWork>().ScheduleBackgroundWork(done.Set);
        Assert.True(done.Wait(TimeSpan.FromSeconds(30)));
        var found = told.Where(one => one.Name == name).Select(static one => one.Parameters).ToList();
        told.Clear();
        return found;
    }

    public override void Dispose()
    {
        Manager.Object.DestroyNow();
        CorrowinSdk.End();
        base.Dispose();
    }
}
