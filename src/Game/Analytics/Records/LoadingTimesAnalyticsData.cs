using static Hollyrest.LoadingTimesAnalyticsEnums;
using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

public static class LoadingTimesAnalyticsData
{
    static readonly string[] loadTypes = ["gamedata", "challenge_enter", "item_place", "initial_bootup", "vote_pair"];
    static readonly string[] actions = ["submit", "exit_back_button", "exit_app"];

    /// Default values, which are sent for every field that the caller doesn't set.
    public static Report Dict => new()
    {
        ["load_type"] = ToParam(LoadingTimeLoadType.GameData), ["status"] = "",
        ["load_time"] = 0, ["download_load"] = 0, ["memory_used"] = 0, ["total_memory"] = 0,
        ["network_state"] = ToParam(Reachability.Local), ["error_stacktrace"] = "", ["item_id"] = "", ["challenge_id"] = "",
    };

    public static string? ToParam(LoadingTimeLoadType type) => loadTypes.ElementAtOrDefault((int)type);
    public static string? ToParam(ThumbnailLoadingActionType action) => actions.ElementAtOrDefault((int)action);

    /// Null without a network.
    public static string? ToParam(Reachability network) => network switch { Reachability.Local => "wifi", Reachability.Carrier => "data", _ => null };
}

public static class LoadingTimesAnalyticsEnums
{
    public enum LoadingTimeLoadType { GameData, ChallengeEnter, ItemPlaced, InitialBoot, VotingPairs }
    public enum ThumbnailLoadingActionType { Submit, ExitBackButton, ExitApp }
}

public static class ThumbnailLoadingTimesAnalyticsData
{
    /// The times are in milliseconds, the shortest first.
    public static Report Dict(List<long> times, string? challenge, ThumbnailLoadingActionType action) => new()
    {
        ["load_type"] = "thumbnail_load",
        ["min_loading_time"] = times.FirstOrDefault(),
        ["max_loading_time"] = times.LastOrDefault(),
        ["median_loading_time"] = times.Count == 0 ? 0 : (times[(times.Count - 1) / 2] + times[times.Count / 2]) / 2,
        ["avg_loading_time"] = times.Count == 0 ? 0 : times.Sum() / times.Count,
        ["number_of_thumbnails"] = times.Count,
        ["memory_used"] = 0,
        ["total_memory"] = 0,
        ["network_state"] = AnalyticsUtils.GetCurrentNetworkState(),
        ["challenge_id"] = challenge,
        ["action"] = LoadingTimesAnalyticsData.ToParam(action),
    };
}
