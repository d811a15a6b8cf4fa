using System.Runtime.CompilerServices;
using System.Text.Json;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Services;
using Aldervane.RuleEngine;
using Corrowin.Bugsnag.Api.Internal;
using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using Kinloft.Common;

public class ErrorReportTests : ServiceTest
{
    /// Error reports that the server has received. Each contains its count up to then.
    readonly List<ErrorReport> told = [];
    readonly HashSet<string> sessions = [];
    int status = 204;
    string? document;

    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (request.Path.Contains("aldervane_sdk_config") && document is not null) return new(200, document);
        if (request.Path == "/sessions" && status < 300) lock (told) sessions.Add(JsonSerializer.Deserialize<string>(request.Body)!);
        if (request.Path == "/sessions") return new(status);
        if (request.Path != "/errors") return new(404);
        if (status < 300) lock (told) told.AddRange(JsonSerializer.Deserialize<List<ErrorReport>>(request.Body)!);
        return new(status);
    }

    public ErrorReportTests() => Connect(
        CommonConfig.GetConfig().Services!,
        ("BugsnagConfig", """<BugsnagConfig devAndroidApiKey="k" prodAndroidApiKey="k" devWindowsApiKey="k" devMacApiKey="k"/>"""));

    static void Begin()
    {
        CorrowinSdk.Start();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
    }

    static void Fail(string message = "no water")
    {
        try { throw new InvalidOperationException(message); }
        catch (InvalidOperationException exception) { Output.Exception(exception); }
    }

    [Fact]
    public void What_is_thrown_every_frame_is_told_once_with_its_number_and_what_came_before_it()
    {
        Begin();
        for (int i = 0; i < 40; i++)
            ErrorReporterPackage.ErrorReporterApi!.LeaveBreadcrumb(
                new BugsnagBreadcrumb($"tap {i}", "User", new Dictionary<string, object?> { ["pots"] = i, ["share"] = double.NaN }));
        string home = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "garden");
        for (int i = 0; i < 200; i++)
        {
            Fail($"{home} of lea@example.com has no water for {i} pots");
            Pass(0.05, 0.05);
        }
        Pass(10);

        Assert.Equal(200, TakeErrors().Count);
        var last = told.MaxBy(static one => one.Count)!;
        Assert.Equal((200, "320", $"~{Path.DirectorySeparatorChar}garden of …@… has no water for 0 pots"), (last.Count, last.Player, last.Message));
        Assert.Single(told.DistinctBy(static one => one.Key));
        Assert.InRange(told.Count, 2, 5);
        Assert.Equal((25, "user", "tap 39"), (last.Before.Count, last.Before[^1].Type, last.Before[^1].Message));
        Assert.Contains(nameof(Fail), last.StackTrace);
    }

    /// Background work that always exceeds its time limit.
    sealed class HungWork : IBackgroundWork
    {
        public bool IsMainThread => true;
        public void ScheduleBackgroundWork(
            string? identifier, Action<CancellationToken> work, Action? onComplete, Action? onTimeExceeded, int maxTimeMilliseconds) =>
            onTimeExceeded?.Invoke();
        public void ScheduleBackgroundWork(Action work, Action? onComplete) { }
        public void ExecuteInMainThread(Action work) => work();
        public void ExecuteInMainThreadRoutine(System.Collections.IEnumerator routine) { }
        public void GracefulShutdown() { }
    }

    [Fact]
    public void A_flush_of_events_that_will_not_end_is_reported_with_what_still_waits()
    {
        Begin();
        var (prefs, ids) = (AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>(), AldervaneServiceFactory.GetService<IIdGenerator>());
        var config = new AnalyticsRemoteConfig(prefs);
        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        var events = new BatchBuilderService(new HungWork(), ids, users, new(ids, prefs), new(config), new(config), new(null!, null!, null!, null!, null!, config));
        events.AddEvent(new(EventType.Game, "game.planted", EventPriority.High, DateTime.UtcNow, [], null));
        events.Flush();
        events.HasWatchdog = true;
        events.Flush();
        Pass(5);
        var report = Assert.Single(told);
        Assert.EndsWith("] Flush seems to be stuck.", report.Message);
        Assert.Equal(["0", "0", "0", "1"], new[] { "numFlushExecuted", "batchesPending", "numBatchesSend", "pendingEvents" }.Select(what => $"{report.About["custom"][what]}"));
    }

    [Fact]
    public void A_rule_that_cannot_be_told_is_reported_with_its_words()
    {
        Begin();
        Assert.False(RuleEnginePackage.PredicateApi!.Eval("Moon:phase = 1"));
        Assert.Contains("Error while eval predicate: Moon:phase = 1", Assert.Single(TakeErrors()));
        Pass(5);
        var report = Assert.Single(told);
        Assert.Equal(("[RULE-ENGINE]", "Moon:phase = 1"), (report.Context, $"{report.About["custom"]["predicate"]}"));
    }

    [Fact]
    public void What_the_server_did_not_hear_it_hears_after_the_next_start()
    {
        status = 503;
        Begin();
        Fail();
        Pass(20);
        Fail();
        CorrowinSdk.End();
        status = 204;
        Begin();
        Pass(3);
        CorrowinSdk.End();
        Begin();
        Pass(3);
        TakeErrors();
        Assert.Equal(2, Assert.Single(told).Count);
        Assert.Equal(2, sessions.Count);
        Assert.DoesNotContain(told[0].Session, sessions);
    }

    [Fact]
    public void What_goes_wrong_while_the_packages_start_is_told_too()
    {
        IErrorNotifier.Current = new ServerErrorNotifier();
        Fail();
        Begin();
        IErrorNotifier.Current = null;
        Pass(3);
        TakeErrors();
        Assert.Equal("no water", Assert.Single(told).Message);
    }

    [Fact]
    public void What_fails_while_nobody_waits_is_told_in_its_own_words()
    {
        Begin();
        ForgetTask();
        Pass(3);
        Assert.Contains(told, static one => one is { Class: nameof(InvalidOperationException), Message: "no water" });
    }

    static void ForgetTask()
    {
        Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();

        // The task must be unreachable when this method returns, so it isn't inlined.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Forget() => Task.FromException(new InvalidOperationException("no water"));
    }

    [Fact]
    public void The_publisher_says_from_the_next_start_on_what_is_told()
    {
        document = """{"error_reporter":{"bugsnag":{"bugsnag_notify_level":" Error ","bugsnag_enabled_breadcrumb_types":32,"bugsnag_max_breadcrumbs":2}}}""";
        Begin();
        Output.Error("no exception");
        Pass(3);
        Assert.Empty(told);
        Begin();
        foreach (string type in (string[])["State", "STATE", "User", "state"])
            ErrorReporterPackage.ErrorReporterApi!.LeaveBreadcrumb(new BugsnagBreadcrumb(type, type));
        Output.Error("no exception");
        Pass(3);
        TakeErrors();
        Assert.Equal(["STATE", "state"], Assert.Single(told).Before.Select(static step => step.Message));

        // Settings that the new document leaves out keep their values.
        Publish("""{"error_reporter":{"bugsnag":{"bugsnag_max_breadcrumbs":1}}}""");
        foreach (string type in (string[])["State", "STATE", "User"])
            ErrorReporterPackage.ErrorReporterApi!.LeaveBreadcrumb(new BugsnagBreadcrumb(type, type));
        Output.Error("another");
        Pass(3);
        TakeErrors();
        Assert.Equal(["STATE"], told[^1].Before.Select(static step => step.Message));

        Publish("""{"error_reporter":{"bugsnag":{"bugsnag_report_percentage":0}}}""");
        Fail();
        Pass(3);
        TakeErrors();
        Assert.Equal(2, told.Count);

        void Publish(string settings)
        {
            document = settings;
            Loop.UtcNow += TimeSpan.FromHours(2);
            Begin();
            Pass(3);
            Begin();
        }
    }

    [Fact]
    public void Where_the_publisher_wants_only_what_the_game_reports_the_log_still_explains_it()
    {
        document = """{"error_reporter":{"bugsnag":{"bugsnag_auto_notify":false}}}""";
        Begin();
        Pass(3);
        CorrowinSdk.End();
        IErrorNotifier.Current = new ServerErrorNotifier();
        Fail("before the start");
        Begin();
        IErrorNotifier.Current = null;
        Fail("in the log");
        ForgetTask();
        Pass(3);
        Assert.Empty(told);
        ErrorReporterPackage.ErrorReporterApi!.ReportException(new InvalidOperationException("by the game"));
        Pass(3);
        TakeErrors();
        var report = Assert.Single(told);
        Assert.Equal("by the game", report.Message);
        Assert.Contains(report.Before, static step => step.Message.Contains("in the log"));
    }

    [Fact]
    public void A_game_that_stands_still_is_an_error_with_what_was_switched_on()
    {
        Begin();
        ErrorReporterPackage.ErrorReporterApi!.AddFeatureFlag("night", "dark");
        ErrorReporterPackage.ErrorReporterApi.AddFeatureFlag("snow");
        ErrorReporterPackage.ErrorReporterApi.ClearFeatureFlag("snow");
        AldervaneServiceFactory.GetService<IErrorNotifier>().Start(new() { FreezeTimeout = TimeSpan.FromMilliseconds(300) });
        // No frame runs until the freeze has been noticed.
        var kept = MountPointService.GetMountPointForLocalPersistentStorage("corrowin-errors");
        Assert.True(SpinWait.SpinUntil(() => kept.Exists("errors.json"), TimeSpan.FromMinutes(1)));
        Pass(3);
        var freeze = Assert.Single(told.DistinctBy(static one => one.Key));
        Assert.Equal(("Freeze", "dark"), (freeze.Class, $"{Assert.Single(freeze.About["featureFlags"]).Value}"));
    }

    [Fact]
    public void Against_the_players_will_nothing_is_told_or_kept()
    {
        Preferences.Set(ConsentKey, 0);
        Begin();
        Fail();
        Pass(3);
        CorrowinSdk.End();
        Preferences.Set(ConsentKey, 1);
        Begin();
        Pass(3);
        TakeErrors();
        Assert.Empty(told);
        Assert.Single(sessions);
    }
}
