using System.Collections;
using Hollyrest;
using Hollyrest.Backend;
using Hollyrest.Backend.Content;
using Kinloft.Client.PlayerXp;
using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;

/// Scripted player who earns experience, waters plants and spends money, sometimes more than there is.
public sealed partial class Gardener : ScriptedPlayer
{
    const string Coins = "1_2", Diamonds = "1_1", Water = "1_7", Experience = "1_11";
    static readonly string[] wishes = ["Watering_Cans", "Seeds_Meadow", "Terrace", "Coins_Few", "Quiet_Corner", "Diamonds_Few", "Starter Pack"];

    static readonly Item pot = Items.All.First(static item => item.Thing == "flower pot, teal");

    readonly Random mood = new(11);
    readonly List<NetworkRequest> spendings = [];
    readonly LocalServer server;

    public Gardener(string serverUrl, LocalServer server) : base(serverUrl)
    {
        this.server = server;
        Habits.AddRange([
            Shop, Shop, Earn, Spend, SpendAndShop, BuyPots, ChangeDiamonds, WaterPlants, CloseWhileBuying,
            TakeStock, OpenBox, GrowPlant, GrowPlant, BuyWater, ChangePacks, CompleteRegion, Vote,
        ]);
    }

    /// How often each listing was bought, as far as the player was told.
    public Dictionary<string, int> Bought { get; } = [];
    public int Refusals { get; private set; }

    /// Number of items bought for the garden and of currency exchanges, as far as the player was told.
    public int Deals { get; private set; }
    public List<long> WaterInTheMorning { get; } = [];

    /// Differences between the client's inventory or level and the server's.
    public List<string> Differences { get; } = [];

    public PlayerXpService<VerrowXpLevelDto> Levels { get; private set; } = null!;
    public static InventoryService Inventory => CommonServiceFactory.GetService<InventoryService>();

    public override IEnumerator SignIn()
    {
        spendings.Clear();
        yield return base.SignIn();
        Hollyrest.LocalStorage.SetUser(Users.User!.Id);
        KinloftPurchasingService.Initialize(KinloftServices.CoroutineRunner!);
        CommonServiceFactory.GetService<StorefrontsService>().UpdateVariables(null, null);
        Levels = new();
        Levels.Initialize(new());
        // Lost response: a level-up is then applied by loading the state again.
        DomainEvents.RegisterDomainEventHandler<PlayerXpLevelReadyEvent>(_ => Levels.LoadState(null));
        yield return Refresh();
        yield return Wait.Until(() => Levels.IsLoaded);
    }

    IEnumerator Refresh() => Ask("inventory", Inventory.RefreshFromServer);

    /// Refreshes the inventory until there is a response. A deal may have worked without one, and this player takes no balance from its response.
    IEnumerator CatchUp()
    {
        Inventory.RefreshUntilAnswered();
        yield return Refresh();
    }

    /// Waits long enough for the client to recover from unanswered calls.
    public IEnumerator Rest()
    {
        yield return Wait.Seconds(120);
        yield return Ask("experience", heard => Levels.LoadState(answer => heard(answer.Error)));
    }

    /// Compares the client's inventory and level with the server's, once no change is pending.
    public IEnumerator TakeStock()
    {
        yield return Wait.Until(() => !Levels.LevelUpReady && spendings.All(static spending => spending.Status == NetworkRequestStatus.Completed));
        var (owned, level) = (Inventory.GetOwnedCommodities(), Levels.CurrentLevel?.Level);
        var moreWater = Inventory.Inventory!.Get(Water)?.RechargeStartTime?.AddMinutes(30);
        yield return Refresh();
        yield return Ask("experience", heard => Levels.LoadState(answer => heard(answer.Error)));
        // Water recharges by itself; the client learns of it with the next response.
        if (moreWater <= Loop.UtcNow) owned[Water] = Inventory.GetBalance(Water);
        Differences.AddRange(
            Inventory.GetOwnedCommodities().Except(owned).Select(now => $"{now.Key}: {owned.GetValueOrDefault(now.Key)} here, {now.Value} there"));
        if (Levels.CurrentLevel?.Level != level) Differences.Add($"level {level} here, {Levels.CurrentLevel?.Level} there");
    }

    /// Buys one to three listings at once, though the money may be enough for only one.
    IEnumerator Shop()
    {
        int open = mood.Next(1, 4);
        var hearing = DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(credited =>
        {
            Bought[credited.StoreSkuId] = Bought.GetValueOrDefault(credited.StoreSkuId) + 1;
            open--;
        });
        for (int left = open; left > 0; left--)
            Buy(wishes[mood.Next(wishes.Length)], () =>
            {
                Refusals++;
                open--;
            });
        yield return Wait.Until(() => open == 0);
        DomainEvents.UnregisterDomainEventHandler(hearing);
    }

    /// Presses Buy until it has worked so many times, as far as the player is told.
    public IEnumerator Insist(string listing, int times)
    {
        bool isOver = false;
        var hearing = DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(_ => (isOver, times) = (true, times - 1));
        while (times > 0)
        {
            isOver = false;
            Buy(listing, () => isOver = true);
            yield return Wait.Until(() => isOver);
        }
        DomainEvents.UnregisterDomainEventHandler(hearing);
    }

    static void Buy(string listing, Action? onRefused = null) =>
        CommonServiceFactory.GetService<InternalPurchaseService>().Purchase(listing, _ => onRefused?.Invoke());

    IEnumerator Earn()
    {
        server.Controls.Give(Users.User!.Id, Experience, mood.Next(50, 500));
        server.Controls.Give(Users.User!.Id, Coins, mood.Next(100, 1500));
        yield return Ask("experience", heard => Levels.LoadState(answer => heard(answer.Error)));
        yield return Refresh();
    }

    /// Local spending: applied at once, and sent to the server later.
    IEnumerator Spend()
    {
        for (int i = mood.Next(1, 4); i > 0; i--)
        {
            Spend(Coins, mood.Next(1, 30));
            yield return null;
        }
    }

    void Spend(string commodity, long quantity)
    {
        if (Inventory.AdjustInventory(commodity, -quantity, null, null, NetworkRequestPriority.High, partOfInventoryBatch: false) is not { } spending) return;
        spendings.Add(spending);
        NetworkService.QueueNetworkRequest(spending);
    }

    IEnumerator BuyPots() => Deal(static () => StoreServices.BuyItem([pot.Id], [new(pot.Price.CommodityKey!, pot.Price.Quantity)]));

    IEnumerator ChangeDiamonds() => Deal(static () => StoreServices.Exchange(new(Diamonds, 300), new(Coins, 300)));

    /// Retries a purchase without a response, sometimes after closing the game.
    IEnumerator Deal(Func<Task<Response<VerrowInventoryResponse>>> ask)
    {
        while (true)
        {
            var asked = ask();
            yield return Wait.Until(() => asked.IsCompleted);
            if (asked.IsCompletedSuccessfully && asked.Result.Error?.IsNetworkError() != true)
            {
                if (asked.Result.IsSuccess) Deals++;
                else Refusals++;
                yield return CatchUp();
                yield break;
            }
            if (mood.Next(3) == 0) yield return Restart();
        }
    }

    IEnumerator WaterPlants()
    {
        Spend(Water, mood.Next(1, 3));
        yield return null;
    }

    /// Starts the game, buys what is sold once a day and gives all the water away.
    public IEnumerator Morning()
    {
        yield return Restart();
        WaterInTheMorning.Add(Inventory.GetBalance(Water));
        yield return Insist("Diamonds_Few", times: 1);
        Spend(Water, Inventory.GetBalance(Water));
        yield return TakeStock();
    }

    /// Overlapping calls, whose responses may arrive out of order.
    IEnumerator SpendAndShop()
    {
        yield return Spend();
        yield return Shop();
    }

    /// Closes the game during a purchase. Only the inventory then tells whether the server has received it.
    IEnumerator CloseWhileBuying()
    {
        Buy("Water_4");
        yield return Wait.Seconds(mood.NextDouble());
        yield return Restart();
    }
}
