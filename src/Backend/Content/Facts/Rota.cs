namespace Hollyrest.Backend.Content;

/// Something that comes round again and again, in turn with others.
interface ITakesTurns
{
    /// What is added later stands last and has such a day: whatever had begun before it stays what it was.
    DateTime Since { get; }
}

static class Rota
{
    /// Those that take turns then.
    public static IReadOnlyList<T> At<T>(this IReadOnlyList<T> all, DateTime time) where T : ITakesTurns =>
        all[^1].Since <= time ? all : [.. all.TakeWhile(one => one.Since <= time)];

    /// Whose turn it is, which place he has, and how often all have had theirs. Whoever joins changes no order, so that nobody comes again sooner than before.
    /// Turns are counted from 0; the function tells how many have begun before a day.
    public static (T Who, int Place, int Round) InTurn<T>(this IReadOnlyList<T> all, int turn, Func<DateTime, int> countUntil) where T : ITakesTurns
    {
        int place = 0, round = 0, reached = 0, count = all.At(default).Count;
        for (; count < all.Count && countUntil(all[count].Since) is var first && first <= turn; count++) GoOnTo(first);
        GoOnTo(turn);
        return (all[place], place, round);

        void GoOnTo(int next)
        {
            (int rounds, place) = Math.DivRem(place + next - reached, count);
            (round, reached) = (round + rounds, next);
        }
    }
}
