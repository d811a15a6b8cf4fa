namespace Hollyrest;

// Clubs, below the player's friends: the player's own club with its members, or clubs to join.
public partial class LeaderboardsScreen
{
    const int ShelfPlaces = 6, MaxInitialMembers = 5;

    /// Largest number of friends without a link to the clubs: below a longer list, they would hardly be found.
    const int MaxFriendsWithoutClubsLink = 4;

    readonly Layout clubsLinkTemplate = null!, clubHeaderTemplate = null!, clubMemberTemplate = null!, moreMembersTemplate = null!,
        availableClubsTemplate = null!, clubsLockTemplate = null!, clubsDisabledTemplate = null!;

    bool isShowingAllMembers, shouldScrollToClubs;
    int clubsIndex;

    static ClubsManager? Clubs => Engine.Get<ClubsManager>();

    void ListenToClubs()
    {
        this.Listen(GameEvent.OnClubChanged, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnClubInventoryChanged, SetDirty, whileEnabled: true);
        // The former club took much more height than the list of available clubs that replaces it, so scroll to the list.
        this.Listen(GameEvent.OnLeaveClubConfirmed, () =>
        {
            shouldScrollToClubs = true;
            SetDirty();
        }, whileEnabled: true);
    }

    static bool AreClubsKnown => ClubsManager.ShowClubs && (ClubsManager.HasClub ? Clubs?.MyClubData is not null : Clubs?.AvailableClubs?.Count > 0);

    void PushClubsLink(int friends)
    {
        if (friends > MaxFriendsWithoutClubsLink && AreClubsKnown)
            container.Push(new ClubsLinkLayout.Data(Clubs?.MyClubData, ScrollToClubs), clubsLinkTemplate);
    }

    void ScrollToClubs() => container.ScrollTo(clubsIndex);

    /// Scrolls to the clubs once they are known, after a deep link to them or after leaving a club.
    void TryScrollToClubs()
    {
        if (!shouldScrollToClubs || !AreClubsKnown) return;
        shouldScrollToClubs = false;
        ScrollToClubs();
    }

    void PushClubs()
    {
        clubsIndex = container.Count;
        if (Clubs is not { } clubs || !ClubsManager.IsFeatureShown) return;
        if (ClubsManager.ShowClubs && clubs.MyClubData is { } club)
        {
            PushClub(club, clubs);
            return;
        }
        container.ChildLayout = new ListLayout(padding: new(28, 28));
        if (!ClubsManager.IsFeatureEnabled)
        {
            if (ClubsManager.HasClub) container.Push("", clubsDisabledTemplate);
        }
        else if (!ClubsManager.IsFeatureUnlocked) container.Push(GameConstants.Configs.Clubs.JoinLevel, clubsLockTemplate);
        else if (!ClubsManager.HasClub && clubs.AvailableClubs is { } available)
            container.Push(new AvailableClubsSectionData(available), availableClubsTemplate);
    }

    void PushClub(ClubData club, ClubsManager clubs)
    {
        container.ChildLayout = new ListLayout();
        container.Push(new ClubHeaderData(club, clubs.GetShelfItems(ShelfPlaces)), clubHeaderTemplate);
        container.ChildLayout = new ListLayout(spacing: new(0, 12), padding: new(28, 8));
        var members = ClubsManager.GetMembers(club);
        bool hasMore = members.Count > MaxInitialMembers && !isShowingAllMembers;
        container.PushList(hasMore ? members[..MaxInitialMembers] : members, clubMemberTemplate);
        if (hasMore) container.Push((Action)ShowAllMembers, moreMembersTemplate);
    }

    void ShowAllMembers()
    {
        isShowingAllMembers = true;
        SetDirty();
    }
}
