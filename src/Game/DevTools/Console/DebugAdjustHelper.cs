using System.Globalization;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Inventory;

namespace Hollyrest;

/// Console entries that give the player currencies, items, seed packs and titles, or take them away. The server makes the change, and its response updates the
/// inventory.
public class DebugAdjustHelper : Component
{
    const string Wallet = "Wallet";

    static readonly long[] currencyAmountsBig = [1000, 10000, 1000000, -100000, -10000, -1000];
    static readonly long[] currencyAmountsSmall = [1, 5, 10, 100, -1, -5, -25];
    static readonly int[] itemAmounts = [1, 5, 25, -1, -5];

    static readonly (string Label, int Code)[] currencyTuples =
    [
        ("Water", Currency.Water), ("BoostSprout", Currency.BoostSprout), ("Boost Guarantee New", Currency.GuaranteeNew), ("Tree", Currency.Trees),
        ("Sprout Token", Currency.SproutToken), ("Coop Token", Currency.CoopToken1), ("Watering Can", Currency.WateringCan),
        ("Friend Ticket", Currency.FriendTicket), ("Friend Gift", Currency.FriendGift),
    ];

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;

    public override void OnCreate()
    {
        if (BuildSettings.IsDebugBuild) AddDebug();
    }

    static void AddDebug()
    {
        foreach (long amount in currencyAmountsBig)
        {
            Add($"Coins/{Verb(amount)} {amount} coins", () => AdjustWallet(Currency.Coins, amount));
            Add($"Diamonds/{Verb(amount)} {amount} diamonds", () => AdjustWallet(Currency.Diamonds, amount));
        }
        foreach (var (label, code) in currencyTuples)
        {
            foreach (long amount in currencyAmountsSmall) Add($"{label}/{Verb(amount)} {amount} {label}", () => AdjustWallet(code, amount));
            Add($"{label}/Subtract All", () => SubtractAll(label, code));
        }
        foreach (int amount in itemAmounts)
        {
            Add($"Items/{Verb(amount)} {amount} items", () => AdjustInventory(DebugMenu.InputInt, amount));
            Add($"Borrow/{Verb(amount)} {amount} borrow tokens", () => AdjustWallet(Currency.Borrowed, amount));
            Add($"SeedPacks/{Verb(amount)} {amount} seedpacks", () => AdjustNurtures(DebugMenu.InputInt, amount));
        }
        Add("Items/AddRandomItems(int)", static () => AddRandomItems(DebugMenu.InputInt));
        Add("ToggleTitle(id)", ToggleTitle);
        DebugMenu.AddButton($"{Wallet}/Print Currencies", PrintCurrencies);
        DebugMenu.AddCommand("adjust", AdjustCommand);

        static void Add(string name, Func<Task> adjust) => DebugMenu.AddButton($"{Wallet}/{name}", async () => await adjust());
        static string Verb(long amount) => amount > 0 ? "Add" : "Subtract";
    }

    // ---- for the console entries of other features ----

    /// Applies the changes one after another. Anything but currencies and items is skipped.
    public static async Task Adjust(List<LineItem> lineItems)
    {
        foreach (var one in lineItems)
            switch (one.t)
            {
                case Table.Currency: await AdjustWallet(one.id, one.c); break;
                case Table.Item: await AdjustInventory(one.id, one.c); break;
                default: Log.LogError($"unknown adjustment {one}"); break;
            }
    }

    /// Returns null if the request has failed.
    public static async Task<Response<InventoryTransactionResponse>?> AdjustWallet(int currencyCode, long amount)
    {
        var change = new CommodityCreditRequest { CommodityKey = new LineItem(Table.Currency, currencyCode, 0).Key, Quantity = amount };
        var answer = await KinloftAPI.Post<InventoryTransactionResponse>("inventory/adjust", change);
        if (!Take(answer)) return null;
        EventManager.Invoke(GameEvent.SyncWithInventory, answer.Data?.Inventory);
        AudioEvent? sound = currencyCode switch
        {
            Currency.Water => AudioEvent.OnCollectWater,
            Currency.Coins => AudioEvent.OnCollectCoins,
            Currency.Diamonds => AudioEvent.OnCollectDiamonds,
            _ => null,
        };
        if (sound is { } heard) EventManager.Invoke(heard);
        return answer;
    }

    public static async Task AdjustInventory(int itemId, long amount)
    {
        if (amount == 0 || !Exists(GlobalData.GameData?.Items, itemId, "could not find item with id", out var item)) return;
        var change = new VerrowInventoryAdjustRequest { Adjustments = [StoreUtilities.ToDto(new LineItem(Table.Item, itemId, amount))] };
        var answer = await KinloftAPI.Post<VerrowInventoryResponse>("verrow-inventory/adjust", change);
        if (Take(answer)) Log.LogChannel($"added {amount} {item.Name}");
    }

    public static async Task AdjustNurtures(int nurtureId, int amount)
    {
        if (amount == 0) return;
        var answer = await NurtureServices.DebugAdjustNurtureInventory(nurtureId, amount);
        if (answer is not { IsSuccess: true, Data: { } change } || !Engine.IsRunning) return;
        Inventory?.SetInventory(change.Inventory, raiseEvent: true);
        EventManager.Invoke(GameEvent.SyncWithInventory, change.Inventory);
    }

    static bool Take<T>(Response<T> answer) where T : InventoryTransactionResponse
    {
        if (answer is not { IsSuccess: true, Data: { } change } || !Engine.IsRunning) return false;
        Inventory?.ApplyTransaction(change, raiseEvent: true, saveFlags: true);
        return true;
    }

    static bool Exists<T>(SqlTable<T>? table, int id, string otherwise,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? row) where T : class, IFromSql, new()
    {
        row = table?.Find(id);
        if (row is null) Log.LogError($"{otherwise} {id}", Log.Channel.Release);
        return row is not null;
    }

    // ---- other console entries ----

    static Task SubtractAll(string label, int code)
    {
        long amount = -(Inventory?.GetCount(Table.Currency, code) ?? 0);
        Log.LogChannel($"Subtracted {amount} from {label}");
        return AdjustWallet(code, amount);
    }

    static void PrintCurrencies()
    {
        Log.LogChannel("Currencies:");
        foreach (var (label, code) in currencyTuples)
            if (Inventory is { } inventory && inventory.WasEverOwned(Table.Currency, code))
                Log.LogChannel(string.Create(CultureInfo.InvariantCulture, $"{label} = {inventory.GetCount(Table.Currency, code):N0}"));
    }

    static async Task ToggleTitle()
    {
        int id = DebugMenu.InputInt;
        if (!Exists(GlobalData.GameData?.UserTitles, id, "no title with id", out _)) return;
        if (Take(await UserServices.ToggleTitle(id))) Log.LogChannel($"toggled title to {Inventory?.GetCount(Table.Title, id) > 0}");
    }

    static async Task AddRandomItems(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (GlobalData.GameData?.Items.SELECT([GameConstants.SQLFilters.Enabled], [$"RANDOM()"], limit: 1) is not [var item]) break;
            await AdjustInventory(item.Id, 5);
        }
        Log.LogChannel("Finished");
    }

    /// The table, the id there, and how much: `adjust 1 2 1000` gives coins.
    static void AdjustCommand(string? text)
    {
        int[] numbers = [.. (text ?? "").Split(' ').Select(static part =>
            int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : int.MinValue)];
        if (numbers is not [var table, var id, var amount] || numbers.Contains(int.MinValue)) Log.LogError("invalid key");
        else if (table is Table.Currency or Table.Item) _ = Adjust([new(table, id, amount)]);
        else Log.LogError($"table {table} not recognized", Log.Channel.Release);
    }
}
