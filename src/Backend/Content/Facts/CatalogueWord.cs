namespace Hollyrest.Backend.Content;

/// A word by which players find things, as a row of its own table.
sealed record CatalogueWord<T>(T Value) : Fact(Numbers.Of(Value)) where T : struct, Enum
{
    public static IEnumerable<CatalogueWord<T>> All =>
        Enum.GetValues<T>().Where(static value => !value.Equals(default(T))).Select(static value => new CatalogueWord<T>(value));

    public override Words Name => Words.Of($"{typeof(T).Name} {Value}");

    /// The categories in which something has it.
    public Category Categories =>
        Items.All.Where(item => Rule.IsMet(Value, item)).Aggregate(default(Category), static (all, item) => all | item.Category | item.Also);
}
