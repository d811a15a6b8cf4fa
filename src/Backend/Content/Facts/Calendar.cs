using System.Collections.Concurrent;

namespace Hollyrest.Backend.Content;

/// Generates all challenges but those of the tutorial from the date alone, without an end. The same days always give the same challenges.
static class Calendar
{
    /// First Monday of Unix time, from which all strands are counted.
    static readonly DateTime monday = DateTime.UnixEpoch.AddDays(4);

    /// The challenges end at different hours, so that results arrive throughout the day.
    static readonly ChallengeSequence[] sequences =
    [
        new(1, ChallengeType.Daily, monday.AddHours(7), TimeSpan.FromDays(1)),
        new(2, ChallengeType.Daily, monday.AddHours(19), TimeSpan.FromDays(1)),
        new(3, ChallengeType.Classic, monday.AddHours(10), TimeSpan.FromDays(2)),
        new(4, ChallengeType.Classic, monday.AddHours(16), TimeSpan.FromDays(2)),
        new(5, ChallengeType.Classic, monday.AddHours(34), TimeSpan.FromDays(2)),
        new(6, ChallengeType.Series, monday.AddHours(9), TimeSpan.FromDays(7) / Series.Length, Level: 2),
        new(7, ChallengeType.Elite, monday.AddHours(13), TimeSpan.FromDays(3), Level: 8),
    ];

    static readonly ChallengeSequence series = sequences.First(static strand => strand.Type == ChallengeType.Series),
        sponsoredSequence = sequences.First(static strand => strand.Type == ChallengeType.Classic);

    /// Challenges before this date keep the gardens of an older rotation, which ignored what else was open.
    static readonly DateTime rotationStart = new(2027, 1, 4);

    /// Cached by the number of gardens.
    static readonly ConcurrentDictionary<int, GardenRotation> rotations = new();

    /// Challenges that are open at any time between the two.
    public static IEnumerable<Challenge> Between(DateTime since, DateTime until) =>
        from strand in sequences
        let first = Math.Max(0, strand.CountUntil(since) - 1)
        from number in Enumerable.Range(first, Math.Max(0, strand.CountUntil(until) - first))
        select Get(strand, number);

    public static IEnumerable<Series> SeriesBetween(DateTime since, DateTime until) =>
        from week in Enumerable.Range(0, series.CountUntil(until) / Series.Length + 1)
        where series.StartOf((week + 1) * Series.Length) > since
        select Series.Of(week, series);

    public static Challenge? Find(int id) =>
        sequences.FirstOrDefault(strand => strand.NumberOf(id) is not null) is { } strand ? Get(strand, strand.NumberOf(id)!.Value) : null;

    static Challenge Get(ChallengeSequence strand, int number)
    {
        var start = strand.StartOf(number);
        // Themes follow the order in which challenges begin, so that no two open ones have the same.
        int turn = sequences.Sum(other => other.CountUntil(other.Id < strand.Id ? start.AddTicks(1) : start));
        var (theme, place, round) = Theme.All.GetTurn(turn, static day => sequences.Sum(strand => strand.CountUntil(day)));
        var settings = Setting.All.At(start);
        int setting = start < rotationStart ? (place + round * (settings.Count - 1)) % settings.Count
            : rotations.GetOrAdd(settings.Count, static count => new(sequences, count))[turn];
        return new(strand.IdOf(number), strand.Type, theme, settings[setting])
        {
            From = start, Until = start + strand.Duration, Level = strand.Level, Series = strand == series ? Series.IdOf(number / Series.Length) : 0,
            // The first challenge of this strand in each month is sponsored.
            Sponsor = strand == sponsoredSequence && start.Day <= strand.Duration.Days ? Sponsor.Bakery : null,
        };
    }
}
