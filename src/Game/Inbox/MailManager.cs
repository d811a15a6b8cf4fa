using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Inbox;

namespace Hollyrest;

/// Knows how many letters wait, fetches them, and takes out what they hold.
public partial class MailManager : Component
{
    /// The ids of the letters that the player keeps on top of the others.
    const string Pinned = "game_data/InboxPinned.json";

    const int SecondsBetweenLooks = 300, FirstLevelWithMail = 2;

    static readonly int[] levelsWithMail = [3, 4, 5];

    /// Letters with which something is being done.
    readonly HashSet<MailData> pendingMailActions = [];

    /// What is done with letters, for those who ask which there are, and how many.
    readonly Changes changes = new(), changesOfCount = new();

    long lastFetch;

    public int UnreadCount { get; private set; }

    /// The letter that lies above those that aren't pinned, because the tutorial speaks of it.
    public string PinnedMailTitle { get; set; } = "";

    public override void OnCreate()
    {
        DebugMailManager.UpdateDebug();
        if (NUFManager.InboxFetchEnabled) _ = FetchMail(null, 0);
        Run(Poll());
        this.Listen(UIEvent.OnMessagePinned, mail => { if (mail is MailData letter) TogglePin(letter); });
        this.Listen<PlayerXpLevelUpEvent>(gained => { if (levelsWithMail.Any(gained.HasReached)) _ = GetCount(); });
        this.Listen<PushesBeginEvent>(joined => _ = GetCount());
        this.Listen<InboxCountEvent>(news => { if (news.UnreadCount != UnreadCount) TellUnread(news.UnreadCount); });
    }

    System.Collections.IEnumerator Poll()
    {
        while (true)
        {
            if (Time.Now >= lastFetch + SecondsBetweenLooks) _ = GetCount();
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// The letters that follow the one named, or the latest. Null when there was no answer.
    public async Task<InboxResponse?> FetchMail(string? lastId, int count)
    {
        lastFetch = Time.Now;
        var answer = await changes.Ask(() => MailServices.GetMail(count < 1 ? GameConstants.Configs.Inbox.InboxFetchCount : count, lastId));
        if (ResponseUtils.Fail(this, answer)) return null;
        EventManager.Invoke(GameEvent.OnNewMessages);
        TellUnread(answer.Data?.TotalUnread ?? 0);
        return answer.Data ?? new();
    }

    public async Task<int> GetCount()
    {
        if (GlobalData.Level < FirstLevelWithMail) return 0;
        var answer = await changesOfCount.Ask(MailServices.GetUnreadCount);
        if (ResponseUtils.IsSuccess(this, answer)) TellUnread(answer.Data?.TotalUnread ?? 0);
        return UnreadCount;
    }

    void TellUnread(int count)
    {
        UnreadCount = count;
        EventManager.Invoke(GameEvent.OnUnreadChanged, count);
    }

    // ---- one letter ----

    public static bool IsPinned(MailData mail) => LocalStorage.GetFlag(Pinned, mail.Id, false);

    public static bool HasAllPinned(List<MailData> mails) => LocalStorage.GetFlags(Pinned).Keys.All(id => mails.Exists(mail => mail.Id == id));

    /// The server forgets old letters, and nobody need look for those.
    public static void KeepPinsOf(List<MailData> mails) =>
        LocalStorage.DeleteFlags(Pinned, [.. LocalStorage.GetFlags(Pinned).Keys.Where(id => !mails.Exists(mail => mail.Id == id))]);

    static void TogglePin(MailData mail)
    {
        if (IsPinned(mail)) LocalStorage.DeleteFlags(Pinned, [mail.Id]);
        else LocalStorage.SaveFlag(Pinned, mail.Id, true);
    }

    public bool IsPending(MailData mail) => pendingMailActions.Contains(mail);

    /// Null when it failed, or something is being done with the letter already.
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
        NoteSeriesPrize(mail);
        // The server may have told it already.
        if (!wasRead && UnreadCount == unread) TellUnread(Math.Max(0, unread - 1));
        GlobalData.UserData?.Inventory?.ApplyTransaction(answer.Data?.InventoryStatus, raiseEvent: false, saveFlags: GlobalData.Level > levelsWithMail[0]);
        // The player may have another name by now.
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

    /// No lesson leads to an empty letter more than once.
    public static void NoteSeriesPrize(MailData mail)
    {
        if (mail is { Layout: nameof(SeriesRewardLayout), IsRewardsClaimed: true }) NUFManager.SaveFlag(SaveKeys.NUFFlags.HasTakenSeriesPrize, true);
    }

    public async Task<bool> DeleteMessage(MailData mail)
    {
        if (await Perform(mail, static id => MailServices.DeleteMessage(id)) is not { } answer || !this.Exists()) return false;
        // What was still in it is the player's now.
        if (mail is { HasRewards: true, IsRewardsClaimed: false }) _ = Engine.Get<UserManager>()?.CatchUp();
        // What is gone already, perhaps by a call whose answer was lost, is gone.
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
