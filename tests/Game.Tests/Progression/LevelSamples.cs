using Hollyrest;
using Kinloft.Common.PlayerXp;
using Tollmere.Transactions;

sealed class LevelSamples : Samples
{
    public LevelSamples()
    {
        Add("InitialCommoditiesPopup", new List<LineItem> { new(1, 1, 12_500), new(1, 2, 35_000) });
        Add("RewardsPopup", new RewardPopupData("A gift for you", "From everybody at Hollyrest", "Claim", [new(1, 2, 850), new(1, 1, 25)]),
            ("water", new RewardPopupData("Danke", "", "Abholen", [new(1, 7, 6)])));
        Add("ProgressionPopup",
            new ProgressionPopupData(new PlayerXpDto { Level = 12, Xp = 7000 },
            [.. Enumerable.Range(1, 24).Select(static level => Tier(level))], ScrollToCurrentLevel: true));
        Add("TierLayout", new LevelRowState(Tier(6), 1200, isNext: true), ("open", new LevelRowState(Tier(10), 90_000, isNext: false) { IsOpen = true }));
        Add("LevelUpPopup", Level(13, new(1, 2, 6500), new(1, 13, 1)), ("long", Level(50, new(1, 2, 25_000), new(1, 1, 2500), new(1, 13, 1), new(1, 7, 4))));
    }

    static LevelTierData Tier(int level)
    {
        LineItem[] some = [new(1, 2, 500 * level), new(1, 13, 1), new(1, 1, 25), new(1, 7, 4), new(1, 11, 2)];
        return new(level, 50L * level * (level - 1), [.. some.Take(level == 1 ? 0 : level % 5 + 1)]);
    }

    static LevelUpPopupData Level(int level, params LineItem[] rewards) =>
        new(null, new(level, 50L * level * (level - 1), [.. rewards]));
}
