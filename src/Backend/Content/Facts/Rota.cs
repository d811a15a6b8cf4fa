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
}
