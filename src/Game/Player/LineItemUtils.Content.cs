using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Looks up what the game's content says about line items. Before it is loaded, the results are null or empty.
public static partial class LineItemUtils
{
    public static CurrencyData? GetCurrency(this LineItem item) => item.IsCurrency() ? FindCurrency(item.id) : null;

    internal static CurrencyData? FindCurrency(int id) => GlobalData.GameData?.Currency.Find(row => row.Id == id);

    /// The community event of these days.
    internal static CoopCMSData? CurrentCoop => GlobalData.GameData?.CoopDatas.GetAll().Find(GameDataUtils.IsActive);

    /// The community event whose names and pictures are used for tokens: the one last reported by the server, where the player may still have rewards to claim,
    /// or else the running one.
    internal static CoopCMSData? ShownCoop => GlobalData.CoopData?.CMSData ?? CurrentCoop;

    /// Replaces the token of any community event by the one of the event that is shown.
    public static LineItem UpdateVisualReward(LineItem reward) =>
        reward.IsCoopToken() && ShownCoop is { } coop ? reward with { id = coop.CurrencyId } : reward;

    // ---- pictures ----

    public static string? GetLineItemImage(this LineItem item) => item.t switch
    {
        Table.Currency => GetCurrencyImage(item),
        Table.Item => GetItemImage(item),
        Table.Title => Images.GetImage(Images.TitleId),
        Table.SeedPackBox => GetSeedPackBoxImage(item),
        _ => "",
    };

    /// Returns a picture for this amount of a currency. Other commodities have only one picture.
    public static string? GetHeapImage(this LineItem item) =>
        item.GetCurrency() is { } currency ? currency.GetImagePathBasedOnAmount(item.c) : item.GetLineItemImage();

    /// Returns the picture for a prize that a garden has won. Currencies have a separate one for this.
    public static string? GetPrizeImage(this LineItem item) => item.GetCurrency()?.ImageChallengePrizeButton ?? item.GetLineItemImage();

    public static string? GetCurrencyImage(LineItem item) => FindCurrency(item.id)?.Image;
    public static string? GetItemImage(LineItem item) => GlobalData.GameData?.Items[item.id]?.Thumbnail;
    public static string? GetSeedPackBoxImage(LineItem item) => AssetManager.GetPath(GlobalData.GameData?.SeedPackBoxes[item.id]?.BoxImageId ?? 0);

    // ---- caps ----

    /// Returns whether this amount of a currency has reached its cap.
    public static bool GetMaxOut(int currencyId, long amount)
    {
        int? most = currencyId == Currency.Water
            ? Configs.Nurture.MaxWaterConfigData is { Enabled: true } water ? water.Value : null
            : FindCurrency(currencyId)?.Cap;
        return most >= 1 && amount >= most;
    }

    public static bool GetCurrencyItemIsMaxOut(LineItem item) => GetMaxOut(item.id, item.c);

    /// Messages for the currencies that have their own text about their cap.
    public static Dictionary<int, string> MaxOutCurrencyTexts => new()
    {
        [Currency.Water] = StringConstants.Nurture.MaxOutWaterCurrency, [Currency.FriendGift] = StringConstants.Gifting.MaxOutFriendGiftCurrency,
    };

    public static string GetCurrencyMaxOutText(LineItem item) =>
        MaxOutCurrencyTexts.GetValueOrDefault(item.id) ?? string.Format(StringConstants.Nurture.MaxCurrencyReached, FindCurrency(item.id)?.Name);
}
