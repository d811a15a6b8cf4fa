using System.Text.Json;
using Verrow.Common.TopEntries;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows the best gardens of the last days, and how everybody does.
public class LeaderboardsManager : Component
{
    const long PollingInterval = Time.Hour;
    const string TopLooksFile = SaveKeys.Paths.TopLooksLeaderboards;

    static readonly Dictionary<string, object> noTags = [];

    /// By route, as they were last.
    readonly Dictionary<string, LeaderboardSectionData> boards = [];

    readonly HashSet<string> unanswered = [];

    List<TopLooksItemData>? topLooks;
    long lastFetch;

    /// Something that was asked for last got no answer.
    public bool HasLostAnswers => unanswered.Count > 0;

    /// Something new has been judged, or the player looks different: what is known here is out of date.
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
            ShowInfo = OTPManager.CanTellOfTrees ? static () => Engine.Get<OTPManager>()?.OpenInfoPopup(1) : null,
        },
    ];

    /// The player and his friends, all of them. Null when they can't be had.
    public Task<LeaderboardSectionData?> FetchFriends(bool onlyMissing = false) => Configs.Achievements.LeaderboardsEnable && FriendsManager.CanUseLeaderboard
        ? FetchBest(new(StringConstants.Friends.YourFriends, "friends/star-score", Stars) { QueryParams = new() { ["pageSize"] = "200" } }, onlyMissing)
        : Task.FromResult<LeaderboardSectionData?>(null);

    /// Null when it can't be had. Without an answer it stays as it was.
    async Task<LeaderboardSectionData?> FetchBest(LeaderboardFetchProcess process, bool onlyMissing)
    {
        if (!onlyMissing || unanswered.Contains(process.RouteKey))
        {
            if (await process.Fetch() is { } board) boards[process.RouteKey] = board;
            NoteAnswer(process.RouteKey, process.IsAnswered);
        }
        return boards.GetValueOrDefault(process.RouteKey);
    }

    void NoteAnswer(string route, bool isThere)
    {
        if (isThere) unanswered.Remove(route);
        else unanswered.Add(route);
    }

    static string Stars(long score) => TextFormat.ToStarsScore(score / 100.0, hasIcon: true);
    static string Experience(long score) => TextFormat.FormatShortExp(score, noTags);

    /// Those that there are. Null when the server has switched them off.
    public async Task<List<LeaderboardSectionData>?> FetchLeaderboards(bool onlyMissing = false) =>
        Configs.Achievements.LeaderboardsEnable
            ? [.. (await Task.WhenAll(Processes.Select(process => FetchBest(process, onlyMissing)))).OfType<LeaderboardSectionData>()]
            : null;

    /// The best of each challenge, one challenge after the other.
    public async Task<List<TopLooksItemData>> GetTopLooks()
    {
        if (topLooks is not null && !ShouldFetchLeaderboards && Time.Now - lastFetch < PollingInterval) return topLooks;
        var answer = await LeaderboardServices.GetTopEntries();
        NoteAnswer(TopLooksFile, Questions.IsAnswer(answer));
        if (answer is not { IsSuccess: true, Data.Entries: { } entries } || !this.Exists()) return KeptTopLooks;
        (ShouldFetchLeaderboards, lastFetch) = (false, Time.Now);
        topLooks = await AddDetails([.. entries.Values.SelectMany(static challenge => challenge.Entries ?? [])]);
        LocalStorage.TrySaveFile(TopLooksFile, JsonSerializer.Serialize(topLooks));
        return topLooks;
    }

    /// What a tap on one of them shows is there already, and so is whose it is.
    static async Task<List<TopLooksItemData>> AddDetails(List<TopUserEntryDto> best)
    {
        if (best.Count == 0) return [];
        var fetchingEntries = ChallengeServices.GetEntryDetails(best.ConvertAll(static one => one.EntryId ?? ""));
        if (Engine.Get<UserManager>() is { } users) await users.FetchProfiles([.. best.Select(static one => one.UserId).Distinct()]);
        var entries = (await fetchingEntries).Data?.Entries ?? [];
        return best.ConvertAll(one => new TopLooksItemData(one, entries.Find(entry => entry.EntryId == one.EntryId)));
    }

    /// As they were last, for as long as nobody answers.
    public List<TopLooksItemData> KeptTopLooks => topLooks ?? (field ??= ReadTopLooks());

    static List<TopLooksItemData> ReadTopLooks()
    {
        if (LocalStorage.GetFile(TopLooksFile) is not { Length: > 0 } kept) return [];
        try { return JsonSerializer.Deserialize<List<TopLooksItemData>>(kept)?.FindAll(static one => one.Top is not null) ?? []; }
        catch (JsonException) { return []; }
    }
}
