using Hollyrest;
using Kinloft.Client.Services;
using Stage;
using LocalStorage = Hollyrest.LocalStorage;

public class BootTests : PlayingTest
{
    static void Restart()
    {
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Until(static () => Engine.IsRunning && Canvas.IsTopScreen(Screens.LandingScreen));
    }

    [Fact]
    public void Ten_restarts_in_a_row_leave_nothing_over()
    {
        Restart();
        var before = Count();
        for (int i = 0; i < 10; i++) Restart();
        Assert.Equal(before, Count());

        static (int, int, int) Count()
        {
            Frames(120);
            return (Scene.All<Component>(inactive: true).Count(), Engine.Instance!.Object.Components.Count, Scene.Roots.Count);
        }
    }

    [Fact]
    public void The_same_player_is_asked_nothing_the_next_day()
    {
        int player = AuthServices.UserId;
        End();
        Loop.UtcNow = Loop.UtcNow.AddDays(1);
        Bootstrap.Begin();
        int asked = 0;
        EventManager.AddListener(NUFEvent.OnTOSShown, () => asked++);
        Until(static () => Engine.Get<CanvasManager>()?.IsTopScreen(Screens.LandingScreen) == true);
        Assert.Equal((player, 0), (AuthServices.UserId, asked));
    }
}
