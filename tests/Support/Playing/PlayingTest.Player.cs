using Hollyrest;
using Hollyrest.Backend.Economy;
using Kinloft.Client.Services;
using Kinloft.Common;
using SkiaSharp;
using Stage;
using Tollmere.Econ;

/// What the player has, sees and has reached.
public abstract partial class PlayingTest
{
    protected static InventoryData Inventory => GlobalData.UserData!.Inventory!;
    protected static int Coins => Inventory.GetCount(Table.Currency, Currency.Coins);
    protected static int Diamonds => Inventory.GetCount(Table.Currency, Currency.Diamonds);

    /// Tells the most that any purse in sight has shown until then.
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

    /// All that the open popup says.
    protected static string PopupText =>
        CanvasManager.Instance?.TopPopup is { } popup ? string.Join(' ', popup.AllBelow<Label>().Select(static label => label.PlainText)) : "";

    /// Without all that is said and given at new levels.
    protected static void ReachLevel(int level)
    {
        Complete(UserServices.SetLevel(level));
        Complete(Engine.Get<UserManager>()!.FetchMyProfile());
        Until(() => GlobalData.Level >= level);
    }

    /// As on another device of the player. This game hears nothing of it.
    protected void SpendElsewhere(string commodity, long quantity) => InStore(data =>
        new Holdings(data, AuthServices.UserId, Server.Clock.Now, static _ => { }).Change(new(LedgerEntryType.Unknown), [Goods.Some(commodity, -quantity)]));

    /// Gets over what is said and given at new levels. Otherwise the profile would come to it later.
    protected static void Celebrate()
    {
        var levels = Engine.Get<UserLevelManager>()!;
        Complete(levels.RefreshUserLevel());
        Frames(5);
        levels.CheckForLevelUp();
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return !Canvas.IsAnyPopupToCome;
        });
    }

    /// Leaves a picture of what is shown now in the tests' artifacts.
    protected static void Photograph(string folder, string name)
    {
        Frames(90);
        string path = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts", folder)).FullName;
        using var png = Canvas.Layers.Canvas.ToImage(750, 1624).Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(path, $"{name}.png"), png.ToArray());
    }
}
