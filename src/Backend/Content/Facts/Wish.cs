using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Content;

/// Activities that neighbours can wish for.
enum Errand { Judge, Design, Pour, Grow }

/// A neighbour's wish on the noticeboard: an activity, and how often it is to be done within a day. A designed garden needs an item with the property Asked.
sealed record Wish(Errand Errand, string Text, int Count = 1, Enum? Asked = null)
{
    static readonly Wish[] judging = [new(Errand.Judge, "ten gardens", 10), new(Errand.Judge, "twenty gardens", 20), new(Errand.Judge, "thirty gardens", 30)];

    static readonly Wish[] designing =
    [
        new(Errand.Design, "bench", Asked: Category.Benches), new(Errand.Design, "bees", Asked: Trait.LovedByBees),
        new(Errand.Design, "tree", Asked: Family.Tree),
        new(Errand.Design, "light", Asked: Trait.GlowsAtNight), new(Errand.Design, "yellow", Asked: Hue.Yellow),
        new(Errand.Design, "bird", Asked: Family.Bird), new(Errand.Design, "scent", Asked: Trait.Fragrant),
    ];

    static readonly Wish[] growing = [new(Errand.Grow, "bloom"), new(Errand.Pour, "water", 10)];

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
    public bool IsPossibleIn(Challenge challenge) => challenge.Setting.Slots.Any(slot => challenge.Setting.CommonFor(slot).Any(IsMetBy));

    public bool IsMetBy(Item? item) => item is not null && Asked is not null && Rule.IsMet(Asked, item);

    public LineItemAdjustmentDto Reward(bool isGenerous) => Goods.Diamonds(Prices.ForWish(Errand) * (isGenerous ? GenerousWeekend.Times : 1));

    /// Letter of thanks for a wish on that day. The letters alternate, so that the next neighbour with the same wish writes something else.
    public Letter ThanksOn(DateTime day)
    {
        Letter[] letters = [.. Letter.Thanks[Errand == Errand.Judge ? "votes" : Text]];
        return letters[(day - DateTime.UnixEpoch).Days % letters.Length];
    }

    public Words Name => Words.Of("wish " + Text);
}
