using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;
using static Hollyrest.Backend.Content.Category;
using Growth = Hollyrest.Backend.Gardens.Growth;

namespace Hollyrest.Backend.Content;

public enum Grade { Plain, Good, Fine, Precious }

/// What everything costs, and what play earns. A purchase gives five pieces, and a garden has room for about eleven things.
static class Prices
{
    public const int PiecesPerPurchase = 5;

    /// What a new player finds.
    public static readonly LineItemAdjustmentDto FirstCoins = Goods.Coins(35_000),
        FirstDiamonds = Goods.Diamonds(12_500),
        FirstBoost = Goods.Currency(ConstCurrency.SproutBoost, 1);

    /// In coins; what is precious costs diamonds. Whoever buys a diamond pays about two coins, whoever changes one gets about one.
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

    /// For a garden that is handed in. With what else a day brings, it pays for what a well-filled one uses up.
    public static LineItemAdjustmentDto[] ForEntering(ChallengeType type) => type switch
    {
        ChallengeType.Daily => [Goods.Coins(1800), Experience(60), Goods.Water(1), OneToGive],
        ChallengeType.Classic => [Goods.Coins(2000), Experience(80), Goods.Water(1), OneToGive],
        ChallengeType.Series => [Goods.Coins(2200), Experience(90), Goods.Water(2), OneToGive],
        _ => [Goods.Coins(3000), Experience(120), Goods.Water(2), OneToGive],
    };

    /// For four stars something that fits the garden, and for all five diamonds, too.
    public static LineItemAdjustmentDto[] ForStars(Challenge challenge) =>
    [
        Goods.Item(challenge.Setting.Choose(new(challenge.Id)).First().Id, PiecesPerPurchase),
        Goods.Diamonds(challenge.Type switch { ChallengeType.Daily => 100, ChallengeType.Classic => 150, ChallengeType.Series => 200, _ => 400 }),
    ];

    /// For whoever lets the game call him.
    public static readonly LineItemAdjustmentDto ForListening = Goods.Diamonds(100);

    /// For whoever ties his gardens to an account, and for whoever finds his friends by their telephone numbers.
    public static readonly LineItemAdjustmentDto ForSigningIn = Goods.Diamonds(100), ForContacts = Goods.Diamonds(100);

    /// Lies in the first letter.
    public static readonly LineItemAdjustmentDto[] ForComing = [Goods.Currency(ConstCurrency.WaterCan, 2)];

    /// Lies in the letter for whoever was away for long.
    public static readonly LineItemAdjustmentDto[] ForReturning = [Goods.Coins(2500), Goods.SeedPackBox(SeedBox.Mixed, 1)];

    public static readonly LineItemAdjustmentDto[] ForSeries = [Goods.Coins(5000), Goods.Diamonds(200), Goods.Currency(ConstCurrency.WaterCan, 2)];

    public static IEnumerable<LineItemAdjustmentDto> ForLevel(int level)
    {
        yield return Goods.Coins(500 * level);
        if (level % 2 == 0) yield return Goods.SeedPackBox(level % 10 == 0 ? SeedBox.Collector : level % 6 == 0 ? SeedBox.Gardener : SeedBox.Mixed, 1);
        else if (level > 1) yield return Goods.Currency(ConstCurrency.WaterCan, 1);
        if (level % 5 == 0) yield return Goods.Diamonds(50 * level);
    }

    /// For each time that a friend uses something of the player's: about what a garden brings.
    public static readonly LineItemAdjustmentDto ForLending = Experience(80);

    /// For each round, as long as there are rounds that are paid: so many a day.
    public static readonly LineItemAdjustmentDto ForVoting = Goods.Coins(100);
    public const int PaidRounds = 8;

    /// Beside it, while the settings promise diamonds, too.
    public static readonly LineItemAdjustmentDto BesidesForVoting = Goods.Diamonds(10);

    /// For a video that was watched to its end: on average a tenth of what a garden of the day brings. A diamond counts for about two coins.
    public static readonly LineItemAdjustmentDto ForFirstVideoInStore = Goods.Diamonds(150), ForVideoInStore = Goods.Diamonds(75),
        ForVideoAfterGarden = Goods.Coins(200), ForVideoAfterGift = Goods.Diamonds(100), ForVideoInLetter = Goods.Diamonds(100);

    /// In diamonds, for what a neighbour has wished for on the board at the garden gate: all three of a day are about half a garden.
    public static int ForWish(Errand errand) => errand switch { Errand.Judge => 25, Errand.Design => 75, _ => 50 };

    /// For so many friends who play because of the player, and for each of these. Each has diamonds, which is what sprouts promise.
    public static readonly (int Friends, LineItemAdjustmentDto[] Rewards)[] ForInviting =
    [
        (1, [Goods.Diamonds(150), Goods.Currency(ConstCurrency.WaterCan, 1)]),
        (3, [Goods.Diamonds(300), Goods.SeedPackBox(SeedBox.Gardener, 1)]),
        (5, [Goods.Diamonds(500), Goods.Currency(ConstCurrency.WaterCan, 5)]),
        (10, [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Collector, 1)]),
    ];
    public static readonly LineItemAdjustmentDto[] ForTheInvited = [Goods.Coins(2000)];

    // ---- gifts among friends, and the wheel that they turn: with ten friends every second or third day ----

    /// A gift to give for each garden, and how many a player can have.
    static LineItemAdjustmentDto OneToGive => Goods.Currency(ConstCurrency.FriendGift, 1);
    public const int MostGifts = 10;

    public const int TicketsForWheel = ConstGifting.DefaultFriendTicketsCap, TicketsForFirstWheel = 1, SpinsOfWheel = 3;

    /// From somebody to whom the player has given something for so many days in a row.
    public static int TicketsInGift(int days) => days switch { < 5 => 1, < 30 => 2, _ => 3 };

    /// Counterclockwise from the one worth hoping for, with how likely each is. A spin brings about what half a garden does.
    public static readonly (LineItemAdjustmentDto Reward, float Weight)[] Petals =
    [
        (Goods.Diamonds(3000), 2), (Goods.Coins(1000), 18), (Goods.Currency(ConstCurrency.OTP, 1), 6),
        (Goods.Diamonds(50), 16), (Goods.Currency(ConstCurrency.WaterCan, 1), 10),
        (Goods.Coins(500), 20), (Goods.Item(Items.Of("moth orchid, white").Id, PiecesPerPurchase), 5), (Goods.SeedPackBox(SeedBox.Mixed, 1), 10),
        (Goods.Currency(ConstCurrency.Spin, 1), 8), (Goods.Coins(5000), 5),
    ];

    /// The first wheel shows what it can do.
    public static readonly (LineItemAdjustmentDto Reward, float Weight)[] PetalsOfFirstWheel =
    [
        (Goods.Diamonds(1000), 10), (Goods.Coins(1000), 15), (Goods.Currency(ConstCurrency.WaterCan, 1), 10), (Goods.Diamonds(50), 10), (Goods.Coins(500), 10),
        (Goods.SeedPackBox(SeedBox.Mixed, 1), 10), (Goods.Coins(1500), 10), (Goods.Diamonds(100), 10),
        (Goods.Currency(ConstCurrency.Spin, 1), 5), (Goods.Coins(2500), 10),
    ];

    // ---- reasons to come by: gifts for seven days, then for thirty ----

    public static readonly (int Days, LineItemAdjustmentDto[] Rewards)[] ForDays =
    [
        (1, [Goods.Coins(400)]), (2, [Goods.Diamonds(20)]), (3, [Goods.Currency(ConstCurrency.WaterCan, 1)]), (4, [Goods.Coins(900)]),
        (5, [Goods.Diamonds(60)]), (6, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (7, [Goods.Coins(3000), Goods.Currency(ConstCurrency.OTP, 1)]),
    ];

    /// Every day the same, in a store without those gifts.
    public static readonly LineItemAdjustmentDto ForLookingIn = Goods.Coins(500);

    public static (int Gifts, LineItemAdjustmentDto[] Rewards)[] ForThirtyGifts =>
        [(30, [Goods.Item(Items.Of("apple tree").Id, PiecesPerPurchase), Goods.Coins(6000), Goods.Diamonds(300), Goods.SeedPackBox(SeedBox.Collector, 1)])];

    /// The way over the pond, from stone to stone. What costs something is worth more than that.
    public static OfferStep[] ForCrossing =>
    [
        new(null, Goods.Coins(800)), new(null, Goods.SeedPackBox(SeedBox.Meadow, 1)),
        new(Goods.Diamonds(900), Goods.Item(Items.Of("frog king").Id, PiecesPerPurchase), Goods.Item(Items.Of("swallows").Id, PiecesPerPurchase)),
        new(null, Goods.Diamonds(25)),
        new(null, Goods.Currency(ConstCurrency.WaterCan, 2)), new(Goods.Coins(2500), Goods.Currency(ConstCurrency.OTP, 1)),
        new(null, Goods.Currency(ConstCurrency.GuaranteeNewBoost, 1)), new(null, Goods.Currency(ConstCurrency.SproutBoost, 1)),
    ];

    /// The way around it begins again and again, so each round has to cost more coins and diamonds than it gives.
    public static OfferStep[] ForGoingRound =>
    [
        new(null, Goods.Coins(300)), new(Goods.Diamonds(700), Goods.SeedPackBox(SeedBox.Gardener, 1)),
        new(null, Goods.Currency(ConstCurrency.WaterCan, 1)), new(Goods.Coins(3000), Goods.Currency(ConstCurrency.WaterCan, 3)),
    ];

    // ---- the seasons: how many gardens a step takes, and what it brings. Two a day finish one a week early. ----

    /// In diamonds. Whoever plays the season through gets more of them back.
    public const int Pass = 950, LatePass = 650, PassForNewcomers = 450;

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] ForSeason(LineItemAdjustmentDto favourite) =>
    [
        (1, [Goods.Coins(1000)]), (4, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (8, [Goods.Coins(1500)]), (12, [Goods.Currency(ConstCurrency.WaterCan, 1)]),
        (16, [Goods.Diamonds(50)]), (20, [favourite]), (24, [Goods.SeedPackBox(SeedBox.Mixed, 1)]), (28, [Goods.Coins(2500)]),
        (32, [Goods.Currency(ConstCurrency.WaterCan, 2)]), (36, [Goods.Diamonds(100)]),
        (40, [Goods.SeedPackBox(SeedBox.Gardener, 1)]), (44, [Goods.Coins(6000)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] ForSeasonWithPass(
        LineItemAdjustmentDto keepsake, LineItemAdjustmentDto first, LineItemAdjustmentDto second) =>
    [
        (2, [Goods.Diamonds(250)]), (6, [first]), (10, [Goods.Coins(4000)]), (14, [Goods.SeedPackBox(SeedBox.Gardener, 1)]),
        (18, [Goods.Diamonds(300)]), (22, [keepsake]), (26, [Goods.Currency(ConstCurrency.WaterCan, 3)]), (30, [Goods.Diamonds(400)]),
        (34, [second]), (38, [Goods.SeedPackBox(SeedBox.Collector, 1)]), (42, [Goods.Coins(8000)]), (46, [Goods.Diamonds(550)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] ForFirstWeek(LineItemAdjustmentDto favourite) =>
    [
        (1, [Goods.Coins(1000)]), (3, [Goods.SeedPackBox(SeedBox.Meadow, 1)]), (5, [favourite]),
        (7, [Goods.Currency(ConstCurrency.WaterCan, 1)]), (9, [Goods.Coins(2500)]), (11, [Goods.SeedPackBox(SeedBox.Mixed, 1)]),
    ];

    public static (int Gardens, LineItemAdjustmentDto[] Rewards)[] ForFirstWeekWithPass(LineItemAdjustmentDto first, LineItemAdjustmentDto second) =>
    [
        (2, [Goods.Diamonds(150)]), (4, [first]), (6, [Goods.Coins(3000)]), (8, [second]),
        (10, [Goods.SeedPackBox(SeedBox.Gardener, 1)]), (12, [Goods.Diamonds(450)]),
    ];

    // ---- teams: how many tokens a level takes, counted from the first. Three gardens a day, and
    // as much again from the partners, finish all on the fourth day. ----

    /// What is left of them at the end.
    public static readonly LineItemAdjustmentDto ForToken = Goods.Coins(25);

    public static readonly (int Tokens, LineItemAdjustmentDto[] Rewards)[][] ForTeam =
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

    public static readonly LineItemAdjustmentDto ForAllTeams = Goods.Diamonds(500);

    // ---- the nursery: water comes back by itself, a drop every half hour ----

    public const int MostWater = 12, ForPlanting = 1, WaterInCan = 3, DiamondsForDrop = 500, MostCansForPlant = 5;

    /// Seed packs of a grown plant that buy a box.
    public const int PacksForBox = 5;

    /// What reaching each stage takes. The first plant of a player grows for less.
    static readonly Dictionary<Rarity, int[]> growing = new()
    {
        [Rarity.Common] = [ForPlanting, 1, 2, 2, 3],
        [Rarity.Uncommon] = [ForPlanting, 2, 2, 3, 4],
        [Rarity.Rare] = [ForPlanting, 2, 3, 4, 6],
        [Rarity.Epic] = [ForPlanting, 3, 4, 6, 8],
        [Rarity.Legendary] = [ForPlanting, 4, 6, 8, 12],
    };
    public static readonly int[] ForFirstPlant = [ForPlanting, 1, 1, 2, 2];

    public static int ForGrowing(Rarity rarity, Growth stage) => growing[rarity][(int)stage];

    public static LineItemAdjustmentDto[] ForRegion(Region region) => region.Id switch
    {
        1 => [Goods.Diamonds(500), Goods.SeedPackBox(SeedBox.Gardener, 1)],
        2 => [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Gardener, 2)],
        3 => [Goods.Diamonds(1000), Goods.SeedPackBox(SeedBox.Collector, 1)],
        _ => [Goods.Diamonds(2500), Goods.Currency(ConstCurrency.WaterCan, 10)],
    };

    /// For a sprout that a friend has planted.
    public const int ForSprout = MostWater;

    static LineItemAdjustmentDto Experience(long points) => Goods.Currency(ConstCurrency.StoreXP, points);

    public static LineItemAdjustmentDto Of(Category category, Grade grade) => items[category] is var price && grade == Grade.Precious
        ? Goods.Diamonds(price.Precious)
        : Goods.Coins(grade switch { Grade.Plain => price.Plain, Grade.Good => price.Good, _ => price.Fine });
}
