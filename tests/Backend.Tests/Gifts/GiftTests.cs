using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Verrow.Common.Friends;
using Verrow.Common.Gifting;
using Verrow.Common.GiftingWheel;
using Verrow.Common.Infrastructure;
using Verrow.Common.UserFlag;

/// Gifts between friends, and the prize wheel that their tickets pay for.
public class GiftTests : ServerTest
{
    const string Gifts = "1_18", Tickets = "1_17", Route = "gifting/v1", WheelRoute = "gifting-wheel/v1";

    readonly Device player;

    public GiftTests() => player = NewPlayer();

    Device NewPlayer()
    {
        var device = NewGuest();
        device.Post<PlayerXpDto>("player-xp/debug/set-level", null, "&level=8");
        return device;
    }

    static void Befriend(Device one, Device other)
    {
        one.Post<StringResponse>("friends/send-invite", new InviteRequest { InvitedUserId = other.PlayerId });
        other.Post<ReplyInviteResponse>("friends/reply-invite", new ReplyInviteRequest { InviterUserId = one.PlayerId, Reply = InviteReply.Accept });
    }

    List<int> MeetNeighbours(int count) =>
        [.. Enumerable.Range(0, count).Select(_ => player.Post<FriendsUserDto>("friends/debug-friendship", new InviteRequest()).Data!.Profile!.Id)];

    static List<GiftingFriendDto> StatusOf(Device device) => device.Get<List<GiftingFriendDto>>($"{Route}/status").Data ?? [];

    static Response<GiftingTransactionResponse> Send(Device from, int to) =>
        from.Post<GiftingTransactionResponse>($"{Route}/send", new SendGiftToFriendRequest { FriendId = to, GiftKey = "fortune-wheel" });
    static Response<GiftingTransactionResponse> Open(Device device, int from) =>
        device.Post<GiftingTransactionResponse>($"{Route}/claim", new ClaimGiftsFromFriendRequest { FriendId = from, GiftKey = "fortune-wheel" });

    Response<GiftingWheelStatusResponse> Start(string nuf = "") => player.Post<GiftingWheelStatusResponse>($"{WheelRoute}{nuf}/start", null);
    Response<GiftingWheelSpinResponse> Spin(string? wheel) =>
        player.Post<GiftingWheelSpinResponse>($"{WheelRoute}/spin", new SpinGiftingWheelRequest { WheelId = wheel });
    Response<GiftingWheelClaimResponse> Claim(string? wheel) =>
        player.Post<GiftingWheelClaimResponse>($"{WheelRoute}/claim", new GiftingWheelClaimRequest { WheelId = wheel });

    void FinishFirstWheel()
    {
        Assert.Null(player.Post<GiftingTransactionResponse>($"{Route}/nuf/claim", new ClaimGiftsFromFriendRequest()).Error);
        Finish(Start("/nuf").Data!);
    }

    /// Spins until there are no spins left, and takes the prizes.
    List<WheelSpinResult> Finish(GiftingWheelStatusResponse wheel)
    {
        var results = new List<WheelSpinResult>();
        for (int left = wheel.SpinsRemaining; left > 0;)
        {
            var spun = Spin(wheel.WheelId).Data!;
            results.Add(spun.SpinResult!);
            Assert.Equal(results.Count, spun.CurrentSpinIndex);
            left = spun.SpinsRemaining;
        }
        Assert.Null(Claim(wheel.WheelId).Error);
        return results;
    }

    [Fact]
    public void A_gift_goes_to_a_friend_once_a_day_and_waits_there_until_it_is_opened()
    {
        var friend = NewPlayer();
        Server.Controls.Give(player.PlayerId, Gifts, 3);
        Assert.Equal(VerrowErrors.FriendsGifting.UserIsNotFriend.Code, Send(player, friend.PlayerId).Error?.Code);
        Befriend(player, friend);

        Assert.Equal((GiftStatus.Sent, 1), Send(player, friend.PlayerId).Data!.Friend is { } sent ? (sent.Status, sent.GiftStreak) : default);
        Assert.Equal(VerrowErrors.FriendsGifting.CoolDownNotExpired.Code, Send(player, friend.PlayerId).Error?.Code);
        Server.Clock.Offset = TimeSpan.FromHours(25);
        Assert.Equal(VerrowErrors.FriendsGifting.SendGiftsFull.Code, Send(player, friend.PlayerId).Error?.Code);

        Assert.Equal(GiftStatus.Claimable, Assert.Single(StatusOf(friend)).Status);
        Assert.Equal(GiftStatus.Available, Open(friend, player.PlayerId).Data!.Friend!.Status);
        Assert.Equal(VerrowErrors.FriendsGifting.NoGiftsToClaim.Code, Open(friend, player.PlayerId).Error?.Code);
        Assert.Equal((1, 2), (friend.Balance(Tickets), player.Balance(Gifts)));
        Assert.Equal(2, Send(player, friend.PlayerId).Data!.Friend!.GiftStreak);
        Server.Clock.Offset = TimeSpan.FromHours(75);
        Assert.Equal(0, Assert.Single(StatusOf(player)).GiftStreak);
    }

    [Fact]
    public void Of_many_friends_those_whose_gifts_wait_come_first()
    {
        var friends = MeetNeighbours(40);
        foreach (int friend in friends.TakeLast(3))
            player.Put<StringResponse>($"{Route}/debug/get-gift-from-friend", new SendGiftToFriendRequest { FriendId = friend, GiftKey = "fortune-wheel" });
        var page = StatusOf(player);
        Assert.Equal(25, page.Count);
        Assert.Equal(friends.TakeLast(3).Order(), page.Where(static one => one.Status == GiftStatus.Claimable).Select(static one => one.FriendId).Order());
        Assert.All(page.Take(3), static one => Assert.Equal(GiftStatus.Claimable, one.Status));
    }

    [Fact]
    public void The_first_gift_turns_the_first_wheel_and_there_is_only_one_of_each()
    {
        Assert.Equal(VerrowErrors.GiftingWheel.CompleteNUFGiftingWheelFirst.Code, Start().Error?.Code);
        FinishFirstWheel();
        Assert.Equal(
            VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted.Code,
            player.Post<GiftingTransactionResponse>($"{Route}/nuf/claim", new ClaimGiftsFromFriendRequest()).Error?.Code);
        Assert.Equal(VerrowErrors.GiftingWheel.AlreadyCompletedNUFGiftingWheel.Code, Start("/nuf").Error?.Code);
        var flags = player.Get<GetUserFlagResponse>("verrow-user/flag", "&tag=gifting").Data!.UserFlags!["gifting"];
        Assert.Equal(["True", "True"], [flags["nuf_friends_gifting_completed"], flags["nuf_gift_wheel_completed"]]);
    }

    [Fact]
    public void A_full_bar_starts_one_wheel_a_day_which_gives_what_it_has_shown()
    {
        FinishFirstWheel();
        var friend = NewPlayer();
        Befriend(player, friend);
        Server.Controls.Give(friend.PlayerId, Gifts, 9);
        Server.Controls.Give(player.PlayerId, Tickets, 14);
        Server.Data.Run(
            $"INSERT INTO Gifts (Sender, Receiver, Sent, DaysInRow, Tickets) VALUES ({friend.PlayerId}, {player.PlayerId}, {Server.Clock.Now}, 1, 3)");
        Assert.Equal(VerrowErrors.GiftingWheel.NotEnoughFriendTicketsForSpin.Code, Start().Error?.Code);
        Open(player, friend.PlayerId);
        Assert.Equal(15, player.Balance(Tickets));

        var wheel = Start().Data!;
        // Surplus tickets: the bar holds 15, and the rest counts towards the next wheel.
        Assert.Equal(2, player.Balance(Tickets));
        Assert.Equal([friend.PlayerId], wheel.ContributorFriendsIds!);
        Assert.Equal(VerrowErrors.GiftingWheel.WheelInProgress.Code, Start().Error?.Code);
        Assert.Equal(VerrowErrors.GiftingWheel.ClaimFailed.Code, Claim(wheel.WheelId).Error?.Code);
        Assert.Equal(VerrowErrors.GiftingWheel.WheelNotFound.Code,
            friend.Post<GiftingWheelSpinResponse>($"{WheelRoute}/spin", new SpinGiftingWheelRequest { WheelId = wheel.WheelId }).Error?.Code);

        var before = wheel.WheelResults!.Select(static won => won.SpinReward!.CommodityKey!).Distinct().ToDictionary(static key => key, player.Balance);
        var results = Finish(wheel);
        Assert.Equal(wheel.WheelResults!.Select(static won => won.WheelIndex), results.Select(static won => won.WheelIndex));
        // Retry after a lost response: the second claim pays nothing more.
        Assert.Null(Claim(wheel.WheelId).Error);
        foreach (var won in results.Where(static won => won.SpinReward!.CommodityKey != "1_19").GroupBy(static won => won.SpinReward!.CommodityKey!))
            Assert.Equal(before[won.Key] + won.Sum(static one => one.SpinReward!.Quantity), player.Balance(won.Key));

        Server.Controls.Give(player.PlayerId, Tickets, 15);
        Assert.Equal(VerrowErrors.GiftingWheel.MaxActivationsPerDayReached.Code, Start().Error?.Code);
        Server.Clock.Offset = TimeSpan.FromDays(1);
        Assert.Null(Start().Error);
    }

    /// Simulates four weeks with three gardens a day, each of which brings a gift to send.
    [Fact]
    public void With_ten_friends_the_wheel_turns_every_second_or_third_day()
    {
        FinishFirstWheel();
        MeetNeighbours(10);
        int wheels = 0;
        for (int day = 1; day <= 28; day++)
        {
            Server.Clock.Offset = TimeSpan.FromHours(24.2 * day);
            while (Server.NeighbourScheduler.RunNextAction(player.PlayerId)) { }
            Server.Controls.Give(player.PlayerId, Gifts, 3);
            OpenAll();
            if (Start() is { Data: { } wheel })
            {
                wheels++;
                Finish(wheel);
                OpenAll();
            }
            foreach (var friend in StatusOf(player).Where(static friend => friend.Status == GiftStatus.Available).Take((int)player.Balance(Gifts)))
                Send(player, friend.FriendId);
        }

        Assert.InRange(wheels, 9, 14);

        void OpenAll()
        {
            foreach (var friend in StatusOf(player).Where(static friend => friend.Status == GiftStatus.Claimable)) Open(player, friend.FriendId);
        }
    }

    [Fact]
    public void Neighbours_give_something_back_the_next_day()
    {
        int friend = MeetNeighbours(1)[0];
        Server.Data.Run($"DELETE FROM Intentions WHERE Kind = 'send a gift'");
        Server.Controls.Give(player.PlayerId, Gifts, 3);
        Assert.Null(Send(player, friend).Error);
        Server.Clock.Offset = TimeSpan.FromHours(12);
        while (Server.NeighbourScheduler.RunNextAction(player.PlayerId)) { }
        Assert.Equal(GiftStatus.Sent, StatusOf(player)[0].Status);
        Server.Clock.Offset = TimeSpan.FromHours(23);
        while (Server.NeighbourScheduler.RunNextAction(player.PlayerId)) { }
        Assert.Equal((GiftStatus.Claimable, 1), (StatusOf(player)[0].Status, StatusOf(player)[0].ClaimableItemsCount));
    }
}
