using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;

sealed class GiftSamples : Samples
{
    public GiftSamples()
    {
        Add("LoginRewardPopup", static () => Gifts(4, isClaimable: false, 18),
            ("first", static () => Gifts(0, isClaimable: true, 0)),
            ("full", static () => Gifts(7, isClaimable: false, 30)));
        Add("MonthlyLoginRewardGroup", static () => Gifts(4, isClaimable: false, 18), ("opened", static () => Gifts(7, isClaimable: false, 30)));
        Add("MonthlyLoginRewardItem", Some(Currency.Coins, 6000));
        Add("LoginRewardSubItem", new LoginRewardSubItem.Data(3, new(Table.Currency, Currency.Coins, 900)));
    }

    static LoginRewardPopupData Gifts(int fetched, bool isClaimable, int towardsPresent)
    {
        List<List<LineItem>> days =
        [
            [Some(Currency.Coins, 400)],
            [Some(Currency.Diamonds, 20)],
            [Some(Currency.WateringCan, 1)],
            [Some(Currency.Coins, 900)],
            [Some(Currency.Diamonds, 60)],
            [new(Table.SeedPackBox, 1, 1)],
            [Some(Currency.Coins, 3000), Some(Currency.Trees, 1)],
        ];
        return new(Track(fetched, isClaimable, [.. Enumerable.Range(1, 7)], days),
            Track(towardsPresent, isClaimable: false, [30], [[Some(Currency.Coins, 6000)]]), null, 0, SlowOpen: false);
    }

    static LineItem Some(int currency, int count) => new(Table.Currency, currency, count);

    static UserLoginRewardData Track(int progress, bool isClaimable, List<int> required, List<List<LineItem>> rewards) => new(
        new()
        {
            Claimable = isClaimable,
            End = Stage.Loop.UtcNow.AddDays(7.4 - progress),
            NextRewardTime = Stage.Loop.UtcNow.AddHours(9.4),
            Progress = new() { Progress = progress, NextReward = required.Count(step => step <= progress) },
        },
        new RewardTrackCMSData { Required = required, Rewards = rewards });
}
