using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

// Rewards for taking part in a challenge. The returned lists are read-only: they may belong to the content.
public static partial class ChallengeUtils
{
    /// The challenge's own, or else those of its type.
    public static List<LineItem> GetRewards(ChallengeData challenge) =>
        challenge.Rewards is { Count: > 0 } own ? own : Engine.Get<ChallengeManager>()?.RewardsConfigData.GetRewardsFromType(challenge.Type) ?? [];

    public static List<LineItem> GetRewardsFiltered(ChallengeData challenge) => FilterRewards(challenge, GetRewards(challenge));

    /// Removes currencies that the player can't use yet, or of which the player has the maximum.
    public static List<LineItem> FilterRewards(ChallengeData challenge, List<LineItem>? rewards) =>
        rewards is null ? [] : FilterGiftingCurrency(FilterWaterCurrency(rewards));

    public static List<LineItem> FilterWaterCurrency(List<LineItem> rewards)
    {
        if (!GameConstants.Configs.Nurture.CollectionEnabled) return RemoveCurrencyFromList(rewards, Currency.Water);
        var most = GameConstants.Configs.Nurture.MaxWaterConfigData;
        return FilterByMaxValue(FilterByRequiredLevel(rewards, GameConstants.Configs.Nurture.MinLevelToEarnWater, Currency.Water),
            most.Value, most.Enabled, Currency.Water);
    }

    public static List<LineItem> FilterGiftingCurrency(List<LineItem> rewards) => Engine.Get<ChallengeManager>()?.Gifts is { IsVisible: true } gifts
        ? FilterByMaxValue(FilterByRequiredLevel(rewards, gifts.RequiredLevel, Currency.FriendGift), gifts.Cap, true, Currency.FriendGift)
        : RemoveCurrencyFromList(rewards, Currency.FriendGift);

    public static List<LineItem> RemoveCurrencyFromList(List<LineItem> lineItems, int currencyId) =>
        lineItems.FindAll(item => item.t != Table.Currency || item.id != currencyId);

    public static List<LineItem> FilterByRequiredLevel(List<LineItem> rewards, int minLevel, int currencyId) =>
        GlobalData.Level < minLevel ? RemoveCurrencyFromList(rewards, currencyId) : rewards;

    public static List<LineItem> FilterByMaxValue(List<LineItem> rewards, long max, bool isMaxEnabled, int currencyId) =>
        isMaxEnabled && GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currencyId) >= max ? RemoveCurrencyFromList(rewards, currencyId) : rewards;
}
