using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;

public class JudgeTests
{
    static readonly DateTime today = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);

    static List<Challenge> OfThreeMonths => [.. Calendar.Between(today, today.AddMonths(3))];

    [Fact]
    public void Care_gets_more_than_four_and_a_half_on_most_days_and_haste_about_three()
    {
        var (careful, hasty) = (Neighbour.All[0] with { Care = 1, Level = 20 }, Neighbour.All[0] with { Care = 0, Level = 1 });

        var (care, haste) = (Scores(careful), Scores(hasty));

        Assert.True(
            care.Count(static stars => stars > 4.5f) > 0.6 * care.Count,
            $"{care.Count(static stars => stars > 4.5f)} of {care.Count}, {care.Average()} on average, {care.Count(static s => s == 5)} five");
        Assert.InRange(haste.Average(), 2.7, 3.3);

        static List<float> Scores(Neighbour neighbour) =>
            OfThreeMonths.ConvertAll(challenge => Judge.Of(challenge).Score(Designer.Design(neighbour, challenge)));
    }

    /// The tutorial asks only for the required slots, so these must be enough for three stars.
    [Fact]
    public void Who_fills_only_what_the_first_garden_needs_gets_three_stars_and_is_not_the_last()
    {
        var first = Challenge.OfTutorial[0];
        var random = new Random(1);
        for (int i = 0; i < 1000; i++)
        {
            float stars = Judge.Of(first).Score([.. first.Setting.Slots.Select(slot =>
                (slot & Categories.Required) == 0 ? 0 : random.GetItems([.. first.Setting.CommonItemsFor(slot)], 1)[0].Id)]);
            Assert.InRange(stars, 3, 4);
            Assert.Contains(Neighbour.All, neighbour => neighbour.ToDto().StarScore < stars);
        }
    }

    [Fact]
    public void Neighbours_keep_to_the_rules_and_no_two_hand_in_the_same()
    {
        foreach (var challenge in OfThreeMonths.Take(30))
        {
            var entries = NeighbourGardens.EntriesFor(challenge);
            Assert.InRange(entries.Count, 50, 150);
            Assert.All(entries, entry => Assert.Null(Admission.Validate(challenge, entry.Items)));
            Assert.Distinct(entries.Select(static entry => string.Join(' ', entry.Items)));
        }
    }

    [Fact]
    public void Neighbours_have_names_of_their_own() => Assert.Distinct(Neighbour.All.Select(static neighbour => neighbour.Name));
}
