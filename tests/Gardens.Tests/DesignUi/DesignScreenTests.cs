using System.Numerics;
using Hollyrest;
using Stage;
using Tollmere;
using Tollmere.Econ;

/// A garden with the real content, from the first icon to the reward.
public sealed class DesignScreenTests : PlayingTest
{
    static DesignManager Manager => Engine.Get<DesignManager>()!;
    static DesignData Design => Manager.DesignData!;
    static DesignScreen Screen => Canvas.TopScreen!.Get<DesignScreen>()!;

    static IEnumerable<Spawner> Required => Design.SceneData.GetAllRequiredSpawnersIds().Select(static id => Design.SceneData.Spawners[id]);

    static ChallengeData Enter()
    {
        var challenge = ChallengeUtils.GetLive().First(static one => one.Rules.Count > 0 && one.LevelLock <= GlobalData.Level);
        Open(challenge);
        return challenge;
    }

    static void Open(ChallengeData challenge)
    {
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(challenge));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
    }

    static void Put(Spawner slot, Predicate<ItemData> fits)
    {
        Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        var offered = Manager.GetFittingItems(slot).Where(item => (item.IsOwned() || item.ShowInShop() && !item.IsProgressionLocked()) && fits(item));
        Manager.SelectItem(slot, offered.MinBy(static item => item.Costs.Sum(static cost => cost.c)), logUndo: true);
    }

    static void FillWhatIsAskedFor()
    {
        foreach (var rule in RuleUtils.GetRules(Design.ChallengeData))
            while (!RuleUtils.Evaluate(rule, Design.EntryData, out _, checkPreviews: true))
                Put(RuleUtils.GetSpawnerForRule(rule, Design)!, item => RuleUtils.Evaluate(rule, item));
        foreach (int slot in Design.SceneData.GetAllRequiredSpawnersIds().Where(static slot => Design.EntryData.Items[slot] == 0))
            Put(Design.SceneData.Spawners[slot], static _ => true);
        Screen.DeselectSelectedSpawner();
    }

    static void FinishAndPay()
    {
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        while (Design.EntryData.Previews.Count is > 0 and var unpaid)
        {
            // The next item slides in before it can be bought, so that a double tap buys only one.
            Until(static () => Canvas.TopPopup!.Below<UnpurchasedItemSlideout>()!.CanBePressed);
            Tap("buyButton");
            Until(() => Design.EntryData.Previews.Count < unpaid);
        }
    }

    static void HandIn()
    {
        int heard = 0;
        Action hear = () => heard++;
        EventManager.AddListener(AudioEvent.OnConfirm, hear);
        Tap("Submit");
        EventManager.RemoveListener(AudioEvent.OnConfirm, hear);
        Assert.Equal(1, heard);
        Until(static () => Canvas.PopupCount == 0);
        Frames(60);
    }

    [Fact]
    public void What_is_tried_on_is_paid_before_a_garden_is_handed_in_once_and_then_it_pays()
    {
        var challenge = Enter();
        Assert.False(Screen.AllRequirementsMet);
        // A press on the sky selects nothing.
        Screen.Object.Below<DesignView>()!.OnViewportPressed(new(0.5f, 0.99f));
        Assert.Null(Design.SelectedSpawner);
        FillWhatIsAskedFor();
        Assert.True(Screen.AllRequirementsMet);
        FinishAndPay();
        long experience = DesignScreen.Experience;
        HandIn();
        Assert.True(ChallengeUtils.IsSubmitted(challenge.Id));
        Assert.True(DesignScreen.Experience > experience);
        foreach (var size in ((int, int)?[])[(1624, 1000), (750, 1624), null])
        {
            Canvas.Layers.Canvas.OwnSize = size;
            Frames(30);
            Assert.False(Area("photo").Overlaps(Area("detailsColumn")));
        }
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));

        static Rect Area(string part) => Screen.Object.Below<DesignRewardPanel>()!.Object.Find(part)!.Rectangle!.WorldArea;
    }

    [Fact]
    public void What_is_put_into_a_garden_is_heard_from_one_place()
    {
        Enter();
        var slot = Design.SceneData.Spawners.First(static slot => Manager.GetFittingItems(slot).Exists(IsHeard));
        Put(slot, IsHeard);
        Until(() => slot.Instance?.Below<SoundSource>() is not null);
        Frames(30);
        Assert.Distinct(slot.Instance!.AllBelow<SoundSource>().Select(static source => source.Name));

        static bool IsHeard(ItemData item) =>
            item.ShowInShop() && !item.IsProgressionLocked() && AudioControllerUtils.SelectSpawn(GlobalData.GameData!.ItemDetails[item.Id]) != 0;
    }

    [Fact]
    public void Whoever_comes_back_to_his_garden_goes_on_where_he_was()
    {
        Enter();
        FillWhatIsAskedFor();
        var slot = Required.Last();
        Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        Frames(60);
        var (item, panel) = (Design.SelectedItem, Screen.SelectionPanel);
        panel.Object.Below<Selector>()!.PressTab(0);
        Frames(30);
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        Until(static () => Canvas.PopupCount == 0);
        IsAsItWas();

        Canvas.Transition<ProfileScreen>(GlobalData.UserId);
        Frames(30);
        InputManager.OnBackPressed();
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        Frames(30);
        IsAsItWas();

        void IsAsItWas()
        {
            Assert.Equal((slot, item), (Design.SelectedSpawner, Design.SelectedItem));
            Assert.Equal((slot, 0), (panel.SelectedSpawner, panel.Object.Below<Selector>()!.SelectedIndex));
        }
    }

    [Fact]
    public void New_content_waits_until_the_garden_is_handed_in()
    {
        var (challenge, content) = (Enter(), GlobalData.GameData);
        FillWhatIsAskedFor();
        int[] placed = [.. Design.EntryData.Items];
        Complete(Engine.Get<GameDataManager>()!.FetchGameData(force: true, updateConfigs: true));
        FinishAndPay();
        Assert.Same(content, GlobalData.GameData);
        Assert.Equal(placed, Design.EntryData.Items);
        HandIn();
        Tap("Claim");
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        Assert.NotSame(content, GlobalData.GameData);
        Assert.True(ChallengeUtils.IsSubmitted(challenge.Id));
    }

    /// A previewed item in an optional slot stays as well.
    [Fact]
    public void Without_a_connection_a_garden_cannot_be_handed_in_and_everything_stays()
    {
        Enter();
        FillWhatIsAskedFor();
        Own();
        var free = Design.SceneData.Spawners.First(static slot =>
            Design.EntryData.Items[slot.SpawnerIndex] == 0 && slot.ShowIcon && !SpawnerUtilities.IsRequired(slot));
        Put(free, static item => !item.IsOwned());
        int[] placed = [.. Design.EntryData.Items];
        Screen.OnFinishPressed();
        Until(static () => Canvas.TopPopup?.Get<SubmissionPopup>() is { IsAnimating: false });
        Server.Dispose();
        Tap("Submit");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Assert.Equal(placed, Design.EntryData.Items);
        Assert.Contains(free.SpawnerIndex, Design.EntryData.Previews);
        Assert.Equal(free.SpawnerIndex, Design.SpawnerIndex);
        Assert.Equal(Design.EntryData.Items[free.SpawnerIndex], Design.SelectedItem?.Id);
        TakeErrors();
    }

    static void Own()
    {
        var inventory = GlobalData.UserData!.Inventory!;
        foreach (int item in Design.EntryData.Items.Where(static item => item != 0)) inventory.Set(new(Table.Item, item, 5));
        EventManager.Invoke(GameEvent.OnInventoryChanged, inventory);
    }

    [Fact]
    public void A_challenge_that_ends_meanwhile_closes_its_garden_and_says_why()
    {
        var challenge = Enter();
        FillWhatIsAskedFor();
        Loop.UtcNow = Time.ToDateTime(challenge.End + 1);
        Until(static () => Canvas.TopPopup?.AllBelow<Label>().Any(static label => label.Text == StringConstants.Challenges.TimeExpired) == true);
        Assert.Contains(Design.EntryData.Items, static item => item != 0);
        Tap(StringConstants.Continue);
        Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
        Assert.Null(Manager.DesignData);
    }

    /// Wind and animals are frozen, so that only the player's choices can change the picture.
    [Fact]
    public void Twenty_choices_can_be_undone_and_done_again_to_the_last_pixel()
    {
        const int Choices = 20;
        // This garden has no water, which moves all the time.
        var challenge = GlobalData.GameData!.Challenges.GetAll().First(static one => one.Scene?.Contains("bench") == true);
        Open(challenge);
        Rest();
        byte[] empty = Photograph();
        int[] owned = [.. Design.SceneData.Spawners.SelectMany(Fitting).Select(static item => item.Id).Distinct()];
        Own(owned);
        for (int i = 0; i < Choices; i++)
        {
            var slots = Design.SceneData.Spawners;
            var slot = slots[i * 3 % slots.Count];
            Manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
            Manager.SelectItem(slot, Fitting(slot).ElementAtOrDefault(i / 4) ?? Fitting(slot).First(), logUndo: true);
            Settle();
        }
        var items = Design.EntryData.Items.ToList();
        byte[] full = Photograph();
        Assert.NotEqual(empty, full);

        while (Design.UndoController.CanUndo) Design.UndoController.Undo();
        Settle();
        Assert.Equal(empty, Photograph());
        while (Design.UndoController.CanRedo) Design.UndoController.Redo();
        Settle();
        Assert.Equal(items, Design.EntryData.Items);
        Assert.Equal(full, Photograph());

        // The player closes the game before the garden is submitted.
        End();
        Begin();
        Own(owned);
        Open(GlobalData.GameData.Challenges[challenge.Id]!);
        Rest();
        Assert.Equal(items, Design.EntryData.Items);
        Assert.Equal(full, Photograph());
    }

    static List<ItemData> Fitting(Spawner slot) => Manager.GetFittingItems(slot);

    static void Own(IEnumerable<int> items)
    {
        var inventory = GlobalData.UserData!.Inventory!;
        foreach (int item in items) inventory.Set(new(Table.Item, item, 9));
        EventManager.Invoke(GameEvent.OnInventoryChanged, inventory);
    }

    static void Rest()
    {
        Design.SceneData.SetWindActive(false);
        Design.SceneData.SetFrozen(true);
        // Resources that several gardens share are loaded after the rest.
        Until(static () => Engine.Get<CommonResourcesManager>() is { IsFinishedLoading: true });
        Settle();
    }

    static void Settle()
    {
        Frames(3);
        Until(static () => !Design.SceneData.Spawners.Exists(static slot => slot.IsLoading || slot.AudioPackages.Any(static sound => sound.IsPending)));
        Frames(5);
    }

    [Fact]
    public void What_a_wish_asks_for_is_looked_for_in_the_next_place_too()
    {
        var (wish, asked) = ChallengeUtils.GetLive().SelectMany(static one => RuleUtils.GetRules(one).Select(rule => (Challenge: one, Rule: rule)))
            .Select(static one => (one, RuleUtils.ToSearchFilters(one.Rule, removeCategory: true))).First(static one => one.Item2.Count > 0);
        Open(wish.Challenge);
        while (!RuleUtils.Evaluate(wish.Rule, Design.EntryData, out _, checkPreviews: true))
        {
            EventManager.Invoke(DesignEvent.OnRequirementPressed, wish.Rule);
            Frames(3);
            Assert.Equal(asked, Chips);
            Put(Design.SelectedSpawner!, item => RuleUtils.Evaluate(wish.Rule, item));
        }
        Manager.SelectSpawner(Design.SceneData.Spawners.Find(static slot => slot != Design.SelectedSpawner && slot.ShowIcon), doubleTap: false, logUndo: true);
        Frames(3);
        Assert.Equal(asked, Chips);
    }

    /// Filters in the search bar, without the first, which is the category of the slot.
    static IEnumerable<FilterData> Chips => Screen.SelectionPanel.SearchBar.ActiveFilters.Skip(1);

    [Fact]
    public void The_price_of_what_is_being_chosen_stands_at_it()
    {
        Enter();
        foreach (var slot in Design.SceneData.GetAllRequiredSpawnersIds().Select(static id => Design.SceneData.Spawners[id]))
        {
            Put(slot, static _ => true);
            Until(() => slot.Instance is not null);
            Frames(90);
            var tag = Screen.Object.Below<DesignView>()!.Icons[slot.SpawnerIndex].PriceTag!.Rectangle.WorldArea.Center;
            var foot = Design.SceneData.Camera.ToScreen(slot.Object.Position);
            // The price tag may be moved a little, where another slot is above it or at its foot.
            Assert.True(MathF.Abs(tag.X - foot.X) < 110 && tag.Y > foot.Y - 60, $"{slot.Name}: {tag}, not at {foot}");
        }
    }

    [Fact]
    public void A_press_on_the_price_of_what_is_being_chosen_leaves_it_there()
    {
        Enter();
        var slot = Required.First(static slot => Manager.GetFittingItems(slot).Exists(IsForSale));
        Put(slot, IsForSale);
        int[] placed = [.. Design.EntryData.Items];
        Tap(Screen.Object.Below<DesignView>()!.Icons[slot.SpawnerIndex].PriceTag!.Object.Below<Button>()!);
        Frames(30);
        Assert.Equal(placed, Design.EntryData.Items);
        Assert.Equal(slot, Design.SelectedSpawner);

        static bool IsForSale(ItemData item) => item.CanPurchase() && !item.IsOwned();
    }

    [Fact]
    public void Filters_that_were_open_on_the_way_out_are_open_in_the_same_garden_and_closed_in_another()
    {
        var challenge = Enter();
        Manager.SelectSpawner(Required.First(), doubleTap: false, logUndo: true);
        Tap("searchBarAdd");
        Until(static () => Screen.SelectionPanel.SearchBar.FilterPanelOpen);
        Visit(challenge);
        Assert.True(Screen.SelectionPanel.SearchBar.FilterPanelOpen);
        Visit(ChallengeUtils.GetLive().First(one => one != challenge && one.Rules.Count > 0 && one.LevelLock <= GlobalData.Level));
        Assert.False(Screen.SelectionPanel.SearchBar.FilterPanelOpen);
        Until(static () => Screen.Object.Below<DesignProgressIndicator>() is { Object.IsActive: true });

        static void Visit(ChallengeData next)
        {
            InputManager.OnBackPressed();
            Until(static () => Canvas.IsTopScreen(Screens.LandingScreen));
            Open(next);
        }
    }

    [Fact]
    public void Icons_come_and_go_one_after_the_other()
    {
        Enter();
        var view = Screen.Object.Below<DesignView>()!;
        Frames(200);
        int all = Visible();
        Screen.Object.Below<DesignHeader>()!.OnViewPressed();
        Frames(2);
        Assert.InRange(Visible(), all - 2, all - 1);
        Until(() => Visible() == 0);

        // An item that has loaded doesn't make all icons appear at once.
        view.Open();
        EventManager.Invoke(SceneEvent.OnItemLoaded);
        Frames(2);
        Assert.InRange(Visible(), 1, 2);
        Until(() => Visible() == all);

        int Visible() => view.Icons.Count(static icon => icon.IsVisible);
    }

    [Fact]
    public void Who_chooses_a_place_while_a_wish_is_left_out_is_told_of_it()
    {
        var rule = RuleUtils.GetRules(Enter())[0];
        foreach (var slot in Required.ToList()) Put(slot, item => !RuleUtils.Evaluate(rule, item));
        Screen.DeselectSelectedSpawner();
        Frames(30);
        int told = 0;
        Action tell = () => told++;
        EventManager.AddListener(NUFEvent.IgnoredRequirements, tell);
        Tap("designRequirementButton0");
        Until(static () => Design.SelectedSpawner is not null);
        Frames(30);
        EventManager.RemoveListener(NUFEvent.IgnoredRequirements, tell);
        Assert.NotEqual(0, told);
    }

    [Fact]
    public void The_light_lies_where_the_shelf_belongs_while_the_tutorial_points_at_the_next_place()
    {
        Enter();
        var (view, slots) = (Screen.Object.Below<DesignView>()!, Design.SceneData.GetAllRequiredSpawnersIds());
        view.Icons[slots[1]].SetSpawnerIconPulsing(true);
        Frames(3);
        Assert.Equal(PlaceOf(slots[1]), Light, 0.01f);
        Manager.SelectSpawner(Design.SceneData.Spawners[slots[0]], doubleTap: false, logUndo: true);
        Frames(60);
        Assert.Equal(PlaceOf(slots[0]), Light, 0.01f);

        // The position of the slot and not of its icon, which may have moved to make room for others.
        static float PlaceOf(int slot) => OnView(Design.SceneData.Spawners[slot].Object.Position).X;
    }

    [Fact]
    public void A_bed_that_glows_is_chosen_by_a_press_on_its_light_which_stays_around_what_is_planted_there()
    {
        // Not every garden has a required bed, so gardens are opened until one does.
        var bed = ChallengeUtils.GetLive().Where(static one => one.LevelLock <= GlobalData.Level).Select(static one =>
        {
            if (Canvas.TopScreen?.Get<DesignScreen>() is not null) InputManager.OnBackPressed();
            Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is null);
            Open(one);
            return Required.FirstOrDefault(static slot => slot.SpawnerSubModule is AreaScatterSpawner);
        }).First(static slot => slot is not null)!;
        var view = Screen.Object.Below<DesignView>()!;
        view.Icons[bed.SpawnerIndex].SetSpawnerIconPulsing(true);
        Frames(60);
        var light = Screen.Object.Below<SlotHighlight>()!.Rectangle;
        view.OnViewportPressed(light.WorldArea.Center / new Vector2(Machine.ScreenWidth, Machine.ScreenHeight));
        Assert.Equal(bed, Design.SelectedSpawner);
        // A bed can also be selected while the light is on another slot.
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, Required.First(slot => slot != bed));
        view.Icons[bed.SpawnerIndex].SetSpawnerIconPulsing(true);
        Frames(90);
        // In some gardens the icon of another slot covers the middle of the bed.
        view.OnViewportPressed(new[] { 0, -0.8f, 0.8f }.Select(aside => OnView(bed.Object.Position + aside * Vector3.UnitX)).First(IsFree));
        Assert.Equal(bed, Design.SelectedSpawner);
        Frames(90);
        var rim = light.Object.AllBelow<GlowEllipse>(inactive: true).Single().Rectangle;
        float wide = rim.Width;
        Put(bed, static _ => true);
        Until(() => bed.Instance is not null);
        Frames(90);
        Assert.True(rim.Width > 0.9f * wide);

        bool IsFree(Vector2 at) =>
            !view.Icons.Exists(icon => icon.Object.IsActive && icon.GetVisibility() && icon.GetSpawner() != bed
                && icon.Rectangle.WorldArea.Contains(at * new Vector2(Machine.ScreenWidth, Machine.ScreenHeight)));
    }

    [Fact]
    public void What_was_won_has_its_dot_the_first_time_that_it_is_offered()
    {
        ReachLevel(3);
        var challenge = Enter();
        var slot = Design.SceneData.Spawners[0];
        var won = Manager.GetFittingItems(slot).First(item => !item.IsOwned() && SpawnerUtilities.CheckSpawnerSizeLimit(slot, item));
        Complete(DebugAdjustHelper.AdjustInventory(won.Id, 5));
        End();
        Begin();
        DismissLevelUps();
        Open(GlobalData.GameData!.Challenges[challenge.Id]!);
        // The picker loads its first list in the background. That must not mark the item as seen.
        Frames(60);
        Assert.Contains(won.Id, Inventory.NewItemIDs);
        Tap(Screen.Object.Below<DesignView>()!.Icons[0]);
        Until(() => Scene.All<ItemButton>().Any(tile => tile.ItemData?.Id == won.Id && tile.Object.Find("newItemBadge")!.ActiveSelf));
        Assert.DoesNotContain(won.Id, Inventory.NewItemIDs);
    }

    [Fact]
    public void Tabs_fit_a_window_that_has_changed_since_they_were_made()
    {
        Enter();
        Canvas.Layers.Canvas.OwnSize = (1600, 900);
        Frames(30);
        Manager.SelectSpawner(Design.SceneData.Spawners[0], doubleTap: false, logUndo: true);
        Frames(60);
        var selector = Screen.SelectionPanel.Object.Below<Selector>()!;
        Rect room = selector.Rectangle.WorldArea, indicator = selector.Object.Find("indicator")!.Rectangle!.WorldArea;
        var tabs = selector.Tabs.Where(static tab => tab.Object.ActiveSelf).Select(static tab => tab.Rectangle.WorldArea);
        Assert.All(tabs.Append(indicator), area =>
        {
            Assert.True(area.XMin >= room.XMin && area.XMax <= room.XMax && area.Width > room.Width / 5, $"{area} in {room}");
            Assert.Equal(room.Center.Y, area.Center.Y, 1f);
        });
        Assert.Equal(selector.Tabs[selector.SelectedIndex].Rectangle.WorldArea.Center.X, indicator.Center.X, 1f);
    }

    static float Light => Screen.Object.Below<SlotHighlight>()!.Rectangle.WorldArea.Center.X / Machine.ScreenWidth;

    /// Position on the screen of a point in the garden, as a fraction of the window.
    static Vector2 OnView(Vector3 ground)
    {
        var camera = Screen.Object.Below<DesignView>()!.ChallengeCamera!;
        var at = camera.ToScreen(ground);
        return new(at.X / camera.Size.Width, at.Y / camera.Size.Height);
    }

    [Fact]
    public void A_template_that_changes_meanwhile_leaves_the_garden_open()
    {
        Enter();
        Canvas.RecreateOpenPanels();
        Frames(60);
        Assert.True(Design.SceneData.Exists());
        Assert.Same(Design.SceneData, GlobalData.RenderManager!.Scene);
        Assert.Same(Design, Screen.Object.Below<DesignView>()!.Icons[0].DesignData);
    }

    /// On weak devices a picture takes the garden's place. Icons and prices lie over it as they would over the garden.
    [Fact]
    public void The_picture_of_a_garden_covers_the_window_and_no_more()
    {
        Enter();
        var area = Screen.Object.Below<DesignView>()!.Object.Find("renderImage")!.Rectangle!.WorldArea;
        Assert.Equal((0, 0, Machine.ScreenWidth, Machine.ScreenHeight),
            (MathF.Round(area.XMin), MathF.Round(area.YMin), MathF.Round(area.XMax), MathF.Round(area.YMax)));
    }

    static byte[] Photograph() => Studio.Draw(static () => GlobalData.RenderManager!.GetCapture()!.ToPng()).Result;

    [Fact]
    public void Every_icon_over_every_garden_can_be_pressed()
    {
        foreach (var challenge in GlobalData.GameData!.Challenges.GetAll().DistinctBy(static one => one.Scene))
        {
            Complete(Manager.LoadScene(challenge.Scene, new(challenge)));
            Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
            Frames(200);
            foreach (var icon in Screen.Object.Below<DesignView>()!.Icons.Where(static icon => icon.IsVisible).ToList())
            {
                Finger.Tap(icon);
                Assert.True(icon.IsSelected, $"{challenge.Scene}: {icon.Name} can't be pressed, with {CanvasManager.Top?.Name} on top");
                Screen.DeselectSelectedSpawner();
                Frames(30);
            }
            Canvas.ClearScreenStack();
            Canvas.Transition(Screens.LandingScreen);
            Until(static () => Canvas.TopScreen?.Get<Panel>() is { IsAnimating: false });
        }
    }
}
