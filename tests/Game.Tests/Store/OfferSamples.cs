using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Achievements;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

/// Sample data for offers that the store shows beside its listings.
sealed class OfferSamples : Samples
{
    public OfferSamples()
    {
        Add("StoreButtonSeasonPass", static () => Pass(450), ("long", static () => Pass(128_000)));
        Add("StoreButtonNurtureBoost",
            static () => new StoreItemData
            {
                Id = "Boost", DisplayName = "Head start", Subtitle = "Skips the first three steps",
                Costs = [Amount(Currency.Diamonds, 800)], Rewards = [Amount(Currency.BoostSprout, 1)],
            },
            ("long", static () => new StoreItemData
            {
                Id = "Boost", DisplayName = "Vorsprung für junge Pflanzen", Subtitle = "Überspringt die ersten drei Schritte beim Wachsen",
                Costs = [Amount(Currency.Coins, 12_800)], Rewards = [Amount(Currency.WateringCan, 1)],
            }),
            ("sale", static () => StoreSamples.OnSale(StoreSamples.Boost)));
        Add("StoreButtonNotifications", new StoreItemData());
        Add("StoreButtonInviteReward", new StoreItemData());
        Add("StoreButtonLoginRewards", static () => Come(isClaimable: true),
            ("taken", static () => Come(isClaimable: false)),
            ("the big present waits", static () => Come(isClaimable: false, isFull: true)));
        Add("StoreButtonEndlessOffer", static () => Find(Offer(Amount(Currency.Diamonds, 25)), Offer(Amount(Currency.Coins, 500))));
        Add("LoginRewardItem", static () => new LoginRewardItemData(3, [Amount(Currency.Diamonds, 20)], IsComplete: false),
            ("two", static () => new LoginRewardItemData(7, [Amount(Currency.Diamonds, 120), Amount(Currency.Coins, 1500)], IsComplete: true)));
        Add("EndlessOfferBannerLayout", static () => Offer(Amount(Currency.Diamonds, 25)),
            ("three", static () => Offer(Amount(Currency.Diamonds, 25), Amount(Currency.Coins, 500), Amount(Currency.WateringCan, 1))));
    }

    protected override void FillManagers()
    {
        Engine.Add<LoginRewardManager>();
        Engine.Add<EndlessOfferManager>();
    }

    static StoreItemData Come(bool isClaimable, bool isFull = false)
    {
        (Engine.Get<LoginRewardManager>()!.DailyRewardData, Engine.Get<LoginRewardManager>()!.MonthlyRewardData) = (Track(isClaimable), Track(isFull));
        return new();
    }

    static UserLoginRewardData Track(bool isClaimable) => new(
        new() { Claimable = isClaimable, NextRewardTime = Stage.Loop.UtcNow.AddMinutes(330.5), Progress = new() { Progress = 3, NextReward = 2 } },
        Row([Amount(Currency.Coins, 500)], [Amount(Currency.Water, 5)], [Amount(Currency.Diamonds, 20)]));

    static StoreItemData Find(params EndlessOfferData[] offers)
    {
        Engine.Get<EndlessOfferManager>()!.Offers = [.. offers];
        return new();
    }

    static LineItem Amount(int currency, long count) => new(Table.Currency, currency, count);

    static StoreButtonSeasonPassData Pass(long diamonds)
    {
        var pass = new SeasonPassData(
            new() { Id = 1, Name = "Autumn Pass", End = Tollmere.Time.Now + 900_000 },
            new() { PassType = SeasonPassType.SeasonPass, Progress = [new(), new() { Progress = 1 }] });
        pass[SeasonPassData.PaidTrack].Set(Row([Amount(Currency.Diamonds, diamonds)]));
        return new() { SeasonPassData = pass };
    }

    static EndlessOfferData Offer(params LineItem[] step) => new(new() { Id = 1, Enabled = true, End = Tollmere.Time.Now + 190_000 }, Track(0, [.. step]), null);

    /// A reward track whose first step has been reached.
    static RewardTrackData Track(int next, params List<LineItem>[] rewards)
    {
        var track = new RewardTrackData();
        track.Set(Row(rewards));
        track.Set(new RewardTrackProgressDto { Progress = 1, NextReward = next });
        return track;
    }

    static RewardTrackCMSData Row(params List<LineItem>[] rewards) => new() { Required = [.. Enumerable.Range(1, rewards.Length)], Rewards = [.. rewards] };
}
