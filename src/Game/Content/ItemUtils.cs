using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Tollmere.Econ;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

/// What an item is to the player at this moment.
public static partial class ItemUtils
{
    const int CommonRarity = 1000, UncommonRarity = 1001;

    public static ItemDetailsData? GetDetailsData(this ItemData item) => GlobalData.GameData?.ItemDetails[item.Id];
    public static PlantData? GetPlantData(this ItemData item) => GetPlantData(item.PlantDataId);
    public static PlantData? GetPlantData(int id) => GlobalData.GameData?.Plants[id];

    public static string GetDescription(ItemDetailsData details) =>
        details.Description.Length > 0 ? details.Description : GetPlantData(details.ExternalData)?.Description ?? "-";

    public static bool IsOrganic(this ItemData? item) => ((item?.Category ?? 0) & (GlobalData.GameData?.OrganicCategoryMask ?? 0)) != 0;

    // ---- its time: one that has had its time may come back for another ----

    public static bool UseReRelease(this ItemData item) => item.End != 0 && item.End < Time.Now && item.ReReleaseStart != 0;
    public static long GetStart(this ItemData item) => item.UseReRelease() ? item.ReReleaseStart : item.Start;
    public static long GetEnd(this ItemData item) => item.UseReRelease() ? item.ReReleaseEnd : item.End;

    /// Can't be bought now; that may be because its time hasn't come.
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

    // ---- whose it is ----

    public static int PiecesPerPurchase => Math.Max(1, (int)GameConstants.Configs.ItemsPerBuy);
    public static bool IsOwned(this ItemData item) => GlobalData.UserData?.Inventory?.GetCount(Table.Item, item.Id) > 0;
    public static bool IsGift(this ItemData item) => item.Tags.Contains("Gift");
    public static bool IsExpiredAndNotOwned(this ItemData item) => item.IsExpired() && !item.IsOwned();
    public static bool IsExpiredAndNotOwnedAndNotNurturable(this ItemData item) => item.IsExpiredAndNotOwned() && !item.IsNurturable;

    /// The player has grown its plant.
    public static bool IsUnlockedWithNurture(this ItemData item) => Known(item)?.NurtureUnlockedCount > 0;

    public static bool IsNurtureUncommonOrBelow(this ItemData item) => GameConstants.Configs.Nurture.CollectionEnabled && item.IsNurturable
        && GlobalData.GameData?.Nurtures[item.NurtureId]?.RarityId is CommonRarity or UncommonRarity;

    public static bool ShowInShop(this ItemData item) => !item.IsOwned() && (NUFManager.IsOver || !item.IsGift())
        && (item.IsUnlockedWithNurture() || !item.IsExpired() && (!item.IsNurturable || item.IsNurtureUncommonOrBelow()));

    /// What the player reads instead of a price, whatever his level; null for what the shop sells him.
    public static string? WhyNotForSale(this ItemData item) => NurtureUtils.LockedByNurture(item) ? StringConstants.Items.GrowFirst
        : item.IsExpired() && !item.IsUnlockedWithNurture() ? StringConstants.Items.ExpiredItemNotAvailableForPurchase : null;

    public static bool CanPurchase(this ItemData item) => item.WhyNotForSale() is null || GameDebugHelper.PastItems || GameDebugHelper.FutureItems;

    // ---- what only events give: theirs alone once its own time is over ----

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
        && Engine.Get<EndlessOfferManager>()?.GetEndlessOfferData(offer) is { HasTime: true };
    public static bool IsFromCurrentCoop(this ItemData item) => Known(item)?.ActiveCoop > 0;
    public static bool IsSpecialty(this ItemData item) => item.IsChosenByTheTutorial() || item.Tags.Contains("Specialty");

    /// What the nursery and the events have noted about it.
    static ResourceData? Known(ItemData item) => GlobalData.UserData?.Inventory?.ItemsDatabase.Table?.Find(item.Id);

    // ---- in the store ----

    /// Asked for every item of a long list, though it hardly ever changes.
    static (long At, List<StoreItemData> Items) bundles;

    /// Whether something in the store has it among others, and can be bought now.
    public static bool IsInBundle(this ItemData item, [NotNullWhen(true)] out StoreItemData? bundle, bool includeDiamondBundles)
    {
        if (bundles.At != Time.Now) bundles = (Time.Now, Engine.Get<StoreManager>()?.GetCompositeStore(GameConstants.StoreValues.MainShop).Items ?? []);
        bundle = bundles.Items.Find(one => one.Rewards.Exists(reward => reward.IsItem() && reward.id == item.Id)
            && (includeDiamondBundles || !one.Costs.Exists(LineItemUtils.IsDiamonds)) && StoreUtils.IsPurchaseable(one));
        return bundle is not null;
    }

    /// All that a garden needs, in one go and for diamonds.
    public static bool IsBuyAllBundle(StoreItemData? bundle) =>
        bundle is { BundleUseTileUI: false, Image: not null, Rewards.Count: > 10, Costs: [var cost, ..] } && cost.IsDiamonds();

    // ---- its level ----

    public static bool IsProgression(this ItemData item) => item.RequiredLevel > 0;
    public static bool IsProgressionLocked(this ItemData item) => item.RequiredLevel > GlobalData.Level;

    // ---- its size, which content gives in feet and inches ----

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

    /// What is smaller than a foot comes in inches alone, and reads in centimetres.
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
