using Hollyrest;
using Hollyrest.Backend.Operations;
using Kinloft.Common;
using Stage;
using Tollmere.Ads;
using Tollmere.Econ;
using Tollmere.Transactions;

public class StorePopupTests : PlayingTest
{
    static StoreManager Store => Engine.Get<StoreManager>()!;

    static T Top<T>() where T : Panel
    {
        Until(static () => Canvas.TopPopup?.Get<T>() is { IsAnimating: false });
        return Canvas.TopPopup!.Get<T>()!;
    }

    static StorePopup Open()
    {
        Until(static () => Store.GetStoreFront("BundlesContext") is not null);
        Store.ShowStorePopup();
        return Top<StorePopup>();
    }

    /// Finds an offer in the list of the store or of another popup.
    static StoreButton Find(Panel popup, string id)
    {
        (popup as StorePopup)?.HandleLink($"target={id}");
        StoreButton? found = null;
        Until(() => (found = popup.Object.AllBelow<StoreButton>().FirstOrDefault(button => button.StoreItemData?.Id == id)) is not null);
        Frames(60);
        return found!;
    }

    static void TapPrice(Panel popup, string id) => Finger.Tap(Find(popup, id).Object.Below<PillClaimAnimation>()!.Object);

    void SetPurse(int coins, int diamonds)
    {
        Server.Controls.Give(AuthServices.UserId, "1_2", coins - Coins);
        Server.Controls.Give(AuthServices.UserId, "1_1", diamonds - Diamonds);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
    }

    /// Publishes another order of the store's sections.
    void Arrange(string mainShop)
    {
        Server.Controls.SetSetting("store_mapping_context_order", $$"""{ "MainShop": [{{mainShop}}] }""");
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));
    }

    [Fact]
    public void A_link_opens_the_store_at_once_also_above_a_popup()
    {
        Canvas.OpenPopup<SettingsPopup>();
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "StorePopup?target=Currency");
        Assert.IsType<CompositeStoreData>(Top<StorePopup>().Data);
        Canvas.CloseCurrentPopup();
        Assert.NotNull(Top<SettingsPopup>());
    }

    [Fact]
    public void A_tap_on_the_price_buys_whatever_it_is()
    {
        var store = Open();
        SetPurse(20_000, 5000);
        TapPrice(store, "Terrace");
        Until(static () => (Coins, Inventory.GetCount(Table.Item, 2006)) == (16_500, 5));
        TapPrice(store, "Diamonds_Few");
        Until(static () => (Coins, Diamonds) == (16_000, 5200));
        TapPrice(store, "Coins_First_Purchase");
        Until(static () => (Coins, Diamonds) == (17_100, 4700));
        // The offer for the first purchase is replaced by the regular one.
        Until(() => store.Object.AllBelow<StoreButton>().Any(static button => button.StoreItemData?.Id == "Coins_Few"));
    }

    [Fact]
    public void A_card_that_is_cut_off_comes_into_sight_before_anybody_pays_for_it()
    {
        SetPurse(20_000, 100);
        var card = Find(Open(), "Terrace");
        var scroll = card.Object.Above<ScrollView>()!;
        scroll.SetToVerticalPosition(scroll.Content.AnchoredPosition.Y + 200);
        Frames(2);
        var price = card.Object.Below<PillClaimAnimation>()!.Object;
        Finger.Tap(price);
        Frames(60);
        Assert.Equal((20_000, true), (Coins, scroll.ObjectIsFullyVerticallyVisible(card.Rectangle)));
        Finger.Tap(price);
        Until(static () => Coins < 20_000);
    }

    [Fact]
    public void What_was_bought_of_a_bundle_while_it_was_looked_at_is_counted_in_it()
    {
        ((StoreButtonBundle)Find(Open(), "Terrace")).OnInfoButtonPressed();
        var bundle = Top<BundleInfoPopup>();
        var tile = bundle.Object.AllBelow<RewardItemInfoButton>().First(static one => one.ItemId == 2006);
        SetPurse(100, 9000);
        Tap(tile);
        Top<ItemDetailsPopup>().OnPurchaseButtonPressed();
        Top<OutOfCurrencyPopup>();
        Tap(StringConstants.Convert);
        Until(static () => Inventory.GetCount(Table.Item, 2006) > 0);
        Top<ItemDetailsPopup>().OnClosePressed();
        Top<BundleInfoPopup>();
        Until(() => tile.Object.AllBelow<Badge>().Any(static badge => badge.Object.IsActive && badge.Count > 0));
    }

    [Fact]
    public void What_a_bundle_costs_less_is_written_on_its_card()
    {
        var card = Find(Open(), "Terrace");
        Assert.Contains(card.Object.AllBelow<Label>(), static label => label.Text.StartsWith('−'));
        Assert.All(card.Object.AllBelow<Label>(), label => Assert.True(label.Rectangle.WorldArea.YMin > card.Rectangle.WorldArea.YMin, label.Text));
    }

    [Fact]
    public void Bundles_stand_in_pairs_where_the_window_is_wide()
    {
        var store = Open();
        foreach (var (width, height, inARow) in new[] { (1600, 900, 2), (650, 1400, 1) })
        {
            Canvas.Layers.Canvas.OwnSize = (width, height);
            Frames(60);
            List<Rect> bundles = [.. store.Object.AllBelow<StoreButtonBundle>().Select(static bundle => bundle.Rectangle.WorldArea)];
            Assert.Equal(inARow, bundles.Count(bundle => bundle.YMax == bundles[0].YMax));
            Assert.DoesNotContain(bundles, one => bundles.Exists(other => other != one && other.Overlaps(one)));
        }
    }

    [Fact]
    public void A_gift_that_was_taken_can_make_room_for_bundles()
    {
        Server.Controls.SetSetting("resort_claimed_gifting_tree", "true");
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));
        var store = Open();
        int Place(string id) => store.Object.Below<Container>()!.FindIndex<StoreItemData>(item => item.Id == id);
        Assert.True(Place("Daily_Reward") < Place("Terrace"));
        Complete(Engine.Get<LoginRewardManager>()!.TryClaimDaily());
        Until(static () => Store.GetStoreItemData("Daily_Reward") is { IsClaimed: true });
        // A claimed card stays where it is until the store is filled again, so that it doesn't move under the finger.
        store.SetData(Store.GetCompositeStore());
        store.Refresh();
        Assert.True(Place("Daily_Reward") > Place("Quiet_Corner"));

        // A wide window shows cards in pairs. The claimed card moves behind those as well.
        Canvas.Layers.Canvas.OwnSize = (1600, 900);
        Frames(60);
        var list = store.Object.Below<Container>()!;
        List<Rect> places = [.. Enumerable.Range(0, list.Count).Select(list.GetRect).Where(static place => place.Height > 0)];
        Assert.True(Place("Daily_Reward") > Place("Quiet_Corner"));
        Assert.Null(list[Place("Daily_Reward") - 1]);
        Assert.DoesNotContain(places, one => places.Exists(other => other != one && other.Overlaps(one)));
    }

    [Fact]
    public void The_tab_with_videos_counts_what_is_new_until_it_was_seen()
    {
        Until(static () => Store.GetStoreFront("BundlesContext") is not null);
        Arrange("""
            { "selector": "Free" }, { "layout": "columns", "count": 2 }, { "context": "AdsContext" },
            { "selector": "Bundles" }, { "layout": "columns", "count": 1 }, { "context": "DailyRewardContext" }
            """);
        // Sales on some weekends would count in the same badge.
        GameConstants.Configs.Ads.OfferwallSaleBanner.Sales.Clear();
        // The game's own videos must have loaded before the fake ones replace them.
        Until(static () => AdsManager.HasVideos);
        FakeAds.Start();
        FakeAds.Video.WatchCount = 1;
        int others = Store.BadgeCount;
        FakeAds.Video.WatchCount = 0;
        Assert.Equal(others + 1, Store.BadgeCount);

        var popup = Open();
        var badge = popup.Object.Below<Selector>()!.Tabs[0].Badge!;
        Until(() => badge.Object.Below<Label>()!.Text == " ");
        Assert.Equal(others, Store.BadgeCount);

        Finger.Tap(popup.Object.Below<StoreButtonAd>()!);
        FakeAds.Video.WatchCount++;
        EventManager.Invoke(GameEvent.OnAdsRewardedReward, FakeAds.Video);
        Until(() => !badge.Object.IsActive);

        // The bonus for the first video is available again the next day.
        Loop.UtcNow = Loop.UtcNow.AddDays(1);
        Loop.Step();
        FakeAds.Video.WatchCount = 0;
        int tomorrow = Store.BadgeCount;
        EventManager.Invoke(GameEvent.OnAdsVideoAdsConfigurationLoaded, FakeAds.Video);
        Assert.Equal(tomorrow + 1, Store.BadgeCount);
    }

    [Fact]
    public void The_purse_leads_to_the_store_and_back()
    {
        Until(static () => Store.GetStoreFront("BundlesContext") is not null);
        var purse = Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!;
        Finger.Tap(purse.Object.Below<RewardIcon>()!);
        Top<StorePopup>();
        Until(() => purse.Object.Below<RewardIcon>() is null);
        // The second tap of a double tap doesn't close the store again.
        Finger.Tap(Canvas.Layers.Effects.RaisedObjects.Below<RewardIcon>()!);
        Frames(60);
        Top<StorePopup>();
        Finger.Tap(Canvas.Layers.Effects.RaisedObjects.Below<RewardIcon>()!);
        Until(static () => Canvas.TopPopup is null);
    }

    [Fact]
    public void From_what_is_in_a_bundle_the_purse_leads_back_to_the_shelves()
    {
        var button = Find(Open(), "Terrace");
        ((StoreButtonBundle)button).OnInfoButtonPressed();
        Top<BundleInfoPopup>();
        Finger.Tap(Canvas.Layers.Effects.RaisedObjects.Below<RewardIcon>()!);
        Top<StorePopup>();
        Frames(60);
        Assert.Equal(1, Canvas.PopupCount);
    }

    [Fact]
    public void Whoever_thinks_better_of_a_bundle_is_back_among_its_contents()
    {
        var button = Find(Open(), "Starter Pack");
        ((StoreButtonBundle)button).OnInfoButtonPressed();
        int diamonds = Diamonds;
        Top<BundleInfoPopup>().OnPricePillPressed();
        Tap(StringConstants.NotNow);
        Top<BundleInfoPopup>().OnPricePillPressed();
        Tap("YES");
        Until(() => Diamonds == diamonds - 1000);
    }

    [Fact]
    public void Fingers_in_a_hurry_pay_once()
    {
        var price = Find(Open(), "Terrace").Object.Below<PillClaimAnimation>()!.Object;
        int coins = Coins;
        for (int i = 0; i < 5; i++) Finger.Tap(price);
        Until(() => Coins < coins);
        Frames(60);
        Assert.Equal((coins - 3500, 5), (Coins, Inventory.GetCount(Table.Item, 2006)));
    }

    [Fact]
    public void Diamonds_are_asked_for_twice()
    {
        var store = Open();
        int diamonds = Diamonds;
        TapPrice(store, "Starter Pack");
        Top<BundleInfoPopup>();
        Assert.Equal(diamonds, Diamonds);
        Tap(StringConstants.Yes);
        Until(() => Diamonds == diamonds - 1000);
    }

    [Fact]
    public void A_bundle_tells_how_many_one_has_and_counts_them_up_once_they_have_come()
    {
        const int Birch = 1003;
        Server.Controls.Give(AuthServices.UserId, $"2_{Birch}", 3);
        SetPurse(coins: 0, diamonds: 1100);
        TapPrice(Open(), "Starter Pack");
        var birch = Top<BundleInfoPopup>().Object.AllBelow<RewardItemInfoButton>().First(static item => item.ItemId == Birch);
        Assert.Contains("3", Words());
        Tap(StringConstants.Yes);
        Until(static () => Inventory.GetCount(Table.Item, Birch) == 8);
        Assert.Contains("3", Words());
        Until(() => Words().Contains("8"));

        IEnumerable<string> Words() => birch.Object.AllBelow<Label>().Select(static label => label.Text);
    }

    [Fact]
    public void Whoever_leaves_the_store_right_after_buying_finds_it_in_the_purse()
    {
        var store = Open();
        var (purse, diamonds) = (Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!, Diamonds);
        TapPrice(store, "Diamonds_Few");
        store.OnClosePressed();
        Until(() => Diamonds == diamonds + 200 && Canvas.TopPopup is null);
        Until(() => purse.DiamondCount == diamonds + 200);
    }

    [Fact]
    public void Whoever_leaves_a_bundle_as_it_bursts_open_finds_the_next_one_whole()
    {
        ((StoreButtonBundle)Find(Open(), "Terrace")).OnInfoButtonPressed();
        var bundle = Top<BundleInfoPopup>();
        bundle.OnPricePillPressed();
        Until(() => bundle.Object.Find("below")!.Get<CanvasGroup>()!.Alpha == 0);
        bundle.OnClosePressed();

        TapPrice(Top<StorePopup>(), "Starter Pack");
        Assert.Same(bundle, Top<BundleInfoPopup>());
        Assert.All(["above", "below"], part => Assert.Equal(1, bundle.Object.Find(part)!.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void What_was_bought_for_the_day_steps_back()
    {
        var store = Open();
        TapPrice(store, "Diamonds_Few");
        var pack = store.Object.AllBelow<StoreButtonCurrency>().First(static button => button.StoreItemData?.Id == "Diamonds_Few");
        Until(() => pack.Object.AllBelow<Label>().Any(static label => label.Text == StringConstants.Claimed));
        Assert.Equal(0.35f, pack.Object.Below<SaturationController>()!.Saturation);
        Assert.Contains(pack.Object.AllBelow<Label>(), static label => label.Text == "200" && label.Color == GameConstants.Colors.DisabledGrey);
    }

    [Fact]
    public void Whoever_has_brought_a_friend_claims_the_reward_in_the_store_and_no_shelf_moves()
    {
        ReachLevel(5);
        var achievements = Engine.Get<AchievementsManager>()!;
        Complete(achievements.FetchAchievementProgress());
        Complete(AchievementsServices.DebugAddAchievementProgress(achievements.InviteAchievement!.CmsData.Id, 1));
        Complete(achievements.FetchAchievementProgress());
        var store = Open();
        var list = store.Object.Below<Container>()!;
        var row = store.Object.Below<StoreButtonInviteReward>()!;
        Until(() => row.Object.Below<AchievementItemLayout>() is not null);
        float[] heights = [.. Enumerable.Range(0, list.Count).Select(i => list.GetRect(i).Height)];
        Finger.Tap(row.Object.Below<AchievementItemLayout>()!);
        Until(() => row.Object.Below<AchievementItemLayout>() is { IsClaiming: true });
        Until(() => row.Object.Below<AchievementItemLayout>() is not { IsClaiming: true });
        Assert.Equal(heights, Enumerable.Range(0, list.Count).Select(i => list.GetRect(i).Height));
    }

    [Fact]
    public void What_an_invited_friend_has_brought_waits_where_the_stores_badge_leads()
    {
        ReachLevel(5);
        var invites = Engine.Get<InviteManager>()!;
        Complete(invites.FetchProgress());
        var store = Open();
        // The friend accepts the invitation while the store is open.
        invites.DebugAddProgress(1);
        Until(() => store.Object.Below<InviteFriendsProgressLayout>() is not null);
        var (diamonds, badge) = (Diamonds, Store.BadgeCount);
        invites.Listen(GameEvent.OnStoreBadgeCountUpdated, () => badge = Store.BadgeCount);
        Tap(store.Object.Below<InviteFriendsProgressLayout>()!.Object.Below<Button>()!);
        Until(() => Diamonds == diamonds + 150);
        Assert.Equal(Store.BadgeCount, badge);

        Canvas.CloseCurrentPopup();
        Until(static () => Canvas.TopPopup is null);
        Assert.Null(Open().Object.Below<InviteFriendsProgressLayout>());
    }

    [Fact]
    public void After_a_video_the_store_opens_where_the_next_one_is_and_does_so_once()
    {
        var tabs = Open().Object.Below<Selector>()!;
        Canvas.CloseCurrentPopup();
        EventManager.Invoke(GameEvent.OnAdsRewardedReward, new VideoData("store_rewarded"));
        foreach (string tab in (string[])["Free", "Bundles"])
        {
            Until(static () => Canvas.TopPopup is null);
            Frames(60);
            var list = Open().Object.Below<ScrollView>()!.Content;
            float place = list.AnchoredPosition.Y;
            Frames(60);
            Assert.Equal((tab, place), (tabs.TabDatas[tabs.SelectedIndex].Key, list.AnchoredPosition.Y));
            Canvas.CloseCurrentPopup();
        }
    }

    [Fact]
    public void Whoever_lacks_coins_finds_what_brings_them_and_has_what_was_wanted()
    {
        SetPurse(coins: 100, diamonds: 600);
        Until(static () => Store.GetStoreFront("CoinsContext") is not null);
        var pot = GlobalData.GameData!.Items.Get(2007)!;
        Assert.False(Answer(Store.BuyItem(pot)).Success);

        // The popup doesn't offer packs that cost coins or more diamonds than the player has.
        SetPurse(coins: 100, diamonds: 500);
        var popup = Top<OutOfCurrencyPopup>();
        if (pot.Costs[0].c - 100 <= 500) Tap(StringConstants.Convert);
        else TapPrice(popup, "Coins_First_Purchase");
        Until(() => Inventory.GetCount(Table.Item, pot.Id) == 5);
        Until(static () => Canvas.TopPopup is null);
    }

    [Fact]
    public void What_the_coins_were_for_is_marked_in_the_bundle_that_has_it()
    {
        const int Cherry = 1001;
        // The bundle is only sold on some days of the month.
        Loop.UtcNow = Loop.UtcNow.AddDays(20 - Loop.UtcNow.Day).AddMonths(1);
        Until(static () => Store.GetStoreItemData("Cherry_Walk") is not null);
        SetPurse(coins: 100, diamonds: 1700);
        Assert.False(Answer(Store.BuyItem(GlobalData.GameData!.Items.Get(Cherry)!)).Success);
        Assert.Equal(1, Top<OutOfCurrencyPopup>().Object.AllBelow<StoreBundleTileItem>().Single().Object.Find("highlight")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Whoever_lacks_coins_for_a_tree_may_have_it_in_a_bundle_for_diamonds()
    {
        const int Birch = 1003;
        Until(static () => Store.GetStoreFront("NewUserContext") is not null);
        SetPurse(coins: 100, diamonds: 1100);
        Assert.False(Answer(Store.BuyItem(GlobalData.GameData!.Items.Get(Birch)!)).Success);
        Assert.Contains(Top<OutOfCurrencyPopup>().Object.AllBelow<Label>(), static label => label.Text.EndsWith("or get it in the bundle."));
        TapPrice(Top<OutOfCurrencyPopup>(), "Starter Pack");
        Top<BundleInfoPopup>();
        Tap(StringConstants.Yes);
        Until(static () => Inventory.GetCount(Table.Item, Birch) == 5);
        // Closes the popups with the contents of the bundle and its seeds.
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is BundleInfoPopup { IsAnimating: false } or NurtureSeedPackBoxPopup { IsAnimating: false })
                Canvas.TopPopup.Get<Panel>()!.OnClosePressed();
            return Canvas.TopPopup is null;
        });
        // The tree from the bundle replaces the purchase, so the coins aren't spent.
        Assert.Equal((100, 100, 5), (Coins, Diamonds, Inventory.GetCount(Table.Item, Birch)));
        Assert.Equal(100, Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!.DiamondCount);
    }

    [Fact]
    public void What_the_server_gives_by_itself_counts_up_in_the_purse()
    {
        SetPurse(coins: 20_000, diamonds: 100);
        var purse = Canvas.FindUITarget("currencyButton")!.Get<CurrencyButton>()!;
        Until(() => (purse.CoinCount, purse.DiamondCount) == (20_000, 100));
        SetPurse(coins: 21_200, diamonds: 40);
        Until(() => purse.CoinCount is > 20_000 and < 21_200);
        Until(() => (purse.CoinCount, purse.DiamondCount) == (21_200, 40));
    }

    [Fact]
    public void Every_pack_of_the_store_shines_in_turn()
    {
        var store = Open();
        store.HandleLink("target=Currency");
        var shining = new HashSet<string>();
        for (double passed = 0; passed < 10; passed += 1 / 60.0)
        {
            Loop.Step();
            var packs = store.Object.AllBelow<StoreButtonCurrency>();
            var bright = packs.Where(static pack => pack.Object.AllBelow<Particles>().Any(static sparks => sparks.Count > 0));
            shining.UnionWith(bright.Select(static pack => pack.StoreItemData!.Id));
        }
        Assert.Equal(6, shining.Count);
    }

    [Fact]
    public void Whoever_lacks_diamonds_for_a_bundle_has_it_right_after_buying_some()
    {
        var store = Open();
        SetPurse(coins: 20_000, diamonds: 300);
        TapPrice(store, "Starter Pack");
        var bundle = Top<BundleInfoPopup>();
        Tap(StringConstants.Yes);
        TapPrice(Top<OutOfCurrencyPopup>(), "Diamonds_Pot");
        Until(static () => (Coins, Diamonds) == (18_200, 100));
        Until(() => bundle.BundleData is null or { IsClaimed: true });
        Frames(60);
        // The diamond pack that was bought on the way is sold out, too.
        Until(() => store.Object.Below<Container>()!.FindIndex<StoreItemData>(static item => item is { Id: "Diamonds_Pot", IsClaimed: true }) >= 0);
        // The bundle has left the shelf because it was bought, so there is no message that it has expired.
        Assert.Empty(Scene.All<MessageBox>());
    }

    [Fact]
    public void Whoever_lacks_diamonds_for_a_pass_has_it_right_after_buying_some()
    {
        var passes = Engine.Get<SeasonPassManager>()!;
        Until(() => passes.RegularSeasonPassData is not null);
        // The price depends on the day of the season.
        long price = Store.GetSeasonPassListing(passes.RegularSeasonPassData!)!.Costs.Single().c;
        SetPurse(coins: 20_000, diamonds: 500);
        SeasonPassManager.ShowActivatePopup(passes.RegularSeasonPassData);
        Top<SeasonPassInfoPopupV2>().OnPurchasePressed();
        TapPrice(Top<OutOfCurrencyPopup>(), "Diamonds_Pot");
        Until(() => passes.RegularSeasonPassData is { IsPaid: true } && Canvas.TopPopup is null);
        Assert.Equal((18_200, 1300 - price), (Coins, Diamonds));
    }

    [Fact]
    public void Whoever_lacks_coins_for_a_step_of_an_offer_goes_on_once_they_are_exchanged()
    {
        ReachLevel(3);
        var offers = Engine.Get<EndlessOfferManager>()!;
        Complete(offers.FetchProgress());
        var offer = offers.GetVisibleEndlessOffers().Single();
        int step = Enumerable.Range(0, offer.Count).First(i => offer.GetStoreItemData(i)?.Costs.Exists(LineItemUtils.IsCoins) == true);
        Complete(EndlessOfferService.DebugSetProgress([offer.RewardTrackId], step, resetRewards: false));
        Complete(offers.FetchProgress());
        SetPurse(coins: 100, diamonds: 9000);

        Canvas.OpenPopup<EndlessOfferPopup>(offer);
        var stones = Top<EndlessOfferPopup>().Object.AllBelow<EndlessOfferItemLayout>().ToList();
        Finger.Tap(stones[1]);
        Frames(40);
        Assert.Null(Canvas.TopPopup?.Get<OutOfCurrencyPopup>());
        // A tap anywhere on the open step buys it, not only on the price.
        var stone = stones[0].Rectangle.WorldArea;
        Finger.Tap(new System.Numerics.Vector2(stone.Center.X - 100, stone.YMin + 40));
        Tap(StringConstants.Convert);
        Until(() => offer.NextReward == (step + 1) % offer.Count);
    }

    [Fact]
    public void Of_several_offers_the_one_that_ends_leaves_the_store_and_its_badge()
    {
        ReachLevel(3);
        var offers = Engine.Get<EndlessOfferManager>()!;
        Complete(offers.FetchProgress());
        var steps = new RewardTrackData();
        var thing = GlobalData.GameData!.Items.GetAll().First(static one => !one.IsFromActiveEndlessOffer());
        steps.Set(new RewardTrackCMSData { Required = [1], Rewards = [[new(Table.Currency, Currency.Coins, 50), new(Table.Item, thing.Id, 1)]] });
        int another = GlobalData.GameData!.EndlessOffers.GetAll().First(row => offers.GetEndlessOfferData(row.Id) is null).Id;
        var ending = new EndlessOfferData(new() { Id = another, Enabled = true, End = Tollmere.Time.Now + 600 }, steps, null);
        offers.Offers = [.. offers.Offers, ending];
        Store.UpdateBadges();
        var store = Open();
        Assert.Equal(2, Banners().Count());
        // The store marks new offers as seen by then.
        Frames(120);
        int badge = Store.BadgeCount;
        Assert.True(thing.IsFromActiveEndlessOffer());

        Loop.UtcNow += TimeSpan.FromMinutes(11);
        Tollmere.Time.SetDirty();
        Assert.False(thing.IsFromActiveEndlessOffer());
        Until(() => Banners().Count() == 1);
        Until(() => Store.BadgeCount == badge - 1);

        IEnumerable<EndlessOfferBannerLayout> Banners() => store.Object.AllBelow<EndlessOfferBannerLayout>();
    }

    [Fact]
    public void Whoever_exchanges_diamonds_and_hears_nothing_for_long_is_told_so()
    {
        using var line = BeginOnBadLine();
        SetPurse(coins: 100, diamonds: 9000);
        Until(static () => Store.GetStoreFront("CoinsContext") is not null);
        Assert.False(Answer(Store.BuyItem(GlobalData.GameData!.Items.Get(2007)!)).Success);
        line.DelaysResponseOnce = "verrow-store/exchange";
        Tap(StringConstants.Convert);
        Frames(60);
        // A popup with a pending purchase can't be closed.
        Canvas.TopPopup!.Get<PopupScrim>()!.OnScrimTapped();
        InputManager.OnBackPressed();
        Frames(60);
        Assert.True(Canvas.IsTopPopup<OutOfCurrencyPopup>());
        Until(static () => PopupText.Contains(StringConstants.Errors.TimeOutTitle));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.TopPopup is null);
        TakeErrors();
    }

    [Fact]
    public void Whoever_buys_diamonds_is_not_asked_for_diamonds()
    {
        var store = Open();
        SetPurse(coins: 100, diamonds: 9000);
        TapPrice(store, "Diamonds_Crate");
        var popup = Top<OutOfCurrencyPopup>();
        Assert.Null(popup.Object.Below<SimpleConversionGroup>());
        Assert.Empty(popup.Object.AllBelow<StoreButton>());
        Assert.Equal(9000, Diamonds);
    }

    [Fact]
    public void What_is_sold_out_today_is_no_way_out()
    {
        var store = Open();
        SetPurse(coins: 20_000, diamonds: 500);
        TapPrice(store, "Diamonds_Crate");
        Until(static () => Diamonds == 3500 && Store.GetStoreItemData("Diamonds_Crate") is { IsClaimed: true });
        SetPurse(coins: 20_000, diamonds: 1000);
        TapPrice(store, "Coins_Pot");
        var popup = Top<OutOfCurrencyPopup>();
        Assert.DoesNotContain(popup.Object.AllBelow<StoreButton>(), static button => button.StoreItemData?.Id == "Diamonds_Crate");
    }

    [Fact]
    public void A_bundle_that_ends_before_ones_eyes_makes_room_for_the_next_days()
    {
        var store = Open();
        string ending = Store.GetStoreFront("BundlesContext")!.Items.First(static item => item.End > 0).Id;
        var button = Find(store, ending);
        Loop.UtcNow = Tollmere.Time.ToUtcTime(button.StoreItemData!.End).AddSeconds(1);
        Until(() => Store.GetStoreFront("BundlesContext")!.Items is var bundles
            && bundles.TrueForAll(item => item.Id != ending) && bundles.Exists(static item => item.End > 0));
        Until(() => !store.Object.AllBelow<StoreButton>().Any(button => button.StoreItemData?.Id == ending));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_still_reads_about_a_bundle_when_it_ends_is_told_so_once(bool readsAboutOneThing)
    {
        var store = Open();
        string ending = Store.GetStoreFront("BundlesContext")!.Items.First(static item => item.End > 0).Id;
        var button = Find(store, ending);
        Finger.Tap(button.Object.AllBelow<LayoutPressHandler>().Last().Object);
        var bundle = Top<BundleInfoPopup>();
        if (readsAboutOneThing) Tap(bundle.Object.Below<RewardItemInfoButton>()!);
        if (readsAboutOneThing) Until(() => Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false } top && top != bundle);
        int coins = Coins;
        Loop.UtcNow = Tollmere.Time.ToUtcTime(button.StoreItemData!.End).AddSeconds(1);
        if (readsAboutOneThing)
        {
            Frames(30);
            Assert.Equal(3, Canvas.PopupCount);
            Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        }
        Top<MessageBox>();
        Tap(StringConstants.Okay);
        Top<StorePopup>();
        Assert.Equal((1, coins), (Canvas.PopupCount, Coins));
    }

    [Fact]
    public void Whoever_comes_back_to_the_store_the_next_day_finds_that_days_bundles()
    {
        var today = Open().Object.AllBelow<StoreButtonBundle>().Select(static bundle => bundle.StoreItemData!).First(static item => item.End > 0);
        Canvas.PushPopup<SettingsPopup>();
        Top<SettingsPopup>();
        Loop.UtcNow = Tollmere.Time.ToUtcTime(today.End).AddSeconds(1);
        Until(() => Store.GetStoreFront("BundlesContext")!.Items.TrueForAll(item => item.Id != today.Id));
        Frames(60);
        Canvas.CloseCurrentPopup();
        Top<StorePopup>();
        var tomorrow = Store.GetStoreFront("BundlesContext")!.Items.First(static item => item.End > 0);
        Until(() => Canvas.TopPopup!.AllBelow<StoreButton>().Any(button => button.StoreItemData!.Id == tomorrow.Id));
    }

    [Fact]
    public void Whoever_gets_the_missing_diamonds_but_no_answer_about_the_bundle_goes_on_where_he_was()
    {
        using var line = BeginOnBadLine();
        var store = Open();
        SetPurse(coins: 20_000, diamonds: 300);
        TapPrice(store, "Starter Pack");
        Tap(StringConstants.Yes);
        var missing = Top<OutOfCurrencyPopup>();
        line.DropsResponsesOf = "Starter Pack";
        TapPrice(missing, "Diamonds_Pot");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Tap(StringConstants.Ok);
        // The bundle's seeds open although its response was lost.
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is { IsAnimating: false } seeds) seeds.OnClosePressed();
            return Canvas.IsTopPopup<BundleInfoPopup>();
        });
        TakeErrors();
    }

    [Fact]
    public void What_was_bought_without_an_answer_isnt_for_sale_again_once_there_is_one()
    {
        using var line = BeginOnBadLine();
        var store = Open();
        line.DelaysResponseOnce = "store/internal/purchase";
        TapPrice(store, "Diamonds_Few");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Tap(StringConstants.Ok);
        line.LetGo();
        Until(() => store.Object.AllBelow<StoreButton>().Any(static button => button.StoreItemData is { Id: "Diamonds_Few", IsClaimed: true }));
        TakeErrors();
    }

    /// The regular offer has the same price and half the value, and takes the place of the one that was bought. A retry must not buy it.
    [Fact]
    public void Whoever_tries_again_what_he_has_without_an_answer_doesnt_buy_what_takes_its_place()
    {
        using var line = BeginOnBadLine();
        var store = Open();
        SetPurse(coins: 100, diamonds: 9000);
        (line.DropsResponsesOf, line.DropsOnce) = ("store/internal/purchase", true);
        TapPrice(store, "Coins_First_Purchase");
        Until(static () => Canvas.ErrorPopupCount > 0 && Store.GetStoreItemData("Coins_First_Purchase") is null);
        Frames(300);
        Tap(StringConstants.Ok);
        Frames(60);
        TapPrice(store, "Coins_First_Purchase");
        Until(() => Find(store, "Coins_Few") is { IsAnimating: false });
        Assert.Equal((1200, 8500), (Coins, Diamonds));
        TakeErrors();
    }

    [Fact]
    public void Seeds_that_were_bought_are_shown_while_their_check_mark_still_stands()
    {
        Until(static () => Store.GetStoreFront("SeedPackBoxContext") is not null);
        Arrange("""{ "layout": "columns", "count": 1 }, { "context": "SeedPackBoxContext" }""");
        var box = Find(Open(), "Seeds_Meadow");
        Finger.Tap(box.Object.Below<PillClaimAnimation>()!.Object);
        Until(static () => Canvas.IsTopPopup<NurtureSeedPackBoxPopup>());
        Assert.True(box.IsAnimating);
    }

    [Fact]
    public void A_price_that_has_changed_since_is_told_and_nobody_pays_it_unseen()
    {
        var store = Open();
        Store.GetStoreItemData("Terrace")!.StoreListing!.Debit!.Adjustments![0].Quantity = 3000;
        store.SetData(Store.GetCompositeStore());
        store.Refresh();
        // The server sells for 3500. Its store has a new version on the next day, so the game fetches the prices again.
        new ServerConsole(Server).Answer("later 24");
        int coins = Coins;
        TapPrice(store, "Terrace");
        Top<MessageBox>();
        Assert.NotEmpty(TakeErrors());
        Tap(StringConstants.Ok);
        Until(() => Top<StorePopup>().Object.AllBelow<StoreButton>().Any(static button => button.StoreItemData is { Id: "Terrace", Costs: [{ c: 3500 }] }));
        Assert.Equal(coins, Coins);
        TapPrice(store, "Terrace");
        Until(() => Coins == coins - 3500);
    }

    [Fact]
    public void What_the_server_no_longer_sells_costs_nothing()
    {
        Open();
        int coins = Coins;
        var gone = Store.GetStoreItemData("Terrace")!;
        gone.Id = "Gone";
        Assert.False(Answer(Store.BuyStoreItem(gone)).Success);
        Until(static () => Canvas.TopPopup?.Get<MessageBox>() is not null);
        Assert.Equal(coins, Coins);
        Assert.Contains($"{Errors.Store.StoreListingNotFound.ErrorCode}", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Without_a_layout_that_can_be_read_the_usual_one_shows()
    {
        Server.Controls.SetSetting("store_mapping_context_order", "no layout at all");
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));
        Assert.Equal(["Bundles", "Currency", "Free"], Open().Object.Below<Selector>()!.TabDatas.Select(static tab => tab.Key));
        TakeErrors();
    }

    [Theory]
    [InlineData("""{ "MainShop": [] }""")]
    [InlineData("""{ "OOCShop": [{ "context": "DiamondsContext" }] }""")]
    public void A_store_of_which_the_layout_says_nothing_is_empty(string published)
    {
        Server.Controls.SetSetting("store_mapping_context_order", published);
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));
        Assert.Null(Open().Object.Below<StoreButton>());
    }

    [Fact]
    public void Commands_that_nobody_knows_are_passed_over()
    {
        Arrange("""{ "dance": 3 }, "what", { "layout": "spiral" }, { "layout": "columns", "count": 1 }, { "context": "BundlesContext" }""");
        Find(Open(), "Terrace");
        Assert.NotEmpty(TakeErrors());
    }
}
