using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Rewards for taking part in a challenge, by type of challenge.
public sealed class ChallengeRewardsConfigData
{
    const int Daily = 1000, Classic = 1001, Elite = 1002, Series = 1003;

    /// Names of the challenge types, as they appear in the keys of the remote settings.
    static readonly (int Type, string Name)[] types =
        [(Daily, nameof(Daily)), (Classic, nameof(Classic)), (Elite, nameof(Elite)), (Series, nameof(Series))];

    Dictionary<int, List<LineItem>> rewards = [];

    public List<LineItem> GetRewardsFromType(int typeId) => rewards.GetValueOrDefault(typeId, []);

    public void Update()
    {
        rewards = new()
        {
            [Daily] = Read(GameConstants.Configs.Challenges.DailyChallengeReward),
            [Classic] = Read(GameConstants.Configs.Challenges.ClassicChallengeReward),
        };
        Add(GameConstants.Configs.Nurture.ChallengeRewards, Currency.Water, "{0}WaterReward");
        Add(GameConstants.Configs.Gifting.ChallengeRewards, Currency.FriendGift, "{0}GiftRewardAmount");
    }

    static List<LineItem> Read(string? json) => LineItemUtils.ToLineItemList(JSONUtils.ProcessToDict<object>(json)).FindAll(static item => item.c >= 0);

    void Add(string json, int currency, string name)
    {
        var amounts = JSONUtils.ProcessToDict<object>(json) ?? [];
        foreach (var (type, typeName) in types)
            if (amounts.Get<int>(string.Format(name, typeName)) is > 0 and var amount)
                rewards[type] = [.. GetRewardsFromType(type), new(Table.Currency, currency, amount)];
    }
}
