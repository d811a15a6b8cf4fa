using Hollyrest;
using Kinloft.Common;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Status = Tollmere.Transactions.Transaction.Status;

public class PurchaseTests : PlayingTest
{
    static LineItem Price(long count) => new(Table.Currency, Currency.Coins, count);

    static Transaction WateringCans(long price = 4000) => TransactionCreator.ToTransaction(new StoreItemData
    {
        Id = "Watering_Cans", Costs = [Price(price)], Rewards = [new(Table.Currency, Currency.WateringCan, 3)],
    });

    [Fact]
    public void What_is_bought_is_paid_and_there_at_once()
    {
        int before = Coins;
        var bought = Answer(WateringCans().TryTransaction());
        Assert.Equal((Status.Success, before - 4000, 3), (bought.CurrentStatus, Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
    }

    [Fact]
    public void Two_quick_taps_buy_once()
    {
        int before = Coins;
        var taps = (WateringCans().TryTransaction(), WateringCans().TryTransaction());
        Assert.True(Answer(taps.Item1).Success && Answer(taps.Item2).Success);
        Assert.Equal((before - 4000, 3), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_signs_in_as_somebody_else_before_an_answer_comes_has_that_players_money(bool isGift)
    {
        using var line = BeginOnBadLine();
        var other = new Device(() => Server);
        other.Create();
        Server.Controls.Give(other.PlayerId, Price(0).Key, 500);
        UntilCaughtUp();
        line.DelaysResponseOnce = isGift ? "login-rewards/claim" : "store/internal/purchase";
        if (isGift) _ = Engine.Get<LoginRewardManager>()!.TryClaimDaily();
        else _ = WateringCans().TryTransaction();
        Until(() => line.DelaysResponseOnce is null);
        Links.Open($"hollyrest://account/recovery?s={Server.Controls.CreateRecoverySecret(other.PlayerId)}");
        Until(static () => !Engine.IsRunning);
        Arrive();
        int coins = Coins;
        line.LetGo();
        Frames(120);
        Assert.Equal((other.PlayerId, coins, 0), (AuthServices.UserId, Coins, Canvas.ErrorPopupCount));
        TakeErrors();
    }

    [Fact]
    public void Things_for_the_garden_come_in_fives_and_the_catalogue_knows()
    {
        var pot = GlobalData.GameData!.Items.Get(2007)!;
        int before = Coins;
        Assert.Equal(Status.Success, Answer(TransactionCreator.ToTransaction(pot).TryTransaction()).CurrentStatus);
        Assert.Equal((before - pot.Costs[0].c, 5), (Coins, Inventory.GetCount(Table.Item, pot.Id)));
    }

    [Fact]
    public void Whoever_lacks_coins_takes_diamonds_and_has_what_was_wanted()
    {
        Server.Controls.Give(AuthServices.UserId, "1_2", 100 - Coins);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        var exchange = TransactionCreator.CreateExchangeTransaction(Price(3900));
        exchange.RootTransaction = WateringCans();
        Assert.Equal(Status.Success, Answer(exchange.TryTransaction()).CurrentStatus);
        Assert.Equal((0, 8600, 3), (Coins, Inventory.GetCount(Table.Currency, Currency.Diamonds), Inventory.GetCount(Table.Currency, Currency.WateringCan)));
    }

    [Fact]
    public void Whoever_lacks_money_reads_how_much_and_the_server_hears_nothing()
    {
        int before = Coins;
        var refused = Answer(WateringCans(price: before + 250).TryTransaction());
        Assert.Equal((Status.Fail, null), (refused.CurrentStatus, refused.ServerResult));
        Until(static () => PopupText.Contains("250"));
    }

    [Fact]
    public void Nobody_pays_another_price_than_the_one_that_was_shown()
    {
        int before = Coins;
        Assert.Equal(Status.Fail, Answer(WateringCans(price: 3000).TryTransaction()).CurrentStatus);
        Until(static () => PopupText.Contains(StringConstants.Errors.PriceChangedTitle));
        Assert.Equal(before, Coins);
        Assert.Contains($"{Errors.Economy.CostMismatch.ErrorCode}", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Money_that_the_game_only_believed_in_is_gone_once_the_server_says_so()
    {
        int before = Coins;
        SpendElsewhere("1_2", before - 1000);
        Assert.Equal(Status.Fail, Answer(WateringCans().TryTransaction()).CurrentStatus);
        Until(static () => PopupText.Contains("3,000"));
        Assert.Equal(1000, Coins);
        Assert.Contains($"{Errors.Economy.InsufficientFunds.ErrorCode}", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Whoever_cant_be_debited_is_offered_what_is_missing()
    {
        SpendElsewhere("1_2", Coins - 1000);
        var refused = WateringCans();
        refused.ServerResult = new(false, Errors.Economy.CannotDebitMoreThanCurrentBalance, null);
        TransactionUtilities.HandleServerError(refused);
        Until(static () => PopupText.Contains("3,000"));
        Assert.True(Canvas.IsTopPopup<OutOfCurrencyPopup>());
    }

    [Fact]
    public void Whoever_hears_nothing_closes_the_game_and_buys_again_has_paid_once()
    {
        int before = Coins;
        using var line = BeginOnBadLine();
        line.DropsResponsesOf = "store/internal/purchase";
        var lost = WateringCans();
        _ = lost.TryTransaction();
        Until(() => lost.IsFinished);
        Assert.False(lost.Success);
        Assert.NotEmpty(TakeErrors());
        End();
        line.DropsResponsesOf = null;
        Begin();

        Assert.Equal(Status.Success, Answer(WateringCans().TryTransaction()).CurrentStatus);
        Assert.Equal((before - 4000, 3), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
        Answer(WateringCans().TryTransaction());
        Assert.Equal((before - 8000, 6), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
    }

    [Fact]
    public void Whoever_sees_in_his_purse_what_nobody_has_answered_can_buy_another_one()
    {
        int before = Coins;
        using var line = BeginOnBadLine();
        line.DropsResponsesOf = "store/internal/purchase";
        _ = WateringCans().TryTransaction();
        var unheard = Engine.Get<UserManager>()!.UnconfirmedPurchases;
        Until(() => unheard.Count > 0);
        Until(() => unheard.Count == 0 && Coins == before - 4000);
        line.DropsResponsesOf = null;
        Tap(StringConstants.Ok);
        Frames(720);
        Assert.Equal(Status.Success, Answer(WateringCans().TryTransaction()).CurrentStatus);
        Assert.Equal((before - 8000, 6), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Whoever_takes_his_time_to_read_that_he_may_try_again_and_does_so_has_paid_once()
    {
        int before = Coins;
        using var line = BeginOnBadLine(dropsResponsesOf: "store/internal/purchase", once: true);
        Assert.False(Answer(WateringCans().TryTransaction()).Success);
        Until(() => Canvas.ErrorPopupCount > 0 && Coins == before - 4000);
        Frames(600);
        Tap(StringConstants.Ok);
        Frames(240);
        Assert.True(Answer(WateringCans().TryTransaction()).Success);
        Assert.Equal((before - 4000, 3), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
        TakeErrors();
    }

    /// The balance may already include a purchase whose response was lost.
    [Theory]
    [InlineData("store/internal/purchase")]
    [InlineData("verrow-inventory/buy")]
    [InlineData("verrow-store/exchange")]
    public void Whoever_had_just_enough_and_tries_again_has_what_he_has_paid(string route)
    {
        using var line = BeginOnBadLine(dropsResponsesOf: route, once: true);
        Func<Transaction> want = route switch
        {
            "verrow-inventory/buy" => static () => TransactionCreator.ToTransaction(GlobalData.GameData!.Items.Get(2007)!),
            "verrow-store/exchange" => static () => TransactionCreator.CreateExchangeTransaction(Price(3900)),
            _ => static () => WateringCans(),
        };
        var (price, wanted) = (want().Costs.Single(), want().Rewards.Single());
        Server.Controls.Give(AuthServices.UserId, price.Key, price.c - Inventory.GetCount(price));
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        long before = Inventory.GetCount(wanted);
        Assert.False(Answer(want().TryTransaction()).Success);
        Until(() => Canvas.ErrorPopupCount > 0 && Inventory.GetCount(price) == 0);
        Tap(StringConstants.Ok);
        Assert.Equal(Status.Success, Answer(want().TryTransaction()).CurrentStatus);
        Assert.Equal((0, before + wanted.c, 0), (Inventory.GetCount(price), Inventory.GetCount(wanted), Canvas.PopupCount));
        TakeErrors();
    }

    /// A retry right after a lost response uses the same idempotency key. A later attempt is a new purchase.
    [Fact]
    public void An_answer_that_comes_late_gives_nothing_away_and_holds_no_later_purchase_back()
    {
        using var line = BeginOnBadLine();
        var (before, asked) = (Coins, Loop.UnscaledNow);
        (line.DelaysResponseOnce, line.ResponseDelaySeconds) = ("store/internal/purchase", 9);
        var late = WateringCans();
        _ = late.TryTransaction();
        Until(() => late.IsFinished);
        Assert.False(late.Success);
        Until(static () => Inventory.GetCount(Table.Currency, Currency.WateringCan) == 3);
        TakeErrors();

        Until(() => Loop.UnscaledNow > asked + 22);
        for (int bought = 2; bought <= 3; bought++)
        {
            Assert.Equal(Status.Success, Answer(WateringCans().TryTransaction()).CurrentStatus);
            Assert.Equal((before - 4000 * bought, 3 * bought), (Coins, Inventory.GetCount(Table.Currency, Currency.WateringCan)));
        }
    }

    [Fact]
    public void A_bundle_that_was_paid_without_an_answer_is_there_after_a_restart_and_not_for_sale_again()
    {
        using var line = BeginOnBadLine();
        Until(static () => Bundle is not null);
        var (diamonds, bundle) = (Inventory.GetCount(Table.Currency, Currency.Diamonds), Bundle!);
        line.DropsResponsesOf = "store/internal/purchase";
        Assert.False(Answer(Engine.Get<StoreManager>()!.BuyStoreItem(bundle)).Success);
        Assert.NotEmpty(TakeErrors());
        End();
        line.DropsResponsesOf = null;
        Begin();

        Until(static () => Bundle is { IsClaimed: true });
        Assert.Equal(diamonds - 1000, Inventory.GetCount(Table.Currency, Currency.Diamonds));
        Assert.All(bundle.Rewards.Where(static reward => reward.IsItem()), static reward => Assert.Equal(reward.c, Inventory.GetCount(reward)));
        Assert.False(Engine.Get<StoreManager>()!.ExistsInStore(null, "Starter Pack") || StoreUtils.IsVisible(Bundle!));
    }

    [Fact]
    public void Where_coming_back_isnt_rewarded_the_store_has_a_gift_every_day()
    {
        Server.Controls.SetSetting("use_gifting_tree_for_daily_reward", "false");
        End();
        Begin();
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<StorePopup>();
        int before = Coins;
        Tap(StringConstants.Claim);
        Until(() => Coins == before + 500);
        // This flag allows the tutorial to offer a notification about the next gift.
        Assert.True(NUFManager.GetFlag("claimedDailyReward", false));
        var button = Canvas.TopPopup!.Below<StoreButtonDailyReward>()!;
        Until(() => IsStill() && button.StoreItemData is { IsClaimed: true });

        // The next day begins while the player looks on.
        Loop.UtcNow += TimeSpan.FromDays(1);
        Until(() => IsStill() && button.StoreItemData is { IsClaimed: false });
        Tap(StringConstants.Claim);
        Until(() => Coins == before + 1000);

        bool IsStill() => !button.IsAnimating && !button.Object.Below<DailyRewardCollapseAnimation>()!.IsAnimating;
    }

    static StoreItemData? Bundle => Engine.Get<StoreManager>()?.GetStoreItemData("Starter Pack");
}
