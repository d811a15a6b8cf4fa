namespace Hollyrest.Backend.Content;

/// Consecutive challenges with a common prize for players who have entered enough of them.
sealed record Series(int Id, string Text, params int[] Challenges) : Fact(Id)
{
    /// Number of challenges in a week's series.
    public const int Length = 4;

    /// Number of entered challenges that earn the prize, in a week's series and in that of the tutorial.
    public const int RequiredEntries = 4, RequiredEntriesInTutorial = 3;

    const int FirstWeekId = 2000;

    /// Weekly series, with the icon and the colours of their badges.
    static readonly Kind[] all =
    [
        new("The Long Weekend", "BagSuitcase", "#F7C86A #C8842A"), new("Four Seasons", "LeafMaple", "#F2906A #B8482A"),
        new("Letters Home", "Mailbox", "#EF8197 #B84A68"), new("Market Week", "Storefront", "#9ADB72 #3F8E30"),
        new("The Road South", "SignDirection", "#7CC4EA #2F6FA8"), new("Slow Days", "Snail", "#C0A6F6 #6A4CC0"),
        new("Old Friends", "HandHeart", "#F7A2B2 #C9426B"), new("After the Rain", "Umbrella", "#8ADCCC #2F8F88"),
    ];

    public static IEnumerable<(string Address, string Sign, string Colors)> Badges => all.Select(static one => (BadgeOf(one.Text), one.Sign, one.Colors));

    /// The game knows it by its number.
    public static Series OfTutorial { get; } = new(1015, "Your First Gardens", 1032, 1033, 1383, 1035);

    public DateTime? From { get; init; }
    public DateTime? Until { get; init; }

    public string Badge => BadgeOf(Text);
    static string BadgeOf(string text) => $"series/{Assets.Slug(text)}";

    public Setting Setting => Challenge.Find(Challenges[^1])!.Setting;

    public override Words Name => Words.Of("series " + Text);
    public override DateTime? Start => From;
    public override DateTime? End => Until;

    public static int IdOf(int week) => FirstWeekId + week;

    public static Series Of(int week, ChallengeSequence sequence) =>
        new(IdOf(week), all.GetTurn(week, day => (sequence.CountUntil(day) + Length - 1) / Length).Who.Text,
            [.. Enumerable.Range(week * Length, Length).Select(sequence.IdOf)])
        {
            From = sequence.StartOf(week * Length), Until = sequence.StartOf((week + 1) * Length),
        };

    sealed record Kind(string Text, string Sign, string Colors) : IRotating
    {
        public DateTime Since { get; init; }
    }
}
