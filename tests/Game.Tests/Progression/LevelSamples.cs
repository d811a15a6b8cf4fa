using Hollyrest;
using Kinloft.Common.PlayerXp;
using Tollmere.Transactions;

sealed class LevelSamples : Samples
{
    public LevelSamples()
    {
        Add("InitialCommoditiesPopup", new List<LineItem> { new(1, 1, 12_500), new(1, 2, 35_000) });
        Add("RewardsPopup", new RewardPopupData("A gift for you", "From everybody at Hollyrest", "Claim", [new(1, 2, 850), new(1, 1, 25)]), ("water", new RewardPopupData("Danke", "", "Abholen", [new(1, 7, 6)])));
        Add("LevelUpPopup", Level(13, new(1, 2, 6500), new(1, 13, 1)), ("long", Level(50, new(1, 2, 25_000), new(1, 1, 2500), new(1, 13, 1), new(1, 7, 4))));
    }

    static LevelUpPopupData Level(int level, params LineItem[] rewards) => new(null, new(level, 50L * level * (level - 1), [.. rewards]), new PlayerXpDto { Level = level - 1 });
}
