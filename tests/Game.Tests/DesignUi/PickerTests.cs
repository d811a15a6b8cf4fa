using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public class PickerTests : PickerTest
{
    [Fact]
    public void One_tap_places_an_item_and_a_second_one_pays_for_it()
    {
        Press(0);
        var item = Items[0];
        int coins = Coins;
        Finger.Tap(Tile(0));
        Finger.Tap(Tile(0));
        Assert.Equal((item.Id, true), (Design.EntryData.Items[0], Design.IsSelectedSpawnerPreview));
        // The price takes a moment to appear, so that a hasty finger pays nothing.
        Finger.Tap(Tile(0).Object.Below<PurchaseButton>()!);
        Frames(30);
        Assert.Equal(coins, Coins);

        var price = Finger.Middle(Tile(0).Object.Below<PurchaseButton>()!.Object);
        Finger.Tap(price);
        Finger.Tap(price);
        Until(() => item.IsOwned());
        Frames(5);
        Assert.Equal((coins - item.Costs[0].c, 5), (Coins, Inventory.GetCount(Table.Item, item.Id)));
        Assert.Equal((item.Id, false, 4), (Design.EntryData.Items[0], Design.IsSelectedSpawnerPreview, Tile(0).Object.Below<Badge>()!.Count));
        Assert.Null(Tile(0).Object.Below<PurchaseButton>());

        Press(1);
        Assert.Equal(item, Items[0]);
    }

    [Fact]
    public void What_stands_in_another_garden_can_be_looked_at_also_when_it_would_not_fit_into_the_open_one()
    {
        var strange = Content.Items.GetAll().First(static item => item.IsOutOfClimate() && !item.IsProgressionLocked());
        Show<EntryDetailsPanel>(new EntryResultData { UserId = AuthServices.UserId, EventId = Design.ChallengeData.Id, Items = [strange.Id] });
        var tile = Canvas.TopScreen!.Below<ItemButton>()!;
        Assert.DoesNotContain(tile.Object.AllBelow<Label>(), static label => label.Text == StringConstants.Items.OutOfClimate);
        Tap(tile);
        Until(() => Canvas.IsTopPopup<ItemDetailsPopup>() && PopupText.Contains(strange.Name));
    }

    [Fact]
    public void Where_the_player_owns_all_that_fits_the_shop_says_so_and_asks_for_no_fewer_filters()
    {
        Press(2);
        foreach (var item in Items.Where(static item => !item.IsOwned())) Inventory.Set(new(Table.Item, item.Id, 1));
        Press(0);
        Press(2);
        // A second press on the tab scrolls to the shop section.
        Press(2);
        string[] notes = [.. Panel.Object.AllBelow<EmptyListNote>().SelectMany(static note => note.Object.AllBelow<Label>()).Select(static label => label.Text)];
        Assert.Equal([StringConstants.Items.AllOwned], notes);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_is_bought_first_for_a_place_replaces_the_note_that_nothing_is_owned(int tab)
    {
        Press(tab);
        Assert.DoesNotContain(Items, ItemUtils.IsOwned);
        var first = Buy();
        var scroll = List.Object.Above<ScrollView>()!;
        if (tab == 2)
        {
            // The list isn't sorted again while only the shop section is in sight. When the player scrolls up, the bought item moves without a jump.
            Assert.True(List.FindIndex(first) > List.Headers[0]);
            scroll.SetToVerticalPosition(List.GetHeaderPosition(0) - 20);
            Frames(5);
            Assert.Equal(List.GetHeaderPosition(0) - 20, scroll.Content.AnchoredPosition.Y, 1f);
        }
        else Until(() => scroll.Content.AnchoredPosition.Y == 0);
        Assert.Null(Panel.Object.Below<EmptyListNote>());
        Assert.True(List.FindIndex(first) < List.Headers[0]);

        Press(2);
        var second = Buy();
        Press(1);
        Assert.True(List.FindIndex(second) < List.Headers[0]);

        ItemData Buy()
        {
            var tile = Panel.Object.AllBelow<ItemButton>().Where(static tile => tile.ItemData?.IsOwned() == false && tile.ItemData.CanPurchase()).MinBy(static tile => tile.Index)!;
            var item = tile.ItemData!;
            Tap(tile);
            Until(() => Design.SelectedItem == item);
            Frames(30);
            Tap(tile.Object.Below<PurchaseButton>()!);
            Until(() => item.IsOwned());
            Settle();
            return item;
        }
    }

    [Fact]
    public void Below_what_is_tried_on_lies_a_bundle_that_has_it_until_the_player_closes_it()
    {
        var slot = Design.SceneData.Spawners.Find(static slot => Manager.GetFittingItems(slot).Exists(IsOffered))!;
        Choose(slot.SpawnerIndex);
        Press(0);
        var items = Items;
        var wanted = items.Find(IsOffered)!;
        var other = items.Find(static item => !item.IsOwned() && !item.IsInBundle(out _, includeDiamondBundles: true) && item.CanPurchase())!;
        TryOn(wanted);
        var row = Panel.Object.Below<ChallengeBundleButton>()!;
        Assert.Contains(row.Rewards, reward => reward.id == wanted.Id);
        (row.StoreItemData!.End, row.StoreItemData.UseStoreFrontEndTime) = (Tollmere.Time.Now + Tollmere.Time.Day, false);
        Frames(2);
        Assert.Contains(row.Object.AllBelow<Label>(), static label => label.Text.Contains(GameConstants.Icons.time));
        var (tile, offer) = (Panel.Object.AllBelow<ItemButton>().First(tile => tile.ItemData == wanted).Rectangle.WorldArea, row.Rectangle.WorldArea);
        Assert.InRange(tile.YMin - offer.YMax, -1, 1);
        // The entries below have moved down to make room for the offer.
        Assert.DoesNotContain(Panel.Object.AllBelow<ItemButton>(),
            one => one.Rectangle.WorldArea.Overlaps(new(offer.X, offer.Y + 2, offer.Width, offer.Height - 4)));

        row.OnClosePressed();
        for (int i = 0; i < 3; i++)
        {
            Frames(3);
            Assert.Null(Panel.Object.Below<ChallengeBundleButton>());
            Panel.SetDirty();
        }
        TryOn(other);
        Assert.Null(Panel.Object.Below<ChallengeBundleButton>());
        Assert.Equal(items, Items);

        void TryOn(ItemData item)
        {
            Manager.SelectItem(slot, item, logUndo: true);
            Settle();
        }
    }

    [Fact]
    public void The_shop_begins_at_its_title_also_below_a_bundle_among_what_is_owned()
    {
        var slots = Design.SceneData.Spawners;
        var (first, second, wanted) = (
            from one in slots
            from other in slots
            where other.SpawnerIndex > one.SpawnerIndex
            from item in Manager.GetFittingItems(one).Intersect(Manager.GetFittingItems(other))
            where IsOffered(item)
            select (one, other, item)).First();
        Server.Controls.Give(AuthServices.UserId, new LineItem(Table.Item, wanted.Id, 1).Key, 1);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        foreach (var slot in (Spawner[])[first, second])
        {
            Choose(slot.SpawnerIndex);
            Press(1);
            Manager.SelectItem(slot, wanted, logUndo: true);
            Settle();
        }
        var (tabs, scroll) = (Panel.Object.Below<Selector>()!, List.Object.Above<ScrollView>()!);
        Assert.True(Panel.Object.Below<ChallengeBundleButton>()!.Index < List.Headers[0]);
        Press(2);
        Frames(30);
        Assert.Equal((2, List.GetHeaderPosition(0)), (tabs.SelectedIndex, scroll.Content.AnchoredPosition.Y));
        scroll.SetToVerticalPosition(List.GetHeaderPosition(0) - 20);
        Frames(2);
        Assert.Equal(1, tabs.SelectedIndex);
    }

    [Fact]
    public void Who_has_bought_a_bundle_sees_that_one_though_its_row_offers_another_by_then()
    {
        foreach (int currency in (int[])[Currency.Coins, Currency.Diamonds])
            Server.Controls.Give(AuthServices.UserId, new LineItem(Table.Currency, currency, 1).Key, 100_000);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Choose(Design.SceneData.Spawners.FindIndex(static slot => Manager.GetFittingItems(slot).Exists(IsOffered)));
        Press(0);
        var wanted = Items.Find(IsOffered)!;
        Manager.SelectItem(Design.SelectedSpawner!, wanted, logUndo: true);
        Settle();
        var row = Panel.Object.Below<ChallengeBundleButton>()!;
        row.OnPricePillPressed();
        row.SetData(new ChallengeBundleButtonData(Items.Find(item => item != wanted)!, new()));
        Until(static () => Canvas.TopPopup?.Get<BundleInfoPopup>() is not null);
        Assert.Equal(wanted.Id, Canvas.TopPopup!.Get<BundleInfoPopup>()!.TransactionItemId);
    }

    static bool IsOffered(ItemData item) => !item.IsOwned() && item.IsInBundle(out var bundle, includeDiamondBundles: false) && bundle.Image is not null;

    [Fact]
    public void An_item_of_a_later_level_shows_what_that_level_brings()
    {
        const int WithTrees = 1032;
        Complete(Manager.TryEnterChallenge(Content.Challenges[WithTrees]));
        Until(static () => Design.ChallengeData.Id == WithTrees && Canvas.TopScreen?.Get<Panel>() is { IsAnimating: false });
        Press(0);
        Choose(Design.SceneData.Spawners.FindIndex(static slot => Manager.GetFittingItems(slot).Exists(IsOfLaterLevel)));
        var item = Items.Find(IsOfLaterLevel)!;
        List.ScrollTo(List.FindIndex<ItemData>(one => one == item));
        Settle();
        Finger.Tap(Panel.Object.AllBelow<ItemButton>().First(tile => tile.ItemData == item));
        Frames(60);
        var tiers = Canvas.TopPopup?.Get<ProgressionPopup>()?.Object.AllBelow<TierLayout>();
        var level = tiers?.FirstOrDefault(tier => tier.Data is LevelRowState { IsOpen: true } shown && shown.Level.Level == item.RequiredLevel);
        Assert.NotNull(level);
        Assert.Equal(0, Design.EntryData.Items[Design.SpawnerIndex]);

        static bool IsOfLaterLevel(ItemData item) => !item.IsOwned() && item.IsProgressionLocked();
    }

    [Fact]
    public void What_friends_lend_has_a_tab_of_its_own_that_says_why_it_is_empty()
    {
        ConfigService.Config["friends_feature_enable"] = "true";
        // The game fetches the player's level again after connecting, which would overwrite the one set below.
        UntilConnected();
        Frames(10);
        foreach (var (level, hasFriends, isRequired, note) in new[]
        {
            (6, true, true, "Soon you can borrow"), (8, false, true, "More fun with friends"),
            (8, true, false, "You can borrow items only for places that the challenge asks for."), (8, true, true, null),
        })
        {
            // Race condition: a response to a request from startup may overwrite the level, so all steps are repeated.
            Until(() =>
            {
                Press(0);
                GlobalData.UserData!.Profile!.PlayerXpState = new Kinloft.Common.PlayerXp.PlayerXpDto { Level = level };
                Manager.Friends = new Lenders(hasFriends);
                Panel.SetData(Design);
                EventManager.Invoke(GameEvent.OnFriendsUpdated);
                Choose(Design.SceneData.Spawners.FindIndex(slot => SpawnerUtilities.IsRequired(slot) == isRequired));
                // The tab has a reminder badge for players without friends until they have opened it, also after friends were updated.
                bool wasReminded = IsReminded();
                Press(3);
                Panel.Object.Below<FreeUseInfoLayout>()!.OnClosePressed();
                return (note is null || Panel.Object.AllBelow<Label>().Any(label => label.Text == note))
                    && (wasReminded, IsReminded()) == (level == 8 && !hasFriends, false);
            }, note ?? "");
        }
        string? cameFrom = null;
        Panel.Listen(AnalyticsEvent.OnFreeUseTabPressed, tab => cameFrom = (string?)tab);
        Press(0);
        Press(3);
        Assert.Equal("all", cameFrom);
        var lent = Tile(1);
        Finger.Tap(lent);
        Assert.Equal((lent.ItemData!.Id, true, 42),
            (Design.EntryData.Items[Design.SpawnerIndex], Design.IsSelectedSpawnerBorrowed, Design.EntryData.Users[Design.SpawnerIndex]));

        bool IsReminded() => Panel.Object.Below<Selector>()!.Tabs[3].Object.Below<Badge>() is not null;
    }

    [Fact]
    public void What_a_friend_has_lent_for_a_place_is_listed_there_as_chosen()
    {
        ConfigService.Config["friends_feature_enable"] = "true";
        UntilCaughtUp();
        GlobalData.UserData!.Profile!.PlayerXpState = new Kinloft.Common.PlayerXp.PlayerXpDto { Level = 8 };
        var friends = new Lenders(hasFriends: true);
        Manager.Friends = friends;
        EventManager.Invoke(GameEvent.OnFriendsUpdated);
        int asked = Design.SceneData.Spawners.FindIndex(SpawnerUtilities.IsRequired);
        var lent = Manager.GetFittingItems(Design.SceneData.Spawners[asked]).Find(static item => item.Id % 2 == 0 && !item.IsLimited())!;
        Choose(asked);
        Manager.SelectFreeUseItem(Design.SceneData.Spawners[asked], new(lent, friends.GetLenders(lent.Id)), logUndo: true);
        Choose(Design.SceneData.Spawners.FindIndex(static slot => !SpawnerUtilities.IsRequired(slot)));
        Choose(asked);
        var tile = Panel.Object.AllBelow<ItemButton>().First(tile => tile.ItemData == lent);
        Tap(StringConstants.Ok);

        // A tap removes a borrowed item like any selected one. Items that their owner no longer lends are not offered.
        Tap(tile);
        Assert.Equal(0, Design.EntryData.Items[asked]);
        friends.TakenBack = lent.Id;
        Press(0);
        Press(3);
        Assert.DoesNotContain(Panel.Object.AllBelow<ItemButton>(), tile => tile.ItemData == lent);
    }

    [Fact]
    public void Where_what_friends_lend_comes_first_beginners_begin_with_what_they_own()
    {
        (ConfigService.Config["sort_default_tab"], ConfigService.Config["friends_feature_enable"]) = ("Friends", "false");
        var first = Templates.Create("SelectionPanel", Canvas.TopScreen!)!.Get<SelectionPanel>()!;
        first.SetData(Design);
        Assert.Equal((3, 1), (first.DefaultSelectorTab, first.Object.Below<Selector>()!.SelectedIndex));
    }

    [Fact]
    public void The_tab_of_what_others_lend_is_told_as_that_of_the_club()
    {
        (ConfigService.Config["friends_feature_enable"], ConfigService.Config["clubs_feature_enabled"]) = ("true", "true");
        UntilConnected();
        List<(string?, string?)> told = [];
        Panel.Listen(AnalyticsEvent.TrackUI, shown =>
        {
            if (shown is UIAnalyticsData { ScreenName: "join_club_tab" or "club_tab" } tab) told.Add((tab.ScreenName, tab.ScreenContent));
        });
        foreach (var (level, club) in new[] { (9, ""), (10, ""), (10, "7") })
        {
            var profile = GlobalData.UserData!.Profile!;
            (profile.PlayerXpState, profile.ClubId) = (new Kinloft.Common.PlayerXp.PlayerXpDto { Level = level }, club);
            Panel.OnTabPressed(3);
            Panel.OnTabPressed(0);
        }
        string garden = AnalyticsUtils.DescribeChallenge(Design.ChallengeData.Id);
        Assert.Equal([("join_club_tab", garden), ("club_tab", garden)], told);
    }

    [Fact]
    public void Before_a_garden_goes_it_shows_what_a_friend_lends_and_what_the_team_gets()
    {
        var friends = new Lenders(hasFriends: true);
        Manager.Friends = friends;
        Manager.CoopEvent = new Event();
        var asked = Design.SceneData.Spawners.Find(SpawnerUtilities.IsRequired)!;
        var free = Design.SceneData.Spawners.FindAll(static slot => !SpawnerUtilities.IsRequired(slot));
        var lent = Manager.GetFittingItems(asked).Find(static item => item.Id % 2 == 0)!;
        Manager.SelectFreeUseItem(asked, new FreeUseButtonData(lent, Manager.Friends.GetLenders(lent.Id)), logUndo: true);
        // The new lender comes first in the list. The garden must keep the one that was chosen.
        friends.Owners.Insert(0, new() { UserId = 43, Name = "Tansy" });
        // Two of the three items are owned, the third is only a preview.
        foreach (var (slot, isOwned) in free.Zip([true, true, false]))
        {
            var item = Manager.GetFittingItems(slot).Find(item => item.CanPurchase() && !item.IsOwned())!;
            if (isOwned) Inventory.Set(new(Table.Item, item.Id, 1));
            Manager.SelectItem(slot, item, logUndo: true);
        }
        Canvas.OpenPopup("SubmissionPopup", Canvas.TopScreen!.Get<DesignScreen>());
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        var borrowed = Canvas.TopPopup!.Below<SubmissionPopupBorrowedItemLayout>()!;
        Assert.Equal([StringConstants.FreeUseItem, lent.Name, "Marigold"], borrowed.Object.AllBelow<Label>().Select(static label => label.Text));
        Assert.StartsWith("+2", Canvas.TopPopup!.Below<SubmissionCoopRewardLayout>()!.Object.AllBelow<Label>().Last().Text);
    }

    sealed class Event : ICoopEvent
    {
        public bool IsLive => true;
        public int CurrencyId => Currency.CoopToken1;
    }

    sealed class Lenders(bool hasFriends) : IFriendsItems
    {
        public bool HasFriends => hasFriends;
        public bool CanBorrowItems => true;
        public long MaxBorrowingAmountPerDay => 1;
        public int TakenBack { get; set; }
        public bool IsItemInMyFriendsItems(int itemId) => itemId % 2 == 0 && itemId != TakenBack;
        public bool IsUserMyFriend(int userId) => userId == 42;
        public List<ProfileData> Owners { get; } = [new() { UserId = 42, Name = "Marigold" }];
        public List<ProfileData> GetLenders(int itemId) => itemId == TakenBack ? [] : Owners;
        public ProfileData? GetLender(int userId) => Owners.Find(one => one.UserId == userId);
    }

    [Fact]
    public void Who_cannot_pay_keeps_the_item_on_trial()
    {
        // The coins are spent on the server, too, because the game may fetch the balance again at any time.
        SpendElsewhere("1_2", Inventory.GetCount(Table.Currency, Currency.Coins) - 3);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Press(0);
        Finger.Tap(Tile(0));
        Frames(30);
        Finger.Tap(Tile(0).Object.Below<PurchaseButton>()!);
        Until(static () => Canvas.TopPopup is not null);
        Assert.True(Design.IsSelectedSpawnerPreview);
        Assert.False(Items[0].IsOwned());
    }

    [Fact]
    public void The_list_follows_every_filter_and_all_of_them_at_once()
    {
        Press(0);
        var all = Items;
        foreach (var type in Panel.SearchBar.FilterTypes.Except([FilterType.Requirement]))
            foreach (var filter in Content.FilterGroups[type])
            {
                Panel.SearchBar.HandleFilterPressed(filter);
                Settle();
                Assert.Equal(all.Where(item => FilterUtils.Evaluate(filter, item)), Items);
                Panel.SearchBar.HandleFilterPressed(filter);
            }
        Settle();
        Assert.Equal(all, Items);

        var groups = Panel.SearchBar.FilterTypes.Except([FilterType.Requirement]).Select(static type => Content.FilterGroups[type]);
        var several = groups.Select(group => group.Find(filter => FilterUtils.Evaluate(filter, all[0]))).OfType<FilterData>().ToList();
        var list = Panel.Object.Below<Container>()!.Object.Above<ScrollView>()!;
        list.SetToVerticalPosition(list.Content.Height - list.Viewport.Height);
        Assert.True(list.Content.AnchoredPosition.Y > 100);
        several.ForEach(Panel.SearchBar.HandleFilterPressed);
        Settle();
        Assert.Equal(0, list.Content.AnchoredPosition.Y);
        Assert.Equal(all.Where(item => several.TrueForAll(filter => FilterUtils.Evaluate(filter, item))), Items);
        // A filter without matches has an inactive chip. A tap on the chip removes the filter.
        var other = Content.FilterGroups[FilterType.Color].Find(filter => !FilterUtils.Evaluate(filter, all[0]))!;
        Panel.SearchBar.HandleFilterPressed(other);
        Settle();
        Until(() => Panel.SearchBar.FindButton(chip => chip.Filter == other) is { IsActive: false });
        Assert.Empty(Items);
        Panel.SearchBar.FindButton(chip => chip.Filter == other)!.OnRemoveFilterButtonPressed();
        Settle();
        Assert.Contains(all[0], Items);
        // The note in the empty list has a button that removes the filter as well.
        Panel.SearchBar.HandleFilterPressed(other);
        Settle();
        Finger.Tap(Panel.Object.Below<EmptyListNote>()!.Object.Below<Button>()!);
        Settle();
        Assert.Contains(all[0], Items);
    }

    [Fact]
    public void What_an_empty_list_offers_to_leave_out_brings_something_back()
    {
        Press(0);
        var all = Items;
        var filters = Panel.SearchBar.FilterTypes.Except([FilterType.Requirement]).SelectMany(static type => Content.FilterGroups[type]).ToList();
        var useful = filters.Find(filter => all.Exists(item => FilterUtils.Evaluate(filter, item)))!;
        var useless = filters.FindAll(filter => !all.Exists(item => FilterUtils.Evaluate(filter, item)));
        Narrow(useless[0], useful);
        Assert.Equal(all.Where(item => FilterUtils.Evaluate(useful, item)), Items);
        Panel.SearchBar.HandleFilterPressed(useful);
        // Neither filter has a match, so removing only one would leave the list empty.
        Narrow(useless[0], useless[1]);
        Assert.Equal(all, Items);

        void Narrow(params FilterData[] by)
        {
            foreach (var filter in by) Panel.SearchBar.HandleFilterPressed(filter);
            Settle();
            Assert.Empty(Items);
            Assert.Contains(StringConstants.Items.RemoveFilters, Panel.Object.Below<EmptyListNote>()!.Object.AllBelow<Label>().Select(static label => label.Text));
            Finger.Tap(Panel.Object.Below<EmptyListNote>()!.Object.Below<Button>()!);
            Settle();
        }
    }

    [Fact]
    public async Task A_plant_that_is_still_to_be_grown_is_nothing_left_in_the_shop()
    {
        Press(2);
        FilterData? wish = null;
        for (int slot = 0; wish is null; slot++)
        {
            Choose(slot);
            var looking = Panel.GetItems();
            Until(() => looking.IsCompleted);
            var (shop, fits) = (Items, SpawnerUtilities.GetSizePredicate(Design.SceneData.Spawners[slot]));
            var hidden = (await looking).Except(shop).Where(item => fits(item)).ToList();
            wish = Content.FilterGroups[FilterType.Trait].Find(filter =>
                hidden.Exists(item => FilterUtils.Evaluate(filter, item)) && shop.Select(item => FilterUtils.Evaluate(filter, item)).Distinct().Count() == 2);
        }
        Panel.SearchBar.HandleFilterPressed(wish);
        Settle();
        foreach (var item in Items) Inventory.Set(new(Table.Item, item.Id, 1));
        Press(0);
        Press(2);
        // The shop has more items that the filter hides, so the note offers to remove it.
        Assert.NotNull(Panel.Object.Below<EmptyListNote>()!.Object.Below<Button>());
    }

    [Fact]
    public void What_was_looked_for_in_a_place_that_takes_other_things_is_the_first_to_go_where_nothing_is_left()
    {
        Press(0);
        var spawners = Design.SceneData.Spawners;
        int other = spawners.FindIndex(slot => !SelectionPanel.CreateFilter(slot)!.Equals(SelectionPanel.CreateFilter(spawners[0])));
        var (before, since) = (Content.FilterGroups[FilterType.Trait][0], Content.FilterGroups[FilterType.Trait][1]);
        Panel.SearchBar.HandleFilterPressed(before);
        Settle();
        Choose(other);
        Panel.SearchBar.HandleFilterPressed(since);
        Settle();
        Assert.Equal([before, since], Panel.SearchBar.RemovableFilters);
    }
}
