namespace Hollyrest.Backend.Content;

/// How seldom a plant comes out of a box: its weight among the others. Its packets are of the same paper as in the game.
sealed record Rarity(int Id, string Text, float Weight, string Color, string Paper) : Fact(Id)
{
    /// The game sells plants up to this one to everybody.
    public const int LastForSale = 1001;

    public static readonly Rarity
        Common = new(1000, "common", 50, "#4F7F35", "#9CCF72 #5E9F45"),
        Uncommon = new(1001, "uncommon", 28, "#2B7EA6", "#7CC4E6 #3E8FBC"),
        Rare = new(1002, "rare", 15, "#7552C8", "#B79AF0 #8A6FD1"),
        Epic = new(1003, "epic", 6, "#C9426B", "#F8A5B4 #EA6F88"),
        Legendary = new(1004, "legendary", 1, "#A86A00", "#FFCB5C #EE9420");

    public static IReadOnlyList<Rarity> All { get; } = [Common, Uncommon, Rare, Epic, Legendary];

    public override Words Name => Words.Of(Text);
}
