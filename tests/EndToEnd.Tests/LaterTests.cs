using Hollyrest;
using Stage;
using Tollmere;

public class LaterTests : PlayingTest
{
    [Fact]
    public void A_developer_takes_game_and_server_on_and_finds_the_letters_of_that_day()
    {
        EnterChallenge();
        var then = Loop.UtcNow.AddDays(2);
        // Outside tests, the server is a process of its own whose clock doesn't follow the game's. The offset cancels the jump of the shared clock.
        Server.Clock.Offset = TimeSpan.FromDays(-2);

        DebugMenu.DoCommand("later", "48");
        Until(() => Server.Clock.Now >= then);

        Assert.InRange(Time.Now, Time.ToLong(then) - 1, Time.ToLong(then) + 60);

        // Further letters arrive on some days.
        Until(static () => Engine.Get<MailManager>()!.UnreadCount >= 2);

        // A new process begins with the system's time.
        Loop.UtcNow = then.AddDays(-2);
        Later.Restore();
        Assert.InRange(Loop.UtcNow, then, then.AddMinutes(1));
    }
}
