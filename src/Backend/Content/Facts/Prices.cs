using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;
using static Hollyrest.Backend.Content.Category;
using Growth = Hollyrest.Backend.Gardens.Growth;

namespace Hollyrest.Backend.Content;

public enum Grade { Plain, Good, Fine, Precious }

/// Prices, and rewards for playing. Their balance assumes that a purchase gives five pieces and that a garden takes about eleven items.
static class Prices
{
    public const int PiecesPerPurchase = 5;

    /// Balance with which a new player starts.
    public static readonly LineItemAdjustmentDto StartingCoins = Goods.Coins(35_000),
        StartingDiamonds = Goods.Diamonds(12_500),
        StartingBoost = Goods.Currency(ConstCurrency.SproutBoost, 1);

    /// Prices of items in coins, but in diamonds for precious ones. Players pay about two coins for a diamond, and get about one when they sell it.
    static readonly Dictionary<Category, (int Plain, int Good, int Fine, int Precious)> items = new()
    {
        [SmallPlant] = (500, 800, 1300, 800),
        [MediumPlant] = (900, 1400, 2300, 1400),
        [LargePlant] = (1500, 2600, 4500, 3000),
        [GroundCover] = (500, 700, 1100, 700),
        [Climbers] = (1200, 1900, 3000, 1800),
        [WallClimbers] = (1100, 1800, 2900, 1700),
        [AquaticPlant] = (700, 1200, 2000, 1200),
        [PottedPlant] = (900, 1500, 2400, 1400),
        [TallPottedPlant] = (1600, 2400, 3800, 2300),
        [Pot] = (600, 1000, 1700, 1000),
        [Benches] = (1500, 2600, 4200, 2500),
        [ChairSets] = (1800, 3000, 5000, 3000),
        [OutdoorSofa] = (2600, 4200, 7000, 3000),
        [DiningTable] = (2400, 3900, 6500, 3000),
        [CoffeeTable] = (1200, 2000, 3400, 2000),
        [FirePit] = (1900, 3200, 5400, 3000),
        [Centerpiece] = (2200, 4000, 7500, 3000),
        [HangingDecor] = (700, 1200, 2000, 1200),
        [LightSconce] = (800, 1400, 2400, 1400),
        [WallDecor] = (900, 1600, 2800, 1700),
        [GroundDecor] = (900, 1600, 2800, 1700),
        [TableDecor] = (500, 900, 1500, 900),
        [Stone] = (700, 1200, 2000, 1200),
        [Rugs] = (900, 1500, 2600, 1600),
        [Flooring] = (1800, 3000, 5200, 3000),
        [GroundFill] = (1200, 1900, 3200, 1900),
        [Paint] = (1200, 1900, 3200, 1900),
        [Category.Water] = (1500, 2500, 4200, 2500),
        [Fauna] = (1500, 2600, 4600, 3000),
        [AerialFauna] = (900, 1600, 2900, 1800),
        [AquaticFauna] = (1200, 2200, 3900, 2400),
        [PerchedFauna] = (900, 1600, 2900, 1800),
    };

    /// Reward for submitting a garden. Together with a day's other income, it pays for what a well-filled garden uses up.
    public static LineItemAdjustmentDto[] EntryRewards(ChallengeType type) => type switch
    {
        ChallengeType.Daily => [Goods.Coins(1800), Experience(60), Goods.Water(1), FriendGift],
        ChallengeType.Classic => [Goods.Coins(2000), Experience(80), Goods.Water(1), FriendGift],
        ChallengeType.Series => [Goods.Coins(2200), Experience(90), Goods.Water(2), FriendGift],
        _ => [Goods.Coins(3000), Experience(120), Goods.Water(2), FriendGift],
    };

    /// Prizes for the result: items that suit the garden for four stars, and diamonds as well for all five.
    public static LineItemAdjustmentDto[] StarPrizes(Challenge challenge) =>
    [
        Goods.Item(challenge.Setting.Choose(new(challenge.Id)).First().Id, PiecesPerPurchase),
        Goods.Diamonds(challenge.Type switch { ChallengeType.Daily => 100, ChallengeType.Classic => 150, ChallengeType.Series => 200, _ => 400 }),
    ];

    /// Reward for allowing notifications.
    public static readonly LineItemAdjustmentDto NotificationReward = Goods.Diamonds(100);

    /// Rewards for connecting an account, and for finding friends by their telephone numbers.
    public static readonly LineItemAdjustmentDto SignInReward = Goods.Diamonds(100), ContactsReward = Goods.Diamonds(100);

    /// Enclosed in the welcome letter.
    public static readonly LineItemAdjustmentDto[] WelcomeRewards = [Goods.Currency(ConstCurrency.WaterCan, 2)];

    /// Enclosed in the letter to players who return after a long absence.
    public static readonly LineItemAdjustmentDto[] ReturnRewards = [Goods.Coins(2500), Goods.SeedPackBox(SeedBox.Mixed, 1)];

    public static readonly LineItemAdjustmentDto[] SeriesPrize = [Goods.Coins(5000), Goods.Diamonds(200), Goods.Currency(ConstCurrency.WaterCan, 2)];

    public static IEnumerable<LineItemAdjustmentDto> LevelRewards(int level)
    {
        yield return Goods.Coins(500 * level);
        if (level % 2 == 0) yield return Goods.SeedPackBox(level % 10 == 0 ? SeedBox.Collector : level % 6 == 0 ? SeedBox.Gardener : SeedBox.Mixed, 1);
        else if (level > 1) yield return Goods.Currency(ConstCurrency.WaterCan, 1);
        if (level % 5 == 0) yield return Goods.Diamonds(50 * level);
    }

    /// Reward for each time that a friend borrows an item: about as much experience as a garden brings.
    public static readonly LineItemAdjustmentDto LendingReward = Experience(80);

    /// Reward for a round of voting, and the number of rounds that are paid each day.
    public static readonly LineItemAdjustmentDto VotingReward = Goods.Coins(100);
    public const int PaidRounds = 8;

    /// Added to that reward while the settings promise diamonds for voting.
    public static readonly LineItemAdjustmentDto VotingBonus = Goods.Diamonds(10);

    /// Rewards for watching a video to the end: on average a tenth of what a garden for a daily challenge brings. A diamond counts as about two coins.
    public static readonly LineItemAdjustmentDto FirstStoreVideoReward = Goods.Diamonds(150), StoreVideoReward = Goods.Diamonds(75),
        GardenVideoReward = Goods.Coins(200), GiftVideoReward = Goods.Diamonds(100), LetterVideoReward = Goods.Diamonds(100);

    /// Diamonds for fulfilling a neighbour's wish.
    public static int DiamondsForWish(WishActivity activity) => activity switch { WishActivity.Judge => 25, WishActivity.Design => 75, _ => 50 };

    /// Rewards for inviting friends, by their number, and the reward that each friend gets. Every step has diamonds, as invitations with a sprout promise.
    public static readonly (int Friends, LineItemAdjustmentDto[] Rewards)[] InvitationRewards =
    [
        (1, [Goods.Diamonds(150), Goods.Currency(ConstCurrency.WaterCan, 1)]),
        (3, [Goods.Diamonds(300), Goods.SeedPackBox(SeedBox.Gardener, 1)]),
        (5, [Goods.Diamonds(500), Goods.Currency(ConstCurrency.WaterCan, 5)]),
        (10, [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Collector, 1)]),
    ];
    public static readonly LineItemAdjustmentDto[] InvitedFriendRewards = [Goods.Coins(2000)];

    // ---- gifts among friends, and the prize wheel; ten friends are enough for a wheel every second or third day ----

    /// Gift to give away, one for each submitted garden, and how many of them a player can hold.
    static LineItemAdjustmentDto FriendGift => Goods.Currency(ConstCurrency.FriendGift, 1);
    public const int MaxGifts = 10;

    public const int TicketsForWheel = ConstGifting.DefaultFriendTicketsCap, TicketsForFirstWheel = 1, SpinsOfWheel = 3;

    /// Tickets in a gift, by the number of days in a row on which its receiver has given something to the sender.
    public static int TicketsInGift(int days) => days switch { < 5 => 1, < 30 => 2, _ => 3 };

    /// Prizes of the wheel with their weights, counterclockwise from the main prize. A spin is worth about half a garden.
    public static readonly (LineItemAdjustmentDto Reward, float Weight)[] Petals =
    [
        (Goods.Diamonds(3000), 2), (Goods.Coins(1000), 18), (Goods.Currency(ConstCurrency.OTP, 1), 6),
        (Goods.Diamonds(50), 16), (Goods.Currency(ConstCurrency.WaterCan, 1), 10),
        (Goods.Coins(500), 20), (Goods.Item(Items.Of("moth orchid, white").Id, PiecesPerPurchase), 5), (Goods.SeedPackBox(SeedBox.Mixed, 1), 10),
        (Goods.Currency(ConstCurrency.Spin, 1), 8), (Goods.Coins(5000), 5),
    ];

    /// Prizes of a player's first wheel, where the main prize is smaller but much more likely.
    public static readonly (LineItemAdjustmentDto Reward, float Weight)[] PetalsOfFirstWheel =
    [
        (Goods.Diamonds(1000), 10), (Goods.Coins(1000), 15), (Goods.Currency(ConstCurrency.WaterCan, 1), 10), (Goods.Diamonds(50), 10), (Goods.Coins(500), 10),
        (Goods.SeedPackBox(SeedBox.Mixed, 1), 10), (Goods.Coins(1500), 10), (Goods.Diamonds(100), 10),
        (Goods.Currency(ConstCurrency.Spin, 1), 5), (Goods.Coins(2500), 10),
    ];

    // ---- daily gifts: for seven days, then for thirty ----

    public static readonly (int Days, LineItemAdjustmentDto[] Rewards)[] DailyGiftRewards =
    [
        (1, [Goods.Coins(400)]), (2, [Goods.Diamonds(20)]), (3, [Goods.Currency(ConstCurrency.WaterCan, 1)]), (4, [Goods.Coins(900)]),
        (5, [Goods.Diamonds(60)]), (6, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (7, [Goods.Coins(3000), Goods.Currency(ConstCurrency.OTP, 1)]),
    ];

    /// Daily gift in the store, which replaces those gifts when they are switched off.
    public static readonly LineItemAdjustmentDto StoreDailyGift = Goods.Coins(500);

    public static (int Gifts, LineItemAdjustmentDto[] Rewards)[] BigPresentRewards =>
        [(30, [Goods.Item(Items.Of("apple tree").Id, PiecesPerPurchase), Goods.Coins(6000), Goods.Diamonds(300), Goods.SeedPackBox(SeedBox.Collector, 1)])];

    /// Steps of the offer that leads across the pond. A step with a price brings more than it costs.
    public static OfferStep[] AcrossPondSteps =>
    [
        new(null, Goods.Coins(800)), new(null, Goods.SeedPackBox(SeedBox.Meadow, 1)),
        new(Goods.Diamonds(900), Goods.Item(Items.Of("frog king").Id, PiecesPerPurchase), Goods.Item(Items.Of("swallows").Id, PiecesPerPurchase)),
        new(null, Goods.Diamonds(25)),
        new(null, Goods.Currency(ConstCurrency.WaterCan, 2)), new(Goods.Coins(2500), Goods.Currency(ConstCurrency.OTP, 1)),
        new(null, Goods.Currency(ConstCurrency.GuaranteeNewBoost, 1)), new(null, Goods.Currency(ConstCurrency.SproutBoost, 1)),
    ];

    /// Steps of the offer that leads around the pond. It repeats without an end, so each round has to cost more coins and diamonds than it gives.
    public static OfferStep[] RoundPondSteps =>
    [
        new(null, Goods.Coins(300)), new(Goods.Diamonds(700), Goods.SeedPackBox(SeedBox.Gardener, 1)),
        new(null, Goods.Currency(ConstCurrency.WaterCan, 1)), new(Goods.Coins(3000), Goods.Currency(ConstCurrency.WaterCan, 3)),
    ];

    // ---- seasons: number of gardens for each step, and its reward. Two gardens a day complete a season a week early. ----

    /// Prices of the season pass in diamonds. A completed season gives back more than that.
    public const int Pass = 950, LatePass = 650, PassForNewcomers = 450;

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] SeasonRewards(LineItemAdjustmentDto favourite) =>
    [
        (1, [Goods.Coins(1000)]), (4, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (8, [Goods.Coins(1500)]), (12, [Goods.Currency(ConstCurrency.WaterCan, 1)]),
        (16, [Goods.Diamonds(50)]), (20, [favourite]), (24, [Goods.SeedPackBox(SeedBox.Mixed, 1)]), (28, [Goods.Coins(2500)]),
        (32, [Goods.Currency(ConstCurrency.WaterCan, 2)]), (36, [Goods.Diamonds(100)]),
        (40, [Goods.SeedPackBox(SeedBox.Gardener, 1)]), (44, [Goods.Coins(6000)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] SeasonPassRewards(
        LineItemAdjustmentDto keepsake, LineItemAdjustmentDto first, LineItemAdjustmentDto second) =>
    [
        (2, [Goods.Diamonds(250)]), (6, [first]), (10, [Goods.Coins(4000)]), (14, [Goods.SeedPackBox(SeedBox.Gardener, 1)]),
        (18, [Goods.Diamonds(300)]), (22, [keepsake]), (26, [Goods.Currency(ConstCurrency.WaterCan, 3)]), (30, [Goods.Diamonds(400)]),
        (34, [second]), (38, [Goods.SeedPackBox(SeedBox.Collector, 1)]), (42, [Goods.Coins(8000)]), (46, [Goods.Diamonds(550)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] FirstWeekRewards(LineItemAdjustmentDto favourite) =>
    [
        (1, [Goods.Coins(1000)]), (3, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (5, [favourite]),
        (7, [Goods.Currency(ConstCurrency.WaterCan, 1)]), (9, [Goods.Coins(2500)]), (11, [Goods.SeedPackBox(SeedBox.Mixed, 1)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] FirstWeekPassRewards(LineItemAdjustmentDto first, LineItemAdjustmentDto second) =>
    [
        (2, [Goods.Diamonds(150)]), (4, [first]), (6, [Goods.Coins(3000)]), (8, [second]),
        (10, [Goods.SeedPackBox(SeedBox.Gardener, 1)]), (12, [Goods.Diamonds(450)]),
    ];

    // ---- teams: how many tokens a level takes, counted from the first. Three gardens a day, and
    // as much again from the partners, finish all on the fourth day. ----

    /// Coins for each token that is left when a fair ends.
    public static readonly LineItemAdjustmentDto CoinsPerToken = Goods.Coins(25);

    public static readonly (int Tokens, LineItemAdjustmentDto[] Rewards)[][] TeamLevels =
    [
        [
            (6, [Goods.Coins(800)]), (16, [Goods.Currency(ConstCurrency.WaterCan, 1)]), (28, [Goods.Coins(1500)]),
            (43, [Goods.SeedPackBox(SeedBox.Mixed, 1)]), (60, [Goods.Diamonds(100)]),
        ],
        [
            (6, [Goods.Coins(800)]), (16, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (28, [Goods.Diamonds(50)]),
            (43, [Goods.Currency(ConstCurrency.WaterCan, 2)]), (60, [Goods.Coins(5000)]),
        ],
        [
            (6, [Goods.Coins(800)]), (16, [Goods.Diamonds(30)]), (28, [Goods.Currency(ConstCurrency.WaterCan, 1)]),
            (43, [Goods.Coins(2500)]), (60, [Goods.SeedPackBox(SeedBox.Gardener, 1)]),
        ],
    ];

    public static readonly LineItemAdjustmentDto AllTeamsReward = Goods.Diamonds(500);

    // ---- the nursery: water comes back by itself, a drop every half hour ----

    public const int MaxWater = 12, WaterForPlanting = 1, WaterInCan = 3, DiamondsForDrop = 500, MaxCansPerPlant = 5;

    /// Seed packs of an already grown plant that players can exchange for a box.
    public const int PacksForBox = 5;

    /// Drops of water that each stage takes. The first plant of a player takes fewer.
    static readonly Dictionary<Rarity, int[]> growing = new()
    {
        [Rarity.Common] = [WaterForPlanting, 1, 2, 2, 3],
        [Rarity.Uncommon] = [WaterForPlanting, 2, 2, 3, 4],
        [Rarity.Rare] = [WaterForPlanting, 2, 3, 4, 6],
        [Rarity.Epic] = [WaterForPlanting, 3, 4, 6, 8],
        [Rarity.Legendary] = [WaterForPlanting, 4, 6, 8, 12],
    };
    public static readonly int[] WaterForFirstPlant = [WaterForPlanting, 1, 1, 2, 2];

    public static int WaterForGrowing(Rarity rarity, Growth stage) => growing[rarity][(int)stage];

    public static LineItemAdjustmentDto[] RegionPrize(Region region) => region.Id switch
    {
        1 => [Goods.Diamonds(500), Goods.SeedPackBox(SeedBox.Gardener, 1)],
        2 => [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Gardener, 2)],
        3 => [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Collector, 1)],
        _ => [Goods.Diamonds(2500), Goods.Currency(ConstCurrency.WaterCan, 10)],
    };

    /// Drops of water for a sprout that friends share.
    public const int WaterForSprout = MaxWater;

    static LineItemAdjustmentDto Experience(long points) => Goods.Currency(ConstCurrency.StoreXP, points);

    public static LineItemAdjustmentDto Of(Category category, Grade grade) => items[category] is var price && grade == Grade.Precious
        ? Goods.Diamonds(price.Precious)
        : Goods.Coins(grade switch { Grade.Plain => price.Plain, Grade.Good => price.Good, _ => price.Fine });
}
