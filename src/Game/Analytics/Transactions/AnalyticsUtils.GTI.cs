using System.Globalization;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GTIAnalyticsData;

namespace Hollyrest;

public static partial class AnalyticsUtils
{
    /// Formats balances, costs and rewards for analytics.
    public static class GTI
    {
        public static string Convert(object map) => JSONUtils.ToJsonString(map);

        /// Empty for what is neither coins nor diamonds.
        public static string GetCurrencyName(int id) => GTIAnalyticsData.GTICurrencyMapping.GetValueOrDefault(id).Name ?? "";
        public static string GetCurrencyType(int id) => GTIAnalyticsData.GTICurrencyMapping.GetValueOrDefault(id).Type ?? "";
        public static string GetCurrencyAmount(int id) =>
            (GlobalData.UserData?.Inventory?.GetCount(Table.Currency, id) ?? 0).ToString(CultureInfo.InvariantCulture);

        // ---- memos ----

        public static string GenerateReferenceMemo(StoreItemData item) => Convert(FormatReferenceMemo(item));
        public static string GenerateReferenceMemo(ItemData item) => Convert(FormatReferenceMemo(item));
        public static string GenerateReferenceMemo(Transaction transaction) => Convert(FormatReferenceMemo(transaction));
        public static string GenerateReferenceMemo(ChallengeData challenge) => Convert(FormatReferenceMemo(challenge));
        public static string GenerateReferenceMemo(MailData mail) => Convert(FormatReferenceMemo(mail));

        public static Dictionary<string, string> FormatReferenceMemo(StoreItemData item) => MemoData(item.Costs, item.Rewards);
        public static Dictionary<string, string> FormatReferenceMemo(ItemData item) => MemoData(item.Costs, []);
        public static Dictionary<string, string> FormatReferenceMemo(Transaction transaction) => MemoData(transaction.Costs, transaction.Rewards);
        public static Dictionary<string, string> FormatReferenceMemo(ChallengeData challenge) => MemoData([], ChallengeUtils.GetRewardsFiltered(challenge));
        public static Dictionary<string, string> FormatReferenceMemo(MailData mail) => MemoData([], mail.Rewards);

        public static string FormatVoteMemoData() => Convert(MemoData([], [new(Table.Currency, Currency.Coins, 1000)]));

        // ---- items ----

        public static string? GetItemCategory(ItemData? item) =>
            GlobalData.GameData?.Categories.Find(category => (category.Mask & item?.Category) is > 0)?.Name;
        public static string? GetItemCategory(int id) => GetItemCategory(GlobalData.GameData?.Items[id]);
        public static string? GetRewardCategory(LineItem item) => item.IsItem() ? GetItemCategory(item.id) : item.IsCurrency() ? GetCurrencyType(item.id) : "";

        public static string GenerateTransactionID() => $"{GlobalData.UserId}{Guid.NewGuid()}";
    }
}
