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
        // As one in a process of its own, which doesn't see what happens to the game's clock.
        Server.Clock.Ahead = TimeSpan.FromDays(-2);

        DebugMenu.DoCommand("later", "48");
        Until(() => Server.Clock.Now >= then);

        Assert.InRange(Time.Now, Time.ToLong(then) - 1, Time.ToLong(then) + 60);

        // Some days bring another one.
        Until(static () => Engine.Get<MailManager>()!.UnreadCount >= 2);

        // A new process begins with the system's time.
        Loop.UtcNow = then.AddDays(-2);
        Later.Restore();
        Assert.InRange(Loop.UtcNow, then, then.AddMinutes(1));
    }
}
