using System.Globalization;

namespace Hollyrest;

/// Tells the state of a challenge: future, live, in voting or closed. The bounds are exclusive: in the second between two states, neither holds.
public static partial class ChallengeUtils
{
    static long VoteDuration => GameConstants.Configs.VoteDuration;
    static Dictionary<int, string>? Entries => GlobalData.UserData?.ChallengeEntries;

    static ChallengeData? Find(int id) => GlobalData.GameData?.Challenges.GetLocalized(id);

    public static bool IsFuture(ChallengeData challenge) => Time.Now < challenge.Start;
    public static bool IsLive(ChallengeData challenge) => challenge.End == 0 || challenge.Start < Time.Now && Time.Now < challenge.End;
    public static bool IsInVoting(ChallengeData challenge) => challenge.End < Time.Now && Time.Now < challenge.End + VoteDuration;
    public static bool IsClosed(ChallengeData challenge) => challenge.End + VoteDuration < Time.Now && !IsNUF(challenge);

    /// Whether the challenge belongs to the tutorial. Those have neither start nor end.
    public static bool IsNUF(ChallengeData challenge) => challenge is { Enabled: true, Start: 0, End: 0 };

    /// Whether the challenge ends within the next ten minutes.
    public static bool IsAboutToEnd(ChallengeData challenge) => challenge.End - Time.Now is > 0 and < 600;

    public static bool IsOpenToPlay(ChallengeData challenge) => challenge.Enabled && IsLive(challenge) && !IsSubmitted(challenge);

    /// Whether the challenge has ended without an entry from the player.
    public static bool IsExpired(ChallengeData challenge) => !IsLive(challenge) && !IsSubmitted(challenge) && !IsFuture(challenge);

    public static bool IsFuture(int challengeId) => Find(challengeId) is { } challenge && IsFuture(challenge);
    public static bool IsOpenToPlay(int challengeId) => Find(challengeId) is { } challenge && IsOpenToPlay(challenge);
    public static bool IsExpired(int challengeId) => Find(challengeId) is { } challenge && IsExpired(challenge);

    public static bool IsSubmitted(ChallengeData challenge) => IsSubmitted(challenge.Id);
    public static bool IsSubmitted(int challengeId) => !string.IsNullOrEmpty(Entries?.GetValueOrDefault(challengeId));
    public static int EnteredCount => Entries?.Count ?? 0;

    /// Negative once the challenge has ended.
    public static long GetSecondsRemaining(ChallengeData challenge) => challenge.End - Time.Now;

    // ---- related data ----

    public static ChallengeTypeData? GetChallengeType(ChallengeData? challenge) =>
        challenge is null ? null : GlobalData.GameData?.ChallengeTypes.Find(type => type.Id == challenge.Type) ?? new();

    /// Colour of the challenge's type; black if the type is unknown.
    public static Color GetTypeColor(ChallengeData? challenge) => GetChallengeType(challenge) is { Id: > 0 } type ? type.Color : Color.Black;

    /// Untranslated name of the challenge's type, for analytics.
    public static string? GetChallengeTypeKey(ChallengeData? challenge) => challenge is null ? null : TypeKey(challenge.Type) ?? "Unknown";

    static string? TypeKey(int type) => GlobalData.GameData?.ChallengeTypeIdToKeyMap.GetValueOrDefault(type);

    public static SponsorData? GetSponsorData(ChallengeData? challenge) => GlobalData.GameData?.Sponsors.GetLocalized(challenge?.SponsorId ?? 0);
    public static List<ClimateData> GetClimates(ChallengeData challenge) => ClimateUtils.GetClimates(challenge.ClimateMask);

    /// Path of the file in which the unfinished design is saved.
    public static string SavePath(ChallengeData challenge) => DesignManager.PathOf(new() { EventId = challenge.Id });
    public static bool IsSaved(ChallengeData challenge) => LocalStorage.Exists(SavePath(challenge));

    public static string ToJSON(List<int> numbers) => $"[{string.Join(',', numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture)))}]";
}
