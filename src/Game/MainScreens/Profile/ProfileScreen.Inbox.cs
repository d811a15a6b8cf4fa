using Tollmere.Ads;
using Verrow.Common.Ads;
using Verrow.Common.Constants;

namespace Hollyrest;

// Inbox, on a tab of the player's own profile.
public partial class ProfileScreen
{
    const float TabBadgeDistance = 28;
    const double MailTimeoutSeconds = 10, MailPollSeconds = 0.25;

    readonly Layout inboxItemTemplate = null!, RVInboxItemTemplate = null!;

    readonly SceneObject noLetters = null!;

    readonly StreamingList<MailData> inboxList = new();

    /// Pinned messages, which are listed first whatever their age.
    List<MailData> onTop = [];

    int lastUnreadCount;

    static MailManager? Manager => Engine.Get<MailManager>();

    public bool IsOpeningMail { get; private set; }
    public List<MailData> Inbox => inboxList.List;
    bool IsInboxLoading => IsViewingMyself && IsListLoading(inboxList);
    bool IsInboxShown => IsViewingMyself && Shown == Tab.Inbox;

    void ListenToInbox()
    {
        // whileEnabled: another profile may still exist behind this one.
        this.Listen(UIEvent.OnMessageRead, mail => ReadAndClaimMessage(mail as MailData), whileEnabled: true);
        this.Listen(UIEvent.OnMessageDeleted, mail => { if (IsViewingMyself) DeleteInboxMessage(mail as MailData); });
        this.Listen(UIEvent.OnMessagePinned, SetDirty);
        this.Listen(GameEvent.OnUnreadChanged, OnUnreadChanged);
        this.Listen(UIEvent.OnRVInboxMessageClosed, OnRVInboxMessageClosed);
        // The ads raise this event, too, once they have started: only then is it known whether there are videos for this player.
        this.Listen(GameEvent.OnStoreBadgeCountSet, SetDirty, whileEnabled: true);
    }

    /// Reloads the inbox when a new message arrives while the screen is open.
    async void OnUnreadChanged(object? count)
    {
        UpdateInboxBadge();
        if (count is not int unread) return;
        // The unread message may be an old one on a page that isn't loaded yet: reload only once for each count.
        bool isNews = unread > Math.Max(lastUnreadCount, Inbox.Count(static mail => !mail.IsRead)) && Object.IsActive && !IsOpeningMail;
        lastUnreadCount = isNews ? unread : Math.Min(lastUnreadCount, unread);
        if (!isNews) return;
        inboxList.Restart();
        // A new message may be the result of one of the gardens.
        if (IsViewingMyself && !designsList.IsPending) designsList.Restart();
        if ((await Task.WhenAll(FetchInbox(), FetchDesigns())).Contains(false) && this.Exists()) FetchUser();
    }

    void UpdateInboxBadge()
    {
        if (!IsViewingMyself) return;
        if (SelectorUtils.GetSelectorTab(selector, nameof(Tab.Inbox)) is not { } tab) return;
        tab.SetBadge(NUFManager.ShouldOverrideInboxBadge ? NUFManager.InboxBadgeOverrideValue : Manager?.UnreadCount ?? 0);
        Selector.SetBadgeNextToLabel(tab, TabBadgeDistance);
    }

    void SetInbox()
    {
        UpdateInboxBadge();
        noLetters.ActiveSelf = isInitialized && IsInboxShown && inboxList is { HasNext: false, List.Count: 0 } && Video is null;
        if (!IsInboxShown) return;
        var place = new ScrollAnchor(container, KeyOf);
        container.Clear();
        container.SetUITargetPrefix("mail");
        container.ChildLayout = new ListLayout(spacing: new(0, 16), padding: new(32, 8));
        // The tutorial for the first result points at the first row, so the video must not be there.
        if (!NUFManager.IsActive("NUFChallenge2Results") && Video is { } video) container.Push(video, RVInboxItemTemplate);
        onTop = Inbox.FindAll(MailManager.IsPinned);
        container.PushList(onTop, inboxItemTemplate);
        container.PushList(Inbox.Where(static mail => !MailManager.IsPinned(mail)).OrderByDescending(IsExplainedByTutorial), inboxItemTemplate);
        container.PushSpace(ScreenFrame.FooterHeight);
        place.Return();
    }

    /// The rewarded video that the inbox offers; null if none is available.
    static VideoData? Video => Engine.Get<AdsManager>() is { } ads && ads.IsRVAvailable(ConstAdsPlacements.InboxRV) ? ads.InboxVideoData : null;

    void OnRVInboxMessageClosed()
    {
        AdsManager.StartAdsCooldown(ConstAdsPlacements.InboxRV);
        SetDirty();
    }

    static bool IsExplainedByTutorial(MailData mail) =>
        Manager?.PinnedMailTitle is { Length: > 0 } title && MailUtils.GetTitle(mail, showScore: false) == title;

    /// Fetches the next page of the inbox. Returns false if the request failed.
    public async Task<bool> FetchInbox()
    {
        if (!IsViewingMyself || Manager is not { } manager || !inboxList.CanStreamList(Time.Now)) return true;
        (int count, string? last) = (GameConstants.Configs.Inbox.InboxFetchCount, inboxList.LastId);
        inboxList.IsPending = true;
        var answer = await manager.FetchMail(last, count);
        if (!this.Exists()) return true;
        inboxList.IsPending = false;
        if (answer is null)
        {
            inboxList.LastError = Time.Now;
            return false;
        }
        var page = (answer.Inbox ?? []).ConvertAll(static dto => new MailData().Set(dto));
        (inboxList.LastId, inboxList.HasNext) = (page.LastOrDefault()?.Id, page.Count == count);
        int start = Inbox.FindIndex(mail => mail.Id == last) + 1;
        ReplacePage(page, start);
        // Pins of deleted messages are removed only if the list is complete. Its earlier pages may have been dropped during the request.
        if (!inboxList.HasNext && (last is null || start > 0)) MailManager.RemoveStalePins(Inbox);
        SetDirty();
        // Pinned messages are listed first, so load pages until all of them are there.
        return !inboxList.HasNext || MailManager.HasAllPinned(Inbox) || await FetchInbox();
    }

    /// Replaces the part of the list that the page covers.
    void ReplacePage(List<MailData> page, int start)
    {
        int end = inboxList.HasNext ? Math.Max(start, Inbox.FindLastIndex(page.Contains) + 1) : Inbox.Count;
        Inbox.RemoveRange(start, end - start);
        Inbox.InsertRange(start, page.Except(Inbox));
    }

    /// Moves the latest challenge result to the top of the inbox, for the tutorial that explains it.
    public async Task WaitForResult()
    {
        if (await WaitForMail(static mail => mail.ResultData is not null) is not { } result) return;
        Inbox.Remove(result);
        Inbox.Insert(0, result);
    }

    /// Waits some seconds for a message that may not have arrived yet. Null if it doesn't come.
    async Task<MailData?> WaitForMail(Predicate<MailData> isMeant)
    {
        MailData? found = null;
        pendingBlocker.BlockHidden();
        for (double end = Loop.Now + MailTimeoutSeconds; this.Exists() && IsViewingMyself && Loop.Now < end; await Wait.Seconds(MailPollSeconds))
        {
            if (isInitialized && (found = Inbox.Find(isMeant)) is not null) break;
            if (!inboxList.HasNext) inboxList.Restart();
            await FetchInbox();
        }
        pendingBlocker.OrNull()?.BlockHidden(false);
        return found;
    }

    /// Opens the inbox message with the result of one of the player's gardens.
    public static void OpenResult(EntryResultData garden)
    {
        if (CanvasManager.Instance is not { } canvas) return;
        canvas.ClearScreenStack();
        canvas.Transition<ProfileScreen>(onOpen: opened => opened?.Get<ProfileScreen>()?.OpenResult(garden.EntryId));
    }

    async void OpenResult(string? garden)
    {
        try
        {
            selector.Set((int)Tab.Inbox);
            ShowTab();
            if (await WaitForMail(mail => mail.ResultData?.EntryId == garden) is { } letter && Object.IsActive) ReadAndClaimMessage(letter);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Opens a message. Results and messages without a reward are claimed at once; other rewards wait until the player takes them.
    async void ReadAndClaimMessage(MailData? mail)
    {
        if (IsOpeningMail || mail is null || Manager is not { } manager) return;
        IsOpeningMail = true;
        try
        {
            var (isFirst, before) = (!mail.IsRead, GlobalData.UserData?.Profile?.Clone());
            if (isFirst && (mail.Layout == ConstLayouts.ChallengeResultsLayout || !mail.HasRewards))
            {
                if (await manager.ReadAndClaimMail(mail) is not { } claimed || !this.Exists()) return;
                if (claimed.Profile is { } profile) GlobalData.UserData?.Profile?.Set(profile, raiseEvent: !Object.IsActive);
            }
            if (!Object.IsActive)
            {
                EventManager.Invoke(GameEvent.SyncWithInventory);
                return;
            }
            CanvasManager.Instance?.Transition<MessagePanel>(new MessagePanel.LayoutData(mail, isFirst, before));
            if (mail.ResultData is not null) NUFManager.SaveFlag(SaveKeys.NUFFlags.HasReadResult, true);
            MailManager.SaveSeriesPrizeClaimed(mail);
            EventManager.Invoke(NUFEvent.OpenedMail);
            SetDirty();
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { IsOpeningMail = false; }
    }

    async void DeleteInboxMessage(MailData? mail)
    {
        if (mail is null || Manager is not { } manager || !await manager.DeleteMessage(mail) || !this.Exists()) return;
        Inbox.Remove(mail);
        SetDirty();
        // Leave the screen of the deleted message if it is still open, once the popups above it are closed.
        await Wait.While(static () => CanvasManager.Instance is { PopupCount: > 0 });
        if (this.Exists() && CanvasManager.Instance?.TopScreen?.Get<MessagePanel>()?.Mail == mail) InputManager.OnBackPressed();
    }
}
