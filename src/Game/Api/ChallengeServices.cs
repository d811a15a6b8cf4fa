using System.Globalization;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Entry;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// Gardens for challenges: sent in, listed and looked at.
public static partial class ChallengeServices
{
    /// Submits a garden. The tutorial's first gardens are sent with debitItems, as they may contain items that the player doesn't own.
    public static Task<Response<SubmitEntryResponse>> SubmitChallenge(EntryData entry, bool debitItems)
    {
        EventManager.Invoke(AnalyticsEvent.OnGTITransactionSubtype, "ChallengeSubmit");
        string challenge = entry.EventId.ToString(CultureInfo.InvariantCulture);
        var analyticsData = AnalyticsManager.GTI?.VerrowAnalyticsData ?? new();
        analyticsData.ReferenceId = challenge;
        return KinloftAPI.Post<SubmitEntryResponse>("entry/submit", new SubmitEntryRequest
        {
            Items = entry.Items.ConvertAll(static item => new LineItem(Table.Item, item, 1).Key),
            EventId = challenge,
            EventTable = entry.EventTable,
            CreditUsedItems = debitItems,
            BorrowingUserIds = entry.Users,
            VerrowAnalyticsData = analyticsData,
        });
    }

    /// Fetches a page of the ids of a player's gardens, beginning after startId.
    public static Task<Response<GetEntryIdsResponse>> GetEntries(int userId, int count, string? startId = null) =>
        KinloftAPI.Get<GetEntryIdsResponse>($"entry/user/{userId}", queryParams: KinloftAPI.Query(("pageSize", count), ("startId", startId)));

    public static Task<Response<GetEntriesResponse>> GetEntryDetails(int userId, int count, string? startId = null) =>
        KinloftAPI.Get<GetEntriesResponse>(
            $"entry/user/{userId}/detail", queryParams: KinloftAPI.Query(("pageSize", count), ("startId", startId), ("includeDetails", "true")));

    public static Task<Response<GetEntriesResponse>> GetEntryDetails(List<string> entryIds) =>
        KinloftAPI.Post<GetEntriesResponse>("entry/get-entries", new GetEntriesByIdsRequest { EntryIds = entryIds });

    public static Task<Response<TopUserEntriesDto>> GetTopDesigns(int challengeId) => KinloftAPI.Get<TopUserEntriesDto>($"entry/top/{challengeId}");

    /// Has the picture of an entry rendered again. Returns null if the id is malformed.
    public static async Task<Response<RerenderResponse>?> RerenderEntry(string entryId)
    {
        if (entryId.Split('_') is [_, var table, var challenge])
            return await KinloftAPI.Post<RerenderResponse>("entry/rerender", new RerenderRequest { EntryId = $"{table}_{challenge}" });
        Output.Error("entry id must contain 2 underscores");
        return null;
    }
}
