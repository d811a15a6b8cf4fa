public class BackgroundWorkTests : SdkTest
{
    readonly IBackgroundWork work;

    public BackgroundWorkTests()
    {
        CorrowinSdk.Start();
        work = AldervaneServiceFactory.GetService<IBackgroundWork>();
    }

    [Fact]
    public void Jobs_are_done_in_order_and_what_follows_happens_on_the_main_thread()
    {
        var done = new List<string>();
        work.ScheduleBackgroundWork(static () => throw new InvalidOperationException("torn"), () => done.Add("after the torn one"));
        for (int i = 0; i < 20; i++)
        {
            int number = i;
            work.ScheduleBackgroundWork(() => done.Add($"{number} {work.IsMainThread}"));
        }
        work.ScheduleBackgroundWork(() => work.ExecuteInMainThread(static () => throw new InvalidOperationException("posted")),
            () => done.Add($"end {work.IsMainThread}"));
        StepUntil(() => done.Contains("end True"));
        Assert.Equal([.. Enumerable.Range(0, 20).Select(static number => $"{number} False"), "end True"],
            done.Where(static one => one != "after the torn one"));
        Assert.Contains("after the torn one", done);
        Assert.Contains("[BACKGROUND] Exception while running job with id :", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_job_that_takes_too_long_is_left_behind()
    {
        var told = new List<string>();
        using var never = new ManualResetEventSlim();
        work.ScheduleBackgroundWork("deaf", _ => never.Wait(), () => told.Add("after deaf"), () => told.Add("deaf"), 300);
        work.ScheduleBackgroundWork("polite", static time =>
        {
            time.WaitHandle.WaitOne();
            time.ThrowIfCancellationRequested();
        }, () => told.Add("after polite"), () => told.Add("polite"), 300);
        StepUntil(() => told.Count == 4);
        never.Set();
        // Only the order within each job is certain, because on a busy machine both jobs time out together.
        foreach (string job in (string[])["deaf", "polite"]) Assert.Equal([job, $"after {job}"], told.Where(line => line.EndsWith(job)));
        Assert.Collection(TakeErrors().Order(),
            static line => Assert.Contains("Timed out abort job with id:  deaf", line),
            static line => Assert.Contains("Timed out gracefully job with id:  polite", line));
    }
}
