using Aldervane.Analytics;
using Hollyrest;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Publisher;
using Kinloft.Client.Services;
using Kinloft.Common;
using SkiaSharp;
using Stage;
using Tollmere.Econ;

/// Helpers for the player's inventory and level, and for what is on the screen.
public abstract partial class PlayingTest
{
    protected static InventoryData Inventory => GlobalData.UserData!.Inventory!;
    protected static int Coins => Inventory.GetCount(Table.Currency, Currency.Coins);
    protected static int Diamonds => Inventory.GetCount(Table.Currency, Currency.Diamonds);

    /// Waits until the condition is true. Returns the highest balances that any visible purse has shown in the meantime.
    protected static (long Coins, long Diamonds) WatchPurses(Func<bool> isOver)
    {
        (long Coins, long Diamonds) most = default;
        Until(() =>
        {
            foreach (var purse in Scene.All<CurrencyButton>().Where(static one => one.IsActiveAndEnabled))
                most = (Math.Max(most.Coins, purse.CoinCount), Math.Max(most.Diamonds, purse.DiamondCount));
            return isOver();
        });
        return most;
    }

    /// All texts of the open popup.
    protected static string PopupText =>
        CanvasManager.Instance?.TopPopup is { } popup ? string.Join(' ', popup.AllBelow<Label>().Select(static label => label.PlainText)) : "";

    /// Sends the pending analytics events, and lists those on the server that match a word.
    protected List<LoggedEvent> ListEvents(string word)
    {
        bool isSent = false;
        AnalyticsPackage.AnalyticsApi!.Flush(() => isSent = true);
        Until(() => isSent);
        return Server.Controls.ListEvents(word);
    }

    /// Raises the player's level without its rewards. The popups of the new levels may still open later: DismissLevelUps closes them.
    protected static void ReachLevel(int level)
    {
        Complete(UserServices.SetLevel(level));
        Complete(Engine.Get<UserManager>()!.FetchMyProfile());
        Until(() => GlobalData.Level >= level);
    }

    /// Gives the player a commodity on the server, and waits until the game knows of it.
    protected void Own(string commodity, long quantity)
    {
        Server.Controls.Give(AuthServices.UserId, commodity, quantity);
        Complete(Engine.Get<UserManager>()!.SyncUser());
    }

    /// Spends a commodity on the server, as if on another device. The game isn't told.
    protected void SpendElsewhere(string commodity, long quantity) => InDatabase(data =>
        new Holdings(data, AuthServices.UserId, Server.Clock.Now, static _ => { }).Change(new(LedgerEntryType.Unknown), [Goods.Some(commodity, -quantity)]));

    /// Shows and closes all popups about new levels. Otherwise they would open later in the test.
    protected static void DismissLevelUps()
    {
        var levels = Engine.Get<UserLevelManager>()!;
        Complete(levels.RefreshUserLevel());
        Frames(5);
        levels.CheckForLevelUp();
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return !Canvas.HasOpenOrQueuedPopup;
        });
    }

    /// Saves a picture of the screen in artifacts beside the test program.
    protected static void Photograph(string folder, string name)
    {
        Frames(90);
        string path = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts", folder)).FullName;
        using var png = Canvas.Layers.Canvas.ToImage(750, 1624).Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(path, $"{name}.png"), png.ToArray());
    }
}
