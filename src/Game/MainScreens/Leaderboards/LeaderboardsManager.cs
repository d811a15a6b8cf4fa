using System.Text.Json;
using Verrow.Common.TopEntries;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Fetches and caches the leaderboards, and the best gardens of recent challenges.
public class LeaderboardsManager : Component
{
    const long PollingInterval = Time.Hour;
    const string TopLooksFile = SaveKeys.Paths.TopLooksLeaderboards;

    static readonly Dictionary<string, object> noTags = [];

    /// Cache of the last successful responses, by route.
    readonly Dictionary<string, LeaderboardSectionData> boards = [];

    readonly HashSet<string> unansweredRoutes = [];

    List<TopLooksItemData>? topLooks;
    long lastFetch;

    /// True if the server hasn't answered the last request for some of the data, which is worth a retry.
    public bool ShouldRetry => unansweredRoutes.Count > 0;

    /// Marks the cached gardens as stale, after a new result or a change of the player's name or picture.
    public bool ShouldFetchLeaderboards { get; set; }

    public override void OnCreate()
    {
        foreach (var news in (UIEvent[])[UIEvent.OnResultsClaimed, UIEvent.OnUsernameChanged, UIEvent.OnProfileImageChanged])
            this.Listen(news, () => ShouldFetchLeaderboards = true);
    }

    static IEnumerable<LeaderboardFetchProcess> Processes =>
    [
        new(StringConstants.Leaderboards.TopStarScore, "specific/star-score", Stars),
        new(StringConstants.Leaderboards.TopExperience, "specific/xp", Experience),
        new(StringConstants.Leaderboards.TotalStarScore, "specific/total-score-seasonal", Stars, useSeason: true),
        new(StringConstants.Leaderboards.TotalExperience, "specific/total-xp-seasonal", Experience, useSeason: true),
        new($"<size=48><voffset=-8>{GameConstants.Icons.otp}</voffset></size>   {StringConstants.Leaderboards.RealTreesPlanted}", "specific/otp",
            static trees => $"{GameConstants.Icons.otp} {(int)trees}")
        {
            ShowInfo = OTPManager.AreTreesUnlocked ? static () => Engine.Get<OTPManager>()?.OpenInfoPopup(1) : null,
        },
    ];

    /// Leaderboard of the player and all friends. Null if it is disabled, locked by the player's level, or has never been loaded.
    public Task<LeaderboardSectionData?> FetchFriends(bool onlyMissing = false) => Configs.Achievements.LeaderboardsEnable && FriendsManager.CanUseLeaderboard
        ? FetchOrGetCached(new(StringConstants.Friends.YourFriends, "friends/star-score", Stars) { QueryParams = new() { ["pageSize"] = "200" } }, onlyMissing)
        : Task.FromResult<LeaderboardSectionData?>(null);

    /// Returns the cached leaderboard if the request fails, or null if there is none. onlyMissing skips requests that the server answered last time.
    async Task<LeaderboardSectionData?> FetchOrGetCached(LeaderboardFetchProcess process, bool onlyMissing)
    {
        if (!onlyMissing || unansweredRoutes.Contains(process.RouteKey))
        {
            if (await process.Fetch() is { } board) boards[process.RouteKey] = board;
            SetRouteAnswered(process.RouteKey, process.HasResponse);
        }
        return boards.GetValueOrDefault(process.RouteKey);
    }

    void SetRouteAnswered(string route, bool isThere)
    {
        if (isThere) unansweredRoutes.Remove(route);
        else unansweredRoutes.Add(route);
    }

    static string Stars(long score) => TextFormat.ToStarsScore(score / 100.0, hasIcon: true);
    static string Experience(long score) => TextFormat.FormatShortExp(score, noTags);

    /// All leaderboards that could be loaded. Null if the server's configuration disables them.
    public async Task<List<LeaderboardSectionData>?> FetchLeaderboards(bool onlyMissing = false) =>
        Configs.Achievements.LeaderboardsEnable
            ? [.. (await Task.WhenAll(Processes.Select(process => FetchOrGetCached(process, onlyMissing)))).OfType<LeaderboardSectionData>()]
            : null;

    /// The best gardens of recent challenges, grouped by challenge. Cached for an hour.
    public async Task<List<TopLooksItemData>> GetTopLooks()
    {
        if (topLooks is not null && !ShouldFetchLeaderboards && Time.Now - lastFetch < PollingInterval) return topLooks;
        var answer = await LeaderboardServices.GetTopEntries();
        SetRouteAnswered(TopLooksFile, RetriedRequests.IsFinalResponse(answer));
        if (answer is not { IsSuccess: true, Data.Entries: { } entries } || !this.Exists()) return CachedTopLooks;
        (ShouldFetchLeaderboards, lastFetch) = (false, Time.Now);
        topLooks = await AddDetails([.. entries.Values.SelectMany(static challenge => challenge.Entries ?? [])]);
        LocalStorage.TrySaveFile(TopLooksFile, JsonSerializer.Serialize(topLooks));
        return topLooks;
    }

    /// Prefetches the gardens' results and the profiles of their owners, so that a tap shows them without a request.
    static async Task<List<TopLooksItemData>> AddDetails(List<TopUserEntryDto> best)
    {
        if (best.Count == 0) return [];
        var fetchingEntries = ChallengeServices.GetEntryDetails(best.ConvertAll(static one => one.EntryId ?? ""));
        if (Engine.Get<UserManager>() is { } users) await users.FetchProfiles([.. best.Select(static one => one.UserId).Distinct()]);
        var entries = (await fetchingEntries).Data?.Entries ?? [];
        return best.ConvertAll(one => new TopLooksItemData(one, entries.Find(entry => entry.EntryId == one.EntryId)));
    }

    /// Last known top gardens, from the disk if none have been loaded since the game started.
    public List<TopLooksItemData> CachedTopLooks => topLooks ?? (field ??= ReadTopLooks());

    static List<TopLooksItemData> ReadTopLooks()
    {
        if (LocalStorage.GetFile(TopLooksFile) is not { Length: > 0 } kept) return [];
        try { return JsonSerializer.Deserialize<List<TopLooksItemData>>(kept)?.FindAll(static one => one.Top is not null) ?? []; }
        catch (JsonException) { return []; }
    }
}
