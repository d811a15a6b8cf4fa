using System.Collections.Concurrent;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Neighbours;

/// The gardens of all neighbours. Nobody writes them down: each follows from who made it and for what.
static class Neighbourhood
{
    /// Of three neighbours, one finds the time.
    const int TakesPart = 3;

    static readonly ConcurrentDictionary<(int Neighbour, int Challenge), Entry?> entries = [];

    /// Everything that neighbours hand in for a challenge, also what they haven't finished yet.
    public static IReadOnlyList<Entry> EntriesFor(Challenge challenge) => [.. Neighbour.All.Select(neighbour => Find(neighbour, challenge)).OfType<Entry>()];

    /// Null when the neighbour doesn't take part. The tutorial's gardens are for new players alone.
    public static Entry? Find(Neighbour neighbour, Challenge challenge) => entries.GetOrAdd((neighbour.Id, challenge.Id), _ => Make(neighbour, challenge));

    /// Hundreds of gardens that nobody has looked at yet are designed on all processors.
    public static void Prepare(IEnumerable<Neighbour> neighbours, IReadOnlyList<Challenge> challenges) =>
        Parallel.ForEach(neighbours, neighbour => { foreach (var challenge in challenges) Find(neighbour, challenge); });

    static Entry? Make(Neighbour neighbour, Challenge challenge)
    {
        if (challenge is not { From: { } from, Until: { } until } || neighbour.Level < challenge.Level) return null;
        var random = neighbour.ThrowDiceFor(challenge);
        return random.Next(TakesPart) > 0
            ? null
            : new(neighbour.Id, challenge, Designer.Design(neighbour, challenge), from + random.NextDouble() * (until - from));
    }
}
