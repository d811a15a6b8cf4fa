using Kinloft.Client.PlayerXp;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.PlayerXp.Actions;

public class PlayerXpServiceTests : PlayerTest
{
    readonly List<string> heard = [];
    PlayerXpLevelManifestResponse<PlayerXpLevelDto> table = Table("a", "1");
    PlayerXpDto state = new() { Level = 1, Xp = 5, Variant = "a" };
    PlayerXpService<PlayerXpLevelDto> service = null!;

    public PlayerXpServiceTests()
    {
        Answers["GET player-xp/manifest"] = _ => Response.Success(table);
        Answers["GET player-xp"] = _ => Response.Success(state);
        Answers["POST player-xp/migrate"] = _ => Response.Success(state);
        Answers["POST player-xp/level-up"] = _ => LevelUp();
    }

    /// Levels 1 to 4 at 0, 10, 20 and 30; the third has no rewards.
    static PlayerXpLevelManifestResponse<PlayerXpLevelDto> Table(string variant, string? version) => new()
    {
        Levels = Enumerable.Range(1, 4).ToDictionary(level => level, level => new PlayerXpLevelDto
        {
            Level = level,
            RequiredXp = 10 * (level - 1),
            Rewards = level == 3 ? null : [new() { CommodityKey = "coins", Quantity = 100 * level }, new() { CommodityKey = "coins", Quantity = 1 }],
        }),
        Variant = variant,
        Version = version,
        ServerConfig = new() { UseCumulativeXp = true, CommodityKey = "xp" },
    };

    Response<PlayerXpLevelUpResponse> LevelUp()
    {
        if (state.Xp < 10 * state.Level) return Response.Failure<PlayerXpLevelUpResponse>(Errors.PlayerXp.NotEnoughXp);
        state = new() { Level = state.Level + 1, Xp = state.Xp, Variant = "a" };
        return Response.Success(new PlayerXpLevelUpResponse { Status = state, Inventory = new() { Inventory = Owned(("coins", 100 * state.Level)) } });
    }

    void Begin(PlayerXpConfig? config = null)
    {
        service = CommonServiceFactory.GetService<PlayerXpService<PlayerXpLevelDto>>();
        heard.Clear();
        DomainEvents.RegisterDomainEventHandler<PlayerXpChangedEvent>(change => heard.Add($"{change.OldXp} to {change.NewXp}"));
        DomainEvents.RegisterDomainEventHandler<PlayerXpLevelReadyEvent>(_ => heard.Add("ready"));
        DomainEvents.RegisterDomainEventHandler<PlayerXpLevelUpEvent>(gain =>
            heard.Add($"level {gain.OldLevel} to {gain.NewLevel} with {Inventory.GetBalance("coins")} coins"));
        DomainEvents.RegisterDomainEventHandler<PlayerXpMigrationNeededEvent>(_ => heard.Add("new table"));
        DomainEvents.RegisterDomainEventHandler<PlayerXpConfigurationChangedEvent>(_ => heard.Add("migrated"));
        service.Initialize(config ?? new());
        Until(() => service.IsLoaded);
        UntilQuiet();
    }

    [Fact]
    public void Enough_experience_leads_to_levels_and_their_rewards()
    {
        Begin();
        Assert.Equal((1, 2, 4), (service.CurrentLevel!.Level, service.NextLevel!.Level, service.MaxLevel!.Level));

        state = new() { Level = 1, Xp = 25, Variant = "a" };
        var gained = new PlayerXpInventoryExtraData { Status = state };
        Inventory.HandleInventoryTransactionResponse(new() { ExtraData = new() { Data = new() { ["ZQ.PlayerXp"] = Bytes(gained) } } });
        Until(() => heard.Count(one => one.StartsWith("level")) == 2);

        Assert.Equal(["5 to 25", "25 to 25", "level 1 to 2 with 200 coins", "25 to 25", "level 2 to 3 with 300 coins"], heard);
    }

    [Fact]
    public void The_level_is_there_after_a_restart_without_a_server()
    {
        Begin(new() { AutomaticLevelUp = false });
        service.UpdateStateFromServer(new() { Level = 3, Xp = 20 });
        Answers.Clear();
        StartAgain();

        Begin(new() { AutomaticLevelUp = false });

        Assert.Equal((3, 20), (service.GetState()!.Level, service.GetState()!.Xp));
        Assert.Equal(4, service.GetLevels()!.Count());
    }

    [Fact]
    public void The_next_player_begins_with_a_level_of_their_own()
    {
        Begin();
        service.LoadState(null);
        service.LoadManifest(null);
        Users.Logout();
        StartAgain();
        Assert.Null(Ended(done => Users.Create(done)));
        state = new() { Level = 1, Xp = 0 };

        Begin();

        Assert.Equal(0, service.GetState()!.Xp);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_game_that_takes_levels_itself_hears_when_one_is_ready()
    {
        Begin(new() { AutomaticLevelUp = false });
        Assert.Equal(Errors.PlayerXp.NotEnoughXp.ErrorCode, Ended(done => service.LevelUp(answer => done(answer.Error))));

        state.Xp = 12;
        Assert.Null(Ended(done => service.LoadState(answer => done(answer.Error))));
        Assert.Equal("ready", heard[^1]);
        Assert.Null(Ended(done => service.LevelUp(answer => done(answer.Error))));

        Assert.Equal(2, service.GetState()!.Level);
        Assert.DoesNotContain(heard, one => one.StartsWith("level"));
    }

    [Fact]
    public void An_answer_that_comes_late_takes_nothing_back_unless_the_server_agrees()
    {
        Begin(new() { AutomaticLevelUp = false });
        PlayerXpDto old = state;
        state = new() { Level = 2, Xp = 15 };
        service.UpdateStateFromServer(state);
        heard.Clear();

        service.UpdateStateFromServer(old);
        UntilQuiet();
        Assert.Equal((2, 15), (service.GetState()!.Level, service.GetState()!.Xp));
        Assert.DoesNotContain("15 to 5", heard);

        state = old;
        service.UpdateStateFromServer(old);
        Until(() => service.GetState()!.Xp == 5);
    }

    [Fact]
    public void What_is_gained_while_the_server_is_asked_is_not_overlooked()
    {
        Begin(new() { AutomaticLevelUp = false });
        using ManualResetEventSlim asked = new(), gained = new();
        var answer = Answers["GET player-xp"];
        Answers["GET player-xp"] = body =>
        {
            var before = answer(body);
            asked.Set();
            gained.Wait();
            return before;
        };
        service.LoadState(null);
        Until(() => asked.IsSet);
        state = new() { Level = 1, Xp = 8 };
        long? known = null;
        service.LoadState(response => known = response.Data?.Xp);
        gained.Set();

        Until(() => known is not null);
        Assert.Equal((8, 8), (known, service.GetState()!.Xp));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_table_applies_once_the_server_has_moved_the_player(bool automatic)
    {
        Begin(new() { AutomaticMigration = automatic });
        table = Table("b", "2");
        Assert.Null(Ended(done => service.LoadManifest(answer => done(answer.Error))));
        if (!automatic)
        {
            Assert.Equal("new table", heard[^1]);
            Assert.Equal("a", service.CurrentManifest!.Variant);
            Assert.Null(Ended(done => service.MigrateConfiguration(answer => done(answer!.Error))));
        }
        Until(() => heard.Contains("migrated"));

        Assert.Equal("b", service.CurrentManifest!.Variant);
        Assert.False(service.NeedsMigration);
        int answers = 0;
        service.MigrateConfiguration(answer => answers += answer is null ? 1 : 0);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_server_that_is_away_is_asked_again()
    {
        int failures = 4;
        var (manifest, xp) = (Answers["GET player-xp/manifest"], Answers["GET player-xp"]);
        Answers["GET player-xp/manifest"] = body => IsAway() ? Lost<PlayerXpLevelManifestResponse<PlayerXpLevelDto>>() : manifest(body);
        Answers["GET player-xp"] = body => IsAway() ? Lost<PlayerXpDto>() : xp(body);
        service = new();
        service.Initialize(new());

        Until(() => service.IsLoaded, secondsAFrame: 0.5);

        Assert.Equal(5, service.GetState()!.Xp);

        bool IsAway() => Interlocked.Decrement(ref failures) >= 0;
        static Response<T> Lost<T>() => Response.Failure<T>(Errors.General.NetworkingError);
    }

    [Fact]
    public void An_answer_that_was_lost_is_asked_for_again()
    {
        Begin(new() { AutomaticLevelUp = false });
        state = new() { Level = 1, Xp = 8 };
        int failures = 2;
        var xp = Answers["GET player-xp"];
        Answers["GET player-xp"] = body => Interlocked.Decrement(ref failures) >= 0 ? Response.Failure<PlayerXpDto>(Errors.General.NetworkingError) : xp(body);

        service.LoadState(null);

        Until(() => service.GetState()!.Xp == 8, secondsAFrame: 0.5);
    }

    [Fact]
    public void Without_a_server_the_device_counts_by_the_same_rules()
    {
        ClientActionManager.Initialize(typeof(ClientActionManager).Assembly);
        var recorded = new List<ClientAction>();
        ClientActionManager.OnActionSucceeded = recorded.Add;
        Begin(new() { OfflineSupport = true });
        Inventory.UpdateEntireInventoryLocally(Owned(("coins", 0)));
        heard.Clear();

        Inventory.AdjustInventoryLocally("xp", 25);
        ClientActionManager.OnActionSucceeded = null;

        // The third level has no list of rewards: it is gained, but neither granted nor reported.
        Assert.Equal(["5 to 30", "level 1 to 4 with 201 coins"], heard);
        Assert.Equal([2], ((PlayerXpLevelUpAction)Assert.Single(recorded)).Levels!.Select(level => level.Level));
        Assert.Equal(4, service.GetState()!.Level);
    }

    static byte[] Bytes(object message) => CommonServiceFactory.GetService<ISerializer>().Serialize(message);
}
