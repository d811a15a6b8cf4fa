using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.LoginRewards;

sealed class EndlessOfferSamples : Samples
{
    public EndlessOfferSamples()
    {
        Add("EndlessOfferPopup", static () => Offer(8, next: 0),
            ("near its end", static () => Offer(8, next: 7)),
            ("finished", static () => Offer(8, next: 8)),
            ("begins again", static () => Offer(4, next: 1, isLoop: true)));
        Add("EndlessOfferItemLayout", static () => new EndlessOfferItemLayout.Data(0, Offer(2, next: 0)),
            ("locked", static () => new EndlessOfferItemLayout.Data(1, Offer(2, next: 0))),
            ("two things", static () => new EndlessOfferItemLayout.Data(0, Offer(1, next: 0, isLoop: false,
                new(Table.Currency, Currency.Trees, 1), new(Table.Currency, Currency.BoostSprout, 1)))));
        Add("EndlessOfferFinishedLayout", static () => new EndlessOfferFinishedLayout.Data(2, Offer(2, next: 2)),
            ("ahead", static () => new EndlessOfferFinishedLayout.Data(2, Offer(2, next: 1))));
        Add("EndlessOfferRewardLayout", new LineItem(Table.Currency, Currency.Coins, 800));
    }

    static EndlessOfferData Offer(int count, int next, bool isLoop = false, params LineItem[] rewards)
    {
        var steps = new RewardTrackData();
        steps.Set(new RewardTrackCMSData { IsLoop = isLoop, Required = [.. Enumerable.Range(1, count)], Rewards = [.. Enumerable.Range(0, count).Select(Reward)] });
        steps.Set(new RewardTrackProgressDto { Progress = next, NextReward = next });
        return new(new() { Id = 1, Enabled = true, Name = "Across the Pond", End = Tollmere.Time.Now + 137_000 }, steps, null);

        List<LineItem> Reward(int step) => rewards.Length > 0 ? [.. rewards] :
            [step % 2 == 0 ? new(Table.Currency, Currency.Coins, 12_800) : new(Table.Currency, Currency.WateringCan, 2)];
    }
}
