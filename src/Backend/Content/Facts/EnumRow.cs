namespace Hollyrest.Backend.Content;

/// An enum value, such as a colour or a climate, as a row in a table of its own type.
sealed record EnumRow<T>(T Value) : Fact(Numbers.Of(Value)) where T : struct, Enum
{
    public static IEnumerable<EnumRow<T>> All =>
        Enum.GetValues<T>().Where(static value => !value.Equals(default(T))).Select(static value => new EnumRow<T>(value));

    public override Words Name => Words.Of($"{typeof(T).Name} {Value}");

    /// Categories that contain items with this value.
    public Category Categories =>
        Items.All.Where(item => Rule.IsMet(Value, item)).Aggregate(default(Category), static (all, item) => all | item.Category | item.Also);
}
