using Kinloft.Client.Config;
using Kinloft.Client.PlayerXp;
using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Dtos;

public class GameTests : GameTest
{
    [Fact]
    public void A_fresh_install_becomes_a_guest_and_stays_that_player()
    {
        Assert.Null(Ended(done => Users.Create(done)));
        Assert.Null(Ended(Open));
        var player = (Users.User!.Id, Users.User.Name);

        StopGame();
        Restart();
        StartGame();

        Assert.Equal(player, (Users.User!.Id, Users.User.Name));
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void The_services_can_be_started_again_within_one_run()
    {
        new SceneObject("Persistent").Add<NetworkServiceFlusher>();
        Server.Controls.MaintenanceMessage = "Back at noon";
        Assert.NotNull(Ended(done => Users.Create(done)));

        StopGame();
        Server.Controls.MaintenanceMessage = null;
        StartGame();
        Frames(2);

        Assert.False(NetworkService.AutoFlush, "calls no longer travel together");
        Assert.Null(Ended(done => Users.Create(done)));
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void Calls_of_one_frame_travel_together_and_each_is_answered()
    {
        Ended(done => Users.Create(done));
        Server.Controls.SetSetting("sort_default_tab", "Shop");
        int answers = 0;

        ConfigService.UpdateConfig(() => answers++);
        FeatureService.Instance.RefreshFeatures();
        Users.Update("Clover", null, null, null, error => answers += error is null ? 1 : 0);
        Until(() => answers == 2 && FeatureService.Instance.HasRefreshed);

        Assert.Equal(("Shop", "Clover"), (ConfigService.GetConfigValue("sort_default_tab"), Users.User!.Name));
    }

    [Theory]
    [InlineData(NetworkRequestPriority.Alone)]
    [InlineData(NetworkRequestPriority.High)]
    public void Scrambled_calls_are_understood_alone_and_in_a_batch(NetworkRequestPriority priority)
    {
        Ended(done => Users.Create(done));
        var factory = CommonServiceFactory.GetService<NetworkRequestFactory>();
        var answers = new List<Error?>();

        foreach (string name in (string[])["Tansy", "Yarrow"])
            NetworkService.QueueNetworkRequest(factory.CreateNetworkRequest<UserUpdateResponse>(
                "me/profile", Kinloft.Common.HttpMethod.Put, new UserUpdateRequest { Name = name },
                answer => answers.Add(answer.Error), priority, obfuscated: true));
        Until(() => answers.Count == 2);

        Assert.Equal([null, null], answers);
        Ended(Open);
        Assert.Contains(Users.User!.Name, (string[])["Tansy", "Yarrow"]);
    }

    [Fact]
    public void Who_began_without_a_network_gets_an_account_with_the_first_answer()
    {
        bool hasBegun = false;
        Users.CreateOffline(() => hasBegun = true);
        Until(() => hasBegun);

        Assert.Null(Ended(Open));

        Assert.True(Users.User!.Id > 0);
        Assert.False(ClientIdentifier.IsTemporaryOfflineUser);
        Assert.Null(Ended(Open));
    }

    [Fact]
    public void Whoever_buys_and_levels_up_owns_here_what_the_server_says()
    {
        Ended(done => Users.Create(done));
        var inventory = CommonServiceFactory.GetService<IInventoryService>();
        var store = CommonServiceFactory.GetService<StorefrontsService>();
        var levels = new PlayerXpService<VerrowXpLevelDto>();
        store.UpdateVariables(null, null);
        levels.Initialize(new() { AutomaticLevelUp = false });
        Until(() => store.GetListing("Watering_Cans") is not null && levels.IsLoaded && inventory.GetCap("1_7") == 12);

        PurchaseCreditedEvent? bought = null;
        DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(credited => bought = credited);
        CommonServiceFactory.GetService<InternalPurchaseService>().Purchase("Watering_Cans");
        Until(() => bought is not null);
        Assert.Equal(("BoostsContext", 31_000, 3), (bought!.StorefrontName, inventory.GetBalance("1_2"), inventory.GetBalance("1_13")));

        Server.Controls.Give(Users.User!.Id, "1_11", 350);
        levels.LoadState(null);
        Until(() => levels.LevelUpReady);
        Assert.Null(Ended(done => levels.LevelUp(answer => done(answer.Error))));
        Assert.Equal(3, levels.CurrentLevel!.Level);

        var afterLevels = inventory.GetOwnedCommodities();
        Assert.Null(Ended(inventory.RefreshFromServer));
        Assert.Equal(inventory.GetOwnedCommodities(), afterLevels);
        Assert.Equal(33_500, afterLevels["1_2"]);
    }

    [Fact]
    public void The_game_takes_its_server_along_to_another_day()
    {
        Ended(done => Users.Create(done));
        var tomorrow = Loop.UtcNow.AddDays(1);
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        Assert.Null(
            Ended(done => NetworkService.QueueNetworkRequest(requests.SetServerTime(tomorrow, answer => done(answer.Error), NetworkRequestPriority.High))));
        Assert.Null(Ended(Open));

        Assert.Equal(tomorrow, Server.Clock.Now, TimeSpan.FromMinutes(1));
        Assert.Equal(tomorrow, new ServerClock().Now, TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void A_banned_player_hears_until_when()
    {
        Ended(done => Users.Create(done));
        var end = Server.Clock.Now.AddDays(1);
        DateTime? heard = null;
        DomainEvents.RegisterDomainEventHandler<BannedEvent>(ban => heard = ban.BannedUntilUtc);

        Server.Controls.Ban(Users.User!.Id, end);

        Assert.Equal(Errors.Sessions.UserIsTemporarilyBannedFromGame.ErrorCode, Ended(Open));
        Assert.Equal(end, heard);
    }
}
