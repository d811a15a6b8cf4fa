using Kinloft.Common;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;
using Verrow.Common.SocialInvites;

public class SeedRequestTests : ServerTest
{
    const string Route = "gifting/v1", Daisy = "6_1001";

    readonly Device asking, helping, stranger;

    public SeedRequestTests()
    {
        (asking, helping, stranger) = (NewGuest(), NewGuest(), NewGuest());
        asking.Post<StringResponse>("verrow-social-invites/start-invite-flow", new StartInviteFlowRequest { InviterUserId = helping.PlayerId });
        foreach (var player in new[] { asking, helping, stranger })
        {
            player.Post<Kinloft.Common.PlayerXp.PlayerXpDto>("player-xp/debug/set-level", null, "&level=5");
            Server.Controls.Give(player.PlayerId, Daisy, player == asking ? 0 : 2);
        }
    }

    Response<AskForGiftStatusDto> Ask(string plant) => asking.Post<AskForGiftStatusDto>($"{Route}/request", new AskForGiftRequest { CommodityKey = plant });

    Response<GiftingTransactionResponse> Send(Device from, string? transaction = null) =>
        from.Post<GiftingTransactionResponse>($"{Route}/send", new SendGiftToFriendRequest
        {
            FriendId = asking.PlayerId, CommodityKey = "1001", GiftKey = "seedpack", TransactionId = transaction,
        });

    ClaimAllGiftsFromFriendsResponse Claim(string? transaction = null) =>
        asking.Post<ClaimAllGiftsFromFriendsResponse>(
            $"{Route}/claim/all", new ClaimAllGiftsFromFriendsRequest { GiftKey = "seedpack", TransactionId = transaction }).Data!;

    [Fact]
    public void A_friend_sends_the_pack_that_was_asked_for_and_it_arrives_once()
    {
        Assert.Equal(VerrowErrors.AskForGift.InactiveRequest.Code, Send(helping).Error?.Code);
        Assert.True(Ask("1001").Data!.IsActive);
        Assert.Equal(VerrowErrors.NurtureGifting.NoFriendsFound.Code, Send(stranger).Error?.Code);

        // Retry after a lost response: the gift is sent only once.
        for (int i = 0; i < 2; i++) Assert.True(Send(helping, "gift").Data!.AskForGiftStatus!.HasReceivedNew);
        Assert.Equal(VerrowErrors.AskForGift.UserAlreadyReceivedNew.Code, Send(helping).Error?.Code);

        for (int i = 0; i < 2; i++) Assert.Equal(Daisy, Assert.Single(Claim("first").Gifts![helping.PlayerId]!).CommodityKey);
        Assert.Empty(Claim().Gifts ?? []);
        Assert.Equal((1, 1), (asking.Balance(Daisy), helping.Balance(Daisy)));
    }

    [Fact]
    public void Whoever_finds_it_in_a_box_of_his_own_no_longer_asks_for_it()
    {
        Ask("1001");
        AskForGiftStatusDto status;
        do
        {
            Server.Controls.Give(asking.PlayerId, "7_1001", 1);
            asking.Post<OpenSeedPackBoxResponse>("nurture/v3/seedpackbox/open", new OpenSeedPackBoxRequest { SeedPackBoxId = 1001 });
            status = asking.Get<AskForGiftStatusDto>($"{Route}/request-status").Data!;
            Assert.Equal(asking.Balance(Daisy) == 0, status.IsActive);
        }
        while (status.IsActive);

        Assert.Equal(VerrowErrors.AskForGift.InactiveRequest.Code, Send(helping).Error?.Code);
        Assert.True(status.CanRequest);
    }

    [Fact]
    public void A_clock_that_was_ahead_for_a_while_holds_nobody_up()
    {
        Server.Clock.Offset = TimeSpan.FromDays(365);
        Ask("1002");
        Server.Clock.Offset = TimeSpan.Zero;
        Assert.Equal("6_1003", Ask("1003").Data!.RequestedCommodityKey);
    }

    [Fact]
    public void The_next_wish_has_to_wait_for_a_day()
    {
        Ask("1002");
        Assert.Equal(VerrowErrors.AskForGift.CoolDownActive.Code, Ask("1003").Error?.Code);
        Server.Clock.Offset = TimeSpan.FromHours(25);
        Assert.Equal("6_1003", Ask("1003").Data!.RequestedCommodityKey);
        Assert.Equal(VerrowErrors.AskForGift.InvalidNurtureRarity.Code, Ask("1024").Error?.Code);
    }
}
