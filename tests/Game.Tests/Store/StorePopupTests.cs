using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

/// The store as a player uses it, with a server of its own.
public class StorePopupTests : PlayingTest
{
    static InventoryData Inventory => GlobalData.UserData!.Inventory!;
    static int Coins => Inventory.GetCount(Table.Currency, Currency.Coins);
    static int Diamonds => Inventory.GetCount(Table.Currency, Currency.Diamonds);

    static StorePopup Open()
    {
        Until(static () => Engine.Get<StoreManager>()!.GetStoreFront("BundlesContext") is not null);
        Engine.Get<StoreManager>()!.ShowStorePopup();
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        return Canvas.TopPopup!.Get<StorePopup>()!;
    }

    static StoreButton Find(StorePopup store, string id)
    {
        store.HandleLink($"target={id}");
        StoreButton? found = null;
        Until(() => (found = store.Object.AllBelow<StoreButton>().FirstOrDefault(button => button.StoreItemData?.Id == id)) is not null);
        for (int i = 0; i < 60; i++) Loop.Step(1 / 60.0);
        return found!;
    }

    static void Buy(StorePopup store, string id) => Finger.Tap(Find(store, id).Object.Below<PillClaimAnimation>()!.Object);

    [Fact]
    public void A_tap_on_the_price_buys()
    {
        var store = Open();
        int coins = Coins;
        Buy(store, "Daily_Reward");
        Until(() => Coins == coins + 500);
        Buy(store, "Terrace");
        Until(() => Coins == coins + 500 - 3500);
        foreach (var e in TakeErrors()) Console.WriteLine("ERR " + e);
    }
}
