using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Gifting;
using Stage;

public sealed class GiftingServiceTests : PlayerTest
{
    readonly Dictionary<string, DateTime> cooldowns = [];
    readonly List<string> sent = [];

    static GiftingService Gifts => CommonServiceFactory.GetService<GiftingService>();

    protected override void Configure(KinloftServicesConfiguration settings)
    {
        settings.IsGiftingServiceEnabled = true;
        cooldowns["ivy"] = Loop.UtcNow.AddHours(1);
        Answers["GET me/facebook-gifting/cooldowns"] = _ => Cooldowns;
        Answers["POST me/facebook-gifting"] = body =>
        {
            foreach (var (friend, gift) in Read<FacebookGiftingSendRequest>(body).FriendsAndGifts!)
            {
                sent.Add($"{gift} for {friend}");
                cooldowns[friend] = Loop.UtcNow.AddHours(1);
            }
            return Cooldowns;
        };
    }

    Response Cooldowns => Response.Success(new FacebookGiftingCooldownResponse { FriendsOnCooldown = new(cooldowns) });

    [Fact]
    public void A_friend_gets_the_next_gift_only_after_a_while()
    {
        Until(() => Gifts.AreCooldownsLoaded);
        Gifts.SendGiftToFriend("rose", "ivy");
        Gifts.SendGiftToFriend("rose", "oak");
        Until(() => Gifts.IsFriendOnCooldown("oak"));
        Assert.Equal(["rose for oak"], sent);

        Loop.Step(3700);
        Assert.False(Gifts.IsFriendOnCooldown("ivy"));
        Gifts.SendGiftsToFriends(["rose", "lily"], ["ivy", "oak"]);
        Until(() => Gifts.IsFriendOnCooldown("ivy"));
        Assert.Equal(["rose for oak", "rose for ivy", "lily for oak"], sent);

        Users.Logout();
        Assert.False(Gifts.IsFriendOnCooldown("ivy"));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("rose", "")]
    [InlineData("", "ivy")]
    [InlineData("rose", "ivy oak")]
    public void Every_friend_needs_a_gift(string gifts, string friends) => Assert.Throws<ArgumentException>(() =>
        Gifts.SendGiftsToFriends(gifts.Split(' ', StringSplitOptions.RemoveEmptyEntries), friends.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
}
