namespace Hollyrest.Backend.Content;

/// Which garden is whose turn. Those next to each other on the feed never have the same one, nor do two of a strand that follow each other;
/// others that are open at the same time seldom do. After some weeks it begins anew, one garden further on.
sealed class GardenRound
{
    /// After so many days, all strands begin at the same hours again.
    const int Days = 42;

    /// What it costs when two have the same garden: next to each other, below each other in a wide window, open at the same time, with the same theme.
    const int Beside = 100, Below = 20, Together = 10, SameTheme = 5;

    /// The first ones are chosen before those that follow them are known.
    const int Passes = 3;

    readonly int count;

    /// In the order in which they begin, two rounds long: in the second one, each has others before it.
    readonly (Strand Strand, DateTime Since)[] all;

    /// Of the first round.
    readonly int?[] gardens;

    /// Who shouldn't have the same garden as each of them: how many turns later or earlier he begins, whether everybody sees both, and what it costs.
    readonly Dictionary<(int Way, bool IsForAll), int>[] others;

    public GardenRound(IEnumerable<Strand> strands, int count)
    {
        this.count = count;
        all = [.. strands.SelectMany(static strand => BeginningsOf(strand).Select(since => (strand, since))).OrderBy(static one => one.since)];
        gardens = new int?[all.Length / 2];
        others = [.. gardens.Select(static _ => new Dictionary<(int, bool), int>())];
        for (int turn = gardens.Length; turn < all.Length; turn++) FindOthers(turn);
        for (int pass = 0; pass < Passes; pass++)
            for (int turn = gardens.Length; turn < all.Length; turn++) Choose(turn);
    }

    public int this[int turn] => Find(turn)!.Value;

    int? Find(int turn) => (gardens[turn % gardens.Length] + turn / gardens.Length) % count;

    static IEnumerable<DateTime> BeginningsOf(Strand strand) => Enumerable.Range(0, (int)Math.Round(2 * Days / strand.Lasts.TotalDays)).Select(strand.StartOf);

    void FindOthers(int turn)
    {
        int[] feed = [.. Enumerable.Range(0, turn + 1).Where(one => End(one) > all[turn].Since)
            .OrderBy(one => all[one].Strand.Type != ChallengeType.Daily).ThenBy(End)];
        NoteFeed(feed, isForAll: false);
        // Beginners don't see the elite ones.
        NoteFeed([.. feed.Where(one => all[one].Strand.Type != ChallengeType.Elite)], isForAll: true);
        Note(Array.FindLastIndex(all, turn - 1, one => one.Strand == all[turn].Strand), turn, isForAll: true, Beside);
        Note(turn - Theme.All.At(default).Count, turn, isForAll: true, SameTheme);
    }

    DateTime End(int turn) => all[turn].Since + all[turn].Strand.Lasts;

    void NoteFeed(int[] feed, bool isForAll)
    {
        for (int one = 0; one < feed.Length; one++)
            for (int other = one + 1; other < feed.Length; other++)
                Note(feed[one], feed[other], isForAll, (other - one) switch { 1 => Beside, 2 => Below, _ => Together });
    }

    void Note(int one, int other, bool isForAll, int cost)
    {
        Raise(one, other - one);
        Raise(other, one - other);

        void Raise(int turn, int way)
        {
            var costs = others[turn % gardens.Length];
            costs[(way, isForAll)] = Math.Max(costs.GetValueOrDefault((way, isForAll)), cost);
        }
    }

    /// The one that costs least. Of several, the next in the row.
    void Choose(int turn)
    {
        int[] costs = new int[count];
        foreach (var ((way, _), cost) in others[turn % gardens.Length])
            if (Find(turn + way) is { } taken) costs[taken] += cost;
        int next = (Find(turn - 1) ?? 0) + 1;
        int best = Enumerable.Range(next, count).Select(garden => garden % count).MinBy(garden => costs[garden]);
        gardens[turn % gardens.Length] = (best + count - 1) % count;
    }
}
