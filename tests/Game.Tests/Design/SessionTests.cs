using Hollyrest;
using Stage;

public sealed class SessionTests : DesignTest
{
    [Fact]
    public void A_design_is_there_again_when_one_comes_back()
    {
        Own(Daisy);
        Own(Oak);
        Enter();
        Assert.Equal("0 0 0 0 0", Items);
        Choose(0, Daisy);
        Choose(2, Oak);
        Choose(1, Rose);
        Manager.DestroyScene();
        Assert.Equal((null, false), (Manager.DesignData, Manager.IsLoaded(Content.Challenges[12]!)));

        Enter(13);
        Assert.Equal("0", Items);
        Enter();
        Settle();
        Assert.Equal(("1 3 4 0 0", "daisy rose oak - -"), (Items, Shown));
        Assert.Equal([1], Design.EntryData.Previews);
    }

    [Theory]
    [InlineData("""{"id":0,"eventTable":"challenges","eventId":12,"items":[1,0],"previews":[],"users":[7,0],"borrowed":[]}""",
        "Mismatched item count. Expected 5 but found 2")]
    [InlineData("""{"items":[1,0,0,0,0],"previews":[9],"users":[7,0,0,0,0],"borrowed":[]}""", "can't be read")]
    [InlineData("""{"items":null}""", "can't be read")]
    [InlineData("half a fi", "can't be read")]
    public void A_design_that_does_not_fit_the_garden_any_more_begins_anew_and_says_so(string file, string error)
    {
        string? hint = null;
        EventManager.AddListener(DesignEvent.OnShowHint, text => hint = text as string);
        LocalStorage.SaveFile("designs/challenges/12", file);
        Enter();
        Assert.Equal("0 0 0 0 0", Items);
        Assert.Contains(TakeErrors(), text => text.Contains(error));
        Assert.Equal(StringConstants.Challenges.GardenHasChanged, hint);
    }

    [Fact]
    public void What_has_left_the_shop_leaves_the_garden_and_the_player_reads_so()
    {
        var hints = new List<object?>();
        EventManager.AddListener(DesignEvent.OnShowHint, hints.Add);
        Enter();
        Choose(0, Tulip);
        Change("items", $"UPDATE items SET end = 1 WHERE id = {Tulip}");
        Enter();
        Assert.Equal(("0 0 0 0 0", "tulip is no longer on sale."), (Items, Assert.Single(hints)));
    }

    [Fact]
    public void Only_the_garden_that_was_wanted_last_opens()
    {
        var first = Manager.TryEnterChallenge(Content.Challenges[12]);
        Assert.True(Manager.IsLoading(Content.Challenges[12]!));
        var second = Manager.TryEnterChallenge(Content.Challenges[13]);
        Complete(Task.WhenAll(first, second));
        Assert.Equal((13, 1), (Design.ChallengeData.Id, Scene.All<SceneData>().Count()));
    }

    [Fact]
    public void A_garden_that_is_left_right_before_it_opens_goes_again()
    {
        var entering = Manager.TryEnterChallenge(Content.Challenges[12]);
        StepUntil(() => Manager.DesignData is not null);
        Manager.StopEntering();
        Complete(entering);
        Loop.Step();
        Assert.Equal((null, false, 0), (Manager.DesignData, DesignManager.IsInsideChallenge, Scene.All<SceneData>().Count()));
    }

    [Fact]
    public void All_steps_can_be_undone_and_done_again()
    {
        foreach (int item in (int[])[Daisy, Tulip, Rose, Table, Vase]) Own(item);
        Enter();
        Choose(0, Daisy);
        Choose(0, Tulip);
        Choose(1, Rose);
        Choose(3, Table);
        Choose(4, Vase);
        Choose(3, Table);
        // An item on the table is removed along with the table, and returns with the next one.
        Assert.Equal(("2 3 0 0 0", "tulip rose - - -"), (Items, Shown));
        Choose(3, Table);
        Assert.Equal(("2 3 0 5 6", "tulip rose - table vase"), (Items, Shown));
        var states = new List<string> { Items };
        while (Design.UndoController.CanUndo)
        {
            Design.UndoController.Undo();
            states.Add(Items);
        }
        Assert.Equal((null, "0 0 0 0 0"), (Design.SelectedSpawner, Items));
        states.Reverse();
        foreach (string state in states)
        {
            Assert.Equal(state, Items);
            Design.UndoController.Redo();
        }
        Settle();
        Assert.Equal("tulip rose - table vase", Shown);

        Design.UndoController.Undo();
        Choose(0, Daisy);
        Assert.False(Design.UndoController.CanRedo);
    }

    [Fact]
    public void What_stood_on_a_table_stays_where_the_player_has_put_it_since()
    {
        Own(Table);
        Own(Vase);
        Enter();
        Choose(3, Table);
        Choose(4, Vase);
        Choose(3, Table);
        Choose(0, Vase);
        Choose(3, Table);
        Assert.Equal(("6 0 0 5 0", 0), (Items, Design.EntryData.Previews.Count));
        // A second vase isn't owned, so it returns as a preview.
        Choose(4, Vase);
        Choose(3, Table);
        Choose(3, Table);
        Assert.Equal("6 0 0 5 6", Items);
        Assert.Equal([4], Design.EntryData.Previews);
    }

    [Fact]
    public void What_is_chosen_again_goes_and_so_does_what_is_pressed_twice()
    {
        Own(Daisy);
        Enter();
        Choose(0, Daisy);
        Choose(0, Daisy);
        Assert.Equal("0 0 0 0 0", Items);
        Choose(0, Daisy);
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, Spawners[0]);
        Assert.Equal(("0 0 0 0 0", null), (Items, Design.SelectedSpawner));
        Frames(60);
        // Two presses in the same frame remove the item as well.
        Own(Daisy);
        Choose(0, Daisy);
        Manager.SelectSpawner(null, doubleTap: false, logUndo: true);
        foreach (var pressed in (Spawner[])[Spawners[0], Spawners[0]]) EventManager.Invoke(DesignEvent.OnSpawnerPressed, pressed);
        Assert.Equal(("0 0 0 0 0", null), (Items, Design.SelectedSpawner));
    }

    [Fact]
    public void A_tap_beside_all_places_chooses_nothing()
    {
        Enter();
        int choices = 0;
        Manager.Listen(NUFEvent.SpawnerSelected, () => choices++);
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, null);
        Assert.Equal(0, choices);
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, Spawners[0]);
        Frames(60);
        EventManager.Invoke(DesignEvent.OnSpawnerPressed, null);
        Assert.Equal((2, null), (choices, Design.SelectedSpawner));
    }

    [Fact]
    public void What_a_second_press_takes_away_is_no_step_and_comes_back_with_the_one_before()
    {
        Own(Vase);
        Enter();
        Choose(3, Table);
        Choose(4, Vase);
        Manager.SelectSpawner(Spawners[3], doubleTap: false, logUndo: true);
        Manager.SelectSpawner(Spawners[3], doubleTap: true, logUndo: true);
        Assert.Equal(("0 0 0 0 0", null), (Items, Design.SelectedSpawner));
        Design.UndoController.Undo();
        Settle();
        Assert.Equal(("0 0 0 5 6", "- - - table vase", Spawners[4]), (Items, Shown, Design.SelectedSpawner));
    }

    [Fact]
    public void A_slot_refuses_what_does_not_belong_there()
    {
        Enter();
        Manager.SelectItem(Spawners[2], Content.Items[Daisy], logUndo: true);
        Assert.Equal(("0 0 0 0 0", false), (Items, Design.UndoController.CanUndo));
        Assert.Contains("not valid", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Of_what_is_only_tried_on_the_oldest_makes_room()
    {
        string? warning = null;
        EventManager.AddListener(DesignEvent.OnMaxPreviewsReached, text => warning = text as string);
        Enter();
        Choose(0, Daisy);
        Choose(1, Rose);
        Assert.Null(warning);
        Choose(2, Oak);
        Assert.Equal(("0 3 4 0 0", StringConstants.Items.TooManyPreviewsWarning), (Items, warning));
        Own(Oak);
        Assert.Equal([1], Design.EntryData.Previews);
    }

    [Fact]
    public void What_stands_there_more_often_than_it_is_owned_is_tried_on()
    {
        Own(Daisy);
        Enter();
        Choose(3, Table);
        Choose(0, Daisy);
        Choose(4, Daisy);
        Assert.Equal([4, 3], Design.EntryData.Previews);
        Own(Daisy, 2);
        Assert.Equal([3], Design.EntryData.Previews);
    }

    [Fact]
    public void The_garden_shows_no_more_than_the_design_keeps_of_what_was_used_up_elsewhere()
    {
        foreach (int item in (int[])[Daisy, Rose, Oak]) Own(item);
        Enter();
        Choose(0, Daisy);
        Choose(1, Rose);
        Choose(2, Oak);
        foreach (int item in (int[])[Daisy, Rose, Oak]) Own(item, 0);
        Settle();
        Assert.Equal(("1 3 0 0 0", "daisy rose - - -"), (Items, Shown));
    }

    [Fact]
    public void What_has_no_room_on_the_table_goes()
    {
        Own(Vase);
        Own(Statue);
        Enter();
        Choose(4, Statue);
        Choose(3, Table);
        Settle();
        Assert.Equal(("0 0 0 5 0", Table), (Items, Manager.DesignData!.SelectedItem?.Id));
        Choose(4, Vase);
        Assert.Equal(("0 0 0 5 6", "- - - table vase"), (Items, Shown));
    }

    [Fact]
    public void Nothing_goes_because_it_has_no_room_on_a_neighbours_table()
    {
        Own(Table);
        Own(Vase);
        Enter();
        Choose(3, Table);
        Choose(4, Vase);
        var assets = Engine.Get<AssetManager>()!;
        var (garden, table) = (assets.GetChallenge("garden")!, assets.GetAsset("table")!);
        foreach (var package in new[] { garden, table }) Complete(PackageUtils.AwaitFinished(package));
        var small = ((SceneObject)table.Data!).Copy();
        new SceneObject("stackdim", small).LocalScale = new(0.1f);
        ((SceneObject)garden.Data!).Copy().GetOrAdd<SceneData>().Spawners[3].Place(small);
        Assert.Equal(("0 0 0 5 6", "- - - table vase"), (Items, Shown));
    }

    [Fact]
    public void An_item_that_is_gone_from_the_catalogue_leaves_the_rest_as_it_was()
    {
        LocalStorage.SaveFile("designs/challenges/12", """{"items":[99,3,0,0,0],"previews":[],"users":[7,7,0,0,0],"borrowed":[]}""");
        Own(Rose);
        Enter();
        Settle();
        Assert.Equal(("0 3 0 0 0", "- rose - - -"), (Items, Shown));
        Assert.All(TakeErrors(), static error => Assert.Contains("could not find item with id 99", error));
    }

    [Fact]
    public void A_model_that_cannot_be_loaded_stays_in_the_design_and_is_asked_for_again()
    {
        string file = PackageCreator.ConvertAssetToPath("rose");
        byte[] whole = File.ReadAllBytes(Path.Combine(Folders.Data, file));
        using var server = new FaultyServer(request => request.Path.EndsWith(file) ? new(200, whole) : new(404));
        EnvironmentSettings.OwnServer = server.Url;
        File.WriteAllBytes(Path.Combine(Folders.Data, file), [1, 2, 3]);
        Own(Rose);
        Own(Daisy);
        Enter();
        Choose(1, Rose);
        Assert.Equal(("0 3 0 0 0", "- - - - -", true), (Items, Shown, Spawners[1].HasAssetLoadingError));
        Assert.NotEmpty(TakeErrors());
        Choose(0, Daisy);
        Assert.Equal("daisy rose - - -", Shown);
    }

    [Fact]
    public void Friends_lend_as_much_as_the_day_allows()
    {
        string? warning = null;
        EventManager.AddListener(DesignEvent.OnMaxBorrowedReached, text => warning = text as string);
        var friends = new Friends();
        Manager.Friends = friends;
        Enter();
        Borrow(0, Tulip);
        Assert.Equal(("2 0 0 0 0", 42), (Items, Design.EntryData.Users[0]));
        Borrow(1, Rose);
        Assert.Equal("0 3 0 0 0", Items);
        Assert.Equal(string.Format(StringConstants.Friends.TooManyBorrowedWarning, 1), warning);
        // An owned copy replaces the borrowed one.
        Own(Rose);
        Choose(1, Rose);
        Assert.Equal(("0 3 0 0 0", 0), (Items, Design.EntryData.Borrowed.Count));
        Borrow(0, Tulip);
        // While the friend list is loading, it looks empty. Borrowed items stay until it is known.
        (friends.HasFriends, friends.AreLendersLoaded) = (false, false);
        Manager.UpdateDesign();
        Assert.Equal("2 3 0 0 0", Items);
        friends.AreLendersLoaded = true;
        Manager.UpdateDesign();
        Assert.Equal("0 3 0 0 0", Items);
    }

    [Fact]
    public void What_friends_lend_no_more_leaves_the_garden()
    {
        var friends = new Friends();
        Manager.Friends = friends;
        Enter();
        Borrow(0, Tulip);
        Enter();
        Assert.Equal(("2 0 0 0 0", 42), (Items, Design.EntryData.Users[0]));
        friends.Lent.Clear();
        Enter();
        Assert.Equal("0 0 0 0 0", Items);
    }

    [Fact]
    public void What_was_lent_for_a_garden_goes_back_once_another_one_has_had_the_days_loan_and_the_player_reads_so()
    {
        var hints = new List<object?>();
        EventManager.AddListener(DesignEvent.OnShowHint, hints.Add);
        var friends = new Friends();
        Manager.Friends = friends;
        Enter();
        Borrow(0, Tulip);
        friends.CanBorrowItems = false;
        Enter();
        Assert.Equal(("0 0 0 0 0", Loc.Get("Friends_LoanUsedUp")), (Items, Assert.Single(hints)));
    }

    void Borrow(int slot, int item)
    {
        Manager.SelectSpawner(Spawners[slot], doubleTap: false, logUndo: true);
        Manager.SelectFreeUseItem(Spawners[slot], new(Content.Items[item]!, [new() { UserId = 42 }]), logUndo: true);
    }

    sealed class Friends : IFriendsItems
    {
        public bool AreLendersLoaded { get; set; } = true;
        public bool HasFriends { get; set; } = true;
        public bool CanBorrowItems { get; set; } = true;
        public long MaxBorrowingAmountPerDay => 1;
        public List<int> Lent { get; } = [Tulip, Rose];
        public bool IsItemInMyFriendsItems(int itemId) => Lent.Contains(itemId);
        public bool IsUserMyFriend(int userId) => userId == 42;
    }
}
