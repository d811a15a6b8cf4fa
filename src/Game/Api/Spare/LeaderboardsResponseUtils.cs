using System.Globalization;
using Kinloft.Common;
using Verrow.Common.Leaderboards;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// Loads the players and gardens that a leaderboard response refers to.
public static class LeaderboardsResponseUtils
{
    static IEnumerable<string> GetEntryIds(TopEntriesResponse response) => (response.Entries ?? []).Values.SelectMany(GetEntryIds);
    static IEnumerable<string> GetEntryIds(TopUserEntriesDto entries) => (entries.Entries ?? []).Select(static entry => entry.EntryId ?? "");

    /// Each player once, with the best first.
    public static Task<List<ProfileData?>> GetProfileDataList(TopEntriesResponse response) =>
        Fetch(GetEntryIds(response).Select(static id => int.Parse(id.Split('_')[0], CultureInfo.InvariantCulture)));

    /// <inheritdoc cref="GetProfileDataList(TopEntriesResponse)"/>
    public static Task<List<ProfileData?>> GetProfileDataList(SimpleLeaderboardResponse<VerrowLeaderboardUserInfo> page) =>
        Fetch((page.Leaderboard ?? []).Select(static row => row.UserId));

    static async Task<List<ProfileData?>> Fetch(IEnumerable<int> users) =>
        users.ToList() is { Count: > 0 } ids && Engine.Get<UserManager>() is { } manager ? await manager.FetchProfiles(ids) : [];

    /// Returns null if there are no entries, and an empty list if they can't be loaded.
    public static async Task<List<EntryResultData>?> GetEntryResultDataList(TopEntriesResponse response) =>
        GetEntryIds(response).Any() ? await Fetch(GetEntryIds(response)) ?? [] : null;

    /// Returns null if there are no entries, or if they can't be loaded.
    public static Task<List<EntryResultData>?> GetEntryResultDataList(TopUserEntriesDto entries) => Fetch(GetEntryIds(entries));

    static async Task<List<EntryResultData>?> Fetch(IEnumerable<string> entryIds) => entryIds.ToList() is { Count: > 0 } ids
        ? (await ChallengeServices.GetEntryDetails(ids)).Data?.Entries?.ConvertAll(static entry => new EntryResultData().Set(entry))
        : null;
}
