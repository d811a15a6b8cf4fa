using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Dtos;

/// The game's realtime connection to a local server.
public class PusherServiceTests : GameTest
{
    readonly List<string> heard = [];
    readonly PusherConfig config = new() { Serializer = new PusherSerializer() };

    public PusherServiceTests()
    {
        Ended(done => Users.Create(done));
        PusherService.Initialize(config);
        DomainEvents.RegisterDomainEventHandler<ServerTestEvent>(happened => heard.Add($"{happened.Number}"));
        DomainEvents.RegisterDomainEventHandler<PusherDomainEvent>(happened => heard.Add($"{happened.Name} {happened.Data}"));
        Loop.Step();
        Assert.Null(Ended(Open));
        UntilJoined();
    }

    static PusherService Pushes => CommonServiceFactory.GetService<PusherService>();

    int Player => Users.User!.Id;

    [Fact]
    public void Events_reach_the_game_one_a_frame_and_in_order()
    {
        Server.Pushes.Send(Player, new UserPictureUpdatedEvent());
        Server.Pushes.Send($"private-{Player}", "ServerEvent", """{"Type":"ServerTestEvent","Base64Data":"?"}""");
        Server.Pushes.Send($"private-{Player}", "ServerEvent", "roses");
        for (int number = 0; number < 100; number++) Server.Pushes.Send(Player, new ServerTestEvent { Number = number });
        Server.Pushes.Send($"private-{Player}", "Rain", "[3]");

        int most = 0;
        Until(() =>
        {
            int before = heard.Count;
            Loop.Step(0);
            most = Math.Max(most, heard.Count - before);
            return heard.Count == 101;
        });

        Assert.Equal([.. Enumerable.Range(0, 100).Select(static number => $"{number}"), "Rain [3]"], heard);
        Assert.Equal(1, most);
    }

    [Fact]
    public void Whoever_reaches_a_level_hears_of_it()
    {
        DomainEvents.RegisterDomainEventHandler<XpChangedEvent>(changed => heard.Add($"experience {changed.CurrentXP}"));
        DomainEvents.RegisterDomainEventHandler<LevelUpEvent>(reached => heard.Add($"level {reached.CurrentLevel}"));
        var levels = new PlayerXpService<VerrowXpLevelDto>();
        levels.Initialize(new() { AutomaticLevelUp = false });
        Until(() => levels.IsLoaded);

        Server.Controls.Give(Player, "1_11", 350);
        Until(() => heard.Count == 1);
        levels.LoadState(null);
        Until(() => levels.LevelUpReady);
        Assert.Null(Ended(done => levels.LevelUp(answer => done(answer.Error))));
        Until(() => heard.Count == 2);

        Assert.Equal(["experience 350", "level 3"], heard);
    }

    [Fact]
    public void After_the_server_was_gone_the_game_hears_again_of_every_channel()
    {
        Assert.Null(Ended(done => Pushes.Subscribe($"encrypted-{Player}", done, fixChannelName: true)));
        int begun = 0;
        DomainEvents.RegisterDomainEventHandler<UserChannelJoinedEvent>(_ => begun++);

        Restart(whileItIsGone: static () => Until(static () => !Pushes.IsConnected));
        UntilJoined();

        Server.Pushes.Send(Player, new ServerTestEvent { Number = 5 });
        Server.Pushes.Send($"private-encrypted-{Player}", "Secret", """{"from":"Clover"}""");
        Until(() => heard.Count == 2);
        Assert.Equal(["5", """Secret {"from":"Clover"}"""], heard.ToHashSet());
        Assert.Equal(1, begun);
    }

    [Fact]
    public void Everybody_who_waits_for_a_channel_hears_once_what_became_of_it()
    {
        var answers = new List<(string, int?)>();
        string own = $"private-encrypted-{Player}";

        Pushes.SubscribeBatch([$"encrypted-{Player}", "99"], (error, name) => answers.Add((name, error?.ErrorCode)), fixChannelName: true);
        Pushes.Subscribe(own, error => answers.Add(("second", error?.ErrorCode)), fixChannelName: false);
        Until(() => answers.Count == 3);
        Pushes.Subscribe(own, error => answers.Add(("late", error?.ErrorCode)), fixChannelName: false);
        Until(() => answers.Count == 4);

        Assert.Equal([("late", null), (own, null), ("private-99", Errors.General.Unauthorized.ErrorCode), ("second", null)], answers.ToHashSet());
        Assert.Equal([$"private-{Player}", own], Pushes.Channels.Keys.ToHashSet());
    }

    [Fact]
    public void Who_logs_out_is_disconnected_and_stays_so()
    {
        DomainEvents.Raise(new UserLoggedOutEvent());

        for (int i = 0; i < 10; i++) Loop.Step(3);
        Assert.False(Pushes.IsConnected);
        Assert.Empty(Pushes.Channels);

        Assert.Null(Ended(Open));
        UntilJoined();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_banned_or_thrown_out_is_disconnected_until_the_next_session(bool isBanned)
    {
        if (isBanned) Server.Controls.Ban(Player);
        else Server.Controls.EndSessions(Player);
        Assert.NotNull(Ended(Open));

        Until(static () => !Pushes.NeedsConnect && !Pushes.IsConnected, secondsAFrame: 0.1);
        for (int i = 0; i < 10; i++) Loop.Step(3);
        Assert.False(Pushes.IsConnected);

        Server.Controls.LiftBans(Player);
        if (!isBanned) Assert.Null(Ended(Users.RecoverSession));
        Assert.Null(Ended(Open));
        UntilJoined();
    }

    [Fact]
    public void A_paused_game_is_not_connected()
    {
        Loop.SetPaused(true);
        Until(static () => !Pushes.IsConnected);
        for (int i = 0; i < 10; i++) Loop.Step(3);
        Assert.False(Pushes.IsConnected);

        Loop.SetPaused(false);
        UntilJoined();
    }

    [Fact]
    public void Without_a_network_the_game_waits_for_it()
    {
        Restart(whileItIsGone: static () =>
        {
            Machine.NetworkOverride = Reachability.None;
            Until(static () => !Pushes.IsConnected);
            // The machine does have a network, so the client must be disconnected here, or it would reconnect by itself.
            Pushes.Disconnect(clearChannels: false);
        });
        for (int i = 0; i < 10; i++) Loop.Step(3);
        Assert.False(Pushes.IsConnected);

        Machine.NetworkOverride = null;
        UntilJoined();
    }

    [Fact]
    public void A_channel_that_never_opens_is_tried_twice_and_given_up()
    {
        config.StaleAuthTimeout = TimeSpan.Zero;
        int? code = null;
        Pushes.Subscribe("weather", error => code = error!.ErrorCode, fixChannelName: false);
        Until(() => code is not null, secondsAFrame: 0.1);

        Assert.Equal(PusherErrors.StaleChannel.ErrorCode, code);
        Assert.DoesNotContain("weather", Pushes.Channels.Keys);
    }

    public override void Dispose()
    {
        Machine.NetworkOverride = null;
        base.Dispose();
    }
}
