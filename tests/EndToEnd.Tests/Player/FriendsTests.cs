using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Stage;
using Tollmere.Econ;
using Verrow.Common.Friends;
using Verrow.Common.Gifting;

/// Friends in the whole game with its server, also over a bad connection.
public sealed class FriendsTests : PlayingTest
{
    static readonly int neighbour = Neighbour.All[7].Id;

    static FriendsManager Friends => Engine.Get<FriendsManager>()!;

    public FriendsTests() => ReachLevel();

    static void ReachLevel()
    {
        Engine.Get<UserLevelManager>()!.HandleExpChange(Answer(UserServices.SetLevel(8)).Data);
        Until(static () => FriendsManager.CanUseBorrow);
    }

    /// Restarts the game over an unreliable line, and waits until it has fetched friends a second time, as it does when push messages begin.
    BadLine BeginCaughtUp()
    {
        var line = BeginOnBadLine();
        UntilCaughtUp();
        return line;
    }

    [Fact]
    public void In_the_first_session_too_invitations_bring_something()
    {
        EventManager.Invoke(GameEvent.OnPlayerLevelUp, GlobalData.Level);
        Until(static () => Engine.Get<InviteManager>()!.Data.RewardTrackData is not null);
    }

    [Fact]
    public void No_link_leads_to_invitations_that_bring_nothing()
    {
        UntilCaughtUp();
        Kinloft.Client.Config.ConfigService.Config["incentivized_invite_feature_enable"] = "false";
        Complete(Engine.Get<InviteManager>()!.FetchProgress());
        Engine.Get<LinkManager>()!.HandleLink("hollyrest://hollyrestapp/InviteFriendsPopup");
        Frames(60);
        Assert.False(Canvas.HasOpenPopupOfType<InviteFriendsPopup>());
    }

    [Fact]
    public void Somebody_found_who_says_yes_at_once_is_shown_as_a_friend()
    {
        UntilConnected();
        FriendsManager.OpenSearchPopup(true);
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.AllBelow<TextField>().First(static field => field.Object.IsActive).Text = Neighbour.All[7].Name;
        Tap("addButton");
        Until(static () => Friends.IsUserMyFriend(neighbour));
        Until(static () => Canvas.TopPopup!.Below<SuggestedFriendButtonLayout>()?.Data is FriendButtonData { UserData.Status: FriendsUserStatus.Accepted }
            && UiLocator.Find("sentButton") is null);
    }

    [Fact]
    public void Friends_are_there_although_the_first_answer_was_lost()
    {
        InDatabase(data => data.Run(
            $"""
            INSERT INTO Friendships (Player, Friend, Since, Source)
            VALUES ({AuthServices.UserId}, {neighbour}, {Server.Clock.Now}, {FriendshipSourceEnum.SocialInvites})
            """));
        using var line = BeginOnBadLine(dropsResponsesOf: "friends/v2", once: true);
        Until(static () => Friends.IsUserMyFriend(neighbour));
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    [Fact]
    public void Players_whom_one_may_like_are_there_although_the_first_answer_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "friends/suggestions", once: true);
        Until(static () => Friends.Suggested.Count > 0);
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    [Fact]
    public void Whoever_comes_back_from_somebody_found_goes_on_searching()
    {
        CelebrateLevels();
        Show<LeaderboardsScreen>();
        // The game opens this popup after it has verified a phone number.
        Canvas.OpenPopup<SuccessfulCodeVerificationPopup>();
        Tap(StringConstants.Continue);
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Find().Text = Neighbour.All[7].Name;
        Until(static () => Canvas.TopPopup!.Below<SuggestedFriendButtonLayout>()?.Data is FriendButtonData { UserData.Profile.UserId: var id } && id == neighbour);
        Canvas.TopPopup!.Below<SuggestedFriendButtonLayout>()!.OnPressed();
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Frames(60);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Assert.Equal(Neighbour.All[7].Name, Find().Text);

        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup is null);
        FriendsManager.GoToProfileScreen(neighbour);
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        InputManager.OnBackPressed();
        Frames(60);
        Assert.Null(Canvas.TopPopup);

        static TextField Find() => Canvas.TopPopup!.AllBelow<TextField>().First(static field => field.Object.IsActive);
    }

    [Fact]
    public void Whoever_comes_back_from_one_of_the_suggested_finds_the_next_where_he_was()
    {
        CelebrateLevels();
        Complete(Friends.FetchSuggestedFriendsList());
        Show<LeaderboardsScreen>();
        var list = Open();
        list.SetToVerticalPosition(list.Content.Height - list.Viewport.Height - 50);
        Frames(10);
        float place = list.Content.AnchoredPosition.Y;
        Assert.True(place > 200);
        Tap(Canvas.TopPopup!.AllBelow<SuggestedFriendButtonLayout>().First(static row => UiLocator.IsOnTop(row.Object)));
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false } && Canvas.TopPopup is null);
        Frames(60);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Assert.Equal(place, list.Content.AnchoredPosition.Y, 1f);

        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup is null);
        Frames(60);
        Assert.Equal(0, Open().Content.AnchoredPosition.Y, 1f);

        static ScrollView Open()
        {
            FriendsManager.OpenSearchPopup(true);
            Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
            return Canvas.TopPopup!.Below<ScrollView>()!;
        }
    }

    [Fact]
    public void Whoever_was_suggested_and_is_a_friend_now_stands_only_among_the_friends()
    {
        CelebrateLevels();
        Complete(Friends.FetchSuggestedFriendsList());
        int friend = Friends.Suggested[0].Profile!.UserId;
        InDatabase(data => data.Run(
            $"""
            INSERT INTO Friendships (Player, Friend, Since, Source)
            VALUES ({AuthServices.UserId}, {friend}, {Server.Clock.Now}, {FriendshipSourceEnum.SocialInvites})
            """));
        var screen = Show<LeaderboardsScreen>();
        screen.HandleLink("target=FriendsList");
        var list = screen.Object.Below<Container>()!;
        Until(() => FindIn(InviteSource.Unknown) >= 0);
        Assert.True(list.FindIndex<FriendButtonData>(static row => row.InviteSource == InviteSource.Suggestions) >= 0);
        Assert.Equal(-1, FindIn(InviteSource.Suggestions));

        int FindIn(InviteSource source) => list.FindIndex<FriendButtonData>(row => row.InviteSource == source && row.UserData?.Profile?.UserId == friend);
    }

    [Fact]
    public void Whoever_is_led_to_his_friends_sees_at_once_what_waits_there()
    {
        CelebrateLevels();
        Friends.IsCoopToFriendToolTipSeen = true;
        Complete(Friends.FetchSuggestedFriendsList());
        var screen = Show<LeaderboardsScreen>();
        screen.HandleLink("target=FriendsList");
        var list = screen.Object.Below<ScrollView>()!;
        Until(() => list.Content.Height > list.Viewport.Height + 400);
        list.SetToVerticalPosition(400);
        Frames(5);
        Canvas.ClearScreenStack();
        Show<ChallengeFeedScreen>();
        BeAsked();
        Canvas.ClearScreenStack();
        Assert.Same(screen, Show<LeaderboardsScreen>());
        Until(() => screen.Object.Below<FriendRequestsLayout>() is not null);
        Assert.Equal(0, list.Content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void Whoever_looks_at_suggested_players_finds_them_under_his_finger_also_when_somebody_asks_him()
    {
        CelebrateLevels();
        Friends.IsCoopToFriendToolTipSeen = true;
        Complete(Friends.FetchSuggestedFriendsList());
        var screen = Show<LeaderboardsScreen>();
        screen.HandleLink("target=FriendsList");
        Canvas.ClearPopupStack();
        var list = screen.Object.Below<ScrollView>()!;
        Until(() => list.Content.Height > list.Viewport.Height + 400);
        list.SetToVerticalPosition(400);
        // Waits for the cards' opening animation.
        Frames(60);
        var (who, place) = Suggested().First(static one => one.Place > 0);
        float length = list.Content.Height;
        BeAsked();
        Until(() => list.Content.Height > length);
        Frames(60);
        Assert.Equal(place, Suggested().Single(one => one.Who == who).Place, 1f);

        IEnumerable<(int Who, float Place)> Suggested() => screen.Object.AllBelow<SuggestedFriendButtonLayout>().Select(row =>
            (((FriendButtonData)row.Data!).UserData!.Profile!.UserId, list.Viewport.Area.YMax - list.Viewport.ToLocal(row.RectTransform.WorldArea.Center).Y));
    }

    [Fact]
    public void Somebody_found_who_is_no_friend_any_more_can_be_asked_on_the_way_back_to_the_search()
    {
        CelebrateLevels();
        InDatabase(data => data.Run(
            $"""
            INSERT INTO Friendships (Player, Friend, Since, Source)
            VALUES ({AuthServices.UserId}, {neighbour}, {Server.Clock.Now}, {FriendshipSourceEnum.SocialInvites})
            """));
        Complete(Friends.UpdateFriends());
        Show<LeaderboardsScreen>();
        FriendsManager.OpenSearchPopup(true);
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.AllBelow<TextField>().First(static field => field.Object.IsActive).Text = Neighbour.All[7].Name;
        Until(static () => PopupText.Contains(StringConstants.Friends.YourFriends));
        Canvas.TopPopup!.Below<SuggestedFriendButtonLayout>()!.OnPressed();
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Tap("Friends");
        Tap("removeButton");
        Until(static () => Canvas.PopupCount == 0);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Until(static () => UiLocator.Find("addButton") is not null && !PopupText.Contains(StringConstants.Friends.YourFriends));
    }

    [Fact]
    public void A_former_friend_can_be_asked_again_and_the_request_taken_back()
    {
        CelebrateLevels();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int friend = Assert.Single(Friends.Friends).Profile!.UserId;
        Show<ProfileScreen>(friend);
        Until(static () => UiLocator.Find("Friends") is not null);
        Assert.True(Answer(Friends.DeleteFriend(friend, "profile")));
        EventManager.Invoke(UIEvent.OnFriendRemoved, friend);
        foreach (bool isGone in new[] { false, true })
        {
            Tap("Add friend");
            Tap("Request sent");
            Until(static () => Canvas.TopPopup?.Get<FriendsRetractInvitePopup>() is { IsAnimating: false });
            // The second time, the request has already been withdrawn, on another device or by a call whose response was lost.
            if (isGone) Assert.Null(Answer(FriendsServices.DeleteInvite(friend, InviteSource.Profile)).Error);
            Tap(StringConstants.Friends.Unsend);
            Until(static () => UiLocator.Find("Add friend") is not null);
        }
        TakeErrors();
    }

    [Fact]
    public void Whoever_was_asked_in_an_earlier_session_still_counts_as_asked()
    {
        InDatabase(data =>
            data.Run($"INSERT INTO FriendRequests (Inviter, Invited, Time, Source) VALUES ({AuthServices.UserId}, {neighbour}, {Server.Clock.Now}, 4)"));
        Complete(Friends.Load());
        Assert.Equal(FriendsUserStatus.Sent, FriendsUtils.GetFriendStatus(neighbour));
    }

    [Fact]
    public void A_new_friend_is_new_until_the_player_looks_away()
    {
        CelebrateLevels();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int friend = Assert.Single(Friends.Friends).Profile!.UserId;
        Assert.True(Friends.MarkIfNew(friend) && Friends.MarkIfNew(friend));
        Friends.ClearNewMarks();
        Assert.False(Friends.MarkIfNew(friend));
    }

    void BeAsked()
    {
        Answer(FriendsServices.RemoveAllFriends());
        InDatabase(data =>
            data.Run($"INSERT INTO FriendRequests (Inviter, Invited, Time, Source) VALUES ({neighbour}, {AuthServices.UserId}, {Server.Clock.Now}, 1)"));
        Complete(Friends.RefreshPending(true));
    }

    [Fact]
    public void A_request_is_there_also_when_the_list_of_them_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "friends/pending-invites");
        UntilCaughtUp();
        BeAsked();
        // The count travels in the same batch as the list, so it is lost, too, and retried.
        Until(static () => Friends.UnrepliedPendingCount == 1);
        Assert.Empty(Friends.Pending);
        Show<LeaderboardsScreen>().Object.Below<Selector>()!.PressTab(1);
        Canvas.ClearPopupStack();
        Tap(StringConstants.Friends.FriendRequests);
        Assert.DoesNotContain(Neighbour.All[7].Name, PopupText);
        line.DropsResponsesOf = null;
        Until(static () => PopupText.Contains(Neighbour.All[7].Name));
        TakeErrors();
    }

    void Meet()
    {
        BeAsked();
        // Overlapping requests: only the response to the latest one counts, and that may be the game's own.
        Until(static () => Friends.Pending.Count == 1);
        Assert.Equal(neighbour, Friends.Pending[0].Profile!.UserId);
    }

    [Fact]
    public void Whoever_looks_at_somebody_who_asks_finds_the_others_on_his_way_back_but_not_later()
    {
        CelebrateLevels();
        UntilCaughtUp();
        Meet();
        Friends.OpenPendingRequestsPopup();
        LookAtHim();
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopPopup?.Get<FriendsPendingInvitesPopup>() is { IsAnimating: false });

        // Double tap protection ignores a tap that follows at once.
        Frames(60);
        LookAtHim();
        EventManager.Invoke(InputEvent.OnFooterPressed, nameof(LeaderboardsScreen));
        InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen<ChallengeFeedScreen>());
        Frames(60);
        Assert.False(Canvas.HasOpenPopupOfType<FriendsPendingInvitesPopup>());

        static void LookAtHim()
        {
            Tap(Canvas.TopPopup!.Below<PendingFriendButtonLayout>()!);
            Until(static () => Canvas.TopPopup is null && Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        }
    }

    [Fact]
    public void Whoever_was_reported_isnt_among_the_requests_any_more()
    {
        CelebrateLevels();
        UntilCaughtUp();
        Meet();
        Canvas.OpenPopup<ReportUserPopup>(neighbour);
        Tap(Canvas.TopPopup!.Below<Checkbox>()!);
        Tap("reportButton");
        Until(static () => (Friends.Pending.Count, Friends.UnrepliedPendingCount) == (0, 0));
    }

    [Fact]
    public void Whoever_asks_somebody_who_has_asked_already_has_a_friend_and_no_request()
    {
        UntilCaughtUp();
        Meet();
        Answer(Friends.InviteFriend(neighbour, 0, InviteSource.Search));
        Until(static () => Friends.IsUserMyFriend(neighbour) && (Friends.Pending.Count, Friends.UnrepliedPendingCount) == (0, 0));
    }

    [Fact]
    public void A_list_that_cant_be_loaded_stays_as_it_was_and_nobody_is_announced_again()
    {
        using var line = BeginCaughtUp();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int friend = Assert.Single(Friends.Friends).Profile!.UserId, item = Friends.FriendsItemData!.ItemId[0];

        line.IsDown = true;
        Complete(Friends.UpdateFriends());
        Assert.True(Friends.HasFriends && Friends.IsUserMyFriend(friend) && Friends.IsItemInMyFriendsItems(item));
        line.IsDown = false;
        Complete(Friends.CheckForNewFriends());
        Frames(30);
        Assert.Null(Canvas.TopPopup?.Get<FriendRequestAcceptedPopup>());
        TakeErrors();
    }

    [Fact]
    public void What_friends_lend_is_told_of_also_when_it_comes_late()
    {
        using var line = BeginCaughtUp();
        // Requests from the game's start may still be pending, and their responses would include the new friend's items.
        line.DropsResponsesOf = "borrowing/inventory";
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        Assert.False(Friends.AreLendersLoaded);
        bool isTold = false;
        Canvas.Listen(GameEvent.OnFriendsUpdated, () => isTold |= Friends is { AreLendersLoaded: true, FriendsItemData.ItemId.Count: > 0 });
        line.DropsResponsesOf = null;
        Until(() => isTold);
        TakeErrors();
    }

    [Fact]
    public void What_friends_lend_has_an_owner_although_an_answer_was_lost()
    {
        using var line = BeginCaughtUp();
        for (int i = 0; i < 3; i++) Answer(FriendsServices.DebugFriendship());
        (line.DropsResponsesOf, line.DropsOnce) = ("get-profiles", true);
        Complete(Friends.UpdateFriends());
        Assert.Null(line.DropsResponsesOf);
        Assert.NotEmpty(Friends.FriendsItemData!.ItemId);
        Assert.All(Friends.FriendsItemData.ItemId, static item => Assert.NotEmpty(Friends.GetLenders(item)));
        TakeErrors();
    }

    [Fact]
    public void An_answer_that_didnt_arrive_makes_no_friend_and_can_be_given_again()
    {
        using var line = BeginCaughtUp();
        Meet();
        line.DropsResponsesOf = "friends/reply-invite";
        Assert.Equal(FriendsUserStatus.Pending, Answer(Friends.ReplyInvite(neighbour, InviteReply.Accept, 0)));
        Assert.False(Friends.HasFriends);
        line.DropsResponsesOf = null;
        Assert.Equal(FriendsUserStatus.Accepted, Answer(Friends.ReplyInvite(neighbour, InviteReply.Accept, 0)));
        Assert.True(Friends.IsUserMyFriend(neighbour));
        Until(static () => Friends.Pending.Count == 0);
        TakeErrors();
    }

    [Fact]
    public void Whose_request_was_accepted_is_a_friend_though_the_answer_was_lost()
    {
        using var line = BeginCaughtUp();
        Meet();
        (line.DropsResponsesOf, line.DropsOnce) = ("friends/reply-invite", true);
        Answer(Friends.ReplyInvite(neighbour, InviteReply.Accept, 0));
        Until(static () => Canvas.HasOpenPopupOfType<FriendRequestAcceptedPopup>() && Friends.Pending.Count == 0);
        Assert.True(Friends.IsUserMyFriend(neighbour));
        TakeErrors();
    }

    [Fact]
    public void Whoever_was_accepted_or_removed_is_a_friend_or_none_though_the_list_of_friends_was_lost()
    {
        using var line = BeginOnBadLine();
        Meet();
        line.DropsResponsesOf = "friends/v2";
        Assert.Equal(FriendsUserStatus.Accepted, Answer(Friends.ReplyInvite(neighbour, InviteReply.Accept, 0)));
        Assert.True(Friends.IsUserMyFriend(neighbour));
        Assert.True(Answer(Friends.DeleteFriend(neighbour, "")));
        Assert.False(Friends.IsUserMyFriend(neighbour));
        TakeErrors();
    }

    [Fact]
    public void A_new_friend_is_announced_although_his_profile_cant_be_had()
    {
        using var line = BeginCaughtUp();
        Meet();
        line.DropsResponsesOf = "get-profiles";
        Assert.Equal(FriendsUserStatus.Accepted, Answer(Friends.ReplyInvite(neighbour, InviteReply.Accept, 0)));
        Until(static () => Canvas.HasOpenPopupOfType<FriendRequestAcceptedPopup>());
        Until(static () => PopupText.Contains(Neighbour.All[7].Name));
        line.DropsResponsesOf = null;
        TakeErrors();
    }

    [Fact]
    public void A_request_counts_on_the_tab_until_it_was_seen_and_then_the_friends_do()
    {
        Meet();
        for (int i = 0; i < 3; i++) Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        // The first gift would add to the count on the tab.
        Engine.Get<GiftingManager>()!.IsNUFFriendsComplete = true;
        Complete(Engine.Get<GiftingManager>()!.FetchStatus());
        Canvas.Transition(nameof(LeaderboardsScreen));
        Until(static () => CountOnTab() == 1);
        Answer(FriendsServices.ReadPendingInvite([neighbour]));
        Complete(Friends.FetchPendingCount());
        Until(static () => CountOnTab() == 3);

        static int? CountOnTab() => Canvas.TopScreen?.Below<Selector>()?.Tabs.ElementAtOrDefault(1)?.Badge?.Count;
    }

    [Fact]
    public void A_friend_whose_removal_got_no_answer_can_be_removed_again()
    {
        using var line = BeginCaughtUp();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int friend = Assert.Single(Friends.Friends).Profile!.UserId;
        (line.DropsResponsesOf, line.DropsOnce) = ("friends/remove", true);
        Assert.False(Answer(Friends.DeleteFriend(friend, "")));
        Assert.True(Answer(Friends.DeleteFriend(friend, "")));
        Assert.False(Friends.HasFriends);
        TakeErrors();
    }

    [Fact]
    public void A_late_answer_about_one_friend_says_nothing_about_the_next()
    {
        using var line = BeginCaughtUp();
        for (int i = 0; i < 2; i++) Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int[] friends = [.. Friends.Friends.Select(static one => one.Profile!.UserId)];
        var removed = new List<object?>();
        Canvas.Listen(UIEvent.OnFriendRemoved, removed.Add);
        line.DelaysResponseOnce = "friends/remove";
        var popup = Canvas.OpenPopup<FriendsRemovePopup>(new FriendsRemovePopup.Data(friends[0], ShowReportOption: false))!;
        popup.Below<FriendsRemoveLayout>()!.OnRemovePressed();
        Until(() => line.DelaysResponseOnce is null);
        popup.Get<Panel>()!.OnClosePressed();
        Frames(60);
        Assert.Same(popup, Canvas.OpenPopup<FriendsRemovePopup>(new FriendsRemovePopup.Data(friends[1], ShowReportOption: false)));
        line.LetGo();
        Until(() => removed.Count > 0);
        Assert.Equal<object?>(friends[0], Assert.Single(removed));
        Assert.Same(popup, Canvas.TopPopup);
    }

    [Fact]
    public void A_late_count_of_requests_leaves_the_newer_one()
    {
        using var line = BeginCaughtUp();
        line.DelaysResponseOnce = "unread";
        var late = Friends.FetchPendingCount();
        Until(() => line.DelaysResponseOnce is null);
        Meet();
        Complete(Friends.FetchPendingCount());
        int count = Friends.UnseenPendingCount;
        Assert.NotEqual(0, count);
        line.LetGo();
        Complete(late);
        Assert.Equal(count, Friends.UnseenPendingCount);
    }

    [Fact]
    public void A_request_that_was_seen_while_the_line_was_down_counts_no_more_afterwards()
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        Meet();
        Assert.Equal(1, Friends.UnseenPendingCount);
        line.IsDown = true;
        Friends.OpenPendingRequestsPopup();
        Until(() => TakeErrors().Exists(static error => error.Contains("read-invites")));
        Canvas.ClearPopupStack();
        Until(static () => Canvas.TopPopup is null);
        line.IsDown = false;
        Until(static () => Friends.UnseenPendingCount == 0);
        TakeErrors();
    }

    [Fact]
    public void A_late_answer_to_one_request_leaves_the_question_about_the_next()
    {
        using var line = BeginCaughtUp();
        Meet();
        bool isAnswered = false;
        Canvas.Listen(AnalyticsEvent.OnDeclinePendingConfirm, () => isAnswered = true);
        line.DelaysResponseOnce = "friends/reply-invite";
        var popup = Canvas.OpenPopup<FriendDeclinePopup>((Friends.Pending[0].Profile!, 0))!;
        popup.Get<FriendDeclinePopup>()!.OnDeclinePressed();
        Until(() => line.DelaysResponseOnce is null);
        popup.Get<Panel>()!.OnClosePressed();
        Frames(60);
        Assert.Same(popup, Canvas.OpenPopup<FriendDeclinePopup>((new ProfileData { UserId = Neighbour.All[8].Id, Name = "Amara" }, 0)));
        line.LetGo();
        Until(() => isAnswered);
        Assert.Same(popup, Canvas.TopPopup);
    }

    [Fact]
    public void Whoever_sends_seeds_on_a_bad_line_reads_why_nothing_happens()
    {
        using var line = BeginCaughtUp();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        line.DropsResponsesOf = "gifting/v1/send";
        Assert.False(Answer(Engine.Get<NurtureGiftingManager>()!.SendSeedPackToFriend(1001, Assert.Single(Friends.Friends))));
        Assert.Equal(1, Canvas.ErrorPopupCount);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Seeds_that_have_reached_a_friend_are_never_said_to_be_unwanted(bool isTappedTwice)
    {
        using var line = BeginCaughtUp();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        Answer(NurtureGiftingServices.DebugHaveFriendRequestSeedPack(Friends.Friends[0].Profile!.UserId, 1001));
        Server.Controls.Give(AuthServices.UserId, "6_1001", 2);
        Complete(Task.WhenAll(Friends.UpdateFriends(), Engine.Get<UserManager>()!.SyncUser()));
        Canvas.ClearPopupStack();
        NurtureGiftingManager.ShowSendGiftConfirmationPopup(1001, 1, Friends.Friends[0]);
        Complete(Friends.UpdateFriends());
        (line.DropsResponsesOf, line.DropsOnce) = ("gifting/v1/send", !isTappedTwice);
        Tap(StringConstants.Yes);
        if (isTappedTwice)
        {
            Until(static () => Canvas.ErrorPopupCount > 0);
            line.DropsResponsesOf = null;
            // Double tap protection: the next button lies in the same place, so a tap right away is ignored.
            Frames(60);
            Tap(StringConstants.Ok);
            Frames(60);
            Tap(StringConstants.Yes);
        }
        Until(static () => Canvas.IsTopPopup<NurtureSendSeedPackSuccessfulPopup>());
        Assert.Equal((1, true), (Inventory.GetCount(Table.Nurture, 1001), Friends.Friends[0].AskForGiftStatus.HasReceivedNew));
        TakeErrors();
    }

    [Fact]
    public void A_wish_for_seeds_that_nobody_has_answered_is_the_players_all_the_same()
    {
        using var line = BeginCaughtUp();
        var seeds = Engine.Get<NurtureGiftingManager>()!;
        line.DropsResponsesOf = "gifting/v1/request";
        Assert.False(Answer(seeds.AskForSeedPack(1001)));
        line.DropsResponsesOf = null;
        Until(() => seeds.AskForGiftStatus is { IsRequesting: true, RequestedSeedPack.id: 1001 });
        TakeErrors();
    }

    [Fact]
    public void A_wish_for_seeds_that_ran_out_is_told_once_also_to_those_without_friends()
    {
        CelebrateLevels();
        var seeds = Engine.Get<NurtureGiftingManager>()!;
        seeds.AskForGiftStatus.Set(Over(days: 2));
        seeds.ShowNurtureRequestExpiredPopupIfNecessary();
        Assert.True(Canvas.IsTopPopup<NurtureRequestExpiredPopup>());
        Canvas.ClearPopupStack();
        seeds.ShowNurtureRequestExpiredPopupIfNecessary();
        Assert.False(Canvas.HasOpenPopupOfType<NurtureRequestExpiredPopup>());

        seeds.AskForGiftStatus.Set(Over(days: 1));
        seeds.ShowNurtureRequestExpiredPopupIfNecessary();
        Assert.True(Canvas.IsTopPopup<NurtureRequestExpiredPopup>());

        static AskForGiftStatusDto Over(int days) => new() { RequestedCommodityKey = "6_1001", CanRequest = true, CooldownExpiration = Loop.UtcNow.AddDays(-days) };
    }

    [Fact]
    public void Seeds_from_a_friend_are_shown_also_when_the_answer_was_lost()
    {
        using var line = BeginCaughtUp();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        line.DropsResponsesOf = "gifting/v1/claim/all";
        Answer(NurtureGiftingServices.DebugGetSeedPackFromFriend(Friends.Friends[0].Profile!.UserId, 1001));
        Assert.False(Answer(Engine.Get<NurtureGiftingManager>()!.TryToClaimSeedPacks()));
        Assert.Equal(0, Inventory.GetCount(Table.Nurture, 1001));
        line.DropsResponsesOf = null;
        // Other popups for new players come first.
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is not null) return true;
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return false;
        });
        Assert.Equal(1, Inventory.GetCount(Table.Nurture, 1001));
        TakeErrors();
    }

    [Fact]
    public void Seeds_from_a_friend_are_the_players_as_he_leaves_a_garden_and_are_shown_once_its_prizes_have_landed()
    {
        UntilCaughtUp();
        CelebrateLevels();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        Canvas.Message("A letter");
        Answer(NurtureGiftingServices.DebugGetSeedPackFromFriend(Friends.Friends[0].Profile!.UserId, 1001));
        EffectsLayerController.Controller!.PlayCurrencyAnimation([new(Table.Currency, Currency.Coins, 100)]);
        EventManager.Invoke(UIEvent.OnDesignScreenClosed);
        Until(static () => Inventory.GetCount(Table.Nurture, 1001) == 1);
        Assert.Equal(1, Canvas.PopupCount);
        CloseAll();
        // The box opens with an animation in the same layer, so the frame before counts.
        bool haveLanded = false;
        Until(() =>
        {
            if (Canvas.HasOpenPopupOfType<NurtureSeedPackBoxPopup>()) return true;
            haveLanded = !EffectsLayerController.Controller.IsAnimating;
            return false;
        });
        Assert.True(haveLanded);
    }

    [Fact]
    public void A_hundred_friends_are_all_that_one_can_have()
    {
        for (int i = 0; i < 99; i++) Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        Assert.False(Friends.HasReachedMaxFriends);
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        Assert.True(Friends.HasReachedMaxFriends);
        int stranger = Neighbour.All.First(static one => !Friends.IsUserMyFriend(one.Id)).Id;
        Assert.Equal(FriendsUserStatus.Unavailable, Answer(Friends.InviteFriend(stranger, 0, InviteSource.Search)));
        Assert.Equal(0, InDatabase(data => data.One($"SELECT COUNT(*) FROM FriendRequests WHERE Invited = {stranger}", static row => row.GetInt32(0))));
        Assert.All(Friends.FriendsItemData!.UsersId, Assert.NotEmpty);

        CelebrateLevels();
        Links.Open($"{LinkData.UriPrefix}?invite=friend&user={stranger}");
        Until(static () => PopupText.Contains("You already have 100 friends."));
        Assert.Single(TakeErrors());
        Tap(StringConstants.Ok);
        Show<ProfileScreen>(stranger);
        Tap("Add friend");
        Until(static () => Scene.All<TooltipPopup>().SelectMany(static one => one.Object.AllBelow<Label>()).Any(static label => label.Text.Contains("100")));
    }

    [Fact]
    public void A_neighbour_who_was_asked_says_yes_while_the_player_looks_on()
    {
        Assert.Equal(FriendsUserStatus.Sent, Answer(Friends.InviteFriend(neighbour, 0, InviteSource.Search)));
        Until(static () => Friends.IsUserMyFriend(neighbour));
        Until(static () => Canvas.TopPopup?.Get<FriendRequestAcceptedPopup>() is not null);
    }

    /// Closes the popups for new levels, which come before all others.
    static void CelebrateLevels()
    {
        Show<ChallengeFeedScreen>();
        Until(static () => Canvas.IsTopPopup<LevelUpPopup>());
        CloseAll();
    }

    /// Closes popups until none are left, since one that is closing may open the next.
    static void CloseAll()
    {
        while (Canvas.HasOpenOrQueuedPopup || Canvas.IsAnyPopupMoving)
        {
            Canvas.ClearPopupStack();
            Frames(1);
        }
    }

    [Fact]
    public void News_of_friends_come_one_after_the_other_also_behind_something_else_and_where_gardens_are_judged()
    {
        // Waits until the game has fetched friends a second time, as it does when push messages begin.
        UntilCaughtUp();
        CelebrateLevels();
        Show<VoteScreen>();
        Until(static () => !IsCalling);
        Canvas.Message("A gift");
        int known = 0;
        EventManager.AddListener(UIEvent.OnFriendAcceptedRequest, () => known++);
        for (int i = 0; i < 3; i++) Friends.OpenFriendRequestAcceptedPopup(Neighbour.All[i].Id, isAccepting: false);
        Until(() => known == 3);
        Canvas.CloseCurrentPopup();
        HashSet<string> told = [];
        while (told.Count < 3)
        {
            Until(() => Canvas.TopPopup?.Get<FriendRequestAcceptedPopup>() is { IsAnimating: false } && told.Add(PopupText));
            Tap(StringConstants.Ok);
        }
        Until(static () => !Canvas.HasOpenOrQueuedPopup);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_flowers_of_new_friends_lead_to_their_profiles(bool isOwn)
    {
        CelebrateLevels();
        Meet();
        Show<LeaderboardsScreen>();
        Friends.OpenPendingRequestsPopup();
        Tap("acceptButton");
        Until(static () => Canvas.TopPopup?.Get<FriendRequestAcceptedPopup>() is { IsAnimating: false });
        Tap(Canvas.TopPopup!.AllBelow<FriendFlower>().ElementAt(isOwn ? 0 : 1).Object.Below<Button>()!);
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Frames(60);
        Assert.Equal(0, Canvas.PopupCount);
    }

    [Fact]
    public void Whoever_has_just_become_a_friend_stands_among_them_on_the_next_tab()
    {
        CelebrateLevels();
        var screen = Show<LeaderboardsScreen>();
        Until(() => screen.Object.Below<LeaderboardSection>() is not null);
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        string name = Assert.Single(Friends.Friends).Profile!.Name!;
        screen.HandleLink("LeaderboardsScreen?target=FriendsList");
        screen.HandleLink("LeaderboardsScreen?target=Title");
        Until(() => screen.Object.Below<FriendsLeaderboardLayout>()?.Object.AllBelow<Label>().Any(label => label.Text == name) == true);
    }

    [Fact]
    public void Whoever_is_removed_on_his_profile_is_gone_from_there_and_from_the_leaderboard_that_led_to_it()
    {
        CelebrateLevels();
        Answer(FriendsServices.DebugFriendship());
        Complete(Friends.UpdateFriends());
        int friend = Assert.Single(Friends.Friends).Profile!.UserId;
        var list = Show<LeaderboardsScreen>().Object.Below<Container>()!;
        Until(() => list.Object.Below<FriendsLeaderboardLayout>() is not null);
        list.ScrollTo(list.FindIndex<LeaderboardSectionData>(static _ => true));
        Tap(Step()!);
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Tap("Friends");
        float top = TopOfGardens();
        Tap("removeButton");
        Until(() => TopOfGardens() > top && Canvas.TopPopup is null, "no room is kept for the button");
        InputManager.OnBackPressed();
        Until(() => Canvas.IsTopScreen<LeaderboardsScreen>() && Step() is null);

        LeaderboardItem? Step() => list.Object.Below<FriendsLeaderboardLayout>()?.Object.AllBelow<LeaderboardItem>()
            .FirstOrDefault(item => item.Data is LeaderboardItemData { ProfileData.UserId: var id } && id == friend);

        static float TopOfGardens() => Canvas.TopScreen!.Below<ScrollView>()!.Rectangle.WorldArea.YMax;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Friends_are_pointed_out_once_beside_their_tab(bool followsLink)
    {
        var screen = Show<LeaderboardsScreen>();
        var tabs = screen.Object.Below<Selector>()!;
        // The tap that opens the screen must not close the tooltip.
        Until(static () => IsTold() && Canvas.Layers.Object.Below<TooltipPopup>()!.FinishedAnimatingIn);
        Assert.Equal(0, tabs.SelectedIndex);
        if (followsLink) screen.HandleLink("LeaderboardsScreen?target=FriendsList");
        else Finger.Tap(tabs.Tabs[1].Object);
        Until(static () => !IsTold());

        Show<ChallengeFeedScreen>();
        Show<LeaderboardsScreen>();
        Frames(60);
        Assert.False(IsTold());

        static bool IsTold() => Canvas.Layers.Object.AllBelow<Label>().Any(static label => label.Text == "Friends are here");
    }

    [Fact]
    public void Who_comes_too_late_with_seeds_sees_what_friends_want_now()
    {
        Answer(FriendsServices.DebugFriendship());
        Assert.False(Friends.HasFriends);
        Canvas.OpenPopup<NurtureSeedPackRequestTimedOutPopup>(
            new NurtureSeedPackRequestTimedOutPopup.Data(1001, new FriendUserData(new ProfileData { Name = "Tansy" })));
        Until(static () => Friends.HasFriends);
    }

    void Lend()
    {
        Answer(FriendsServices.DebugFriendship());
        Server.Controls.Give(AuthServices.UserId, $"2_{GlobalData.GameData!.Items.GetAll()[0].Id}", 1);
        Server.Clock.Offset += TimeSpan.FromDays(2);
        while (Server.NeighbourScheduler.RunNextAction(AuthServices.UserId)) { }
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
    }

    [Fact]
    public void Thanks_whose_answer_was_lost_are_there_on_the_next_visit_and_bring_nothing_twice()
    {
        using var line = BeginCaughtUp();
        Lend();
        CloseAll();
        long before = GlobalData.UserData!.Profile!.PlayerXpState!.Xp;
        (line.DropsResponsesOf, line.DropsOnce) = ("borrowing/status", true);
        Complete(Friends.CheckBorrowStatus());
        Assert.Null(line.DropsResponsesOf);
        Assert.False(Canvas.HasOpenPopupOfType<FriendsHelpedPopup>());

        Complete(Friends.CheckBorrowStatus());
        Until(static () => Canvas.HasOpenPopupOfType<FriendsHelpedPopup>());
        Assert.Equal(before + 80, GlobalData.UserData.Profile.PlayerXpState.Xp);
        TakeErrors();
    }

    [Fact]
    public void Whoever_has_lent_something_is_thanked_on_the_first_screen()
    {
        CelebrateLevels();
        Lend();
        CloseAll();
        long before = GlobalData.UserData!.Profile!.PlayerXpState!.Xp;

        Show<ChallengeFeedScreen>();
        Until(static () => Canvas.TopPopup?.Get<FriendsHelpedPopup>() is { IsAnimating: false });
        Tap(StringConstants.Claim);
        Until(static () => Canvas.TopPopup?.Get<FriendsHelpedPopup>() is null);
        Assert.Equal(before + 80, GlobalData.UserData.Profile.PlayerXpState.Xp);
        Assert.Equal(0, GlobalData.UserData.Inventory!.GetCount(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.Borrowed));
    }

    [Fact]
    public void Thanks_for_lending_wait_for_no_lesson()
    {
        Lend();
        CloseAll();
        Engine.Get<NUFManager>()!.StartFlow("NUFFirstGift", force: true);
        Canvas.TopScreen!.Get<ChallengeFeedScreen>()!.SetDirty();
        Until(static () => Canvas.HasOpenPopupOfType<FriendsHelpedPopup>());
    }
}
