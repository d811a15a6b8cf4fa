namespace Hollyrest.Backend.Content;

/// An enum value, such as a colour or a climate, as a row in a table of its own type.
sealed record CatalogueWord<T>(T Value) : Fact(Numbers.Of(Value)) where T : struct, Enum
{
    public static IEnumerable<CatalogueWord<T>> All =>
        Enum.GetValues<T>().Where(static value => !value.Equals(default(T))).Select(static value => new CatalogueWord<T>(value));

    public override Words Name => Words.Of($"{typeof(T).Name} {Value}");

    /// Categories that contain items with this value.
    public Category Categories =>
        Items.All.Where(item => Rule.IsMet(Value, item)).Aggregate(default(Category), static (all, item) => all | item.Category | item.Also);
}
