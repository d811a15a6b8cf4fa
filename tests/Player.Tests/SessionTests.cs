using Hollyrest;
using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

public class SessionTests : PlayingTest
{
    static PusherService Pushes => CommonServiceFactory.GetService<PusherService>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_session_was_ended_is_back_with_the_next_call_and_hears_again_what_happens(bool isAnswerLost)
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        if (isAnswerLost) (line.DropsResponsesOf, line.DropsOnce) = ("device/open", true);
        int player = AuthServices.UserId;
        Server.Controls.EndSessions(player);
        Until(static () => !Pushes.IsConnected);

        _ = Engine.Get<UserManager>()!.ReconcileWallet();
        UntilNewsCome();
        Assert.Equal((player, null), (AuthServices.UserId, line.DropsResponsesOf));
        TakeErrors();
    }

    /// BackgroundGarden, for example, reads CanvasManager.Instance in this event.
    [Fact]
    public void Whoever_hears_that_a_screen_comes_can_ask_for_it_after_a_restart_too()
    {
        int heard = 0, found = 0;
        EventManager.AddListener(EngineEvent.OnScreenChanging, Look);
        try
        {
            EventManager.Invoke(EngineEvent.Restart);
            Until(static () => !Engine.IsRunning);
            Arrive();
        }
        finally { EventManager.RemoveListener(EngineEvent.OnScreenChanging, Look); }
        Assert.True(heard > 1);
        Assert.Equal(heard, found);

        void Look()
        {
            heard++;
            if (CanvasManager.Instance!.TopScreen is not null) found++;
        }
    }

    /// The game keeps asking whether the ban is over, but shows its message only once.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_shut_out_hears_again_what_happens_once_that_is_over(bool isLifted)
    {
        UntilConnected();
        int player = AuthServices.UserId;
        var end = Server.Clock.Now.AddHours(2);
        Server.Controls.Ban(player, isLifted ? null : end);
        _ = Engine.Get<UserManager>()!.ReconcileWallet();
        Until(static () => Canvas.ErrorPopupCount == 1 && !Pushes.IsConnected);
        if (isLifted)
        {
            Canvas.CloseErrorPopup();
            int refusals = 0;
            DomainEvents.RegisterDomainEventHandler<BannedEvent>(_ => refusals++);
            Until(() => refusals >= 2);
            Frames(60);
            Assert.Equal(0, Canvas.ErrorPopupCount);
            Server.Controls.LiftBans(player);
        }
        else Server.Clock.Now = end;
        UntilNewsCome();
        Assert.Equal(0, Canvas.ErrorPopupCount);
        TakeErrors();
    }

    /// The ban has a message of its own, so the failed submission must not show another.
    [Fact]
    public void Whose_device_is_shut_out_as_he_hands_in_a_garden_reads_only_that()
    {
        UntilConnected();
        Server.Controls.BanDevices(AuthServices.UserId);
        EntryErrorUtils.HandleFailure(Answer(SendGarden().Sent), onExit: null);
        Until(static () => Canvas.ErrorPopupCount > 0);
        Frames(120);
        Assert.Contains(StringConstants.Errors.DeviceBannedTitle, PopupText);
        Assert.Equal(1, Canvas.ErrorPopupCount);
        TakeErrors();
    }

    void UntilNewsCome()
    {
        UntilConnected();
        bool isHeard = false;
        DomainEvents.RegisterDomainEventHandler<XpChangedEvent>(_ => isHeard = true);
        Server.Controls.Give(AuthServices.UserId, "1_11", 10);
        Until(() => isHeard);
    }

    [Fact]
    public void A_machine_that_has_slept_finds_back_to_the_servers_time()
    {
        Loop.SetPaused(true);
        Frames(60);
        // While the machine sleeps, only the time of day goes on.
        Loop.UtcNow += TimeSpan.FromHours(8);
        Loop.SetPaused(false);
        Until(static () => Math.Abs(Tollmere.Time.Now - Tollmere.Time.ToLong(Loop.UtcNow)) < 5);
    }
}
