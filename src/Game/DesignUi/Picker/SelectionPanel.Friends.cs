using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What friends lend, or why they can't just now.
public partial class SelectionPanel
{
    /// For an entry with the next time that something can be borrowed.
    readonly Layout countdownTemplate = null!;

    /// Upright, between the rows and around them.
    public Vector2 FriendItemsGridOptions { get; set; } = new(55, 39);

    static IFriendsItems? Friends => Engine.Get<DesignManager>()?.Friends;

    // One sees that friends lend things before one can borrow them.
    static bool CanShowBorrow => Friends is not null && Configs.Friends.FeatureEnabled && GlobalData.Level >= Configs.Friends.BorrowingShowLevel;
    static bool CanUseBorrow => CanShowBorrow && GlobalData.Level >= Configs.Friends.BorrowingBorrowLevel;

    public bool IsBorrowing => selector.SelectedIndex == FriendsTab && Friends?.CanBorrowItems == true;

    public bool IsSpawnerItemBorrowed(Spawner? spawner) =>
        spawner is not null && designData is { } design && design.EntryData.Items.Get(spawner.SpawnerIndex) != 0 && design.EntryData.Borrowed.Contains(spawner.SpawnerIndex);

    // ---- the tab ----

    static List<SelectorTabData> GetSelectorTabData() => Selector.ToBasicData([.. Selectors.Design, .. CanShowBorrow ? (string[])["FreeUse"] : []]);

    /// Reminds those who have nobody to ask.
    void SetFriendsSelectorBadge()
    {
        if (!CanUseBorrow || selector.Tabs.ElementAtOrDefault(FriendsTab) is not { } tab) return;
        tab.SetBadge(Friends?.HasFriends == true ? 0 : 1);
        tab.SetBadgeColor(Colors.NotificationRed);
    }

    void OnFriendListChanged()
    {
        int tab = selector.SelectedIndex;
        selector.SetData(GetSelectorTabData());
        SetFriendsSelectorBadge();
        selector.Set(tab < selector.TabDatas.Count ? tab : DefaultSelectorTab);
        OnFilterChanged();
    }

    // ---- the list ----

    void ShowFriends(List<ItemData> items)
    {
        if (Friends is not { } friends) return;
        if (!CanUseBorrow) PushNote(StringConstants.Friends.FreeUseLockTitle, string.Format(StringConstants.Friends.FreeUseLockBody, "<b>", "</b>"));
        else if (!friends.HasFriends) PushNote(StringConstants.Friends.YouDontHaveFriendsYet, string.Format(StringConstants.Friends.AddFriendsAndChoose, "<b>", "</b>"));
        else if (!SpawnerUtilities.IsRequired(SelectedSpawner)) PushNote(StringConstants.Friends.RequiredOnly, StringConstants.Friends.RequiredContinueOnly);
        else if (!friends.CanBorrowItems)
        {
            PushNote(StringConstants.Friends.PickOneItem, "");
            container.Push((friends.RefreshBorrowTime, StringConstants.Friends.FreeUseCountdown + " {0}"), countdownTemplate);
        }
        else PushItems(GetFreeUseButtonData(items, friends), FriendItemsGridOptions, StringConstants.Friends.YourFriendsDontHaveThisItem, StringConstants.Friends.SelectAnotherCategory);
        EventManager.Invoke(AnalyticsEvent.OnFreeUseTabPressed, selector[previousIndex]?.AnalyticsKey?.ToLowerInvariant());
    }

    /// Nothing that is there for a short time: it is worth having.
    List<FreeUseButtonData> GetFreeUseButtonData(List<ItemData> items, IFriendsItems friends) =>
        ItemUtils.BorrowedSort(items.FindAll(item => friends.IsItemInMyFriendsItems(item.Id) && !item.IsLimited()), SelectedSpawner)
            .ConvertAll(item => new FreeUseButtonData(item, friends.GetLenders(item.Id)));
}
