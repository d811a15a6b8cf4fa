using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What the game's content says of a line item. Without content, that is nothing.
public static partial class LineItemUtils
{
    public static CurrencyData? GetCurrency(this LineItem item) => item.IsCurrency() ? FindCurrency(item.id) : null;

    internal static CurrencyData? FindCurrency(int id) => GlobalData.GameData?.Currency.Find(row => row.Id == id);

    /// The community event of these days.
    internal static CoopCMSData? CurrentCoop => GlobalData.GameData?.CoopDatas.GetAll().Find(GameDataUtils.IsActive);

    /// The one whose tokens the player reads of, by their own name and picture: his, for as long as he can still claim something there.
    internal static CoopCMSData? ShownCoop => GlobalData.CoopData?.CMSData ?? CurrentCoop;

    /// Whatever token of whatever event it is, the player gets the one of his.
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

    /// Of currencies a heap as large as that.
    public static string? GetHeapImage(this LineItem item) =>
        item.GetCurrency() is { } currency ? currency.GetImagePathBasedOnAmount(item.c) : item.GetLineItemImage();

    /// For what a garden has won, currencies have a picture of their own.
    public static string? GetPrizeImage(this LineItem item) => item.GetCurrency()?.ImageChallengePrizeButton ?? item.GetLineItemImage();

    public static string? GetCurrencyImage(LineItem item) => FindCurrency(item.id)?.Image;
    public static string? GetItemImage(LineItem item) => GlobalData.GameData?.Items[item.id]?.Thumbnail;
    public static string? GetSeedPackBoxImage(LineItem item) => AssetManager.GetPath(GlobalData.GameData?.SeedPackBoxes[item.id]?.BoxImageId ?? 0);

    // ---- as much as one can have ----

    /// Whether so much of a currency is all that fits.
    public static bool GetMaxOut(int currencyId, long amount)
    {
        int? most = currencyId == Currency.Water
            ? Configs.Nurture.MaxWaterConfigData is { Enabled: true } water ? water.Value : null
            : FindCurrency(currencyId)?.Cap;
        return most >= 1 && amount >= most;
    }

    public static bool GetCurrencyItemIsMaxOut(LineItem item) => GetMaxOut(item.id, item.c);

    /// What the player reads then, for currencies that have words of their own for it.
    public static Dictionary<int, string> MaxOutCurrencyTexts => new()
    {
        [Currency.Water] = StringConstants.Nurture.MaxOutWaterCurrency, [Currency.FriendGift] = StringConstants.Gifting.MaxOutFriendGiftCurrency,
    };

    public static string GetCurrencyMaxOutText(LineItem item) =>
        MaxOutCurrencyTexts.GetValueOrDefault(item.id) ?? string.Format(StringConstants.Nurture.MaxCurrencyReached, FindCurrency(item.id)?.Name);
}
