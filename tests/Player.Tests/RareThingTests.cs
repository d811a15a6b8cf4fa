using Hollyrest;
using Stage;

/// Tests items that the shop sells only for a time, or only to players who have grown them.
public sealed class RareThingTests : PlayingTest
{
    const int Meadow = 1, Fritillary = 1141;

    static ItemData Plant => GlobalData.GameData!.Items[Fritillary]!;

    static void LookAt(ItemData item)
    {
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<ItemDetailsPopup>(item);
        Until(static () => Canvas.TopPopup?.Get<ItemDetailsPopup>() is { IsAnimating: false });
    }

    [Fact]
    public void Whoever_looks_at_one_reads_that_it_has_to_be_grown_and_can_buy_it_once_it_is()
    {
        LookAt(Plant);
        Assert.Contains(StringConstants.Items.GrowFirst, PopupText);
        Assert.Null(UiLocator.Find("purchaseButton"));

        Answer(NurtureServices.DebugCompleteCollections(Meadow));
        Complete(Engine.Get<NurtureManager>()!.FetchProgress());
        int owned = Inventory.GetCount(Tollmere.Econ.Table.Item, Fritillary);
        LookAt(Plant);
        Tap("purchaseButton");
        Until(() => Inventory.GetCount(Tollmere.Econ.Table.Item, Fritillary) > owned);
        Assert.DoesNotContain(StringConstants.Items.GrowFirst, PopupText);
    }

    [Fact]
    public void What_leaves_the_shop_while_one_reads_about_it_is_no_longer_offered()
    {
        var item = GlobalData.GameData!.Items.GetAll().First(static item => item.IsLimited() && item.CanPurchase() && !item.IsProgressionLocked());
        LookAt(item);
        Assert.NotNull(UiLocator.Find("purchaseButton"));
        Loop.UtcNow = DateTimeOffset.FromUnixTimeSeconds(item.GetEnd() + 1).UtcDateTime;
        Until(static () => PopupText.Contains(StringConstants.Items.ExpiredItemNotAvailableForPurchase));
        Assert.Null(UiLocator.Find("purchaseButton"));
    }
}
