namespace Hollyrest.Backend.Content;

/// Items that are offered together. The tutorial unlocks the collections one after the other.
sealed record ItemCollection(int Id, string Text, Func<Item, bool> Has) : Fact(Id)
{
    public static readonly ItemCollection OnlyThisWeek = new(1095, "Only This Week",
        static item => item.Thing is "peony" or "wisteria" or "Yoshino cherry" or "tiered fountain, limestone" or "cat, ginger");

    public static IReadOnlyList<ItemCollection> All { get; } =
    [
        new(1005, "First Finds", static item => item.Grade == Grade.Plain),
        new(1006, "Good Finds", static item => item.Grade == Grade.Good),
        new(1004, "Fine Finds", static item => item.Grade == Grade.Fine),
        new(1003, "Treasures", static item => item.Grade == Grade.Precious),
        new(1002, "Visitors", static item => (item.Traits & Trait.Moves) != 0),
        OnlyThisWeek,
    ];

    public int[] Items => [.. Content.Items.All.Where(Has).Select(static item => item.Id)];

    public override Words Name => Words.Of("collection " + Text);
}
