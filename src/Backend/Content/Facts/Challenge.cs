namespace Hollyrest.Backend.Content;

public enum ChallengeType { Daily = 1000, Classic, Elite, Series, Special }

/// A contest in which players design a garden for a theme within a limited time.
sealed record Challenge(int Id, ChallengeType Type, Theme Theme, Setting Setting) : Fact(Id)
{
    /// Challenges of the tutorial, which never close. The game refers to them by these ids, and the first one has no rules.
    public static IReadOnlyList<Challenge> OfTutorial { get; } = [.. ((int[])[1032, 1033, 1383, 1035, 1382, 1040, 1041, 1043, 1042]).Select(static (id, i) =>
        new Challenge(id, ChallengeType.Series, i < Theme.First.Count ? Theme.First[i] : Theme.All[i], Setting.All[i % Setting.All.At(default).Count])
        {
            Series = Content.Series.OfTutorial.Challenges.Contains(id) ? Content.Series.OfTutorial.Id : 0,
        })];

    public static Challenge? Find(int id) => OfTutorial.FirstOrDefault(challenge => challenge.Id == id) ?? Calendar.Find(id);

    public DateTime? From { get; init; }
    public DateTime? Until { get; init; }

    /// Duration of the voting after a challenge has closed, unless the settings name another.
    public static readonly TimeSpan Voting = TimeSpan.FromHours(2);

    public int Series { get; init; }

    public Sponsor? Sponsor { get; init; }

    /// Level that a player needs to enter.
    public int Level { get; init; }

    public IEnumerable<Rule> Rules => Theme.Rules.Select(static text => Rule.All.First(rule => rule.Text == text));

    public override Words Name => Words.Of(Theme.Text);
    public override DateTime? Start => From;
    public override DateTime? End => Until;
}
