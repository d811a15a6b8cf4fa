using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Content;

/// Activities that neighbours can wish for.
enum WishActivity { Judge, Design, Pour, Grow }

/// A neighbour's wish on the noticeboard: an activity, and how often it is to be done within a day. A designed garden needs an item with the property Asked.
sealed record Wish(WishActivity Activity, string Text, int Count = 1, Enum? Asked = null)
{
    static readonly Wish[] judging =
        [new(WishActivity.Judge, "ten gardens", 10), new(WishActivity.Judge, "twenty gardens", 20), new(WishActivity.Judge, "thirty gardens", 30)];

    static readonly Wish[] designing =
    [
        new(WishActivity.Design, "bench", Asked: Category.Benches), new(WishActivity.Design, "bees", Asked: Trait.LovedByBees),
        new(WishActivity.Design, "tree", Asked: Family.Tree),
        new(WishActivity.Design, "light", Asked: Trait.GlowsAtNight), new(WishActivity.Design, "yellow", Asked: Hue.Yellow),
        new(WishActivity.Design, "bird", Asked: Family.Bird), new(WishActivity.Design, "scent", Asked: Trait.Fragrant),
    ];

    static readonly Wish[] growing = [new(WishActivity.Grow, "bloom"), new(WishActivity.Pour, "water", 10)];

    /// The three wishes of a day. The one for a garden can be fulfilled in a challenge that stays open until the day is over.
    public static Wish[] Of(DateTime day)
    {
        int number = (day - DateTime.UnixEpoch).Days;
        var open = Calendar.Between(day.AddDays(1), day.AddDays(1)).Where(static challenge => challenge.Level <= 1).ToList();
        return
        [
            judging[number % judging.Length],
            designing.Select((_, i) => designing[(number + i) % designing.Length]).First(wish => open.Exists(wish.IsPossibleIn)),
            growing[number % growing.Length],
        ];
    }

    /// Whether the challenge's garden has a slot for a matching item that every player can buy.
    public bool IsPossibleIn(Challenge challenge) => challenge.Setting.Slots.Any(slot => challenge.Setting.CommonItemsFor(slot).Any(IsMetBy));

    public bool IsMetBy(Item? item) => item is not null && Asked is not null && Rule.IsMet(Asked, item);

    public LineItemAdjustmentDto Reward(bool isGenerous) => Goods.Diamonds(Prices.DiamondsForWish(Activity) * (isGenerous ? BonusWeekend.Times : 1));

    /// Letter of thanks for a wish on that day. The letters alternate, so that the next neighbour with the same wish writes something else.
    public Letter ThanksOn(DateTime day)
    {
        Letter[] letters = [.. Letter.Thanks[Activity == WishActivity.Judge ? "votes" : Text]];
        return letters[(day - DateTime.UnixEpoch).Days % letters.Length];
    }

    public Words Name => Words.Of("wish " + Text);
}
