using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;
using Verrow.Common.Gifting;

/// Gifts between friends and the prize wheel, in the whole game.
public sealed class GiftsTests : PlayingTest
{
    static GiftingManager Gifts => Engine.Get<GiftingManager>()!;

    public GiftsTests()
    {
        // Popups for new levels would keep interrupting, so the game restarts at its new level.
        Answer(UserServices.SetLevel(8));
        Answer(FriendsServices.DebugFriendship());
        End();
        Begin();
        Until(static () => Gifts.IsVisible);
    }

    static int Count(int currency) => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, currency);

    static GiftingWheelScreen? Wheel => Canvas.TopScreen?.Get<GiftingWheelScreen>();

    /// Opens the first gift, which fills the bar.
    static void BeginFirstWheel()
    {
        Gifts.OpenGiftingGiftsPopup();
        Tap(StringConstants.Gifting.ClaimGift);
        Until(static () => Wheel is not null);
    }

    /// Spins the wheel, and checks that it stops at the prize that was won.
    static void Spin()
    {
        int before = Gifts.SpinStatus!.SpinIndex;
        Tap("spin");
        Until(() => Gifts.SpinStatus.SpinIndex == before + 1 && !Wheel!.Object.Below<WheelLayout>()!.IsSpinning);
        // The summary must not cover the last prize, even if the player spins again while the one before is still shown.
        Assert.Null(Wheel!.Object.Below<WheelSummaryLayout>());
        var layout = Wheel!.Object.Below<WheelLayout>()!;
        int petal = (int)MathF.Round((-layout.PetalsPivot.LocalAngles.Z % 360 + 360) % 360 / 36) % 10;
        Assert.Equal(Gifts.SpinStatus.Rewards[before], Gifts.WheelPetalDataList[petal].LineItem);
    }

    static void FinishWheel()
    {
        while (Gifts.HasPendingSpins) Spin();
        var won = Gifts.SpinStatus!.Rewards.Where(static one => one.t == Table.Currency && one.id is Currency.Coins or Currency.Diamonds)
            .ToLookup(static one => one.id, static one => (int)one.c);
        long boxes = Gifts.SpinStatus.Rewards.Where(static one => one.t == Table.SeedPackBox).Sum(static one => one.c);
        int coins = Count(Currency.Coins), diamonds = Count(Currency.Diamonds);
        Tap("claim");
        Until(static () => Wheel is null);
        Assert.Equal((coins + won[Currency.Coins].Sum(), diamonds + won[Currency.Diamonds].Sum()), (Count(Currency.Coins), Count(Currency.Diamonds)));
        for (; boxes > 0; boxes--)
        {
            Until(static () => Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is { IsAnimating: false });
            Tap(StringConstants.Claim);
        }
    }

    [Fact]
    public void No_new_offer_opens_over_the_wheel()
    {
        Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
        Until(static () => Canvas.TopScreen!.Below<EndlessOfferBannerLayout>() is not null);
        EventManager.Invoke(GameEvent.OnDesignSubmitted, "1_challenges_1");
        BeginFirstWheel();
        Until(static () => Canvas.TopScreen?.Get<GiftingWheelScreen>() is { IsAnimating: false });
        Frames(60);
        Assert.Null(Canvas.TopPopup);
        Show<ChallengeFeedScreen>();
        Until(static () =>
        {
            // The co-op event begins on some days, and its welcome popup comes first.
            if (Canvas.TopPopup?.Get<CoopWelcomePopup>() is { IsAnimating: false } fair) fair.OnClosePressed();
            return Canvas.GetOpenPopupOfType<EndlessOfferPopup>() is not null;
        });
    }

    [Fact]
    public void The_first_gift_turns_a_wheel_and_the_next_wheel_has_its_own_petals()
    {
        int fillings = 0;
        Canvas.Listen(AudioEvent.OnTicketThresholdReached, () => fillings++);
        BeginFirstWheel();
        Assert.Equal(1, fillings);
        FinishWheel();
        Until(static () => Canvas.TopPopup?.Get<GiftingFriendsPopup>() is not null);
        Assert.True(Gifts is { IsNUFFriendsComplete: true, IsNUFSpinComplete: true, MaxFriendTickets: 15 });

        Server.Controls.Give(AuthServices.UserId, "1_17", 15);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Gifts.TryOpenGiftingWheelScreen();
        Until(static () => Wheel is not null);
        FinishWheel();
        Assert.Equal(0, GiftingManager.CurrentTickets);
        Server.Controls.Give(AuthServices.UserId, "1_17", 15);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.True(Gifts is { InSpinCooldown: true, CanOpenWheelScreen: false });
    }

    [Fact]
    public void A_first_gift_that_the_game_has_heard_nothing_of_holds_nobody_up_on_a_bad_line()
    {
        using var line = BeginOnBadLine();
        Until(static () => Gifts.IsVisible);
        Assert.Null(Answer(GiftingServices.NUFFriendsClaim(0)).Error);
        line.DropsResponsesOf = "gifting/v1/status";
        Complete(Gifts.FetchStatus());
        Assert.True(Gifts.IsNUFFriendsComplete);
        TakeErrors();
    }

    [Fact]
    public void A_first_gift_whose_answer_was_lost_turns_the_wheel()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "gifting/v1/nuf/claim", once: true);
        UntilCaughtUp();
        Until(static () => Gifts.IsVisible);
        Gifts.OpenGiftingGiftsPopup();
        line.DelaysResponseOnce = "inventory/me/inventory";
        Tap(StringConstants.Gifting.ClaimGift);
        Tap(StringConstants.Ok);
        Until(() => line.DelaysResponseOnce is null);
        // The inventory may arrive long after all other responses.
        Frames(60);
        line.LetGo();
        Until(static () => Wheel is not null);
        TakeErrors();
    }

    [Fact]
    public void A_late_answer_about_the_first_gift_brings_no_other()
    {
        using var line = BeginOnBadLine();
        Until(static () => Gifts.IsVisible);
        line.DelaysResponseOnce = "gifting/v1/nuf/status";
        var late = Gifts.FetchStatus();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(Gifts.OpenGift(Gifts.Data!.Friends.Single())));
        line.LetGo();
        Complete(late);
        Assert.Equal(0, Gifts.PendingClaimGiftsCount);
    }

    [Fact]
    public void What_was_asked_before_a_gift_and_answered_after_it_takes_nothing_back()
    {
        using var line = BeginOnBadLine();
        Until(static () => Gifts.IsVisible);
        Gifts.IsNUFFriendsComplete = true;
        Complete(Gifts.FetchStatus());
        Server.Controls.Give(AuthServices.UserId, "1_18", 2);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        line.DelaysResponseOnce = "gifting/v1/status";
        var late = Gifts.FetchStatus();
        Until(() => line.DelaysResponseOnce is null);
        Assert.True(Answer(Gifts.SendGift(Gifts.Data!.Friends.Single())));
        line.LetGo();
        Complete(late);
        Assert.True(Gifts.Data.Friends.Single().IsSent);
    }

    [Fact]
    public void A_friends_gift_shows_at_once()
    {
        UntilConnected();
        Gifts.IsNUFFriendsComplete = true;
        Complete(Gifts.FetchStatus());
        Assert.Equal(0, Gifts.PendingClaimGiftsCount);
        Assert.Null(Answer(GiftingServices.DebugGetGiftFromFriend(Gifts.Data!.Friends.Single().ProfileData.UserId)).Error);
        Until(static () => Gifts.PendingClaimGiftsCount == 1);
    }

    [Fact]
    public void A_first_wheel_that_was_turned_on_another_device_keeps_nobody_from_his_gifts()
    {
        Assert.Null(Answer(GiftingServices.NUFFriendsClaim(0)).Error);
        string wheel = Answer(GiftingServices.NUFBuyWheelSpin()).Data!.WheelId!;
        while (Answer(GiftingServices.NUFWheelSpin(wheel)).Data!.SpinsRemaining > 0) { }
        Assert.Null(Answer(GiftingServices.NUFSpinClaim(wheel)).Error);
        Server.Controls.Give(AuthServices.UserId, "1_17", 1);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Until(static () =>
        {
            Gifts.OpenGiftingGiftsPopup();
            return Canvas.IsTopPopup<GiftingFriendsPopup>();
        });
        TakeErrors();
    }

    [Fact]
    public void Friends_stand_in_the_order_in_which_the_server_names_them()
    {
        UntilConnected();
        (Gifts.IsNUFFriendsComplete, Gifts.IsNUFSpinComplete) = (true, true);
        for (int i = 0; i < 2; i++) Answer(FriendsServices.DebugFriendship());
        Server.Controls.Give(AuthServices.UserId, "1_18", 2);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Complete(Engine.Get<FriendsManager>()!.UpdateFriends());
        Complete(Gifts.FetchStatus());
        Canvas.ClearPopupStack();
        Gifts.OpenGiftingGiftsPopup();
        Until(static () => Canvas.TopPopup?.Get<GiftingFriendsPopup>() is { IsAnimating: false } && Friends().Length == 3);
        int[] places = Friends();
        Tap(StringConstants.Gifting.SendGift);
        Until(() => Gifts.Data!.Friends.Single(one => one.ProfileData.UserId == places[0]).IsSent);
        Assert.Null(Answer(GiftingServices.DebugGetGiftFromFriend(places[2])).Error);
        Until(static () => PopupText.Contains(StringConstants.Gifting.SentYouAGift));
        int[] now = [.. Gifts.Data!.Friends.Select(static one => one.ProfileData.UserId)];
        Assert.NotEqual(places, now);
        Until(() => Friends().SequenceEqual(now));

        static int[] Friends() => [.. Canvas.TopPopup!.AllBelow<GiftingFriendButtonLayout>().OrderBy(static row => row.Index)
            .Select(static row => ((GiftingFriendData)row.Data!).ProfileData.UserId)];
    }

    [Fact]
    public void A_popup_that_leads_away_from_the_wheel_is_followed_by_no_step_back()
    {
        BeginFirstWheel();
        while (Gifts.HasPendingSpins) Spin();
        Tap("claim");
        Canvas.OpenPopup<ClubsInfoPopup>();
        Until(static () => Gifts.IsNUFSpinComplete);
        Frames(600);
        Assert.NotNull(Wheel);
        Canvas.ClearPopupStack();
        Canvas.Transition<ProfileScreen>();
        Frames(120);
        Assert.NotNull(Canvas.TopScreen?.Get<ProfileScreen>());
    }

    [Fact]
    public void A_spin_whose_answer_was_lost_shows_what_it_has_won_and_a_closed_game_goes_on()
    {
        BeginFirstWheel();
        // Lost response: the server has booked a spin that the game doesn't know of.
        Answer(GiftingServices.NUFWheelSpin(Gifts.SpinStatus!.WheelId));
        Complete(Gifts.FetchSpinStatus());
        Assert.Equal(1, Gifts.SpinStatus.SpinIndex);
        End();
        Begin();
        Until(static () => Gifts is { IsVisible: true, HasPendingSpins: true });
        Gifts.OpenGiftingGiftsPopup();
        Until(static () => Wheel is not null);
        Assert.Single(Wheel!.Object.AllBelow<WheelRewardLayout>());
        FinishWheel();
    }

    [Fact]
    public void A_wheel_that_is_left_before_it_answers_has_turned_all_the_same()
    {
        using var line = BeginOnBadLine();
        Until(static () => Gifts.IsVisible);
        BeginFirstWheel();
        line.DelaysResponseOnce = "gifting-wheel/v1/nuf/spin";
        Tap("spin");
        Until(() => line.DelaysResponseOnce is null);
        Tap("leave");
        Until(static () => Wheel is null);
        line.LetGo();
        Until(static () => Gifts.SpinStatus!.SpinIndex == 1);
        Gifts.OpenGiftingGiftsPopup();
        Until(static () => Wheel is not null);
        Assert.Single(Wheel!.Object.AllBelow<WheelRewardLayout>());
        FinishWheel();
    }

    [Fact]
    public void A_spin_that_is_heard_of_long_afterwards_shows_what_it_has_won_on_the_open_wheel()
    {
        using var line = BeginOnBadLine();
        Until(static () => Gifts.IsVisible);
        BeginFirstWheel();
        line.DropsResponsesOf = "gifting-wheel/v1/nuf";
        Tap("spin");
        Until(static () => Canvas.ErrorPopupCount > 0 && !Wheel!.Object.Below<WheelLayout>()!.IsBusy);
        Canvas.CloseErrorPopup();
        Assert.Empty(Wheel!.Object.AllBelow<WheelRewardLayout>());
        line.DropsResponsesOf = null;
        Until(static () => Wheel!.Object.AllBelow<WheelRewardLayout>().Count() == 1);
        FinishWheel();
        TakeErrors();
    }

    [Fact]
    public void A_wheel_that_starts_late_calls_nobody_back()
    {
        using var line = BeginOnBadLine();
        BeginLateWheel(line);
        Canvas.ClearPopupStack();
        Show<ProfileScreen>();
        line.LetGo();
        Until(static () => Gifts.HasPendingSpins);
        Frames(60);
        Assert.NotNull(Canvas.TopScreen!.Get<ProfileScreen>());

        Gifts.OpenGiftingGiftsPopup();
        Until(static () => Wheel is not null);
        FinishWheel();
    }

    [Fact]
    public void Whoever_asks_for_a_late_wheel_again_elsewhere_gets_it_there()
    {
        using var line = BeginOnBadLine();
        BeginLateWheel(line);
        Canvas.ClearPopupStack();
        Canvas.Transition<ProfileScreen>();
        Gifts.OpenGiftingGiftsPopup();
        line.LetGo();
        Until(static () => Wheel is not null);
    }

    [Fact]
    public void A_wheel_that_starts_late_waits_for_what_the_player_reads()
    {
        using var line = BeginOnBadLine();
        BeginLateWheel(line);
        Canvas.OpenPopup<ClubsInfoPopup>();
        line.LetGo();
        Until(static () => Gifts.HasPendingSpins);
        // A friend's gift updates the state meanwhile.
        EventManager.Invoke(GameEvent.OnGiftingStateUpdated, Gifts.Data);
        Frames(60);
        Assert.NotNull(Canvas.TopPopup?.Get<ClubsInfoPopup>());
        Canvas.CloseCurrentPopup();
        Until(static () => Wheel is not null);
    }

    static void BeginLateWheel(BadLine line)
    {
        Until(static () => Gifts.IsVisible);
        Gifts.OpenGiftingGiftsPopup();
        line.DelaysResponseOnce = "gifting-wheel/v1/nuf/start";
        Tap(StringConstants.Gifting.ClaimGift);
        Until(() => line.DelaysResponseOnce is null);
    }

    [Fact]
    public void What_a_wheel_has_won_is_the_players_also_when_the_answer_was_lost()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "gifting-wheel/v1/nuf/claim", once: true);
        Until(static () => Gifts.IsVisible);
        BeginFirstWheel();
        while (Gifts.HasPendingSpins) Spin();
        var won = Gifts.SpinStatus!.Rewards.Where(static one => !one.IsSpins()).Select(static one => one.Key).Distinct()
            .ToDictionary(static key => key, OnServer);
        Tap("claim");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Assert.All(won, one => Assert.True(OnServer(one.Key) > one.Value));
        Until(() => won.Keys.All(key => Inventory.GetCount(new Tollmere.Transactions.LineItem(key, 0)) == OnServer(key)));

        // Retry: a second claim closes the wheel and books nothing more.
        var booked = won.Keys.ToDictionary(static key => key, OnServer);
        Canvas.CloseErrorPopup();
        // A box that was won may open at any moment.
        Until(static () =>
        {
            if (Canvas.TopPopup is not null) Canvas.ClearPopupStack();
            else if (UiLocator.Find("claim") is { } claim) Finger.Tap(claim);
            return Wheel is null;
        });
        Assert.All(booked, one => Assert.True(OnServer(one.Key) <= one.Value));
        TakeErrors();
    }

    long OnServer(string commodity) => InDatabase(data => data.One(
        $"SELECT Quantity FROM Balances WHERE Player = {AuthServices.UserId} AND Commodity = {commodity}", static row => row.GetInt64(0)));

    [Fact]
    public void A_gift_for_somebody_who_was_just_removed_stays_with_the_player()
    {
        BeginFirstWheel();
        FinishWheel();
        Server.Controls.Give(AuthServices.UserId, "1_18", 2);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        var friend = Gifts.Data!.Friends.Single(static one => one.Status == GiftStatus.Available);
        Assert.NotNull(Neighbour.Find(friend.ProfileData.UserId));
        InDatabase(data => data.Run($"DELETE FROM Friendships"));
        Assert.False(Answer(Gifts.SendGift(friend)));
        Until(static () => Gifts.Data!.Friends.Count == 0);
        Assert.Equal(2, GiftingManager.CurrentGifts);
        TakeErrors();
    }

    /// The server counts the day from the very moment of the last gift.
    [Fact]
    public void Whoever_waits_until_a_friend_can_get_another_gift_can_give_it_then()
    {
        BeginFirstWheel();
        FinishWheel();
        Until(static () => Canvas.TopPopup?.Get<GiftingFriendsPopup>() is { IsAnimating: false });
        Server.Controls.Give(AuthServices.UserId, "1_18", 2);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.True(Answer(Gifts.SendGift(Gifts.Data!.Friends.Single())));
        // Pending actions of neighbours are deleted, so that nobody sends a gift back.
        InDatabase(static data => data.Run($"DELETE FROM Intentions"));
        var end = DateTime.SpecifyKind(Answer(GiftingServices.FetchGiftingStatus(0, 1)).Data!.Single().CoolDownEndTime!.Value, DateTimeKind.Utc);
        // The jump in time makes the game refresh its data, which takes less than these 20 seconds.
        Loop.UtcNow = end.AddSeconds(-20);
        Frames(600);
        Complete(Gifts.FetchStatus());
        Frames(1200);
        Assert.True(Gifts.Data.Friends.Single().CanSend);
    }
}
