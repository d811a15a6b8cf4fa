using System.Globalization;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

public static partial class AnalyticsUtils
{
    /// What the player has, pays and gets, in the words of the analytics.
    public static class GTI
    {
        public static string Convert(object map) => JSONUtils.ToJsonString(map);

        /// Empty for what is neither coins nor diamonds.
        public static string GetCurrencyName(int id) => GTIAnalyticsData.GTICurrencyMapping.GetValueOrDefault(id).Name ?? "";
        public static string GetCurrencyType(int id) => GTIAnalyticsData.GTICurrencyMapping.GetValueOrDefault(id).Type ?? "";
        public static string GetCurrencyAmount(int id) => (GlobalData.UserData?.Inventory?.GetCount(Table.Currency, id) ?? 0).ToString(CultureInfo.InvariantCulture);

        // ---- a short account ----

        public static string GenerateReferenceMemo(StoreItemData item) => Convert(FormatReferenceMemo(item));
        public static string GenerateReferenceMemo(ItemData item) => Convert(FormatReferenceMemo(item));
        public static string GenerateReferenceMemo(Transaction transaction) => Convert(FormatReferenceMemo(transaction));
        public static string GenerateReferenceMemo(ChallengeData challenge) => Convert(FormatReferenceMemo(challenge));
        public static string GenerateReferenceMemo(MailData mail) => Convert(FormatReferenceMemo(mail));

        public static Dictionary<string, string> FormatReferenceMemo(StoreItemData item) => Format(item.Costs, item.Rewards);
        public static Dictionary<string, string> FormatReferenceMemo(ItemData item) => Format(item.Costs, []);
        public static Dictionary<string, string> FormatReferenceMemo(Transaction transaction) => Format(transaction.Costs, transaction.Rewards);
        public static Dictionary<string, string> FormatReferenceMemo(ChallengeData challenge) => Format([], ChallengeUtils.GetRewardsFiltered(challenge));
        public static Dictionary<string, string> FormatReferenceMemo(MailData mail) => Format([], mail.Rewards);

        public static string FormatVoteMemoData() => Convert(Format([], [new(Table.Currency, Currency.Coins, 1000)]));

        static Dictionary<string, string> Format(List<LineItem> costs, List<LineItem> rewards)
        {
            var memo = GTIAnalyticsData.MemoData;
            (memo["coins_balance"], memo["diamond_balance"]) = (GetCurrencyAmount(Currency.Coins), GetCurrencyAmount(Currency.Diamonds));
            (memo["coins_spent"], memo["diamonds_spent"]) = (Count(costs, Currency.Coins), Count(costs, Currency.Diamonds));
            (memo["coins_rewarded"], memo["diamonds_rewarded"]) = (Count(rewards, Currency.Coins), Count(rewards, Currency.Diamonds));
            return memo;
        }

        static string Count(List<LineItem> items, int currency) =>
            items.Find(item => item.id == currency).c is >= 1 and var count ? count.ToString(CultureInfo.InvariantCulture) : "";

        // ---- things ----

        public static string? GetItemCategory(ItemData? item) => GlobalData.GameData?.Categories.Find(category => (category.Mask & item?.Category) is > 0)?.Name;
        public static string? GetItemCategory(int id) => GetItemCategory(GlobalData.GameData?.Items[id]);
        public static string? GetRewardCategory(LineItem item) => item.IsItem() ? GetItemCategory(item.id) : item.IsCurrency() ? GetCurrencyType(item.id) : "";

        public static string GenerateTransactionID() => $"{GlobalData.UserId}{Guid.NewGuid()}";
    }
}
