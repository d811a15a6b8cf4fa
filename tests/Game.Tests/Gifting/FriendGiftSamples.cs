using System.Text.Json;
using Hollyrest;
using Kinloft.Client.Config;
using Kinloft.Common.PlayerXp;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Gifting;
using Verrow.Common.GiftingWheel;

sealed class FriendGiftSamples : Samples
{
    static readonly string[] names = ["Amara Lindqvist", "Theo Okafor", "Yuki Hartwell", "Clementine Winterbourne von der Gartenlaube", "Noor Bellamy"];

    public FriendGiftSamples()
    {
        Add("GiftingFriendButtonLayout", Friend(0, GiftStatus.Claimable),
            ("send", Friend(1, GiftStatus.Available, 12)),
            ("sent", Friend(2, GiftStatus.Sent, 4)),
            ("full", Friend(4, GiftStatus.Full, 2)),
            ("long", Friend(3, GiftStatus.Claimable)),
            ("long send", Friend(3, GiftStatus.Available, 123)),
            ("long sent", Friend(3, GiftStatus.Sent, 7)),
            ("first", new GiftingFriendData(new() { Status = GiftStatus.Claimable }, new() { Name = "Hollyrest" })));
        Add("WheelPetal", (new WheelPetalData(new(Table.Currency, Currency.Coins, 1000), 1, "Regular"), 1),
            ("hero", (new WheelPetalData(new(Table.Currency, Currency.Diamonds, 3000), 1, "Hero"), 0)),
            ("things", (new WheelPetalData(new(Table.Item, 1001, 5), 1, "Regular"), 2)),
            ("tree", (new WheelPetalData(new(Table.Currency, Currency.Trees, 1), 1, "Regular"), 3)));
        Add("WheelRewardLayout", new WheelRewardLayout.Data(new(Table.Currency, Currency.Coins, 5000), IsHero: false),
            ("hero", new WheelRewardLayout.Data(new(Table.Currency, Currency.Diamonds, 300), IsHero: true)), ("awaited", null));
        Add("SummaryRewardLayout", new LineItem(Table.Currency, Currency.Diamonds, 3000), ("tree", new LineItem(Table.Currency, Currency.Trees, 1)));
        Add("WheelProfilesLayout", Profiles(5),
            ("one", Profiles(1)),
            ("nobody", Profiles(0)),
            ("first", new List<ProfileData> { new() { Name = "Hollyrest" } }));
        Add("GiftingWheelScreen", new GiftingWheelScreenData(Wheel(0), Profiles(5)),
            ("one left", new GiftingWheelScreenData(Wheel(2), Profiles(2))),
            ("over", new GiftingWheelScreenData(Wheel(3), Profiles(3))));
        Add("WheelSummaryLayout", Wheel(3));
    }

    protected override void FillManagers()
    {
        // The feature is switched off while the manager is created, so that it sends no requests.
        ConfigService.Config["gifting_feature_enable"] = "false";
        Engine.Add<GiftingManager>();
        ConfigService.Config.Remove("gifting_feature_enable");
        ConfigService.Config["nuf_friend_wheel_rewards"] = JsonSerializer.Serialize(new GiftingWheelRewardsConfigData.PetalList
        {
            WheelRewards = [.. petals.Select(static (petal, i) => new GiftingWheelRewardsConfigData.PetalData
            {
                Reward = new() { CommodityKey = petal.Key, Quantity = petal.Count },
                Type = i == 0 ? "Hero" : "",
            })],
        });
    }

    static readonly (string Key, int Count)[] petals =
        [("1_1", 3000), ("1_2", 1000), ("1_4", 1), ("1_1", 50), ("1_13", 1), ("1_2", 500), ("2_1001", 5), ("7_1005", 1), ("1_19", 1), ("1_2", 5000)];

    static ProfileData Profile(int number) =>
        new() { UserId = 1_000_000 + 7 * number, Name = names[number], PlayerXpState = new PlayerXpDto { Level = 12 + number } };
    static List<ProfileData> Profiles(int count) => [.. Enumerable.Range(0, count).Select(Profile)];

    static GiftingFriendData Friend(int number, GiftStatus status, int days = 0) => new(new()
    {
        FriendId = number,
        Status = status,
        GiftStreak = days,
        CoolDownEndTime = status == GiftStatus.Sent ? Loop.UtcNow.AddHours(21.5) : null,
    }, Profile(number));

    static SpinStatusData Wheel(int spun) => new SpinStatusData().Set(new GiftingWheelStatusResponse
    {
        WheelId = "1", CurrentSpinIndex = spun, SpinsRemaining = 3 - spun,
        WheelResults = [Won(1, "1_2", 1000), Won(0, "1_1", 3000), Won(5, "1_2", 500)],
    });

    static WheelSpinResult Won(int petal, string key, long count) => new() { WheelIndex = petal, SpinReward = new() { CommodityKey = key, Quantity = count } };
}
