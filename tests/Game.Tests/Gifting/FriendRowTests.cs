using Hollyrest;
using Stage;
using Verrow.Common.Gifting;

public sealed class FriendRowTests : GameTest
{
    readonly string? zone = Environment.GetEnvironmentVariable("TZ");

    static void Move(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    /// The server's times have no zone. East of it they look as if they were over.
    [Theory]
    [InlineData("Asia/Tokyo")]
    [InlineData("America/Los_Angeles")]
    public void The_next_gift_is_waited_for_to_the_end_wherever_the_player_lives(string zone)
    {
        Move(zone);
        Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));
        var row = Templates.Create(nameof(GiftingFriendButtonLayout), canvas.Layers.Screens.Object)!;
        var end = DateTime.SpecifyKind(Loop.UtcNow.AddMinutes(30), DateTimeKind.Unspecified);
        var gift = new GiftingFriendData(new() { FriendId = 7, Status = GiftStatus.Sent, CoolDownEndTime = end }, new() { UserId = 7, Name = "Amara" });
        row.Get<GiftingFriendButtonLayout>()!.SetData(gift);
        Frames(2);
        Assert.True(row.Below<CountdownLayout>() is { TimedOut: false });

        Loop.UtcNow = Loop.UtcNow.AddMinutes(31);
        Frames(2);
        Assert.Null(row.Below<CountdownLayout>());
        Assert.Contains(row.AllBelow<Label>(), static label => label.Text == StringConstants.Gifting.SendGift);
    }

    public override void Dispose()
    {
        Move(zone);
        base.Dispose();
    }
}
