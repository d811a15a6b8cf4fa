using Hollyrest;
using Stage;
using Tollmere.Transactions;

public class RewardPopupTests : GameTest
{
    public RewardPopupTests() => Engine.Add<UserManager>().UserData.Inventory = new();

    T Open<T>(object data) where T : Panel
    {
        var popup = canvas.OpenPopup(typeof(T).Name, data)!.Get<T>()!;
        Frames(60);
        return popup;
    }

    [Fact]
    public void Rewards_are_handed_over_one_by_one_and_none_is_skipped()
    {
        var popup = Open<RewardsPopup>(new RewardPopupData("", "", "Claim", [new(1, 2, 100), new(1, 7, 5), new(1, 1, 3)]));
        var (button, amount) = (popup.Object.Find("claimButton")!.Get<Button>()!, popup.Object.Find("rewardLabel")!.Get<Label>()!);
        Finger.Tap(button);
        Finger.Tap(button);
        Assert.Contains("100", amount.Text);
        Frames(300);
        Assert.Contains("5", amount.Text);
        Finger.Tap(button);
        Frames(40);
        Assert.Contains("3", amount.Text);
        Assert.Equal(1, canvas.PopupCount);
        Finger.Tap(button);
        Frames(300);
        Assert.Equal(0, canvas.PopupCount);
    }

    CurrencyButton ShowPurse() => Templates.Parse("""<Object><CurrencyButton target="currencyButton" raised="CurrencyButton"/></Object>""")!
        .Copy(canvas.Layers.Screens.Object).Below<CurrencyButton>()!;

    [Fact]
    public void What_a_level_brings_is_in_the_purse_when_the_player_goes_on()
    {
        var purse = ShowPurse();
        GlobalData.UserData!.Inventory!.Set(new(1, 1, 40));
        Open<LevelUpPopup>(new LevelUpPopupData(new(), new LevelTierData(5, 400, [new(1, 1, 40)]))).OnContinuePressed();
        Frames(240);
        Assert.Equal((0, 40), (canvas.PopupCount, purse.DiamondCount));
    }

    [Fact]
    public void Whoever_leaves_before_his_rewards_have_flown_finds_them_in_his_purse()
    {
        var purse = ShowPurse();
        GlobalData.UserData!.Inventory!.Set(new(1, 1, 40));
        Open<RewardsPopup>(new RewardPopupData("", "", "Claim", [new(1, 7, 5), new(1, 1, 40)]));
        InputManager.OnBackPressed();
        Frames(240);
        Assert.Equal((0, 40), (canvas.PopupCount, purse.DiamondCount));
    }

    [Fact]
    public void Whoever_is_led_away_from_his_first_coins_finds_them_in_his_purse()
    {
        var purse = ShowPurse();
        GlobalData.UserData!.Inventory!.Set(new(1, 2, 12_500));
        Open<InitialCommoditiesPopup>(new List<LineItem> { new(1, 2, 12_500) });
        canvas.LeavePopups();
        Frames(240);
        Assert.Equal((0, 12_500), (canvas.PopupCount, purse.CoinCount));
    }

    [Fact]
    public void Whoever_is_led_away_from_thanks_sees_his_level_move_again()
    {
        bool isHeld = true;
        EventManager.AddListener(UIEvent.OnHoldUserLevelButtonUpdate, hold => isHeld = hold is true);
        Open<ClubsPlayersHelpedPopup>(new FriendsHelpedData(80, []));
        canvas.LeavePopups();
        Frames(60);
        Assert.False(isHeld);
    }

    [Fact]
    public void What_a_new_player_begins_with_has_to_be_taken_once()
    {
        var popup = Open<InitialCommoditiesPopup>(new List<LineItem> { new(1, 1, 12_500), new(1, 2, 35_000) });
        InputManager.OnBackPressed();
        popup.Get<PopupScrim>()!.OnScrimTapped();
        Assert.Equal(1, canvas.PopupCount);
        popup.OnContinue();
        popup.OnContinue();
        Assert.Equal(20, canvas.Layers.Effects.Object.Find("flyUpInstanceContainer")!.Children.Count);
        Frames(300);
        Assert.Equal(0, canvas.PopupCount);
    }

    [Fact]
    public void Whoever_reads_a_message_while_his_rewards_fly_finds_no_dead_popup_below_it()
    {
        ShowPurse();
        GlobalData.UserData!.Inventory!.Set(new(1, 1, 40));
        Open<RewardsPopup>(new RewardPopupData("", "", "Claim", [new(1, 1, 40)])).OnContinueButtonPressed();
        ReadMessage();
        GlobalData.UserData.Inventory.Set(new(1, 2, 60));
        Open<InitialCommoditiesPopup>(new List<LineItem> { new(1, 2, 60) }).OnContinue();
        ReadMessage();
        GlobalData.UserData.Inventory.Set(new(1, 2, 80));
        Open<CoopEventEndedPopup>(new LineItem(1, 2, 20)).OnContinuePressed();
        ReadMessage();

        void ReadMessage()
        {
            string popup = canvas.TopPopup!.Name;
            canvas.Message("Somebody waves.");
            Frames(300);
            canvas.CloseCurrentPopup();
            Frames(60);
            Assert.Equal((popup, 0), (popup, canvas.PopupCount));
        }
    }

    [Fact]
    public void A_level_unfolds_what_it_brings_and_the_levels_behind_it_make_room()
    {
        LevelTierData[] levels = [.. Enumerable.Range(1, 30).Select(static level =>
            new LevelTierData(level, level * 100, [.. Enumerable.Repeat(new LineItem(1, 2, 100), level % 7)]))];
        var popup = Open<ProgressionPopup>(new ProgressionPopupData(null, [.. levels]));
        var list = popup.Object.Below<Container>()!;
        float Height(int index) => list.GetRect(index).Height;
        float folded = Height(0);

        Finger.Tap(list.GetInstance(3)!);
        Frames(60);
        Assert.Equal((folded + 2 * 196, list.GetRect(3).Position.Y + Height(3) + 12), (Height(3), list.GetRect(4).Position.Y));
        Assert.Equal(4, list.GetInstance(3)!.Object.AllBelow<TierItemLayout>().Count());
        Finger.Tap(list.GetInstance(3)!.Object.Find("levelLabel")!.Get<Label>()!);
        Frames(60);
        Assert.Equal(folded, Height(3));

        popup.ScrollToLevel(20);
        Frames(120);
        Assert.Equal(folded + 2 * 196, Height(19));
        Assert.True(list.Overlaps(19));
        // Rows are pooled: a reused row must unfold the rewards of its own level.
        Assert.Equal(5, list.GetInstance(19)!.Object.AllBelow<TierItemLayout>().Count());
    }

    /// A locked plant opens the list at the level that unlocks it.
    [Fact]
    public void Behind_a_level_that_something_takes_the_list_goes_on_to_its_end()
    {
        LevelTierData[] levels = [.. Enumerable.Range(1, 30).Select(static level => new LevelTierData(level, level * 100, [.. Enumerable.Repeat(new LineItem(1, 2, 100), 5)]))];
        var popup = Open<ProgressionPopup>(new ProgressionPopupData(null, [.. levels]));
        var list = popup.Object.Below<Container>()!;
        var (first, room) = (list.GetRect(0).Position.Y, list.Content.Height - list.GetRect(30).YMax);
        popup.ScrollToLevel(20);
        Frames(120);
        Assert.Equal((first, room), (list.GetRect(0).Position.Y, list.Content.Height - list.GetRect(30).YMax));
    }

    [Fact]
    public void Levels_are_as_the_player_has_left_them_to_look_at_something()
    {
        LevelTierData[] levels = [.. Enumerable.Range(1, 30).Select(static level => new LevelTierData(level, level * 100, [new(1, 2, 100)]))];
        Open<ProgressionPopup>(new ProgressionPopupData(null, [.. levels])).ScrollToLevel(20);
        Frames(120);
        var list = canvas.TopPopup!.Below<Container>()!;
        var (place, height) = (list.Content.AnchoredPosition.Y, list.GetRect(19).Height);
        Assert.True(place > 0 && height > list.GetRect(18).Height);

        canvas.PushPopup<RewardsPopup>(new RewardPopupData("", "", "Claim", [new(1, 7, 5)]));
        Frames(60);
        canvas.CloseCurrentPopup();
        Frames(120);
        list = canvas.TopPopup!.Below<Container>()!;
        Assert.Equal((place, height), (list.Content.AnchoredPosition.Y, list.GetRect(19).Height));
    }

    /// Rows are created before the popup has its final size, which is no wider than a screen.
    [Fact]
    public void Levels_fit_their_sheet_in_a_wide_window()
    {
        canvas.Layers.Canvas.OwnSize = (2880, 1624);
        var popup = canvas.OpenPopup<ProgressionPopup>(new ProgressionPopupData(null, [new LevelTierData(1, 100, [])]))!;
        Assert.InRange(popup.Below<Container>()!.GetRect(0).Width, 1, CanvasLayers.MaxScreenWidth);
    }
}
