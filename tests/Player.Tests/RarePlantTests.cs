using Hollyrest;
using Stage;

/// Plants that the shop has only for those who have grown one.
public sealed class RarePlantTests : PlayingTest
{
    const int Meadow = 1, Fritillary = 1141;

    static ItemData Plant => GlobalData.GameData!.Items[Fritillary]!;

    static void LookAtIt()
    {
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<ItemDetailsPopup>(Plant);
        Until(static () => Canvas.TopPopup?.Get<ItemDetailsPopup>() is { IsAnimating: false });
    }

    [Fact]
    public void Whoever_looks_at_one_reads_that_it_has_to_be_grown_and_can_buy_it_once_it_is()
    {
        LookAtIt();
        Assert.Contains(StringConstants.Items.GrowFirst, PopupText);
        Assert.Null(Eyes.Find("purchaseButton"));

        Answer(NurtureServices.DebugCompleteCollections(Meadow));
        Complete(Engine.Get<NurtureManager>()!.FetchProgress());
        int owned = Inventory.GetCount(Tollmere.Econ.Table.Item, Fritillary);
        LookAtIt();
        Tap("purchaseButton");
        Until(() => Inventory.GetCount(Tollmere.Econ.Table.Item, Fritillary) > owned);
        Assert.DoesNotContain(StringConstants.Items.GrowFirst, PopupText);
    }
}
