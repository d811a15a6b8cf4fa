namespace Hollyrest.Backend.Content;

/// Challenges that belong together. Most of them entered is enough for the prize.
sealed record Series(int Id, string Text, params int[] Challenges) : Fact(Id)
{
    /// A week has one of so many.
    public const int Length = 4;

    /// So many of them bring the prize, and so many of the tutorial's.
    public const int Enough = 4, EnoughInTutorial = 3;

    const int FirstWeek = 2000;

    static readonly string[] names = ["The Long Weekend", "Four Seasons", "Letters Home", "Market Week", "The Road South", "Slow Days", "Old Friends", "After the Rain"];

    /// The game knows it by its number.
    public static Series OfTutorial { get; } = new(1015, "Your First Gardens", 1032, 1033, 1383, 1035);

    public DateTime? From { get; init; }
    public DateTime? Until { get; init; }

    public override Words Name => Words.Of("series " + Text);
    public override DateTime? Start => From;
    public override DateTime? End => Until;

    public static int IdOf(int week) => FirstWeek + week;
    public static Series Of(int week, Strand strand) => new(IdOf(week), names[week % names.Length], [.. Enumerable.Range(week * Length, Length).Select(strand.IdOf)])
    {
        From = strand.StartOf(week * Length), Until = strand.StartOf((week + 1) * Length),
    };
}
