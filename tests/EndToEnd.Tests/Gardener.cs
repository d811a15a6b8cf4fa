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

/// Earns experience, waters plants and spends money, sometimes more than there is.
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

    /// Likewise, what was bought for the garden or exchanged.
    public int Deals { get; private set; }
    public List<long> WaterInTheMorning { get; } = [];

    /// Between what the player saw and what the server had.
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
        // A level whose answer was lost is taken with the next state.
        DomainEvents.RegisterDomainEventHandler<PlayerXpLevelReadyEvent>(_ => Levels.LoadState(null));
        yield return Refresh();
        yield return Wait.Until(() => Levels.IsLoaded);
    }

    IEnumerator Refresh() => Ask("inventory", Inventory.RefreshFromServer);

    /// Here nobody takes the purse from the answer to a deal, which may have worked without one. The question for it can get lost, too.
    IEnumerator CatchUp()
    {
        Inventory.RefreshUntilAnswered();
        yield return Refresh();
    }

    /// Time enough to find out about what got no answer.
    public IEnumerator Rest()
    {
        yield return Wait.Seconds(120);
        yield return Ask("experience", heard => Levels.LoadState(answer => heard(answer.Error)));
    }

    /// Once everything has arrived that was on its way.
    public IEnumerator TakeStock()
    {
        yield return Wait.Until(() => !Levels.LevelUpReady && spendings.All(static spending => spending.Status == NetworkRequestStatus.Completed));
        var (owned, level) = (Inventory.GetOwnedCommodities(), Levels.CurrentLevel?.Level);
        var moreWater = Inventory.Inventory!.Get(Water)?.RechargeStartTime?.AddMinutes(30);
        yield return Refresh();
        yield return Ask("experience", heard => Levels.LoadState(answer => heard(answer.Error)));
        // It comes back by itself, and the game hears of it with the next answer.
        if (moreWater <= Loop.UtcNow) owned[Water] = Inventory.GetBalance(Water);
        Differences.AddRange(
            Inventory.GetOwnedCommodities().Except(owned).Select(now => $"{now.Key}: {owned.GetValueOrDefault(now.Key)} here, {now.Value} there"));
        if (Levels.CurrentLevel?.Level != level) Differences.Add($"level {level} here, {Levels.CurrentLevel?.Level} there");
    }

    /// One thing, or several at once with money for one.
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

    /// Shows at once and is settled later.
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

    /// Whoever hears nothing presses Buy again, now and then after closing the game.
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

    /// Answers overtake each other.
    IEnumerator SpendAndShop()
    {
        yield return Spend();
        yield return Shop();
    }

    /// Whether the server heard of the purchase, only the inventory tells.
    IEnumerator CloseWhileBuying()
    {
        Buy("Water_4");
        yield return Wait.Seconds(mood.NextDouble());
        yield return Restart();
    }
}
