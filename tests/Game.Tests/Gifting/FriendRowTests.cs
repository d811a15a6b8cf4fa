using Hollyrest;
using Stage;
using Verrow.Common.Gifting;

public sealed class FriendRowTests : ZoneTest
{
    /// The server's times are in UTC but don't say so. Read as local time, they would be over too early in zones east of it.
    [Theory]
    [InlineData("Asia/Tokyo")]
    [InlineData("America/Los_Angeles")]
    public void The_next_gift_is_waited_for_to_the_end_wherever_the_player_lives(string zone)
    {
        GoTo(zone);
        var row = MakeRow();
        row.SetData(SentHalfAnHourBeforeTheNext());
        Frames(2);
        Assert.True(row.Object.Below<CountdownLayout>() is { TimedOut: false });

        Loop.UtcNow = Loop.UtcNow.AddMinutes(31);
        Frames(2);
        AssertCanSend(row);
    }

    [Fact]
    public void A_friend_whose_waiting_ended_out_of_sight_can_get_the_next_gift()
    {
        var row = MakeRow();
        var friend = SentHalfAnHourBeforeTheNext();
        row.SetData(friend);
        Frames(2);
        row.Clear();
        Loop.UtcNow = Loop.UtcNow.AddMinutes(31);
        Frames(2);
        row.SetData(friend);
        Frames(2);
        AssertCanSend(row);
    }

    GiftingFriendButtonLayout MakeRow()
    {
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        return Templates.Create(nameof(GiftingFriendButtonLayout), canvas.Layers.Screens.Object)!.Get<GiftingFriendButtonLayout>()!;
    }

    static GiftingFriendData SentHalfAnHourBeforeTheNext()
    {
        var end = DateTime.SpecifyKind(Loop.UtcNow.AddMinutes(30), DateTimeKind.Unspecified);
        return new(new() { FriendId = 7, Status = GiftStatus.Sent, CoolDownEndTime = end }, new() { UserId = 7, Name = "Amara" });
    }

    static void AssertCanSend(GiftingFriendButtonLayout row)
    {
        Assert.Null(row.Object.Below<CountdownLayout>());
        Assert.Contains(row.Object.AllBelow<Label>(), static label => label.Text == StringConstants.Gifting.SendGift);
    }
}
