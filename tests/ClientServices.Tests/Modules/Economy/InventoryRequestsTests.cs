using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

public class InventoryRequestsTests : PlayerTest
{
    readonly List<string> calls = [];
    readonly Dictionary<string, long> balances = new() { ["coins"] = 10 };
    long version = 1;

    public InventoryRequestsTests()
    {
        Answers["GET inventory/me/inventory"] = _ =>
        {
            calls.Add("refresh");
            return Response.Success(Everything);
        };
        Answers["POST inventory/adjust"] = body =>
        {
            var change = Read<CommodityCreditRequest>(body);
            Assert.Equal(7, change.UserId);
            Assert.Equal(32, change.TransactionId!.Length);
            calls.Add($"{change.CommodityKey} {change.Quantity}");
            long balance = balances.GetValueOrDefault(change.CommodityKey!) + change.Quantity;
            if (balance < 0) return Response.Failure<InventoryTransactionResponse>(Errors.Economy.InsufficientFunds);
            balances[change.CommodityKey!] = balance;
            version++;
            return Response.Success(new InventoryTransactionResponse { Inventory = Everything });
        };
        Assert.Null(Ended(Inventory.RefreshFromServer));
        calls.Clear();
    }

    InventoryResponse Everything
    {
        get
        {
            var everything = Owned([.. balances.Select(balance => (balance.Key, balance.Value))]);
            everything.Version = version;
            return everything;
        }
    }

    [Fact]
    public void What_comes_too_late_for_one_player_is_not_the_next_ones()
    {
        bool isAnswered = false;
        Inventory.RefreshFromServer(_ => isAnswered = true);
        Users.Logout();
        Until(() => isAnswered);

        Assert.False(Inventory.IsAvailable);
    }

    [Fact]
    public void Without_a_callback_the_change_shows_at_once_and_the_server_corrects_it()
    {
        var spending = Inventory.AdjustInventory("coins", -6, null, null, High, false);
        Assert.Equal(4, Inventory.GetBalance("coins"));
        Assert.Null(Inventory.AdjustInventory("coins", -6, null, null, High, false));
        (balances["coins"], version) = (5, 2);

        NetworkService.QueueNetworkRequest(spending);
        Until(() => calls.Count == 2);
        Until(() => Inventory.GetBalance("coins") == 5);

        Assert.Equal(["coins -6", "refresh"], calls);
    }

    [Fact]
    public void With_a_callback_the_answer_brings_the_change()
    {
        Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, Ended(done => Inventory.DebugAdjust("coins", -11, done)));
        Assert.Null(Ended(done => Inventory.DebugAdjust("coins", -3, done)));
        Assert.Null(Ended(done => Inventory.DebugAdjust("coins", 0, done)));

        Assert.Equal(7, Inventory.GetBalance("coins"));
    }

    [Fact]
    public void Changes_that_belong_together_go_in_order_and_tell_the_first_error()
    {
        int? error = Ended(done => NetworkService.QueueNetworkRequest(Inventory.AdjustInventory([new("coins", -4), new("pots", -1), new("seeds", 2)], done)));

        Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, error);
        Assert.Equal(["coins -4", "pots -1", "seeds 2"], calls);
        Assert.Equal(new() { ["coins"] = 6, ["seeds"] = 2 }, Inventory.GetOwnedCommodities());
    }

    [Fact]
    public void An_answer_that_was_lost_is_made_up_for_once_the_server_is_back()
    {
        int failures = 3;
        var refresh = Answers["GET inventory/me/inventory"];
        Answers["POST inventory/adjust"] = _ => Response.Failure<InventoryTransactionResponse>(Errors.General.NetworkRequestTimedOut);
        Answers["GET inventory/me/inventory"] = body => Interlocked.Decrement(ref failures) >= 0
            ? Response.Failure<InventoryResponse>(Errors.General.NetworkingError)
            : refresh(body);
        (balances["coins"], version) = (4, 2);

        NetworkService.QueueNetworkRequest(Inventory.AdjustInventory("coins", -6, null, null, High, false));
        Until(() => calls.Contains("refresh"), secondsAFrame: 0.5);
        UntilQuiet();

        Assert.Equal(4, Inventory.GetBalance("coins"));
        Assert.Equal(-1, failures);
    }

    [Fact]
    public void What_is_lost_while_the_server_is_asked_is_asked_for_once_more()
    {
        var refresh = Answers["GET inventory/me/inventory"];
        Answers["GET inventory/me/inventory"] = body =>
        {
            var answer = refresh(body);
            if (calls.Count == 1)
            {
                (balances["coins"], version) = (3, 2);
                MainThread.Post(Inventory.RefreshUntilAnswered);
            }
            return answer;
        };

        Inventory.RefreshUntilAnswered();
        Until(() => calls.Count == 2);
        UntilQuiet();

        Assert.Equal(3, Inventory.GetBalance("coins"));
    }
}
