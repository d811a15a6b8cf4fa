using System.Globalization;

namespace Hollyrest;

/// Where a challenge stands: to come, live, in voting, closed. In the second in which one state ends, the next hasn't begun.
public static partial class ChallengeUtils
{
    static long VoteDuration => GameConstants.Configs.VoteDuration;
    static Dictionary<int, string>? Entries => GlobalData.UserData?.ChallengeEntries;

    static ChallengeData? Find(int id) => GlobalData.GameData?.Challenges.GetLocalized(id);

    public static bool IsFuture(ChallengeData challenge) => Time.Now < challenge.Start;
    public static bool IsLive(ChallengeData challenge) => challenge.End == 0 || challenge.Start < Time.Now && Time.Now < challenge.End;
    public static bool IsInVoting(ChallengeData challenge) => challenge.End < Time.Now && Time.Now < challenge.End + VoteDuration;
    public static bool IsClosed(ChallengeData challenge) => challenge.End + VoteDuration < Time.Now && !IsNUF(challenge);

    /// The tutorial's own are always there.
    public static bool IsNUF(ChallengeData challenge) => challenge is { Enabled: true, Start: 0, End: 0 };

    /// In the last ten minutes.
    public static bool IsAboutToEnd(ChallengeData challenge) => challenge.End - Time.Now is > 0 and < 600;

    public static bool IsOpenToPlay(ChallengeData challenge) => challenge.Enabled && IsLive(challenge) && !IsSubmitted(challenge);

    /// The player has missed it.
    public static bool IsExpired(ChallengeData challenge) => !IsLive(challenge) && !IsSubmitted(challenge) && !IsFuture(challenge);

    public static bool IsFuture(int challengeId) => Find(challengeId) is { } challenge && IsFuture(challenge);
    public static bool IsOpenToPlay(int challengeId) => Find(challengeId) is { } challenge && IsOpenToPlay(challenge);
    public static bool IsExpired(int challengeId) => Find(challengeId) is { } challenge && IsExpired(challenge);

    public static bool IsSubmitted(ChallengeData challenge) => IsSubmitted(challenge.Id);
    public static bool IsSubmitted(int challengeId) => !string.IsNullOrEmpty(Entries?.GetValueOrDefault(challengeId));
    public static int EnteredCount => Entries?.Count ?? 0;

    /// Less than none once it has ended.
    public static long GetSecondsRemaining(ChallengeData challenge) => challenge.End - Time.Now;

    // ---- what belongs to it ----

    public static ChallengeTypeData? GetChallengeType(ChallengeData? challenge) =>
        challenge is null ? null : GlobalData.GameData?.ChallengeTypes.Find(type => type.Id == challenge.Type) ?? new();

    /// Of its kind; black where there is none.
    public static Color GetTypeColor(ChallengeData? challenge) => GetChallengeType(challenge) is { Id: > 0 } type ? type.Color : Color.Black;

    /// A name that no language changes.
    public static string? GetChallengeTypeKey(ChallengeData? challenge) => challenge is null ? null : TypeKey(challenge.Type) ?? "Unknown";

    static string? TypeKey(int type) => GlobalData.GameData?.ChallengeTypeIdToKeyMap.GetValueOrDefault(type);

    public static SponsorData? GetSponsorData(ChallengeData? challenge) => GlobalData.GameData?.Sponsors.GetLocalized(challenge?.SponsorId ?? 0);
    public static List<ClimateData> GetClimates(ChallengeData challenge) => ClimateUtils.GetClimates(challenge.ClimateMask);

    /// Where the unfinished design is kept.
    public static string SavePath(ChallengeData challenge) => DesignManager.PathOf(new() { EventId = challenge.Id });
    public static bool IsSaved(ChallengeData challenge) => LocalStorage.Exists(SavePath(challenge));

    public static string ToJSON(List<int> numbers) => $"[{string.Join(',', numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture)))}]";
}
