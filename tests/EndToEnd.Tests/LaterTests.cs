using Hollyrest;
using Stage;
using Tollmere;

public class LaterTests : PlayingTest
{
    [Fact]
    public void A_developer_takes_game_and_server_to_tomorrow()
    {
        var tomorrow = Loop.UtcNow.AddDays(1);
        // As one in a process of its own, which doesn't see what happens to the game's clock.
        Server.Clock.Ahead = TimeSpan.FromDays(-1);

        DebugMenu.DoCommand("later", "24");
        Until(() => Server.Clock.Now >= tomorrow);

        Assert.InRange(Time.Now, Time.ToLong(tomorrow) - 1, Time.ToLong(tomorrow) + 60);

        // A new process begins with the system's time.
        Loop.UtcNow = tomorrow.AddDays(-1);
        Later.Restore();
        Assert.InRange(Loop.UtcNow, tomorrow, tomorrow.AddMinutes(1));
    }
}
