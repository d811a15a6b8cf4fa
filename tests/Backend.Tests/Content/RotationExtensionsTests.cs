using Hollyrest.Backend.Content;

public class RotationExtensionsTests
{
    sealed record Guest(int Number, DateTime Since) : IRotating;

    static readonly DateTime first = DateTime.UnixEpoch;

    [Fact]
    public void Whoever_joins_changes_nothing_that_was_and_brings_nobody_back_sooner()
    {
        const int Count = 7;
        Guest[] old = [.. Enumerable.Range(0, Count).Select(static number => new Guest(number, default))];
        for (int joined = 3 * Count; joined < 4 * Count; joined++)
        {
            Guest[] all = [.. old, new(Count, first.AddDays(joined)), new(Count + 1, first.AddDays(joined + 3))];
            var turns = Enumerable.Range(0, 60).Select(turn => all.GetTurn(turn, static day => (day - first).Days).Who).ToList();

            Assert.Equal(Enumerable.Range(0, joined).Select(turn => old[turn % Count]), turns[..joined]);
            Assert.Equal(all.ToHashSet(), turns[joined..].ToHashSet());
            for (int turn = 0; turn < turns.Count - Count; turn++) Assert.Distinct(turns[turn..(turn + Count)]);
        }
    }
}
