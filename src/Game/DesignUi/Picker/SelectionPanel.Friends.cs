namespace Hollyrest;

/// What friends lend.
public partial class SelectionPanel
{
    static IFriendsItems? Friends => Engine.Get<DesignManager>()?.Friends;

    public bool IsBorrowing => selector.SelectedIndex == FriendsTab && Friends?.CanBorrowItems == true;

    public bool IsSpawnerItemBorrowed(Spawner? spawner) =>
        spawner is not null && designData is { } design && design.EntryData.Items.Get(spawner.SpawnerIndex) != 0 && design.EntryData.Borrowed.Contains(spawner.SpawnerIndex);

    static List<SelectorTabData> GetSelectorTabData() => Selector.ToBasicData(GameConstants.Selectors.Design);

    void SetFriendsSelectorBadge() { }

    void OnFriendListChanged() { }

    void ShowFriends(List<ItemData> items) { }
}
