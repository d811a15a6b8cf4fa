using System.Diagnostics;
using System.Globalization;
using Corrowin.Bugsnag.Api.Public;
using Corrowin.ErrorReporter;
using static Hollyrest.LoadingTimesAnalyticsEnums;

namespace Tollmere.Analytics;

/// Reports how long the player had to wait for the game, a garden, an item or a vote to load.
public sealed class LoadingTimesTracker : Tracker
{
    /// Size of all packages that were reported since the start, in bytes.
    double sessionMemory;
    int packages;

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnInitialBootComplete, (Stopwatch timer) =>
            Send(LoadingTimeLoadType.InitialBoot, Describe(timer), "GameBoot Completed: ", "State"));
        ListenTo(AnalyticsEvent.OnGameDataLoadingComplete, (Package data) => Send(LoadingTimeLoadType.GameData, Describe(data), "GameData Loaded: ", "State"));
        ListenTo(AnalyticsEvent.OnChallengeLoadingComplete, ((Package Scene, ChallengeData Challenge) loaded) =>
            Send(LoadingTimeLoadType.ChallengeEnter, Describe(loaded.Scene, challenge: loaded.Challenge), $"Challenge Loaded: {loaded.Challenge.Id}"));
        ListenTo(AnalyticsEvent.OnItemLoadingComplete, ((Package Package, ItemData Item) loaded) =>
            Send(LoadingTimeLoadType.ItemPlaced, Describe(loaded.Package, loaded.Item), $"Item Loaded: {loaded.Item.Id}"));
        ListenTo(AnalyticsEvent.OnVotingPairLoadingComplete, ((Stopwatch Timer, EntryResultData Entry) loaded) =>
        {
            var report = Describe(loaded.Timer);
            report["challenge_id"] = Text(loaded.Entry.EventId);
            Send(LoadingTimeLoadType.VotingPairs, report, "Voting Pairs Loaded: ");
        });
    }

    static Dictionary<string, object?> Describe(Stopwatch timer)
    {
        var report = LoadingTimesAnalyticsData.Dict;
        (report["load_time"], report["network_state"]) = (timer.ElapsedMilliseconds, AnalyticsUtils.GetCurrentNetworkState());
        return report;
    }

    Dictionary<string, object?> Describe(Package package, ItemData? item = null, ChallengeData? challenge = null)
    {
        (sessionMemory, packages) = (sessionMemory + package.Size, packages + 1);
        var report = LoadingTimesAnalyticsData.Dict;
        report["status"] = $"{package.Status}";
        (report["load_time"], report["download_load"]) = ((double)package.LoadTimer.ElapsedMilliseconds, (double)package.DownloadTimer.ElapsedMilliseconds);
        (report["memory_used"], report["total_memory"]) = (sessionMemory / packages, sessionMemory);
        (report["network_state"], report["error_stacktrace"]) = (AnalyticsUtils.GetCurrentNetworkState(), package.Error);
        (report["item_id"], report["challenge_id"]) = (Text(item?.Id), Text(challenge?.Id));
        report["package_size"] = package.Size;
        return report;
    }

    static string? Text(int? id) => id?.ToString(CultureInfo.InvariantCulture);

    /// Sends the event, and adds it to the breadcrumbs of error reports.
    static void Send(LoadingTimeLoadType type, Dictionary<string, object?> report, string message, string kind = "User")
    {
        report["load_type"] = LoadingTimesAnalyticsData.ToParam(type);
        Send("loading_times", report);
        ErrorReporterPackage.ErrorReporterApi?.LeaveBreadcrumb(new BugsnagBreadcrumb(message, kind, report));
    }
}
