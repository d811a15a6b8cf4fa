using Hollyrest;
using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;

public class SessionTests : PlayingTest
{
    static PusherService Pushes => CommonServiceFactory.GetService<PusherService>();

    [Fact]
    public void Whose_session_was_ended_is_back_with_the_next_call_and_hears_again_what_happens()
    {
        UntilJoined();
        int player = AuthServices.UserId;
        Server.Controls.EndSessions(player);
        Until(static () => !Pushes.IsConnected);

        _ = Engine.Get<UserManager>()!.CatchUp();
        UntilJoined();
        bool isHeard = false;
        DomainEvents.RegisterDomainEventHandler<XpChangedEvent>(_ => isHeard = true);
        Server.Controls.Give(player, "1_11", 10);
        Until(() => isHeard);
        Assert.Equal(player, AuthServices.UserId);
        TakeErrors();
    }
}
