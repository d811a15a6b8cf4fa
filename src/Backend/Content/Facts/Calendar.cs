using System.Collections.Concurrent;

namespace Hollyrest.Backend.Content;

/// Generates all challenges but those of the tutorial from the date alone, without an end. The same days always give the same challenges.
static class Calendar
{
    /// First Monday of Unix time, from which all sequences are counted.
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

    static readonly ChallengeSequence series = sequences.First(static sequence => sequence.Type == ChallengeType.Series),
        sponsoredSequence = sequences.First(static sequence => sequence.Type == ChallengeType.Classic);

    /// Challenges before this date keep the gardens of an older rotation, which ignored what else was open.
    static readonly DateTime rotationStart = new(2027, 1, 4);

    /// Cached by the number of gardens.
    static readonly ConcurrentDictionary<int, GardenRotation> rotations = new();

    /// Challenges that are open at any time between the two.
    public static IEnumerable<Challenge> Between(DateTime since, DateTime until) =>
        from sequence in sequences
        let first = Math.Max(0, sequence.CountUntil(since) - 1)
        from number in Enumerable.Range(first, Math.Max(0, sequence.CountUntil(until) - first))
        select Get(sequence, number);

    public static IEnumerable<Series> SeriesBetween(DateTime since, DateTime until) =>
        from week in Enumerable.Range(0, series.CountUntil(until) / Series.Length + 1)
        where series.StartOf((week + 1) * Series.Length) > since
        select Series.Of(week, series);

    public static Challenge? Find(int id) =>
        sequences.FirstOrDefault(sequence => sequence.NumberOf(id) is not null) is { } sequence ? Get(sequence, sequence.NumberOf(id)!.Value) : null;

    static Challenge Get(ChallengeSequence sequence, int number)
    {
        var start = sequence.StartOf(number);
        // Themes follow the order in which challenges begin, so that no two open ones have the same.
        int turn = sequences.Sum(other => other.CountUntil(other.Id < sequence.Id ? start.AddTicks(1) : start));
        var (theme, place, round) = Theme.All.GetTurn(turn, static day => sequences.Sum(sequence => sequence.CountUntil(day)));
        var settings = Setting.All.At(start);
        int setting = start < rotationStart ? (place + round * (settings.Count - 1)) % settings.Count
            : rotations.GetOrAdd(settings.Count, static count => new(sequences, count))[turn];
        return new(sequence.IdOf(number), sequence.Type, theme, settings[setting])
        {
            From = start, Until = start + sequence.Duration, Level = sequence.Level, Series = sequence == series ? Series.IdOf(number / Series.Length) : 0,
            // The first challenge of this sequence in each month is sponsored.
            Sponsor = sequence == sponsoredSequence && start.Day <= sequence.Duration.Days ? Sponsor.Bakery : null,
        };
    }
}
