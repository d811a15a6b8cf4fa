using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Content;

/// What players do anyway, and neighbours may ask for.
enum Errand { Judge, Design, Pour, Grow }

/// What a neighbour asks for on the board at the garden gate: to be done so often within a day. A garden is to have something in it.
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

    /// The three of a day. What a garden is to have fits into one that can be handed in until the day is over.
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

    /// With what everybody can buy.
    public bool IsPossibleIn(Challenge challenge) => challenge.Setting.Slots.Any(slot => challenge.Setting.CommonFor(slot).Any(IsMetBy));

    public bool IsMetBy(Item? item) => item is not null && Asked is not null && Rule.IsMet(Asked, item);

    public LineItemAdjustmentDto Reward(bool isGenerous) => Goods.Diamonds(Prices.ForWish(Errand) * (isGenerous ? GenerousWeekend.Times : 1));

    /// From whoever has wished for it on that day. The next one writes something else.
    public Letter ThanksOn(DateTime day)
    {
        Letter[] letters = [.. Letter.Thanks[Errand == Errand.Judge ? "votes" : Text]];
        return letters[(day - DateTime.UnixEpoch).Days % letters.Length];
    }

    public Words Name => Words.Of("wish " + Text);
}
