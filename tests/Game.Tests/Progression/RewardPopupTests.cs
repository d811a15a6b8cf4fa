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
        var (button, drawing) = (popup.Object.Find("claimButton")!.Get<Button>()!, popup.Object.Below<Treasure>()!);
        Finger.Tap(button);
        Finger.Tap(button);
        Assert.Equal(Treasure.Type.Coin, drawing.Kind);
        Frames(300);
        Assert.Equal(Treasure.Type.Drop, drawing.Kind);
        Finger.Tap(button);
        Frames(40);
        Assert.Equal((Treasure.Type.Gem, 1), (drawing.Kind, canvas.PopupCount));
        Finger.Tap(button);
        Frames(300);
        Assert.Equal(0, canvas.PopupCount);
    }

    [Fact]
    public void What_a_new_player_begins_with_has_to_be_taken_once()
    {
        var popup = Open<InitialCommoditiesPopup>(new List<LineItem> { new(1, 1, 12_500), new(1, 2, 35_000) });
        InputManager.OnBackPressed();
        Assert.Equal(1, canvas.PopupCount);
        popup.OnContinue();
        popup.OnContinue();
        Assert.Equal(20, canvas.Layers.Effects.Object.Find("flyUpInstanceContainer")!.Children.Count);
        Frames(300);
        Assert.Equal(0, canvas.PopupCount);
    }
}
