using Verrow.Common.Friends;

namespace Hollyrest;

/// Looks for players by name, page by page. A new search takes the place of the one before.
public class FriendSearchController : Component
{
    const int FetchCount = 20, MaxRetries = 5;
    const double SecondsBetweenAttempts = 0.5;

    readonly StreamingList<FriendUserData> results = new() { ErrorWaitTime = 1 };

    List<FriendUserData> friends = [];
    string? lastQuery;
    int latestSearch;

    /// Whether the status of a found player may have changed, so that the same search has to run again.
    bool isOutdated;

    /// Players on the latest page.
    public List<FriendUserData> NewUsers { get; private set; } = [];

    public bool IsSearching => results.IsPending;

    /// Whether the last request failed. An empty result then doesn't mean that nobody has this name.
    public bool HasFailed => results.LastError > 0;

    static FriendsManager? Manager => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        foreach (var change in (UIEvent[])[UIEvent.OnFriendRemoved, UIEvent.OnFriendRetracted, UIEvent.OnInviteReplied])
            this.Listen(change, () => isOutdated = true);
    }

    /// Starts a search. Returns false if there are no new results.
    public async Task<bool> Search(string query)
    {
        if (query == lastQuery && !HasFailed && !isOutdated) return false;
        (lastQuery, isOutdated) = (query, false);
        results.Clear();
        friends = [];
        return await Fetch(query);
    }

    /// Whether the next page can be fetched now.
    public bool HasMore => lastQuery is not null && results.CanStreamList(Time.Now);

    public Task<bool> FetchMore() => HasMore ? Fetch(lastQuery!) : Task.FromResult(false);

    async Task<bool> Fetch(string query)
    {
        int search = ++latestSearch;
        results.IsPending = true;
        for (int tries = 0; tries <= MaxRetries; tries++)
        {
            var answer = await FriendsServices.FetchSearchResults(query, results.LastId, FetchCount);
            // Stale response: another search has started meanwhile.
            if (!this.Exists() || search != latestSearch) return false;
            if (answer.IsSuccess)
            {
                Take(answer.Data);
                return true;
            }
            results.LastError = Time.Now;
            if (tries < MaxRetries) await Wait.Seconds(SecondsBetweenAttempts);
            if (!this.Exists() || search != latestSearch) return false;
        }
        results.IsPending = false;
        return false;
    }

    void Take(VerrowFriendsResponse? found)
    {
        friends = FriendsUtils.ToFriendUserData(found?.Friends);
        NewUsers = FriendsUtils.ToFriendUserData(found?.InGameUsers);
        (results.LastId, results.HasNext, results.IsPending, results.LastError) =
            ($"{NewUsers.LastOrDefault()?.Profile?.UserId ?? 0}", NewUsers.Count == FetchCount, false, 0);
        results.List.AddRange(NewUsers);
        Manager?.MorePlayers = results.List;
    }

    public SearchPopupButtonData GetSearchButtonData() => new(
        FriendsUtils.GetContactButtonData(),
        FriendsUtils.GetButtonData(friends, InviteSource.Search),
        FriendsUtils.GetButtonData(results.List, InviteSource.Search),
        FriendsUtils.GetContactSourcesData(),
        FriendsUtils.GetButtonData(Manager?.Suggested, InviteSource.Suggestions));
}
