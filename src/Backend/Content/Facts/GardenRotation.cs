namespace Hollyrest.Backend.Content;

/// Assigns a garden to each challenge. Neighbouring cards of the feed and consecutive challenges of a sequence never have the same garden, others that are open
/// at the same time rarely do.
/// The assignment repeats after some weeks, shifted by one garden.
sealed class GardenRotation
{
    /// Period after which all sequences begin at the same hours again.
    const int Days = 42;

    /// Cost of using a garden twice: next to each other, below each other in a wide window, open at the same time, with the same theme.
    const int BesideCost = 100, BelowCost = 20, SimultaneousCost = 10, SameThemeCost = 5;

    /// The first pass chooses gardens before those of later challenges are known; the other passes correct that.
    const int Passes = 3;

    readonly int count;

    /// Challenges in the order in which they begin, for two periods. In the second period, each has predecessors.
    readonly (ChallengeSequence Sequence, DateTime Since)[] all;

    /// Garden of each challenge in the first period; null until it is chosen.
    readonly int?[] gardens;

    /// For each challenge, the cost of sharing its garden with others. These are given by their distance in turns, and by whether beginners see both, too.
    readonly Dictionary<(int Way, bool IsForAll), int>[] others;

    public GardenRotation(IEnumerable<ChallengeSequence> sequences, int count)
    {
        this.count = count;
        all = [.. sequences.SelectMany(static sequence => BeginningsOf(sequence).Select(since => (sequence, since))).OrderBy(static one => one.since)];
        gardens = new int?[all.Length / 2];
        others = [.. gardens.Select(static _ => new Dictionary<(int, bool), int>())];
        for (int turn = gardens.Length; turn < all.Length; turn++) AddSharingCosts(turn);
        for (int pass = 0; pass < Passes; pass++)
            for (int turn = gardens.Length; turn < all.Length; turn++) Choose(turn);
    }

    public int this[int turn] => Find(turn)!.Value;

    int? Find(int turn) => (gardens[turn % gardens.Length] + turn / gardens.Length) % count;

    static IEnumerable<DateTime> BeginningsOf(ChallengeSequence sequence) =>
        Enumerable.Range(0, (int)Math.Round(2 * Days / sequence.Duration.TotalDays)).Select(sequence.StartOf);

    void AddSharingCosts(int turn)
    {
        int[] feed = [.. Enumerable.Range(0, turn + 1).Where(one => End(one) > all[turn].Since)
            .OrderBy(one => all[one].Sequence.Type != ChallengeType.Daily).ThenBy(End)];
        AddFeedCosts(feed, isForAll: false);
        // Beginners don't see elite challenges, so other cards are next to each other for them.
        AddFeedCosts([.. feed.Where(one => all[one].Sequence.Type != ChallengeType.Elite)], isForAll: true);
        Note(Array.FindLastIndex(all, turn - 1, one => one.Sequence == all[turn].Sequence), turn, isForAll: true, BesideCost);
        Note(turn - Theme.All.At(default).Count, turn, isForAll: true, SameThemeCost);
    }

    DateTime End(int turn) => all[turn].Since + all[turn].Sequence.Duration;

    void AddFeedCosts(int[] feed, bool isForAll)
    {
        for (int one = 0; one < feed.Length; one++)
            for (int other = one + 1; other < feed.Length; other++)
                Note(feed[one], feed[other], isForAll, (other - one) switch { 1 => BesideCost, 2 => BelowCost, _ => SimultaneousCost });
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

    /// Chooses the garden with the lowest cost, or of several the next in order.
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
