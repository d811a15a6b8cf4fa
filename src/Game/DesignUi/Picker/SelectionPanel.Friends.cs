using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Friends' tab of the item picker: the items that friends lend, or the reason why nothing can be borrowed.
public partial class SelectionPanel
{
    readonly Layout addFriendsTemplate = null!, funWithFriendsTemplate = null!,
        requiredOnlyTemplate = null!, countdownTemplate = null!, freeUseLockTemplate = null!;
    readonly FreeUseInfoLayout freeUseInfoLayout = null!;

    /// Fence above the panel with portraits of friends, or of neighbours if the player has none. Shown on the friends' tab while items can be borrowed.
    readonly FenceLayout fence = null!;

    /// Whether a player without friends has opened the tab since the garden was opened.
    bool hasSeenFriendsReminder;

    /// Height above the panel that the fence can use.
    public float FenceHeight
    {
        set
        {
            fence.Rectangle.SizeDelta = fence.Rectangle.SizeDelta with { Y = value };
            fence.Refresh();
        }
    }

    /// Vertical gaps of the grid: between the rows (X) and around them (Y).
    public Vector2 FriendItemsGridOptions { get; set; } = new(55, 39);

    static IFriendsItems? Friends => Engine.Get<DesignManager>()?.Friends;

    public bool IsBorrowing => selector.SelectedIndex == FriendsTab && Friends?.CanBorrowItems == true;

    public bool IsSpawnerItemBorrowed(Spawner? spawner) =>
        spawner is not null && designData is { } design && design.EntryData.Items.Get(spawner.SpawnerIndex) != 0
            && design.EntryData.Borrowed.Contains(spawner.SpawnerIndex);

    // ---- the tab ----

    static List<SelectorTabData> GetSelectorTabData() =>
        Selector.ToBasicData([.. Selectors.Design, .. FriendsManager.CanShowBorrow ? (string[])["FreeUse"] : []]);

    void FillTabs()
    {
        selector.SetData(GetSelectorTabData());
        SetFriendsSelectorBadge();
    }

    /// Puts a badge on the tab of players without friends, as a reminder to open it.
    void SetFriendsSelectorBadge()
    {
        if (!FriendsManager.CanUseBorrow || selector.Tabs.ElementAtOrDefault(FriendsTab) is not { } tab) return;
        tab.SetBadge(hasSeenFriendsReminder || Friends?.HasFriends == true ? 0 : 1);
        tab.SetBadgeColor(Colors.NotificationRed);
    }

    /// Reports the opened tab to analytics as a visit to the club, since club members lend items there, too.
    void TrackClubTab()
    {
        if (ClubsManager.ShowClubs && designData is { ChallengeData.Id: var challenge })
            EventManager.Invoke(ClubsManager.HasClub ? GameEvent.OnDesignMyClubTabPressed : GameEvent.OnDesignJoinClubTabPressed, challenge);
    }

    void OnFriendListChanged()
    {
        int tab = selector.SelectedIndex;
        FillTabs();
        selector.Set(tab < selector.TabDatas.Count ? tab : DefaultSelectorTab);
        // Only the friends' list depends on who lends items.
        selectionCache.Clear(SelectionType.Friends);
        if (tab == FriendsTab || tab != selector.SelectedIndex) SetItemListDirty();
        SetDirty();
    }

    // ---- the list ----

    void ShowFriends(List<ItemData> items)
    {
        if (Friends is not { } friends) return;
        container.ChildLayout = new ListLayout();
        if (FriendsManager.CanOnlyShowBorrow)
        {
            container.Push(null, freeUseLockTemplate);
            return;
        }
        if (friends.HasFriends) ShowLent(items, friends);
        else
        {
            hasSeenFriendsReminder = true;
            SetFriendsSelectorBadge();
            container.Push("", funWithFriendsTemplate);
            // Club members lend items to players without friends, too.
            if (friends.HasLenders && SpawnerUtilities.IsRequired(SelectedSpawner))
            {
                if (!friends.CanBorrowItems) container.Push(friends.RefreshBorrowTime, countdownTemplate);
                else if (GetFreeUseButtonData(items, friends) is { Count: > 0 } lent) PushItems(lent, FriendItemsGridOptions, NothingFound);
            }
        }
        freeUseInfoLayout.ShowIfNotSeen();
    }

    public void ExplainBorrowing() => freeUseInfoLayout.Toggle(true);

    void ShowLent(List<ItemData> items, IFriendsItems friends)
    {
        var lent = GetFreeUseButtonData(items, friends);
        container.Push(lent.Count > 0, addFriendsTemplate);
        if (!SpawnerUtilities.IsRequired(SelectedSpawner)) container.Push("", requiredOnlyTemplate);
        else if (!friends.CanBorrowItems) container.Push(friends.RefreshBorrowTime, countdownTemplate);
        else PushItems(lent, FriendItemsGridOptions, blockingFilters.Count > 0 ? NothingFound
            : new(StringConstants.Friends.YourFriendsDontHaveThisItem, StringConstants.Friends.SelectAnotherCategory));
        EventManager.Invoke(AnalyticsEvent.OnFreeUseTabPressed, selector[tabBeforeQuery]?.AnalyticsKey?.ToLowerInvariant());
    }

    /// Lists the items that can be borrowed. Limited items are left out, so that they stay worth buying; the current lender of an item comes first.
    List<FreeUseButtonData> GetFreeUseButtonData(List<ItemData> items, IFriendsItems friends)
    {
        int slot = IsSpawnerItemBorrowed(SelectedSpawner) ? SelectedSpawner!.SpawnerIndex : -1;
        int borrowed = designData?.EntryData.Items.Get(slot) ?? 0, lender = designData?.EntryData.Users.Get(slot) ?? 0;
        var lent = items.FindAll(item => friends.IsItemInMyFriendsItems(item.Id) && !item.IsLimited());
        return ItemUtils.OwnedSort(lent, SelectedSpawner, isUnlockedWithNurture: null)
            .ConvertAll(item => new FreeUseButtonData(item, item.Id == borrowed ? friends.GetLenders(item.Id, lender) : friends.GetLenders(item.Id)))
            .FindAll(static lent => lent.UserProfileList.Count > 0);
    }
}
