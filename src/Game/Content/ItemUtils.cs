using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Tollmere.Econ;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

/// Tells how an item relates to the player: whether it is available, owned, locked or part of an event.
public static partial class ItemUtils
{
    const int CommonRarity = 1000, UncommonRarity = 1001;

    public static ItemDetailsData? GetDetailsData(this ItemData item) => GlobalData.GameData?.ItemDetails[item.Id];
    public static PlantData? GetPlantData(this ItemData item) => GetPlantData(item.PlantDataId);
    public static PlantData? GetPlantData(int id) => GlobalData.GameData?.Plants[id];

    public static string GetDescription(ItemDetailsData details) =>
        details.Description.Length > 0 ? details.Description : GetPlantData(details.ExternalData)?.Description ?? "-";

    public static bool IsOrganic(this ItemData? item) => ((item?.Category ?? 0) & (GlobalData.GameData?.OrganicCategoryMask ?? 0)) != 0;

    // ---- availability; an expired item can be released a second time ----

    public static bool UseReRelease(this ItemData item) => item.End != 0 && item.End < Time.Now && item.ReReleaseStart != 0;
    public static long GetStart(this ItemData item) => item.UseReRelease() ? item.ReReleaseStart : item.Start;
    public static long GetEnd(this ItemData item) => item.UseReRelease() ? item.ReReleaseEnd : item.End;

    /// Whether the item is outside its sale period: before its start or after its end.
    public static bool IsExpired(this ItemData item) => Time.Now < item.GetStart() || item.IsExpiredAndNotFuture();
    public static bool IsExpiredAndNotFuture(this ItemData item) => item.GetEnd() is var end && end != 0 && end < Time.Now;
    public static bool IsNew(this ItemData item) => Time.ToDateTime(item.GetStart()).Date == Time.DateTimeToday;
    public static TimeSpan GetLimitedTimeLeft(this ItemData item) => TimeSpan.FromSeconds(item.GetEnd() - Time.Now);
    public static bool IsLimited(this ItemData item) => item.IsChosenByTheTutorial() || item.GetEnd() > 0;

    // ---- what the tutorial shows ----

    public static HashSet<int>? NufSpecialtyItemIds =>
        GlobalData.GameData?.CollectionIdMap.GetValueOrDefault(GameConstants.Configs.NufSpecialtyCollectionId)?.ItemsHash;
    public static bool IsNUFSpecialtyCollection(int itemId) => itemId != 0 && NufSpecialtyItemIds?.Contains(itemId) == true;
    static bool IsChosenByTheTutorial(this ItemData item) => !NUFManager.IsOver && IsNUFSpecialtyCollection(item.Id);

    // ---- ownership and sale ----

    public static int PiecesPerPurchase => Math.Max(1, (int)GameConstants.Configs.ItemsPerBuy);
    public static bool IsOwned(this ItemData item) => GlobalData.UserData?.Inventory?.GetCount(Table.Item, item.Id) > 0;
    public static bool IsGift(this ItemData item) => item.Tags.Contains("Gift");
    public static bool IsExpiredAndNotOwned(this ItemData item) => item.IsExpired() && !item.IsOwned();
    public static bool IsExpiredAndNotOwnedAndNotNurturable(this ItemData item) => item.IsExpiredAndNotOwned() && !item.IsNurturable;

    /// Whether the player has grown the plant that becomes this item.
    public static bool IsUnlockedWithNurture(this ItemData item) => Known(item)?.NurtureUnlockedCount > 0;

    public static bool IsNurtureUncommonOrBelow(this ItemData item) => GameConstants.Configs.Nurture.CollectionEnabled && item.IsNurturable
        && GlobalData.GameData?.Nurtures[item.NurtureId]?.RarityId is CommonRarity or UncommonRarity;

    public static bool ShowInShop(this ItemData item) => !item.IsOwned() && (NUFManager.IsOver || !item.IsGift())
        && (item.IsUnlockedWithNurture() || !item.IsExpired() && (!item.IsNurturable || item.IsNurtureUncommonOrBelow()));

    /// Returns the text that replaces the price of an item that can't be bought, or null when it can. The player's level is not considered.
    public static string? GetNotForSaleText(this ItemData item) => NurtureUtils.LockedByNurture(item) ? StringConstants.Items.GrowFirst
        : item.IsExpired() && !item.IsUnlockedWithNurture() ? StringConstants.Items.ExpiredItemNotAvailableForPurchase : null;

    public static bool CanPurchase(this ItemData item) => item.GetNotForSaleText() is null || GameDebugHelper.PastItems || GameDebugHelper.FutureItems;

    // ---- event items; exclusive to their event while they are outside their own sale period ----

    public static bool IsRezozoReve(this ItemData item) => item.Tags.Contains("Rozivo Pass");
    public static bool IsEndlessOffer(this ItemData item) => item.Tags.Contains("endlessOffer");
    public static bool IsCoop(this ItemData item) => item.Tags.Contains("coop");
    public static bool IsRezozoReveExclusive(this ItemData item) => item.IsRezozoReve() && item.IsExpired();
    public static bool IsEndlessOfferExclusive(this ItemData item) => item.IsEndlessOffer() && item.IsExpired();
    public static bool IsCoopExclusive(this ItemData item) => item.IsCoop() && item.IsExpired();
    public static bool IsFromCurrentRezozoReve(this ItemData item) =>
        item.IsRezozoReve() && Engine.Get<SeasonPassManager>()?.IsItemCurrentSeasonPassReward(item, SeasonPassType.SeasonPass) == true;
    public static bool IsFromCurrentNewUserRezozoReve(this ItemData item) =>
        Engine.Get<SeasonPassManager>()?.IsItemCurrentSeasonPassReward(item, SeasonPassType.NewUserSeasonPass) == true;
    public static bool IsFromActiveEndlessOffer(this ItemData item) => Known(item) is { ActiveEndlessOffer: > 0 and var offer }
        && Engine.Get<EndlessOfferManager>()?.GetEndlessOfferData(offer) is { IsWithinPeriod: true };
    public static bool IsFromCurrentCoop(this ItemData item) => Known(item)?.ActiveCoop > 0;
    public static bool IsSpecialty(this ItemData item) => item.IsChosenByTheTutorial() || item.Tags.Contains("Specialty");

    /// Returns the item's row in the inventory database, in which the nursery and the events store their state.
    static ResourceData? Known(ItemData item) => GlobalData.UserData?.Inventory?.ItemsDatabase.Table?.Find(item.Id);

    // ---- in the store ----

    /// Cache of the shop's bundles for the current second, since long lists ask for each of their items.
    static (long At, List<StoreItemData> Items) bundles;

    /// Whether a bundle that can be bought now contains the item.
    public static bool IsInBundle(this ItemData item, [NotNullWhen(true)] out StoreItemData? bundle, bool includeDiamondBundles)
    {
        if (bundles.At != Time.Now) bundles = (Time.Now, Engine.Get<StoreManager>()?.GetCompositeStore(GameConstants.StoreValues.MainShop).Items ?? []);
        bundle = bundles.Items.Find(one => one.Rewards.Exists(reward => reward.IsItem() && reward.id == item.Id)
            && (includeDiamondBundles || !one.Costs.Exists(LineItemUtils.IsDiamonds)) && StoreUtils.IsPurchaseable(one));
        return bundle is not null;
    }

    /// Whether the bundle contains everything that a garden needs. Such bundles have no flag, so their size, image and price in diamonds identify them.
    public static bool IsBuyAllBundle(StoreItemData? bundle) =>
        bundle is { BundleUseTileUI: false, Image: not null, Rewards.Count: > 10, Costs: [var cost, ..] } && cost.IsDiamonds();

    // ---- required level ----

    public static bool IsProgression(this ItemData item) => item.RequiredLevel > 0;
    public static bool IsProgressionLocked(this ItemData item) => item.RequiredLevel > GlobalData.Level;

    // ---- size; content gives it in feet and inches ----

    public static string GetTypicalSizeString(ItemDetailsData details)
    {
        if (string.IsNullOrEmpty(details.Height) || string.IsNullOrEmpty(details.Spread)) return "";
        return $"{Show(details.Height)} {Lower("Tall")}\n{Show(details.Spread)} {Lower("Wide")}";

        static string Lower(string key) => Loc.Get(key).ToLower(TextFormat.GetCurrentCulture());

        static string Show(string size) =>
            GlobalData.IsDefaultLanguage ? GetDimensionsEnglish(size, Loc.Get("FeetAbbreviation"), Loc.Get("InchesAbbreviation")) : ConvertToMeters(size);
    }

    public static string GetDimensionsEnglish(string value, string feet, string inches) => Spaces().Replace(value, "")
        .Replace("\"\"", " " + inches).Replace("\"", " " + inches).Replace("''", " " + feet).Replace("'", " " + feet).Replace("-", " - ");

    /// Converts a size such as 3'-4' to metres, or one in inches alone, such as 4"-6", to centimetres.
    public static string ConvertToMeters(string value)
    {
        string text = Spaces().Replace(value, "").Replace('–', '-');
        if (Inches().Match(text) is { Success: true } small)
            return string.Join(" - ",
                small.Groups[1].Captures.Select(static inches => $"{double.Parse(inches.ValueSpan, CultureInfo.InvariantCulture) * 2.54:0} cm"));
        var size = Dimensions().Match(text);
        string from = InMetres(1, 3), to = InMetres(2, 4);
        return Number(2) == 0 ? from : $"{from} - {to}";

        int Number(int group) => int.TryParse(size.Groups[group].Value, CultureInfo.InvariantCulture, out int number) ? number : 0;
        string InMetres(int feet, int inches) => Math.Round((Number(feet) * 12 + Number(inches)) * 0.0254, 1).ToString("0.# m", TextFormat.GetCurrentCulture());
    }

    [GeneratedRegex(@"\s+")] private static partial Regex Spaces();
    [GeneratedRegex("""^(?:-?([0-9]+)")+$""")] private static partial Regex Inches();
    [GeneratedRegex("""(\d+)'(?:-(\d+)')?(?:(\d+)"(?:-(\d+)"))?""")] private static partial Regex Dimensions();
}
