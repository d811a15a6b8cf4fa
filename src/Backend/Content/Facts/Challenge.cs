namespace Hollyrest.Backend.Content;

public enum ChallengeType { Daily = 1000, Classic, Elite, Series, Special }

/// A theme for a garden, from when until when players can design it.
sealed record Challenge(int Id, ChallengeType Type, Theme Theme, Setting Setting) : Fact(Id)
{
    /// These are always there, and the game knows them by their numbers: with them everybody begins. The first one has no wishes.
    public static IReadOnlyList<Challenge> OfTutorial { get; } = [.. ((int[])[1032, 1033, 1383, 1035, 1382, 1040, 1041, 1043, 1042]).Select(static (id, i) =>
        new Challenge(id, ChallengeType.Series, i < Theme.First.Count ? Theme.First[i] : Theme.All[i], Setting.All[i % Setting.All.At(default).Count])
        {
            Series = Content.Series.OfTutorial.Challenges.Contains(id) ? Content.Series.OfTutorial.Id : 0,
        })];

    public static Challenge? Find(int id) => OfTutorial.FirstOrDefault(challenge => challenge.Id == id) ?? Calendar.Find(id);

    public DateTime? From { get; init; }
    public DateTime? Until { get; init; }

    /// Gardens are judged for so long, once nobody can hand in any more, unless the settings say otherwise.
    public static readonly TimeSpan Voting = TimeSpan.FromHours(2);

    public int Series { get; init; }

    public Sponsor? Sponsor { get; init; }

    /// What a player must have reached.
    public int Level { get; init; }

    public IEnumerable<Rule> Rules => Theme.Rules.Select(static text => Rule.All.First(rule => rule.Text == text));

    public override Words Name => Words.Of(Theme.Text);
    public override DateTime? Start => From;
    public override DateTime? End => Until;
}
