using Hollyrest;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Services;
using Kinloft.Common;
using Microsoft.Data.Sqlite;
using Stage;
using Tollmere.Ads;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;
using Calendar = Hollyrest.Backend.Content.Calendar;
using ChallengeType = Hollyrest.Backend.Content.ChallengeType;
using LocalStorage = Hollyrest.LocalStorage;
using PriceTag = Hollyrest.PriceTag;

/// Tests the submission of gardens when something interferes, such as lost responses, other devices and expired items.
public sealed class SubmissionTests : PlayingTest
{
    static DesignManager Manager => Engine.Get<DesignManager>()!;
    static DesignData Design => Manager.DesignData!;
    static DesignScreen Screen => Canvas.TopScreen!.Get<DesignScreen>()!;

    /// Whether the slot is empty and has fitting items for sale.
    static bool IsFree(Spawner slot) =>
        Design.EntryData.Items[slot.SpawnerIndex] == 0 && Manager.GetFittingItems(slot).Exists(static item => item.CanPurchase());

    /// Number of pairs of optional slots that take the same items.
    static int CountPairs(Hollyrest.Backend.Content.Setting garden)
    {
        var free = garden.Slots.Where(static place => (place & Hollyrest.Backend.Content.Categories.Required) == 0).ToList();
        return free.Sum(place => free.Count(other => (place & other) != 0) - 1) / 2;
    }

    /// Opens a garden with rules and with as many such pairs as possible, and fills it as required.
    ChallengeData Fill(ChallengeData? besides = null, ChallengeType? type = ChallengeType.Daily, bool isOfSeries = false)
    {
        var challenge = ChallengeUtils.GetLive().Where(one => one.HasSeries || !isOfSeries)
            .Where(one => one.Rules.Count > 0 && one.LevelLock <= GlobalData.Level && one != besides && (type is null || one.Type == (int)type))
            .MaxBy(static one => CountPairs(Hollyrest.Backend.Content.Challenge.Find(one.Id)!.Setting))!;
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        foreach (var rule in RuleUtils.GetRules(challenge))
            while (!RuleUtils.Evaluate(rule, Design.EntryData, out _, checkPreviews: true))
                Put(RuleUtils.GetSpawnerForRule(rule, Design)!, item => RuleUtils.Evaluate(rule, item));
        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds().Where(static slot => Design.EntryData.Items[slot] == 0))
            Put(Design.SceneData.Spawners[slot], static _ => true);
        return challenge;
    }

    static void Put(Spawner slot, Predicate<ItemData> fits)
    {
        Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        var offered = Manager.GetFittingItems(slot).Where(item => item.CanPurchase() && fits(item));
        Manager.SelectItem(slot, offered.MinBy(static item => item.Costs.Sum(static cost => cost.c)), logUndo: true);
    }

    /// Gives the player exactly the items that are in the garden.
    void OwnAll()
    {
        foreach (int item in Design.EntryData.Items.Where(static item => item != 0)) Server.Controls.Give(AuthServices.UserId, Goods(item), 1);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.Empty(Design.EntryData.Previews);
    }

    static string Goods(int item) => new LineItem(Table.Item, item, 1).Key;

    static void Finish()
    {
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
    }

    /// Submits the garden without the game knowing: the response is lost, and so are those that would tell it later.
    static void HandInUnheard(BadLine line)
    {
        Finish();
        (line.DropsResponsesOf, line.DropsOnce) = ("entry/submit", true);
        Tap("Submit");
        Until(() => line.DropsResponsesOf is null);
        line.IsDown = true;
        Until(static () => PopupText.Contains("connection"));
        (line.IsDown, line.DropsResponsesOf, line.DropsOnce) = (false, "verrow-user/sync", false);
    }

    static void Dismiss()
    {
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        // Waits until the scrim of the closed popup has faded.
        Frames(60);
    }

    [Fact]
    public void However_much_one_tries_on_every_price_can_be_read()
    {
        Fill();
        foreach (var slot in Design.SceneData.Spawners.Where(IsFree))
            if (Design.EntryData.Previews.Count < GameConstants.Configs.Challenges.MaxPreviews) Put(slot, static _ => true);
        Manager.SelectSpawner(null, doubleTap: false, logUndo: true);
        Frames(240);
        var tags = Screen.Object.AllBelow<PriceTag>().Where(static tag => tag.IsPreview);
        Rect[] prices = [.. tags.Select(static tag => tag.Object.Below<Label>()!.Rectangle.WorldArea)];
        Assert.Equal(Design.EntryData.Previews.Count, prices.Length);
        Assert.All(prices, price => Assert.Single(prices, price.Overlaps));
    }

    /// Items for sale that fit empty slots, by item id. At least one of them fits two slots, or else the test is skipped.
    static ILookup<int, (Spawner Slot, ItemData Item)> FindOffers()
    {
        var offers = (from slot in Design.SceneData.Spawners
                      where Design.EntryData.Items[slot.SpawnerIndex] == 0
                      from item in Manager.GetFittingItems(slot)
                      where item.CanPurchase() && !item.IsOwned()
                      select (Slot: slot, Item: item)).ToLookup(static one => one.Item.Id);
        Assert.SkipUnless(offers.Any(static places => places.Count() > 1), "In none of this day's gardens two free places take the same thing.");
        return offers;
    }

    [Fact]
    public void What_one_purchase_pays_has_one_price_and_that_where_the_player_chooses()
    {
        Fill();
        OwnAll();
        var pair = FindOffers().First(static places => places.Count() > 1).Take(2).ToList();
        foreach (var (slot, item) in pair) Put(slot, one => one.Id == item.Id);
        string price = TextFormat.ToLabel(pair[0].Item.Costs);
        Until(() => Reads(pair[0].Slot, "included") && Reads(pair[1].Slot, price));
        Tap(TagOf(pair[0].Slot).Below<Button>()!);
        Until(() => Reads(pair[0].Slot, price) && Reads(pair[1].Slot, "included"));

        static SceneObject TagOf(Spawner slot) => Screen.Object.Below<DesignView>()!.Icons[slot.SpawnerIndex].PriceTag!.Object;
        static bool Reads(Spawner slot, string text) => TagOf(slot).Below<Label>()?.Text == text;
    }

    static string[] Words => [.. Canvas.TopPopup!.AllBelow<Label>().Select(static label => label.Text)];

    [Fact]
    public void The_sheet_tells_what_is_to_be_bought_and_who_taps_fast_in_one_place_buys_it_all()
    {
        Server.Controls.Give(AuthServices.UserId, new LineItem(Table.Currency, Currency.Coins, 1).Key, 50_000);
        Fill();
        OwnAll();
        var offers = FindOffers();
        // One item is used in two slots, which takes only one purchase.
        var pair = offers.First(static places => places.Count() > 1).Take(2).ToList();
        var other = offers.SelectMany(static places => places).First(one => one.Item.Id != pair[0].Item.Id && !pair.Exists(place => place.Slot == one.Slot));
        foreach (var (slot, item) in (ReadOnlySpan<(Spawner, ItemData)>)[.. pair, other]) Put(slot, one => one.Id == item.Id);
        int[] items = [.. Design.EntryData.Items];
        long cost = pair[0].Item.Costs.Single().c + other.Item.Costs.Single().c;
        int coins = Coins, empty = items.Count(static item => item == 0);

        Finish();
        Until(static () => Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.CanBePressed);
        string[] told = ["2 things to buy", $"{cost:N0} in all", $"without {pair[0].Item.Name} and 1 more", "5 pieces: 2 for here, 3 for later"];
        Assert.Equal(told, told.Intersect(Words));
        Assert.Equal(empty > 1, Words.Contains($"{empty} places are still empty: filled ones bring stars"));

        var price = Canvas.TopPopup!.AllBelow<Button>().Single(static one => one.Name == "buyButton").Rectangle.WorldArea.Center;
        for (int spare = 6; spare > 0; spare -= Design.EntryData.Previews.Count == 0 ? 1 : 0)
        {
            Finger.Tap(price);
            Until(static () => !IsCalling);
            Frames(5);
        }
        Assert.Equal(items, Design.EntryData.Items);
        Assert.NotNull(Canvas.TopPopup?.Get<SubmissionPopup>());
        Assert.Equal(coins - cost, Coins);
    }

    [Fact]
    public void Of_things_that_are_paid_in_one_of_two_places_the_garden_goes_without_one()
    {
        Fill();
        OwnAll();
        var pair = FindOffers().First(static places => places.Count() > 1).Take(2).ToList();
        var item = pair[0].Item;
        Server.Controls.Give(AuthServices.UserId, Goods(item.Id), 1);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        foreach (var (slot, _) in pair) Put(slot, one => one.Id == item.Id);
        Finish();
        Until(() => Words.Contains($"without 1 × {item.Name}"));
    }

    [Fact]
    public void What_has_left_the_shop_since_it_was_tried_on_is_not_offered_any_more()
    {
        var special = GlobalData.GameData!.Items.GetAll().FindAll(static item => item.IsLimited() && item.CanPurchase());
        foreach (var challenge in ChallengeUtils.GetLive().Where(static one => one.LevelLock <= GlobalData.Level))
        {
            Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
            Until(() => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false } && Design.ChallengeData == challenge);
            if (Design.SceneData.Spawners.Find(slot => Manager.GetFittingItems(slot).Exists(special.Contains)) is not { } slot) continue;
            Put(slot, special.Contains);
            Assert.Equal([slot.SpawnerIndex], Design.EntryData.Previews);
            // An item isn't for sale before its start either. Unlike after its end, the challenge is still open then.
            Loop.UtcNow = DateTimeOffset.FromUnixTimeSeconds(Design.SelectedItem!.GetStart() - 60).UtcDateTime;
            Finish();
            Assert.Equal((0, 0), (Design.EntryData.Items[slot.SpawnerIndex], Design.EntryData.Previews.Count));
            return;
        }
        Assert.Skip("Nothing that is there for this month fits into this day's gardens.");
    }

    /// Changes the catalogue of the game, not the server's.
    static void ChangeItems(string change)
    {
        using var content = new SqliteConnection($"Data Source={Path.Combine(Folders.Data, GlobalData.GameData!.Items.DBName)};Pooling=False");
        content.Open();
        using var command = content.CreateCommand();
        command.CommandText = $"UPDATE items SET {change}";
        command.ExecuteNonQuery();
    }

    [Fact]
    public void What_leaves_the_shop_while_the_sheet_is_open_is_told_above_it_and_the_garden_goes_without_it()
    {
        ChangeItems($"end = {Tollmere.Time.Now + 300}");
        Fill();
        OwnAll();
        int slot = TryOn(1)[0].SpawnerIndex, coins = Coins;
        Finish();
        Until(static () => Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.CanBePressed);
        string name = GlobalData.GameData!.Items[Design.EntryData.Items[slot]]!.Name;
        Loop.UtcNow = Loop.UtcNow.AddSeconds(301);
        Until(() => Screen.Object.Below<DesignWarningLayout>()!.Object.AllBelow<Label>().Any(label => label.Text == $"{name} is no longer on sale."));
        Assert.Equal((0, 0), (Design.EntryData.Items[slot], Design.EntryData.Previews.Count));
        Tap("Submit");
        Until(static () => ChallengeUtils.IsSubmitted(Design.ChallengeData.Id));
        Assert.Equal(coins + 1800, Coins);
    }

    [Fact]
    public void A_garden_whose_answer_was_lost_is_one_entry_paid_once_and_rewarded_once()
    {
        using var line = BeginOnBadLine();
        var challenge = Fill();
        OwnAll();
        int[] items = [.. Design.EntryData.Items];
        int coins = Coins;
        Finish();
        line.DropsResponsesOf = "entry/submit";
        Tap("Submit");
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is null);
        Assert.Contains("connection", PopupText);
        line.DropsResponsesOf = null;
        Dismiss();

        // The server has already used up these items, so they must not be offered for sale again.
        Tap("Submit");
        Until(static () => Canvas.PopupCount == 0);
        Frames(60);
        Assert.True(Canvas.TopScreen!.Below<DesignRewardPanel>()!.Object.IsActive);

        // A visit to somebody's profile doesn't close the rewards.
        Canvas.Transition<ProfileScreen>(Neighbour.All[7].Id);
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false });
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        Frames(10);
        Assert.NotNull(Canvas.TopScreen!.Below<DesignRewardPanel>());
        Assert.Equal(items, Design.EntryData.Items);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.Equal(coins + 1800, Coins);
        Assert.All(items, static item => Assert.Equal(0, Inventory.GetCount(Table.Item, item)));
        Assert.True(ChallengeUtils.IsSubmitted(challenge));

        // A visit between the tap and the next screen leaves the button usable.
        Tap("Claim");
        Canvas.Transition<ProfileScreen>(Neighbour.All[7].Id);
        Frames(100);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen<ChallengeFeedScreen>());
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Until_the_server_says_whether_it_has_a_garden_it_stays_as_it_was_sent(bool sendsAgain)
    {
        using var line = BeginOnBadLine();
        int told = 0;
        List<long> gained = [];
        Manager.Listen(DesignEvent.OnChallengeCompleted, () => told++);
        Manager.Listen(AnalyticsEvent.OnChallengeSubmitted, submitted => gained.Add((((DesignData, long Experience))submitted!).Experience));
        var challenge = Fill();
        OwnAll();
        int[] items = [.. Design.EntryData.Items];
        long experience = DesignScreen.Experience;
        HandInUnheard(line);
        // The inventory is updated before the list of submitted gardens.
        Until(() => Inventory.GetCount(Table.Item, items.First(static item => item != 0)) == 0);
        Dismiss();
        Assert.Equal((false, 0), (ChallengeUtils.IsSubmitted(challenge), Design.EntryData.Previews.Count));
        Assert.Equal(items, Design.EntryData.Items);

        line.DropsResponsesOf = null;
        Until(() => ChallengeUtils.IsSubmitted(challenge));
        Assert.Equal(0, told);
        if (sendsAgain)
        {
            Tap("Submit");
            Until(static () => Canvas.PopupCount == 0 && Canvas.TopScreen!.Below<DesignRewardPanel>() is not null);
        }
        for (int i = 0; i < 2 && Canvas.IsTopScreen<DesignScreen>(); i++) InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        Assert.Equal(1, told);
        // The analytics event contains the experience that was gained.
        Assert.NotEqual(experience, DesignScreen.Experience);
        Assert.Equal([DesignScreen.Experience - experience], gained);
        Assert.NotEmpty(TakeErrors());
    }

    /// Puts unpaid items into optional slots, and returns these slots.
    static List<Spawner> TryOn(int count)
    {
        var places = Design.SceneData.Spawners.Where(static slot => IsFree(slot) && !slot.IsStacked).Take(count).ToList();
        places.ForEach(static slot => Put(slot, ItemUtils.IsPreview));
        Assert.Equal(count, Design.EntryData.Previews.Count);
        return places;
    }

    [Fact]
    public void Who_goes_on_with_a_garden_that_can_not_be_handed_in_keeps_it_all_and_undoes_one_step_after_the_other()
    {
        using var line = BeginOnBadLine();
        Fill();
        OwnAll();
        var tried = TryOn(3);
        int[] placed = [.. Design.EntryData.Items];
        Finish();
        line.DropsResponsesOf = "entry/submit";
        Tap("Submit");
        InputManager.OnBackPressed();
        var changed = Design.SceneData.Spawners.First(slot =>
            placed[slot.SpawnerIndex] != 0 && !tried.Contains(slot) && !slot.Children.Exists(static one => one.IsStacked));
        Manager.SelectSpawner(changed, doubleTap: false, logUndo: true);
        Manager.SelectItem(changed, null, logUndo: true);
        Until(static () => PopupText.Contains("connection"));
        int taken = placed[changed.SpawnerIndex];
        placed[changed.SpawnerIndex] = 0;
        Assert.Equal(placed, Design.EntryData.Items);
        Assert.Equal(tried.Select(static slot => slot.SpawnerIndex).Reverse(), Design.EntryData.Previews);

        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0);
        Tap("undoButton");
        placed[changed.SpawnerIndex] = taken;
        Assert.Equal(placed, Design.EntryData.Items);
        // Undoes the selection of the slot and the last preview.
        for (int steps = 0; steps < 2; steps++) Tap("undoButton");
        placed[tried[^1].SpawnerIndex] = 0;
        Assert.Equal(placed, Design.EntryData.Items);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void What_is_tried_on_is_still_there_for_who_closes_the_game_while_the_garden_is_on_its_way()
    {
        using var line = BeginOnBadLine();
        var challenge = Fill();
        OwnAll();
        TryOn(2);
        int[] placed = [.. Design.EntryData.Items];
        Finish();
        line.IsDown = true;
        Tap("Submit");
        Until(static () => Manager.IsSubmitting);
        End();
        line.IsDown = false;
        Begin();
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Assert.Equal(placed, Design.EntryData.Items);
        TakeErrors();
    }

    /// Holds the response to the submission back until the test releases it, without a timeout.
    static void HoldUp(BadLine line) => (line.DelaysResponseOnce, NetworkService.NetworkTimeoutSeconds) = ("entry/submit", 600);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_comes_back_to_a_garden_on_its_way_sees_there_what_it_has_earned(bool sendsAgain)
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        var challenge = Fill();
        OwnAll();
        int[] sent = [.. Design.EntryData.Items];
        TryOn(1);
        Finish();
        bool isTold = false;
        Manager.Listen<XpChangedEvent>(_ => isTold = true);
        HoldUp(line);
        Tap("Submit");
        // The server's push message arrives before the response.
        Until(() => isTold);
        for (int i = 0; i < 2; i++) InputManager.OnBackPressed();
        Assert.Null(Manager.DesignData);
        Until(static () => Canvas.TopScreen?.Get<ChallengeFeedScreen>() is { IsAnimating: false });
        Frames(60);
        Assert.False(ChallengeUtils.IsSubmitted(challenge));

        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        if (sendsAgain)
        {
            Finish();
            Tap("Submit");
        }
        Assert.True(Manager.IsSubmitting);
        Assert.Single(Design.EntryData.Previews);
        line.LetGo();
        Until(static () => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && Canvas.PopupCount == 0);
        Assert.Equal(sent, Design.EntryData.Items);
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
    }

    [Fact]
    public void Who_finishes_a_second_garden_while_the_first_is_on_its_way_hands_in_both()
    {
        using var line = BeginOnBadLine();
        // Connecting makes the feed fetch the submitted gardens. That must be over before the first one is submitted.
        UntilConnected();
        var first = Fill();
        OwnAll();
        Finish();
        HoldUp(line);
        Tap("Submit");
        Until(() => line.DelaysResponseOnce is null);
        for (int i = 0; i < 2; i++) InputManager.OnBackPressed();

        var second = Fill(besides: first, type: null);
        OwnAll();
        TryOn(1);
        Finish();
        Tap("removeButton");
        Assert.Empty(Design.EntryData.Previews);
        Tap("Submit");
        Assert.Equal((false, false), (ChallengeUtils.IsSubmitted(first), ChallengeUtils.IsSubmitted(second)));
        line.LetGo();
        Until(static () => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && Canvas.PopupCount == 0);
        Assert.Equal((true, true), (ChallengeUtils.IsSubmitted(first), ChallengeUtils.IsSubmitted(second)));
    }

    [Fact]
    public void Who_signs_in_as_somebody_else_while_a_garden_is_on_its_way_gets_nothing_of_it()
    {
        using var line = BeginOnBadLine();
        var other = new Device(() => Server);
        other.Create();
        Server.Controls.Give(other.PlayerId, new LineItem(Table.Currency, Currency.Coins, 1).Key, 500);
        var challenge = Fill();
        OwnAll();
        Finish();
        HoldUp(line);
        Tap("Submit");
        Until(() => line.DelaysResponseOnce is null);
        Links.Open($"hollyrest://account/recovery?s={Server.Controls.CreateRecoverySecret(other.PlayerId)}");
        Until(static () => !Engine.IsRunning);
        Arrive();
        int coins = Coins;
        line.LetGo();
        Frames(120);
        Assert.Equal((other.PlayerId, coins, false), (AuthServices.UserId, Coins, ChallengeUtils.IsSubmitted(challenge)));
    }

    [Fact]
    public void What_is_bought_while_nobody_knows_whether_the_garden_is_in_is_offered_no_more()
    {
        using var line = BeginOnBadLine();
        Server.Controls.Give(AuthServices.UserId, new LineItem(Table.Currency, Currency.Coins, 1).Key, 50_000);
        Fill();
        OwnAll();
        TryOn(1);
        int coins = Coins;
        int price = (int)GlobalData.GameData!.Items[Design.EntryData.Items[Design.EntryData.Previews[0]]]!.Costs.Single().c;
        HandInUnheard(line);
        Dismiss();
        Tap("buyButton");
        Until(static () => UiLocator.Find("buyButton") is null);
        Assert.Empty(Design.EntryData.Previews);
        // The garden's reward was paid, too.
        Assert.Equal(coins - price + 1800, Coins);
        line.DropsResponsesOf = null;
        TakeErrors();
    }

    [Fact]
    public void Who_hears_only_that_it_worked_finds_the_way_out_and_what_the_garden_has_earned()
    {
        using var line = BeginOnBadLine();
        int told = 0;
        Manager.Listen(DesignEvent.OnChallengeCompleted, () => told++);
        var challenge = Fill();
        OwnAll();
        int coins = Coins;
        Finish();
        line.EmptiesOnce = "entry/submit";
        Tap("Submit");
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        Until(() => told > 0 && ChallengeUtils.IsSubmitted(challenge));
        Assert.Equal((1, coins + 1800), (told, Coins));
        Assert.NotEmpty(TakeErrors());
    }

    /// Removes an optional item that has no other item on it.
    static void Change()
    {
        var changed = Design.SceneData.Spawners.First(static slot =>
            Design.EntryData.Items[slot.SpawnerIndex] != 0 && !SpawnerUtilities.IsRequired(slot) && !slot.Children.Exists(static one => one.IsStacked));
        Manager.SelectSpawner(changed, doubleTap: false, logUndo: true);
        Manager.SelectItem(changed, null, logUndo: true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_changes_a_garden_that_is_in_already_hears_so_and_it_counts_once(bool isOnItsWay)
    {
        using var line = BeginOnBadLine();
        int told = 0;
        Manager.Listen(AnalyticsEvent.OnChallengeSubmitted, () => told++);
        var challenge = Fill();
        foreach (var slot in Design.SceneData.Spawners.Where(IsFree).Take(1).ToList()) Put(slot, static _ => true);
        OwnAll();
        int[] sent = [.. Design.EntryData.Items];
        Finish();
        (line.DropsResponsesOf, line.DropsOnce) = ("entry/submit", isOnItsWay);
        Tap("Submit");
        if (isOnItsWay)
        {
            Until(() => line.DropsResponsesOf is null);
            InputManager.OnBackPressed();
            Change();
            Until(static () => Canvas.TopScreen?.Below<DesignRewardPanel>() is not null);
            Assert.Equal(sent, Design.EntryData.Items);
        }
        else
        {
            Until(static () => PopupText.Contains("connection"));
            line.DropsResponsesOf = null;
            Dismiss();
            Change();
            Tap("Submit");
            Until(static () => PopupText.Contains(StringConstants.EntryErrors.ChallengeAlreadySubmittedTitle));
        }
        Until(() => told > 0 && ChallengeUtils.IsSubmitted(challenge));
        Frames(120);
        Assert.Equal(1, told);
        Assert.NotEmpty(TakeErrors());
    }

    /// Adds a submitted garden on the server without telling the game.
    void EnterUntold(int id)
    {
        var challenge = Hollyrest.Backend.Content.Challenge.Find(id)!;
        InDatabase(data =>
        {
            new Entries(data, Server.Clock.Now).Add(new(AuthServices.UserId, challenge, [.. challenge.Setting.Slots.Select(static _ => 0)], Server.Clock.Now));
            return true;
        });
    }

    /// Adds a submitted garden on the server and ends the game's session. The game learns of the garden once it has connected again.
    void EnterElsewhere(int id)
    {
        EnterUntold(id);
        Server.Controls.EndSessions(AuthServices.UserId);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
    }

    [Fact]
    public void What_was_handed_in_on_another_device_is_no_more_open_here_once_the_game_is_back_in_touch()
    {
        UntilConnected();
        var open = Canvas.TopScreen!.AllBelow<ChallengeLayout>().First(static card => !ChallengeUtils.IsSubmitted(card.ChallengeId)).ChallengeId;
        EnterElsewhere(open);
        Until(() => ChallengeUtils.IsSubmitted(open) && Canvas.TopScreen!.AllBelow<ChallengeLayout>().All(card => card.ChallengeId != open));
        TakeErrors();
    }

    /// Submits a garden from another device while the game is connected.
    void HandInElsewhere(int id)
    {
        UntilCaughtUp();
        var other = new Device(() => Server);
        other.Enter(other.Get<UserLoginResponse>($"account-recovery-info/{Server.Controls.CreateRecoverySecret(AuthServices.UserId)}"));
        other.HandIn(Hollyrest.Backend.Content.Challenge.Find(id)!);
    }

    [Fact]
    public void What_the_player_hands_in_on_another_device_is_no_more_open_here()
    {
        var open = Canvas.TopScreen!.AllBelow<ChallengeLayout>().First(static card => !ChallengeUtils.IsSubmitted(card.ChallengeId)).ChallengeId;
        HandInElsewhere(open);
        Until(() => ChallengeUtils.IsSubmitted(open) && Canvas.TopScreen!.AllBelow<ChallengeLayout>().All(card => card.ChallengeId != open));
    }

    [Fact]
    public void Whoever_hands_in_on_another_device_what_he_designs_here_hears_of_it_before_he_buys_more()
    {
        var challenge = Fill();
        Finish();
        HandInElsewhere(challenge.Id);
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen) && PopupText.Contains(StringConstants.EntryErrors.ChallengeAlreadySubmittedBody));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0);
    }

    static bool LeadsToSeries => Canvas.TopScreen!.Below<SeriesAvailableButton>() is { HasPendingSeries: true };

    [Fact]
    public void The_way_to_a_series_ends_where_its_next_garden_has_still_to_begin()
    {
        ReachLevel(2);
        UntilConnected();
        var then = Enumerable.Range(0, 48).Select(hours => Server.Clock.Now.AddHours(hours)).First(static hour => Calendar.Between(hour, hour.AddDays(2))
            .Where(one => one.From > hour && one.Type != ChallengeType.Elite).MinBy(static one => one.From)!.Series != 0);
        DebugMenu.DoCommand("later", $"{(then - Server.Clock.Now).TotalHours}");
        Until(() => Server.Clock.Now >= then);
        var open = ChallengeUtils.GetLive().ToLookup(static one => one.HasSeries);
        foreach (var challenge in open[false]) EnterElsewhere(challenge.Id);
        Until(static () => LeadsToSeries);
        var next = open[true].Single();
        int[] missed = [.. GlobalData.GameData!.Series[next.SeriesId]!.Challenges.TakeWhile(id => id != next.Id)];
        if (missed.Length > 0)
        {
            // After a missed challenge the prize of the series can't be won, so the card doesn't mention it.
            var (canvas, usual) = (Canvas.Layers.Canvas, Canvas.Layers.Canvas.ReferenceSize);
            (canvas.ReferenceSize, canvas.OwnSize) = (new(750, 6000), (750, 6000));
            Frames(5);
            var card = Canvas.TopScreen!.AllBelow<ChallengeLayout>().Single(one => one.ChallengeId == next.Id).Object;
            string goal = ChallengeUtils.GetSeriesGoalString(next, GlobalData.GameData.Series[next.SeriesId]);
            Assert.DoesNotContain(goal, card.AllBelow<Label>().Select(static label => label.Text));
            (canvas.ReferenceSize, canvas.OwnSize) = (usual, null);
            Frames(5);
        }
        foreach (int id in missed) EnterElsewhere(id);
        Until(static () => LeadsToSeries);
        Canvas.TopScreen!.Below<SeriesAvailableButton>()!.GoToSeriesChallenge();
        Assert.False(LeadsToSeries);
        Canvas.TopScreen!.Get<ChallengeFeedScreen>()!.Refresh();
        Assert.True(LeadsToSeries);

        Show<LeaderboardsScreen>();
        EnterElsewhere(next.Id);
        Show<ChallengeFeedScreen>();
        Until(static () => Canvas.TopScreen!.Below<FeedCompletedLiveLayout>() is not null);
        Frames(120);
        Assert.False(LeadsToSeries);
        TakeErrors();
    }

    [Fact]
    public void Whoever_completes_a_series_reads_so()
    {
        ReachLevel(5);
        var last = Fill(type: null, isOfSeries: true);
        Assert.True(ChallengeUtils.IsSeries(last, out var series, out _));
        foreach (int id in series!.Challenges.Where(id => id != last.Id)) GlobalData.UserData!.ChallengeEntries![id] = $"1_challenges_{id}";
        OwnAll();
        DismissLevelUps();
        Finish();
        Tap("Submit");
        Until(static () => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && Canvas.PopupCount == 0);
        var said = Canvas.TopScreen!.Below<DesignRewardPanel>()!.Object.AllBelow<Label>().Select(static label => label.Text);
        Assert.Contains(StringConstants.Series.SeriesCompleted, said);
    }

    [Fact]
    public void Who_has_no_room_for_the_water_of_a_garden_reads_so_once()
    {
        ReachLevel(5);
        string full = string.Format(StringConstants.Nurture.MaxCurrencyName, "Water");
        var first = Fill(type: ChallengeType.Classic);
        Assert.Contains(full, HandIn());
        Fill(besides: first, type: ChallengeType.Classic);
        Assert.DoesNotContain(full, HandIn());
    }

    /// Submits the garden and returns the texts of its reward cards.
    List<string> HandIn()
    {
        OwnAll();
        DismissLevelUps();
        Finish();
        Tap("Submit");
        Until(static () => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && Canvas.PopupCount == 0);
        List<string> earned = [.. Canvas.TopScreen!.AllBelow<DesignRewardLayout>().Select(static card => card.RewardLabel.Text)];
        // The button is found by its name, because the season pass has another one that says "Claim".
        Tap("claimRewardButton");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        return earned;
    }

    [Fact]
    public void Whoever_designs_what_he_has_handed_in_on_another_device_hears_of_it_before_he_buys_more()
    {
        UntilConnected();
        var challenge = Fill();
        Finish();
        EnterElsewhere(challenge.Id);
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen) && PopupText.Contains(StringConstants.EntryErrors.ChallengeAlreadySubmittedBody));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0);
        Assert.DoesNotContain(Canvas.TopScreen!.AllBelow<ChallengeLayout>(), card => card.ChallengeId == challenge.Id);
        TakeErrors();
    }

    [Fact]
    public void Who_goes_on_while_a_garden_is_on_its_way_finds_it_handed_in_and_the_next_one_as_it_was()
    {
        using var line = BeginOnBadLine();
        var first = Fill();
        OwnAll();
        Finish();
        (line.DropsResponsesOf, line.DropsOnce) = ("entry/submit", true);
        Tap("Submit");
        // Out of the popup, and out of the garden.
        for (int i = 0; i < 2; i++) InputManager.OnBackPressed();
        Assert.Null(Manager.DesignData);
        Until(() => line.DropsResponsesOf is null);
        HoldUp(line);

        var next = ChallengeUtils.GetLive().First(one => one.Id != first.Id && one.LevelLock <= GlobalData.Level);
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(next));
        Put(Design.SceneData.Spawners[0], static _ => true);
        int[] items = [.. Design.EntryData.Items];
        Assert.False(ChallengeUtils.IsSubmitted(first));
        line.LetGo();
        Until(() => ChallengeUtils.IsSubmitted(first));
        Frames(60);
        Assert.Equal((next, false), (Design.ChallengeData, ChallengeUtils.IsSubmitted(next)));
        Assert.False(Screen.Object.Below<DesignRewardPanel>(inactive: true)!.Object.IsActive);
        Assert.Equal(items, Design.EntryData.Items);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Who_hears_nothing_of_what_he_bought_on_the_way_buys_again_and_pays_once()
    {
        using var line = BeginOnBadLine();
        Server.Controls.Give(AuthServices.UserId, new LineItem(Table.Currency, Currency.Coins, 1).Key, 50_000);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Fill();
        int coins = Coins;
        int[] triedOn = [.. Design.EntryData.Previews];
        (line.DropsResponsesOf, line.DropsOnce) = ("verrow-inventory/buy", true);
        Finish();
        Tap("buyButton");
        Tap(StringConstants.Ok);
        Until(static () =>
        {
            if (Canvas.TopPopup?.AllBelow<Button>().FirstOrDefault(static one => one.CanReact && one.Name is "buyButton" or "submitButton") is { } next)
                Finger.Tap(next);
            return ChallengeUtils.IsSubmitted(Design.ChallengeData.Id);
        });
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        // The garden may have been submitted without some optional items.
        var kept = triedOn.Select(static slot => Design.EntryData.Items[slot]).Where(static item => item != 0).Distinct();
        int price = kept.Sum(static item => (int)GlobalData.GameData!.Items[item]!.Costs.Single().c);
        Assert.InRange(price, 1, coins);
        Assert.Equal((coins - price + 1800, null), (Coins, line.DropsResponsesOf));
        TakeErrors();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_lies_above_the_sheet_when_the_garden_is_in_it_asks_nothing_more(bool isStore)
    {
        using var line = BeginOnBadLine();
        Fill();
        OwnAll();
        Finish();
        HoldUp(line);
        Tap("Submit");
        if (isStore) Engine.Get<StoreManager>()!.ShowStorePopup();
        else Canvas.Message("Bramble has waved.");
        var above = Canvas.TopPopup!.Get<Panel>()!;
        line.LetGo();
        Until(() => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && !above.IsAnimating);
        above.OnClosePressed();
        for (int frame = 0; frame < 120; frame++)
        {
            Frames(1);
            Assert.Null(UiLocator.Find("Submit"));
        }
        Assert.Equal(0, Canvas.PopupCount);
    }

    [Fact]
    public void What_stands_on_something_that_stays_out_stays_out_with_it()
    {
        var content = GlobalData.GameData!;
        var challenge = content.Challenges.GetAll().Find(static one => one.Scene?.Contains("blue-courtyard") == true)!;
        challenge.Rules.Clear();
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        var onTop = Design.SceneData.Spawners.Find(static slot => slot.IsStacked)!;
        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds()) Put(Design.SceneData.Spawners[slot], static _ => true);
        Put(onTop.AlignToOtherSpawner!, static _ => true);
        var wish = content.Restrictions.GetAll().Find(static rule => rule.Name == "Something that glows at night")!;
        Put(onTop, lantern => RuleUtils.Evaluate(wish, lantern));
        var table = content.Items[Design.EntryData.Items[onTop.AlignToOtherSpawner!.SpawnerIndex]]!;
        foreach (int item in Design.EntryData.Items.Where(item => item != 0 && item != table.Id)) Inventory.Set(new(Table.Item, item, 9));
        EventManager.Invoke(GameEvent.OnInventoryChanged, Inventory);
        Finish();
        Assert.Contains($"without {table.Name} and 1 more", Words);

        // This rule requires the lantern, and so the table that it stands on.
        challenge.Rules.Add(wish.Id);
        Canvas.TopPopup!.Get<SubmissionPopup>()!.VerifyChallengeCriteria();
        Until(static () => UiLocator.Find("Back to the garden") is not null);
        Assert.Null(UiLocator.Find("Submit"));
    }

    [Fact]
    public void Whoever_has_handed_in_another_garden_elsewhere_reads_so_and_has_no_way_back_into_this_one()
    {
        UntilCaughtUp();
        var challenge = Fill();
        OwnAll();
        Finish();
        EnterUntold(challenge.Id);
        Tap("Submit");
        Until(static () => PopupText.Contains(StringConstants.EntryErrors.ChallengeAlreadySubmittedBody));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.PopupCount == 0);
        Assert.True(ChallengeUtils.IsSubmitted(challenge));
        InputManager.OnBackPressed();
        Frames(60);
        Assert.Equal((true, 1), (Canvas.IsTopScreen(Screens.LandingScreen), Canvas.ScreensCount));
        TakeErrors();
    }

    static Button Find(string name) => Canvas.TopPopup!.AllBelow<Button>().Single(one => one.Name == name);

    [Fact]
    public void Who_taps_on_where_the_garden_was_finished_sees_the_sheet_before_anything_is_handed_in()
    {
        Fill();
        OwnAll();
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is not null);
        for (int taps = 0; taps < 12; taps++)
        {
            Finger.Tap(Find("submitButton"));
            Frames(10);
        }
        Assert.False(Canvas.TopPopup!.Get<SubmissionPopup>()!.IsSubmitting);
        Tap("Submit");
        Until(static () => ChallengeUtils.IsSubmitted(Design.ChallengeData.Id));
    }

    [Theory]
    [InlineData("buyButton", "submitButton", true)]
    [InlineData("submitButton", "buyButton", false)]
    public void Only_what_goes_with_the_garden_is_bought_however_quick_the_taps(string first, string second, bool isBought)
    {
        Fill();
        OwnAll();
        var spare = Design.SceneData.Spawners.First(IsFree);
        Put(spare, static _ => true);
        int slot = Assert.Single(Design.EntryData.Previews), item = Design.EntryData.Items[slot], coins = Coins;
        Finish();
        Until(static () => Find("buyButton").CanReact && Find("submitButton").CanReact);
        foreach (string button in new[] { first, second }) Finger.Tap(Find(button));
        Until(static () => ChallengeUtils.IsSubmitted(Design.ChallengeData.Id));
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        int price = isBought ? (int)GlobalData.GameData!.Items[item]!.Costs.Single().c : 0;
        Assert.Equal((isBought ? item : 0, coins - price + 1800), (Design.EntryData.Items[slot], Coins));
    }

    [Fact]
    public void Whatever_is_bought_on_the_way_the_garden_can_be_seen_to_be_on_its_way_until_it_is_in()
    {
        using var line = BeginOnBadLine();
        Fill();
        OwnAll();
        TryOn(1);
        Finish();
        Until(static () => Find("buyButton").CanReact && Find("submitButton").CanReact);
        HoldUp(line);
        foreach (string button in new[] { "buyButton", "submitButton" }) Finger.Tap(Find(button));
        Until(() => line.DelaysResponseOnce is null && Canvas.TopPopup!.Below<UnpurchasedItemSlideout>() is null);
        Frames(2);
        Assert.NotNull(Find("submitButton").Object.Below<Busy>());
        line.LetGo();
        Until(static () => Canvas.TopScreen!.Below<DesignRewardPanel>() is not null && Canvas.PopupCount == 0);
    }

    [Fact]
    public void What_was_used_up_elsewhere_meanwhile_has_to_be_paid_before_the_garden_goes()
    {
        Fill();
        // An item that is used only once, so that it is clear which slot becomes unpaid.
        var place = Design.SceneData.Spawners.First(IsFree);
        Put(place, static one => !Design.EntryData.Items.Contains(one.Id));
        OwnAll();
        int slot = place.SpawnerIndex, item = Design.EntryData.Items[slot];
        UntilCaughtUp();
        Inventory.Set(new(Table.Item, item, 1));
        Finish();
        Until(static () => UiLocator.Find("Submit") is not null);
        // The game only notices when it submits the garden.
        SpendElsewhere(Goods(item), 1);
        Tap("Submit");
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is null);
        Assert.Contains(StringConstants.EntryErrors.NotEnoughCurrencyForEntry, PopupText);
        Dismiss();
        Assert.Equal(item, Design.EntryData.Items[slot]);
        Assert.Contains(slot, Design.EntryData.Previews);
        Assert.True(Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.Object.IsActive);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Nobody_pays_another_price_for_an_item_than_the_one_that_was_shown()
    {
        ChangeItems("costs = json_replace(costs, '$[0].c', json_extract(costs, '$[0].c') - 1)");
        Fill();
        var (unpaid, coins) = (Design.EntryData.Previews.ToList(), Coins);
        Finish();
        Until(static () => Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.CanBePressed);
        Tap("buyButton");
        Until(static () => PopupText.Contains(StringConstants.Errors.PriceChangedTitle));
        Assert.Equal(coins, Coins);
        Assert.Equal(unpaid, Design.EntryData.Previews);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void A_challenge_that_has_just_ended_takes_no_garden_and_nothing_for_it()
    {
        var challenge = Fill();
        OwnAll();
        int[] items = [.. Design.EntryData.Items];
        Finish();
        // The store covers the submission popup.
        Engine.Get<StoreManager>()!.ShowStorePopup();
        Loop.UtcNow = DateTimeOffset.FromUnixTimeSeconds(challenge.End + 60).UtcDateTime;
        Until(static () => PopupText.Contains(StringConstants.Challenges.TimeExpired));
        Tap(StringConstants.Continue);
        Until(static () => Canvas.PopupCount == 0 && Canvas.IsTopScreen(Screens.LandingScreen));
        Frames(60);
        Assert.Equal(0, Canvas.PopupCount);
        // A device with a slow clock still submits the garden, and the server refuses it.
        var entry = new EntryData { EventId = challenge.Id, Items = [.. items], Users = [.. new int[items.Length]] };
        var late = Answer(ChallengeServices.SubmitChallenge(entry, debitItems: false));
        Assert.Equal(VerrowErrors.Entry.EventEnded.ErrorCode, late.Error?.ErrorCode);
        Assert.All(items.Where(static item => item != 0), static item => Assert.True(Inventory.GetCount(Table.Item, item) > 0));
        Assert.NotEmpty(TakeErrors());
    }

    /// Watches an ad to its end: a visit to a neighbour's garden, or the film of a plant.
    static void Visit()
    {
        Until(static () => Canvas.TopPopup?.Get<HouseAdPopup>() is { IsAnimating: false });
        Until(static () => !Canvas.HasOpenPopupOfType<HouseAdPopup>());
    }

    [Fact]
    public void What_a_video_adds_to_a_garden_lands_on_its_card_and_leaves_with_it()
    {
        ReachLevel(5);
        Fill();
        OwnAll();
        Until(static () => Engine.Get<AdsManager>()!.IsAdsReady("challenge_rewarded"));
        int coins = Coins;
        Finish();
        Tap("Submit");
        Until(static () => Canvas.PopupCount == 0);
        var panel = Canvas.TopScreen!.Below<DesignRewardPanel>()!;
        Frames(180);
        Tap(panel.Object.Below<RewardedVideoButton>()!.Object.Below<Button>()!);
        Visit();
        Until(() => panel.Object.AllBelow<Label>().Any(static label => label.PlainText.EndsWith("2,000", StringComparison.Ordinal)));
        Assert.Equal(coins + 2000, Coins);
        Assert.False(panel.Object.Below<RewardedVideoButton>()!.Object.Below<Button>()!.Interactable);
        Assert.False(panel.Object.Find("turnAdsOffButton")!.IsActive);
        Until(static () => !EffectsLayerController.Controller!.IsAnimating);
        Tap(StringConstants.Claim);
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
    }

    [Fact]
    public void Who_has_been_here_for_long_sees_a_scene_after_some_gardens_until_he_buys_the_pass()
    {
        Server.Controls.SetSetting("ads_placement_post_challenge_submit", """{"Enabled":true,"MinDaySinceInstall":0,"Frequency":1}""");
        Server.Controls.Give(AuthServices.UserId, "1_1", 5000);
        End();
        Begin();
        // At level 5, the next screen would ask for a rating.
        ReachLevel(6);
        Fill();
        OwnAll();
        Until(static () => Engine.Get<AdsManager>()!.CanShowPostSubmitAds
            && Aldervane.Ads.AdsPackage.AdsApi!.IsInterstitialAvailable(new("challenge_interstitial", null)));
        Finish();
        Tap("Submit");
        Visit();
        Until(static () => Canvas.PopupCount == 0);
        Assert.True(Canvas.TopScreen!.Below<DesignRewardPanel>()!.Object.IsActive);
        Tap("No ads");
        Tap("With the Garden Pass, no ads after your gardens");
        Until(static () => Canvas.TopPopup?.Get<SeasonPassInfoPopupV2>() is { IsAnimating: false });
        Frames(60);
        Tap("buyPass");
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is not null && UiLocator.Find("Thank you! From now on it’s quiet here.") is not null);
        Assert.False(Engine.Get<AdsManager>()!.CanShowPostSubmitAds);

        // The server knows of the purchase, so the flag returns on another device.
        LocalStorage.DeleteFlag("player_settings", "has_done_IAP");
        End();
        Begin();
        Until(static () => LocalStorage.GetFlag("player_settings", "has_done_IAP", false));
    }

    [Fact]
    public void Who_is_curious_takes_the_rewards_along_to_what_else_there_is_to_achieve()
    {
        ReachLevel(5);
        Fill();
        OwnAll();
        int coins = Coins;
        Finish();
        Tap("Submit");
        Until(static () => Canvas.PopupCount == 0);
        Tap("Achievements");
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is not null && Canvas.TopPopup?.Get<AchievementsPopup>() is { IsAnimating: false });
        Assert.Equal(coins + 1800, Coins);
        Canvas.ClearPopupStack();
        // The popup must not be open on the next visit.
        Canvas.Transition(Screens.LandingScreen);
        Show<ProfileScreen>();
        Frames(60);
        Assert.False(Canvas.HasOpenPopupOfType<AchievementsPopup>());
    }
}
