using Kinloft.Client.PlayerXp;
using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Dtos;

public class PlayerStoryTests : GameTest
{
    const string Coins = "1_2", WateringCans = "1_13", Experience = "1_11";

    static InventoryService Inventory => CommonServiceFactory.GetService<InventoryService>();

    [Fact]
    public void Whoever_buys_and_reaches_a_level_hears_of_it_and_finds_it_all_again()
    {
        Assert.Null(Ended(done => Users.Create(done)));
        var levels = Begin();
        UntilJoined();
        var heard = Listen(levels);

        CommonServiceFactory.GetService<InternalPurchaseService>().Purchase("Watering_Cans");
        Until(() => heard.Count == 1);
        Server.Controls.Give(Users.User!.Id, Experience, 350);
        Until(() => heard.Count == 4);

        Assert.Equal(["bought Watering_Cans", "350 experience", "level 1 to 3 for 2500 coins", "the server says level 3"], heard.ToHashSet());
        var owned = Inventory.GetOwnedCommodities();
        Assert.Equal((33_500, 4), (owned[Coins], owned[WateringCans]));

        StopGame();
        Restart();
        Machine.NetworkOverride = Reachability.None;
        StartGame();
        var ownedAtStart = Inventory.GetOwnedCommodities();
        Machine.NetworkOverride = null;
        Assert.Equal(owned, ownedAtStart);

        levels = Begin();
        Assert.Equal(3, levels.CurrentLevel!.Level);
        Assert.Null(Ended(Inventory.RefreshFromServer));
        Assert.Equal(owned, Inventory.GetOwnedCommodities());
        Assert.Equal(1, CommonServiceFactory.GetService<StorefrontsService>().AllTimePurchaseCounts["Watering_Cans"]);
    }

    /// Starts the services that the game starts after login.
    static PlayerXpService<VerrowXpLevelDto> Begin()
    {
        PusherService.Initialize(new() { Serializer = new PusherSerializer() });
        Loop.Step();
        Assert.Null(Ended(Open));
        var store = CommonServiceFactory.GetService<StorefrontsService>();
        store.UpdateVariables(null, null);
        var levels = new PlayerXpService<VerrowXpLevelDto>();
        levels.Initialize(new());
        Until(() => levels.IsLoaded && store.GetListing("Watering_Cans") is not null && !store.IsUpdatingStoreListings);
        return levels;
    }

    static List<string> Listen(PlayerXpService<VerrowXpLevelDto> levels)
    {
        var heard = new List<string>();
        DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(purchase => heard.Add($"bought {purchase.StoreSkuId}"));
        DomainEvents.RegisterDomainEventHandler<XpChangedEvent>(change =>
        {
            heard.Add($"{change.CurrentXP} experience");
            levels.LoadState(null);
        });
        DomainEvents.RegisterDomainEventHandler<PlayerXpLevelUpEvent>(gain =>
        {
            var coins = gain.Rewards!.Adjustments!.Adjustments!.Single(static reward => reward.CommodityKey == Coins);
            heard.Add($"level {gain.OldLevel} to {gain.NewLevel} for {coins.Quantity} coins");
        });
        DomainEvents.RegisterDomainEventHandler<LevelUpEvent>(reached => heard.Add($"the server says level {reached.CurrentLevel}"));
        return heard;
    }
}
