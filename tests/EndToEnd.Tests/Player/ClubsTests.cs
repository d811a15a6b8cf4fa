using Hollyrest;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Stage;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;

/// Clubs in the whole game: with real taps, over a bad connection, and with changes from another device.
public sealed class ClubsTests : PlayingTest
{
    const string Shed = "three-good-pots";

    static ClubsManager Clubs => Engine.Get<ClubsManager>()!;
    static FriendsManager Friends => Engine.Get<FriendsManager>()!;

    public ClubsTests() => ReachClubs();

    static void ReachClubs()
    {
        ReachLevel(12);
        Complete(Clubs.UpdateUserProfileClubId());
        Assert.NotEmpty(Clubs.AvailableClubs!);
        Friends.IsWelcomeSeen = true;
    }

    /// Opens the leaderboards and scrolls to the clubs, which follow all friends.
    static LeaderboardsScreen ShowClubs()
    {
        var screen = Show<LeaderboardsScreen>();
        screen.HandleLink("LeaderboardsScreen?target=Clubs");
        Frames(60);
        return screen;
    }

    [Fact]
    public void A_player_joins_looks_around_makes_a_friend_and_moves_on_to_another_club()
    {
        var screen = ShowClubs();
        Photograph("clubs", "offered");
        Tap("Join");
        Until(static () => Canvas.TopPopup?.Get<ClubsWelcomePopup>() is { IsAnimating: false });
        Photograph("clubs", "welcome");
        string first = Clubs.MyClubData!.Id;
        Tap("Continue");
        Until(() => screen.Object.Below<ClubHeader>() is not null && Canvas.PopupCount == 0);
        screen.HandleLink("LeaderboardsScreen?target=Clubs");
        Photograph("clubs", "shed");
        screen.Object.Below<ScrollView>()!.ScrollToBottom();
        Frames(60);
        Assert.Equal(5, screen.Object.AllBelow<ClubUserProfileLayout>().Count());
        Tap("Show more");
        Frames(60);
        screen.Object.Below<ScrollView>()!.ScrollToBottom();
        Photograph("clubs", "members");
        Assert.Null(screen.Object.Below<ShowMoremembersLayout>());

        int member = Clubs.MyClubData!.UserIds![0];
        Assert.Equal(FriendsUserStatus.Sent, Answer(Friends.InviteFriend(member, 0, InviteSource.Club)));
        Until(() => Friends.IsUserMyFriend(member));
        Until(static () => Canvas.TopPopup is not null);
        InputManager.OnBackPressed();
        Until(static () => Canvas.PopupCount == 0);

        Clubs.OpenLeavePopup();
        Photograph("clubs", "leave");
        Tap("Leave");
        Until(() => !ClubsManager.HasClub && Canvas.PopupCount == 0 && screen.Object.Below<AvailableClubsSection>() is not null);
        Assert.Null(Clubs.MyClubItemsData);
        Assert.True(Answer(Clubs.JoinClub(Club.All.First(club => club.Id != first).Id)));
    }

    [Fact]
    public void Whose_face_is_tapped_at_the_shed_can_be_asked_to_be_a_friend()
    {
        Assert.True(Answer(Clubs.JoinClub(Shed)));
        Until(static () => Clubs.MyClubItemsData is not null);
        DismissLevelUps();
        var screen = ShowClubs();
        Until(() => screen.Object.Below<ClubHeader>() is not null);
        Tap(screen.Object.Below<ClubHeader>()!.Object.Below<UserProfileGroup>()!.Object.Below<Button>()!);
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Tap("Add friend");
        Until(static () => UiLocator.Find("Request sent") is not null);
    }

    [Fact]
    public void Whoever_joins_or_leaves_has_done_so_also_when_the_answer_is_lost()
    {
        using var line = BeginOnBadLine();
        (line.DropsResponsesOf, line.DropsOnce) = ("request-join", true);
        Assert.True(Answer(Clubs.JoinClub(Shed)));
        Assert.Equal(Shed, Clubs.MyClubData?.Id);
        line.DropsResponsesOf = "request-leave";
        Assert.True(Answer(Clubs.LeaveMyClub()));
        Assert.False(ClubsManager.HasClub);

        // Stale response: a profile requested before joining must not take the player out of the club.
        line.DelaysResponseOnce = "get-profiles";
        var late = Clubs.UpdateUserProfileClubId();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(Clubs.JoinClub(Shed)));
        line.LetGo();
        Complete(late);
        Assert.Equal(Shed, ClubsManager.MyClubId);
        TakeErrors();
    }

    [Fact]
    public void Whoever_couldnt_leave_is_back_at_the_club_once_he_has_read_why()
    {
        using var line = BeginOnBadLine();
        Assert.True(Answer(Clubs.JoinClub(Shed)));
        ShowClubs();
        Canvas.ClearPopupStack();
        Clubs.OpenLeavePopup();
        Frames(40);
        line.IsDown = true;
        Tap("Leave");
        // Closing the popup has no effect once the call is under way.
        InputManager.OnBackPressed();
        Canvas.TopPopup!.Get<PopupScrim>()!.OnScrimTapped();
        Assert.True(Canvas.HasOpenPopupOfType<ClubsLeavePopup>());
        Until(static () => Canvas.ErrorPopupCount > 0);
        Until(static () => !Canvas.HasOpenPopupOfType<ClubsLeavePopup>());
        Assert.Equal((1, true), (Canvas.ErrorPopupCount, ClubsManager.HasClub));
        line.IsDown = false;
        TakeErrors();
    }

    [Fact]
    public void Below_many_friends_a_link_leads_to_the_club_and_whom_the_player_looks_at_stays_in_sight()
    {
        foreach (var neighbour in Neighbour.All.Take(40))
            InDatabase(data => data.Run(
                $"""
                INSERT INTO Friendships (Player, Friend, Since, Source)
                VALUES ({AuthServices.UserId}, {neighbour.Id}, {Server.Clock.Now}, {FriendshipSourceEnum.SocialInvites})
                """));
        InDatabase(data => data.Run($"INSERT INTO ClubMembers (Player, Club, Joined) VALUES ({AuthServices.UserId}, {Shed}, {Server.Clock.Now})"));
        Complete(Engine.Get<UserManager>()!.FetchMyProfile());
        Complete(Friends.UpdateFriends());
        Assert.Null(Clubs.MyClubData);

        var screen = ShowClubs();
        Until(() => screen.Object.Below<ClubHeader>() is not null);
        // Waits until the list has scrolled to the club.
        Frames(60);

        screen.Object.Below<ScrollView>()!.SetToVerticalPosition(2000);
        Frames(5);
        string before = AtEdge();
        Server.Clock.Now += TimeSpan.FromHours(7);
        var (first, last) = (Friends.Friends[0], Friends.Friends[^1]);
        Complete(Friends.UpdateFriends());
        Assert.NotEqual((first.Profile!.UserId, last.Profile!.UserId), (Friends.Friends[0].Profile!.UserId, Friends.Friends[^1].Profile!.UserId));
        Frames(5);
        Assert.Equal(before, AtEdge());

        string AtEdge() => screen.Object.AllBelow<FriendButtonLayout>()
            .MinBy(row => MathF.Abs(row.RectTransform.WorldArea.YMax - screen.Object.Below<ScrollView>()!.Viewport.WorldArea.YMax))!
            .Object.AllBelow<Label>().Select(static label => label.Text).First(static text => Neighbour.All.Any(one => one.Name == text));
    }

    [Fact]
    public void The_last_place_may_be_gone_and_another_device_may_have_been_faster()
    {
        var other = new Device(() => Server);
        other.Create();
        InDatabase(data => data.Run($"INSERT INTO ClubMembers (Player, Club, Joined) VALUES ({other.PlayerId}, {Shed}, {Server.Clock.Now})"));
        Assert.False(Answer(Clubs.JoinClub(Shed)));
        Until(static () => CanvasManager.Top?.AllBelow<Label>().Any(static label => label.Text == StringConstants.Errors.ClubIsFullTitle) == true);
        Assert.False(ClubsManager.HasClub);

        InDatabase(data => data.Run($"INSERT INTO ClubMembers (Player, Club, Joined) VALUES ({AuthServices.UserId}, {"quiet-pond"}, {Server.Clock.Now})"));
        Assert.False(Answer(Clubs.JoinClub("olive-hour")));
        Assert.Equal("quiet-pond", Clubs.MyClubData?.Id);
        InDatabase(data => data.Run($"DELETE FROM ClubMembers WHERE Player = {AuthServices.UserId}"));
        Assert.False(Answer(Clubs.LeaveMyClub()));
        Assert.False(ClubsManager.HasClub);
        TakeErrors();
    }

    [Fact]
    public void Whoever_has_joined_is_welcome_even_if_the_members_cant_be_loaded()
    {
        using var line = BeginOnBadLine();
        ReachClubs();
        line.DropsResponsesOf = "verrow-clubs/status";
        Assert.True(Answer(Clubs.JoinClub(Shed)));
        Assert.Equal((Shed, 20), (Clubs.MyClubData!.Id, Clubs.MyClubData.UserIds!.Count));
        line.DropsResponsesOf = null;
        // Other popups may come first, such as one about the connection.
        Until(static () =>
        {
            var top = Canvas.TopPopup?.Get<Panel>();
            if (top is { IsAnimating: false } and not ClubsWelcomePopup) top.OnClosePressed();
            return top is ClubsWelcomePopup;
        });
        TakeErrors();
    }

    [Fact]
    public void Whose_club_has_gone_reads_so_and_not_nothing()
    {
        GlobalData.UserData!.Profile!.ClubId = "fallen-leaves";
        Complete(Clubs.InitializeMyClubData());
        Until(static () => CanvasManager.Top?.AllBelow<Label>().Any(static label => label.Text.Contains($"{VerrowErrors.Clubs.ClubNotFound.ErrorCode}")) == true);
        TakeErrors();
    }

    /// Opens a garden, and tells what members lend for it.
    static (DesignManager Design, IEnumerable<(Spawner Slot, ItemData Item)> Lent) Design()
    {
        Assert.True(Answer(Clubs.JoinClub("quiet-pond")));
        Until(static () => Clubs.MyClubItemsData is not null);
        var design = Engine.Get<DesignManager>()!;
        var challenge = ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level);
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        return (design, design.DesignData!.SceneData.Spawners.SelectMany(slot => design.GetFittingItems(slot).Select(item => (Slot: slot, Item: item)))
            .Where(one => !one.Slot.IsStacked && design.Friends!.IsItemInMyFriendsItems(one.Item.Id) && !one.Item.IsLimited()));
    }

    static void Borrow(DesignManager design, Spawner slot, ItemData item)
    {
        design.SelectSpawner(slot, doubleTap: false, logUndo: true);
        design.SelectFreeUseItem(slot, new(item, design.Friends!.GetLenders(item.Id)), logUndo: true);
        Assert.Equal((item.Id, 1), (design.DesignData!.EntryData.Items[slot.SpawnerIndex], design.DesignData.EntryData.Borrowed.Count));
    }

    [Fact]
    public void Who_has_borrowed_waits_for_tomorrow_also_where_the_devices_clock_is_a_day_late()
    {
        var (design, lent) = Design();
        var challenge = design.DesignData!.ChallengeData;
        var garden = new EntryData(design.DesignData.SceneData)
        {
            Items = [.. Device.Design(Server, AuthServices.UserId,
                Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(one => one.Id == challenge.Id))],
        };
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        design.Restore(garden);
        var (slot, item) = lent.First(one =>
        {
            var changed = garden.Clone();
            changed.Items[one.Slot.SpawnerIndex] = one.Item.Id;
            return one.Item.Id != garden.Items[one.Slot.SpawnerIndex] && RuleUtils.Evaluate(RuleUtils.GetRules(challenge), changed, out _, checkPreviews: true);
        });
        Borrow(design, slot, item);
        Tollmere.Time.ServerOffset = Tollmere.Time.Day;
        Tollmere.Time.SetDirty();
        Assert.True(design.Friends!.CanBorrowItems);
        Assert.Null(Complete(design.SubmitGarden()).Error);
        Assert.False(design.Friends.CanBorrowItems);
    }

    [Fact]
    public void What_a_member_lends_leaves_an_open_design_together_with_the_player()
    {
        var (design, lent) = Design();
        var (slot, item) = lent.First();
        Borrow(design, slot, item);
        // Without friends, the tab for borrowed items invites the player to find some.
        Canvas.TopScreen!.Below<SelectionPanel>()!.Object.Below<Selector>()!.PressTab(3);
        Until(static () => Canvas.TopScreen!.Below<FunWithFriendsLayout>() is not null);

        Assert.True(Answer(Clubs.LeaveMyClub()));
        Assert.Equal((0, 0), (design.DesignData!.EntryData.Items[slot.SpawnerIndex], design.DesignData.EntryData.Borrowed.Count));
    }
}
