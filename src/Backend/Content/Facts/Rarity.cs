namespace Hollyrest.Backend.Content;

/// Rarity of a plant. Weight is its chance to come out of a box of seed packs, and Paper the colour of its seed pack, which has to match the game's Styles.xml.
sealed record Rarity(int Id, string Text, float Weight, string Color, string Paper) : Fact(Id)
{
    /// Id of the highest rarity that everybody can buy. Rarer plants have to be grown first.
    public const int MaxIdForSale = 1001;

    public static readonly Rarity
        Common = new(1000, "common", 50, "#4F7F35", "#9CCF72 #5E9F45"),
        Uncommon = new(1001, "uncommon", 28, "#2B7EA6", "#7CC4E6 #3E8FBC"),
        Rare = new(1002, "rare", 15, "#7552C8", "#B79AF0 #8A6FD1"),
        Epic = new(1003, "epic", 6, "#C9426B", "#F8A5B4 #EA6F88"),
        Legendary = new(1004, "legendary", 1, "#A86A00", "#FFCB5C #EE9420");

    public static IReadOnlyList<Rarity> All { get; } = [Common, Uncommon, Rare, Epic, Legendary];

    public override Words Name => Words.Of(Text);
}
