using System.Collections.Concurrent;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Neighbours;

/// Gardens of all neighbours. They are generated from the neighbour and the challenge, and only cached in memory.
static class NeighbourGardens
{
    /// One in so many neighbours takes part in a challenge.
    const int NeighboursPerEntry = 3;

    static readonly ConcurrentDictionary<(int Neighbour, int Challenge), Entry?> entries = [];

    /// Returns all entries of neighbours for a challenge, including those that they submit later.
    public static IReadOnlyList<Entry> EntriesFor(Challenge challenge) => [.. Neighbour.All.Select(neighbour => Find(neighbour, challenge)).OfType<Entry>()];

    /// Returns a neighbour's entry; null if he doesn't take part. Neighbours never take part in the tutorial's challenges.
    public static Entry? Find(Neighbour neighbour, Challenge challenge) => entries.GetOrAdd((neighbour.Id, challenge.Id), _ => Make(neighbour, challenge));

    /// Fills the cache on all processors, since a challenge has hundreds of gardens.
    public static void Prepare(IEnumerable<Neighbour> neighbours, IReadOnlyList<Challenge> challenges) =>
        Parallel.ForEach(neighbours, neighbour => { foreach (var challenge in challenges) Find(neighbour, challenge); });

    static Entry? Make(Neighbour neighbour, Challenge challenge)
    {
        if (challenge is not { From: { } from, Until: { } until } || neighbour.Level < challenge.Level) return null;
        var random = neighbour.CreateRandomFor(challenge);
        return random.Next(NeighboursPerEntry) > 0
            ? null
            : new(neighbour.Id, challenge, Designer.Design(neighbour, challenge), from + random.NextDouble() * (until - from));
    }
}
