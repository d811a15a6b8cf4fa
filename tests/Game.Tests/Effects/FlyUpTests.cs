using System.Numerics;
using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

/// Rewards that fly to where they are counted.
public class FlyUpTests : GameTest
{
    static readonly LineItem coins = new(Table.Currency, Currency.Coins, 250);

    readonly InventoryData inventory;
    readonly List<string> ended = [];

    /// Panel that plays a reward animation as soon as it opens.
    public sealed class Celebration : Panel
    {
        public override void SetData(object? data) => Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
    }

    public FlyUpTests() : base(("Celebration", "<Celebration/>"), ("Meadow", "<Panel/>"))
    {
        inventory = Engine.Add<UserManager>().UserData.Inventory = new();
        inventory.Set(new LineItem(Table.Currency, Currency.Coins, 1000));
        EventManager.AddListener(UIEvent.OnCurrencyAnimationComplete, () => ended.Add("counted"));
        EventManager.AddListener(GameEvent.OnCurrencyRewardAnimationEnded, () => ended.Add("flown"));
    }

    static EffectsLayerController Effects => EffectsLayerController.Controller!;
    static FlyUpAnimationController Controller => Effects.FlyUpAnimationController;

    CurrencyButton ShowHeader()
    {
        var screen = Templates.Parse("""
            <Object><CurrencyButton target="currencyButton" raised="CurrencyButton" anchor="top right" margin="0 100 20 0"/></Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(1);
        return screen.Below<CurrencyButton>()!;
    }

    int Flying => canvas.Layers.Effects.Object.Find("flyUpInstanceContainer")!.Children.Count;

    void Earn(LineItem reward)
    {
        inventory.Set(reward with { c = inventory.GetCount(reward) + reward.c });
        EventManager.Invoke(GameEvent.OnInventoryChanged, inventory);
    }

    [Fact]
    public void The_purse_counts_what_has_landed_and_nothing_twice()
    {
        var purse = ShowHeader();
        Earn(coins);
        Earn(new(Table.Currency, Currency.Diamonds, 3));
        Controller.DefaultSource.PlayRewards([coins, new(Table.Currency, Currency.Diamonds, 3), new(Table.Item, 7, 1)], new(100, 300, 0));
        Assert.Equal((13, 250), (Flying, Controller.GetCurrencyAnimatingAmount(coins)));
        purse.SyncWithInventory();
        Frames(30);
        Assert.Equal((1000, 0), (purse.CoinCount, purse.DiamondCount));
        Frames(270);
        Assert.Equal((1250, 3, 0, 0), (purse.CoinCount, purse.DiamondCount, Flying, Controller.GetCurrencyAnimatingAmount(coins)));
        Assert.Equal(["counted", "counted"], ended);
        Assert.False(Effects.IsAnimating);
    }

    [Fact]
    public void Escape_ends_a_flight_and_goes_back_no_further_than_the_flight_does()
    {
        Engine.IsRunning = true;
        canvas.Transition("Meadow");
        var popup = canvas.OpenPopup("Celebration")!.Get<Panel>()!;
        Frames(60);
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0), popup.OnClosePressed);
        Frames(5);
        InputManager.OnBackPressed();
        Frames(60);
        Assert.Equal((null, "Meadow"), (canvas.TopPopup, canvas.TopScreen?.Name));
    }

    [Fact]
    public void Without_a_purse_in_sight_one_drops_in_and_leaves_again()
    {
        var purse = Effects.FlyUpRewardController.FindCurrencyButton();
        Assert.False(purse.Object.IsActive);
        Earn(coins);
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        Frames(60);
        Assert.True(purse.Object.IsActive);
        Assert.Equal(-100, purse.Rectangle.AnchoredPosition.Y);
        Frames(240);
        Assert.Equal((false, 1250), (purse.Object.IsActive, purse.CoinCount));
        Assert.Equal(["flown", "counted"], ended);
    }

    [Fact]
    public void A_tap_makes_it_three_times_as_fast_and_frees_the_screen()
    {
        ShowHeader();
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        Frames(40);
        Finger.Tap(new Vector2(300, 300));
        Frames(45);
        Assert.Equal(["flown", "counted"], ended);
        var button = Templates.Parse("<Button size='200 200'><Image/></Button>")!.Copy(canvas.Layers.Screens.Object).Get<Button>()!;
        int pressed = 0;
        button.Pressed += () => pressed++;
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        Frames(40);
        Finger.Tap(button);
        Frames(15);
        Finger.Tap(button);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void What_flies_arrives_at_once_when_the_screen_changes_or_the_purse_is_gone()
    {
        var purse = ShowHeader();
        Earn(coins);
        Controller.DefaultSource.PlayRewards([coins], new(100, 300, 0));
        Frames(70);
        purse.Object.Destroy();
        Frames(20);
        canvas.Transition("Meadow");
        Frames(2);
        Assert.Equal((0, 0, 1), (Flying, Controller.GetCurrencyAnimatingAmount(coins), ended.Count));
        purse = ShowHeader();
        Assert.Equal(1250, purse.CoinCount);
    }

    [Fact]
    public void The_purse_waits_for_what_several_popups_still_have_for_the_player()
    {
        Panel first = canvas.OpenPopup<Celebration>()!.Get<Panel>()!, second = canvas.OpenPopup<Celebration>()!.Get<Panel>()!;
        Controller.SetUncollectedRewards(first, [coins]);
        Controller.SetUncollectedRewards(second, [coins with { c = 5 }]);
        long Waiting() => Controller.GetCurrencyAnimatingAmount(coins);
        Assert.Equal(255, Waiting());
        Controller.SetUncollectedRewards(second, []);
        Assert.Equal(250, Waiting());
        first.Object.Destroy();
        Assert.Equal(0, Waiting());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Coins_of_a_bundle_fly_once_whether_it_has_tiles_or_a_picture(bool hasTiles)
    {
        ShowHeader();
        var button = Templates.Create("StoreButtonBundle", canvas.Layers.Screens.Object)!.Get<StoreButtonBundle>()!;
        button.SetData(new StoreItemData { Rewards = [coins], BundleUseTileUI = hasTiles });
        Earn(coins);
        button.Object.Below<StoreButtonBundleRewardAnimation>()!.OnSuccessfulPurchase([coins], static () => { });
        Frames(600);
        Assert.Single(ended, "counted");
    }

    [Fact]
    public void What_the_next_screen_lets_fly_at_once_isnt_over_when_it_is_there()
    {
        ShowHeader();
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        canvas.Transition<Celebration>();
        Frames(2);
        Assert.Equal(["flown", "counted"], ended);
        Frames(300);
        Assert.Equal(["flown", "counted", "flown", "counted"], ended);
    }

    [Fact]
    public void Diamonds_that_follow_coins_leave_their_number_alone()
    {
        var purse = ShowHeader();
        Earn(coins);
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        Frames(20);
        var diamonds = new LineItem(Table.Currency, Currency.Diamonds, 3);
        Earn(diamonds);
        Effects.PlayCurrencyAnimation([diamonds], new Vector3(100, 300, 0));
        Assert.Equal(1000, purse.CoinCount);
        Frames(300);
        Assert.Equal((1250, 3), (purse.CoinCount, purse.DiamondCount));
    }

    [Fact]
    public void What_lands_in_a_purse_that_is_left_counts_in_the_next_one()
    {
        var left = ShowHeader();
        Earn(coins);
        Controller.DefaultSource.PlayRewards([coins], new(100, 300, 0));
        Frames(70);
        left.Object.ActiveSelf = false;
        var next = ShowHeader();
        Assert.Equal(1000, next.CoinCount);
        canvas.Transition("Meadow");
        Frames(90);
        Assert.Equal(1250, next.CoinCount);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(45)]
    [InlineData(75)]
    public void What_flies_when_the_game_closes_leaves_the_next_one_alone(int frames)
    {
        Earn(coins);
        Effects.PlayCurrencyAnimation([coins], new Vector3(100, 300, 0));
        Controller.DefaultSource.PlayRewards([coins], new(100, 300, 0));
        Frames(frames);
        Engine.Clear();
        Frames(1);
        Engine.IsStopping = false;
        SwitchLanguage("en");
        Engine.Add<CanvasManager>();
        Frames(300);
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void Twenty_rewards_at_once_are_all_counted_and_leave_the_screen_free()
    {
        var purse = ShowHeader();
        for (int i = 0; i < 20; i++)
        {
            Earn(coins);
            Controller.DefaultSource.PlayRewards([coins], new(100 + i * 20, 300, 0));
        }
        Frames(60 * 6);
        Assert.Equal((6000, 0, false), (purse.CoinCount, Flying, Effects.IsAnimating));
        Assert.False(Effects.Object.Below<EffectsLayerScreenDim>()!.BlockInput);
    }

    [Theory]
    [InlineData(Currency.Water, 6)]
    [InlineData(Currency.FriendGift, 1)]
    [InlineData(Currency.WheelSpin, 30)]
    public void Every_currency_flies_even_where_nobody_counts_it(int currency, int count)
    {
        Controller.DefaultSource.PlayRewards([new(Table.Currency, currency, count)], new(100, 300, 0));
        Assert.Equal(Math.Min(count, 10), Flying);
        Frames(250);
        Assert.Equal((0, 1), (Flying, ended.Count));
    }

    [Fact]
    public void A_gift_box_lets_everything_out_together()
    {
        ShowHeader();
        Controller.PlayAdRewardAnimation([coins, new(Table.Currency, Currency.Diamonds, 5)]);
        Frames(30);
        Assert.Equal(0, Flying);
        Frames(10);
        Assert.Equal(15, Flying);
        Frames(330);
        Assert.Equal((0, 2), (Flying, ended.Count));
    }

    [Fact]
    public void Spending_while_more_flies_in_ends_at_the_true_balance()
    {
        var purse = ShowHeader();
        Earn(coins);
        Controller.DefaultSource.PlayRewards([coins], new(100, 300, 0));
        Frames(20);
        Earn(coins with { c = -400 });
        Frames(10);
        Earn(coins with { c = -50 });
        Frames(300);
        Assert.Equal(800, purse.CoinCount);
    }
}
