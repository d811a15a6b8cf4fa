using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Levels;
using Kinloft.Common;
using static Verrow.Common.Achievements.AchievementEnums;
using Achievement = Hollyrest.Backend.Content.Achievement;

/// Simulates the economy: what gardens cost against what they earn, for a player who designs both daily gardens for a month, votes, and watches a video a day.
public class BalanceTests
{
    const int Reserve = 5000, RoundsOfVotes = 3;

    static readonly DateTime today = new(2027, 3, 10, 8, 0, 0, DateTimeKind.Utc);
    static readonly string coins = Goods.Coins(0).CommodityKey!, diamonds = Goods.Diamonds(0).CommodityKey!;

    readonly Dictionary<string, long> owned = [];
    int level = 1;

    /// First day of a hasty newcomer, who takes the first items listed and leaves half of the optional slots empty. Null for a careful player.
    DateTime? arrival;

    /// Whether items cost nothing, as in the first tutorial garden.
    bool isFree;

    [Fact]
    public void Who_fills_both_gardens_every_day_neither_runs_out_of_money_nor_gets_rich()
    {
        Earn(Prices.StartingCoins);
        // Newcomers, too, reach three stars with what they can pay.
        Assert.All(Series.OfTutorial.Challenges.Select(static id => Challenge.Find(id)!), challenge => Assert.InRange(Design(challenge), 3, 5));
        var stars = new List<float>();
        var purse = new List<long>();
        for (int day = 1; day <= 30; day++)
        {
            stars.AddRange(Calendar.Between(today.AddDays(day), today.AddDays(day)).Where(static one => one.Type == ChallengeType.Daily).Select(Design));
            for (int round = 0; round < RoundsOfVotes; round++) Earn(Prices.VotingReward);
            Earn(Prices.GardenVideoReward);
            purse.Add(owned[coins]);
        }
        Assert.InRange(stars.TakeLast(20).Average(), 3.5, 4.5);
        Assert.All(purse, static left => Assert.InRange(left, 0, Prices.StartingCoins.Quantity));
    }

    [Fact]
    public void Who_buys_the_first_thing_that_he_sees_can_always_fill_what_the_next_garden_needs()
    {
        for (int month = 0; month < 12; month++)
        {
            var start = today.AddMonths(month);
            var newcomer = new BalanceTests { arrival = start };
            newcomer.Earn(Prices.StartingCoins);
            Assert.InRange(Challenge.OfTutorial.Take(4).Select(newcomer.Design).ToList().Average(), 2.7, 4);
            // The prizes of the first series are won by the fourth garden, whatever its stars.
            foreach (var prize in Prices.SeriesPrize) newcomer.Earn(prize);
            for (int day = 1; day <= 4; day++)
                foreach (var challenge in Calendar.Between(start.AddDays(day), start.AddDays(day)).Where(static one => one.Type == ChallengeType.Daily))
                    newcomer.Design(challenge);
        }
    }

    /// Items on sale, in the order in which the game lists them.
    IEnumerable<Item> Offered => arrival is not { } now ? Items.All
        : Arrivals.Of(new(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc))
            .Where(item => !(item.ArrivalDate > now) && Arrivals.MonthsUntilSale(item, now) == 0)
            .OrderByDescending(static item => item.ArrivalDate).ThenByDescending(static item => item.Climates);

    /// Fills the required slots and then, within the budget, the optional ones, with items that are owned or cheap. Returns the garden's stars.
    float Design(Challenge challenge)
    {
        isFree = challenge == Challenge.OfTutorial[0];
        bool isHasty = arrival is not null;
        var slots = challenge.Setting.Slots;
        var placed = new Item?[slots.Count];
        foreach (var (i, asked) in slots.Index().OrderByDescending(static slot => IsRequired(slot.Item)))
        {
            // A hasty player looks at prices only when coins run low.
            bool mindsPrices = !isHasty || owned[coins] < Reserve;
            long budget = owned[coins] - (IsRequired(asked) || isHasty ? 0 : Reserve);
            bool IsWished(Item item) =>
                challenge.Rules.Any(rule => rule.IsMetBy(item) && placed.Count(one => one is not null && rule.IsMetBy(one)) < rule.Count);
            var next = Offered.Where(item => Admission.CanPlace(item, asked, challenge.Setting.Climate) && CostOf(item) <= budget)
                .OrderByDescending(IsWished).ThenBy(item => mindsPrices ? CostOf(item) : 0).FirstOrDefault();
            if (isHasty && !IsRequired(asked) && i % 2 > 0 && next is not null && !IsWished(next)) continue;
            if (next is null)
            {
                Assert.False(IsRequired(asked), $"{owned[coins]} coins aren't enough for {asked} in {challenge.Theme.Text}.");
                continue;
            }
            if (CostOf(next) > 0)
            {
                owned[coins] -= CostOf(next);
                Earn(Goods.Item(next.Id, Prices.PiecesPerPurchase));
            }
            if (!isFree) owned[KeyOf(next)]--;
            placed[i] = next;
        }
        int[] items = [.. placed.Select(static item => item?.Id ?? 0)];
        Assert.Null(Admission.Validate(challenge, items));
        float stars = Judge.Of(challenge).Score(items);
        foreach (var reward in Prices.EntryRewards(challenge.Type).Concat(stars >= 4 ? Prices.StarPrizes(challenge).Take(1) : [])) Earn(reward);
        return stars;
    }

    static bool IsRequired(Category asked) => (asked & Categories.Required) != 0;
    static string KeyOf(Item item) => Goods.Item(item.Id, 0).CommodityKey!;

    /// Price in coins: 0 for an item that is owned or free, long.MaxValue for one that the player can't buy with coins.
    long CostOf(Item item) =>
        owned.GetValueOrDefault(KeyOf(item)) > 0 || isFree && !item.IsKeepsake ? 0
        : item.Price.CommodityKey != coins || item.IsUnlockedByGrowing || item.Level > level ? long.MaxValue
        : item.Price.Quantity;

    void Earn(LineItemAdjustmentDto reward)
    {
        owned[reward.CommodityKey!] = owned.GetValueOrDefault(reward.CommodityKey!) + reward.Quantity;
        if (reward.CommodityKey != Goods.ExperienceKey) return;
        for (; LevelTable.Current.GetCommonLevel(level + 1)!.RequiredXp <= owned[Goods.ExperienceKey]; level++)
            foreach (var gift in Prices.LevelRewards(level + 1)) Earn(gift);
    }

    // ---- income beside gardens ----

    const int Days = 30;

    /// Value in coins. A diamond counts as two, which is what it costs in the store.
    static double Worth(IEnumerable<LineItemAdjustmentDto> given) =>
        given.Sum(static one => one.CommodityKey == coins ? one.Quantity : one.CommodityKey == diamonds ? 2.0 * one.Quantity : 0);

    static double OfWheels()
    {
        double all = Prices.Petals.Sum(static petal => petal.Weight);
        return Days / 2.5 * Prices.SpinsOfWheel * Prices.Petals.Sum(petal => Worth([petal.Reward]) * petal.Weight / all);
    }

    static double OfOffers() => Ways.Sum(static way => Worth(way.Steps.TakeWhile(static step => step.Price is null).SelectMany(static step => step.Rewards)));

    /// Gain from exclusive items in offers: what the store asks for similar items, less the price of their steps.
    static double OfExclusives() =>
    (
        from step in Ways.SelectMany(static way => way.Steps)
        let finds = Items.All.Where(item => item.IsKeepsake && step.Rewards.Any(reward => reward.CommodityKey == KeyOf(item))).ToList()
        where finds.Count > 0
        select Worth(finds.Select(static item => item.Price)) - Worth([step.Price!])
    ).Sum();

    static IEnumerable<PondOffer> Ways => PondOffer.Around(today).Where(static way => today <= way.From && way.From < today.AddDays(Days));

    /// Progress of a player who does everything for a month, with two gardens a day.
    static readonly Dictionary<AchievementTypes, double> reached = new()
    {
        [AchievementTypes.SubmitChallenge] = 66,
        [AchievementTypes.DailyGiftCollections] = 60,
        [AchievementTypes.VotingRoundsCompleted] = 240,
        [AchievementTypes.PlantsGrown] = 12,
        [AchievementTypes.NotificationOptIn] = 1,
        [AchievementTypes.ChallengeResultsScore] = 300,
        [AchievementTypes.ItemsPlacedSubmittedChallenge] = 800,
        [AchievementTypes.StarScoreReached] = 5,
        [AchievementTypes.ExternalSignIn] = 1,
        [AchievementTypes.ContactsIntegration] = 1, [AchievementTypes.TimedFriendInvite] = 1, [AchievementTypes.FriendsAdded] = 40,
    };

    /// Value of all achievement steps reached, at the promoted reward where there is one.
    static double OfAchievements(Func<Achievement, double> reached) =>
        Achievement.All.Sum(one => Worth([one.IsPromoted ? one.PromotedReward : one.Reward]) * one.Steps.Count(step => step <= reached(one)));

    [Fact]
    public void Who_has_played_for_years_before_there_were_so_many_achievements_gets_less_at_once_than_a_newcomer() =>
        Assert.InRange(OfAchievements(static _ => double.MaxValue), Prices.StartingCoins.Quantity / 4, Prices.StartingCoins.Quantity);

    [Fact]
    public void Who_takes_whatever_is_offered_still_has_to_choose_what_to_buy()
    {
        var season = Season.Of(today);
        var given = new Dictionary<string, double>
        {
            ["daily gifts"] = Prices.DailyGiftRewards.Sum(static day => Worth(day.Rewards)) * Days / 7 + Worth(Prices.BigPresentRewards[0].Rewards),
            ["season"] = Worth(season.Tracks[0].Steps.SelectMany(static step => step.Rewards)),
            ["pass"] = Worth(season.Tracks[1].Steps.SelectMany(static step => step.Rewards)) - Worth([Goods.Diamonds(Prices.Pass)]),
            ["offers"] = OfOffers(),
            ["exclusives"] = OfExclusives(),
            ["wheels"] = OfWheels(),
            ["teams"] = 2 * (Prices.TeamLevels.Sum(static team => team.Sum(static level => Worth(level.Rewards))) + Worth([Prices.AllTeamsReward])),
            ["letters"] = Letter.All.Sum(static letter => Worth(letter.Rewards)),
            ["achievements"] = OfAchievements(static achievement => reached[achievement.Type]),
            ["wishes"] = Enumerable.Range(0, Days).Select(static day => today.Date.AddDays(day))
                .Sum(static day => Worth(Wish.Of(day).Select(wish => wish.Reward(BonusWeekend.IsOn(day))))),
            ["videos"] = Days * VideoPlacement.All.Sum(static placement =>
                Worth([placement.FirstReward ?? placement.Reward]) + (placement.DailyLimit - 1) * Worth([placement.Reward])),
        };
        double earned = Days * (2 * Worth(Prices.EntryRewards(ChallengeType.Daily)) + Prices.PaidRounds * Worth([Prices.VotingReward]));
        // Cost of two gardens a day that are filled with the most expensive items for coins.
        double best = Calendar.Between(today, today.AddDays(Days)).Where(static one => one.Type == ChallengeType.Daily).Take(2 * Days)
            .Sum(static challenge => challenge.Setting.Slots.Sum(slot => Worth([Dearest(slot)]) / Prices.PiecesPerPurchase));
        string gifts = string.Join(", ", given.Select(static one => $"{one.Key} {one.Value:0}"));
        string all = $"Gardens and votes bring {earned:0}, the best would take {best:0}, and this is given: {gifts}";
        Assert.True(earned + given.Values.Sum() < best, all);
        Assert.True(given.Values.Max() < earned / 3, all);
    }

    static LineItemAdjustmentDto Dearest(Category slot)
    {
        var prices = Items.All.Where(item => (item.Category & slot) != 0).Select(static item => item.Price);
        return prices.Where(static price => price.CommodityKey == coins).MaxBy(static price => price.Quantity) ?? Goods.Coins(0);
    }
}
