using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Inbox;

namespace Hollyrest;

/// Fetches the player's letters and their unread count, and claims, pins and deletes letters.
public partial class MailManager : Component
{
    /// File with the ids of the letters that the player has pinned.
    const string Pinned = "game_data/InboxPinned.json";

    const int PollIntervalSeconds = 300, FirstLevelWithMail = 2;

    static readonly int[] levelsWithMail = [3, 4, 5];

    /// Letters with a pending request, which take no second one.
    readonly HashSet<MailData> pendingMailActions = [];

    /// Guard against stale responses, for the list of letters and for the unread count.
    readonly StaleResponseGuard changes = new(), changesOfCount = new();

    long lastFetch;

    public int UnreadCount { get; private set; }

    /// Title of the letter that the tutorial explains. It is listed above all letters that aren't pinned.
    public string PinnedMailTitle { get; set; } = "";

    public override void OnCreate()
    {
        DebugMailManager.UpdateDebug();
        if (NUFManager.InboxFetchEnabled) _ = FetchMail(null, 0);
        Run(Poll());
        this.Listen(UIEvent.OnMessagePinned, mail => { if (mail is MailData letter) TogglePin(letter); });
        this.Listen<PlayerXpLevelUpEvent>(gained => { if (levelsWithMail.Any(gained.HasReached)) _ = GetCount(); });
        this.Listen<UserChannelJoinedEvent>(joined => _ = GetCount());
        this.Listen<InboxCountEvent>(news => { if (news.UnreadCount != UnreadCount) SetUnreadCount(news.UnreadCount); });
    }

    System.Collections.IEnumerator Poll()
    {
        while (true)
        {
            if (Time.Now >= lastFetch + PollIntervalSeconds) _ = GetCount();
            yield return Wait.RealSeconds(PollIntervalSeconds);
        }
    }

    /// Fetches the letters that follow the given one, or the latest. Returns null if the request failed.
    public async Task<InboxResponse?> FetchMail(string? lastId, int count)
    {
        lastFetch = Time.Now;
        var answer = await changes.Ask(() => MailServices.GetMail(count < 1 ? GameConstants.Configs.Inbox.InboxFetchCount : count, lastId));
        if (ResponseUtils.Fail(this, answer)) return null;
        EventManager.Invoke(GameEvent.OnNewMessages);
        SetUnreadCount(answer.Data?.TotalUnread ?? 0);
        return answer.Data ?? new();
    }

    public async Task<int> GetCount()
    {
        if (GlobalData.Level < FirstLevelWithMail) return 0;
        var answer = await changesOfCount.Ask(MailServices.GetUnreadCount);
        if (ResponseUtils.IsSuccess(this, answer)) SetUnreadCount(answer.Data?.TotalUnread ?? 0);
        return UnreadCount;
    }

    void SetUnreadCount(int count)
    {
        UnreadCount = count;
        EventManager.Invoke(GameEvent.OnUnreadChanged, count);
    }

    // ---- one letter ----

    public static bool IsPinned(MailData mail) => LocalStorage.GetFlag(Pinned, mail.Id, false);

    public static bool HasAllPinned(List<MailData> mails) => LocalStorage.GetFlags(Pinned).Keys.All(id => mails.Exists(mail => mail.Id == id));

    /// Removes the pins of letters that aren't in the list, because the server deletes old letters.
    public static void RemoveStalePins(List<MailData> mails) =>
        LocalStorage.DeleteFlags(Pinned, [.. LocalStorage.GetFlags(Pinned).Keys.Where(id => !mails.Exists(mail => mail.Id == id))]);

    static void TogglePin(MailData mail)
    {
        if (IsPinned(mail)) LocalStorage.DeleteFlags(Pinned, [mail.Id]);
        else LocalStorage.SaveFlag(Pinned, mail.Id, true);
    }

    public bool IsPending(MailData mail) => pendingMailActions.Contains(mail);

    /// Marks a letter as read and claims its rewards. Returns null if that failed, or if another request for the letter is pending.
    public async Task<InboxRewardsResponse?> ReadAndClaimMail(MailData mail)
    {
        var user = Engine.Get<UserManager>();
        var (unread, known) = (UnreadCount, user?.ChangeCount);
        var answer = await Perform(mail, static id => MailServices.ReadAndClaimMail(id));
        if (answer is null) return null;
        if (ResponseUtils.Fail(this, answer))
        {
            (mail.IsRead, mail.IsRewardsClaimed) = (false, false);
            UserManager.HandleRefusal(answer.Error);
            return null;
        }
        bool wasRead = mail.IsRead;
        (mail.IsRead, mail.IsRewardsClaimed) = (true, true);
        SaveSeriesPrizeClaimed(mail);
        // Race condition: the server may have pushed the new count while the request was pending.
        if (!wasRead && UnreadCount == unread) SetUnreadCount(Math.Max(0, unread - 1));
        GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: false, saveFlags: GlobalData.Level > levelsWithMail[0]);
        // Stale response: if the player's profile has changed meanwhile, the one in the response is dropped and fetched again.
        if (answer.Data?.Profile is not null && user?.ChangeCount != known)
        {
            answer.Data.Profile = null;
            _ = user?.FetchMyProfile();
        }
        EventManager.Invoke(AnalyticsEvent.OnChallengeResultOpened, mail);
        if (mail.ResultData is { } result)
        {
            EventManager.Invoke(AnalyticsEvent.OnScoreAwarded, result);
            Engine.Get<LeaderboardsManager>()?.ShouldFetchLeaderboards = true;
        }
        return answer.Data ?? new();
    }

    /// Saves that the prizes of a series were claimed, so that the tutorial doesn't lead to the empty letter.
    public static void SaveSeriesPrizeClaimed(MailData mail)
    {
        if (mail is { Layout: nameof(SeriesRewardLayout), IsRewardsClaimed: true }) NUFManager.SaveFlag(SaveKeys.NUFFlags.HasClaimedSeriesPrize, true);
    }

    public async Task<bool> DeleteMessage(MailData mail)
    {
        if (await Perform(mail, static id => MailServices.DeleteMessage(id)) is not { } answer || !this.Exists()) return false;
        // The server credits unclaimed rewards when a letter is deleted.
        if (mail is { HasRewards: true, IsRewardsClaimed: false }) _ = Engine.Get<UserManager>()?.ReconcileWallet();
        // Idempotent: a letter that isn't found counts as deleted, since the response to an earlier request may have been lost.
        if (!answer.IsSuccess && answer.Error?.ErrorCode != Errors.General.EntityNotFound.ErrorCode)
        {
            ErrorUtils.HandleError(answer.Error);
            return false;
        }
        LocalStorage.DeleteFlags(Pinned, [mail.Id]);
        return true;
    }

    async Task<T?> Perform<T>(MailData mail, Func<string, Task<T>> action) where T : Response
    {
        if (!pendingMailActions.Add(mail)) return null;
        try { return await changesOfCount.While(changes.While(action(mail.Id))); }
        finally { pendingMailActions.Remove(mail); }
    }
}
