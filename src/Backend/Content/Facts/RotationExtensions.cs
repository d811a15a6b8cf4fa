namespace Hollyrest.Backend.Content;

/// Content that takes turns with others of its type.
interface IRotating
{
    /// Date from which this takes part. Later additions stand last and need such a date, so that whatever began earlier keeps its content.
    DateTime Since { get; }
}

static class RotationExtensions
{
    /// Entries that take turns at that time.
    public static IReadOnlyList<T> At<T>(this IReadOnlyList<T> all, DateTime time) where T : IRotating =>
        all[^1].Since <= time ? all : [.. all.TakeWhile(one => one.Since <= time)];

    /// Returns the entry whose turn it is, its index, and how many rounds are complete. New entries keep the order, so that none returns too soon.
    /// Turns are counted from 0; the function returns how many have begun before a day.
    public static (T Who, int Place, int Round) GetTurn<T>(this IReadOnlyList<T> all, int turn, Func<DateTime, int> countUntil) where T : IRotating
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
