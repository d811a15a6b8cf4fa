namespace Hollyrest.Backend.Store;

/// What stands in the stores, from the top, as commands to the game.
static class Layout
{
    static readonly Dictionary<string, object> oneColumn = Columns(1), threeColumns = Columns(3);

    /// Whoever can't pay finds what brings the coins or diamonds that are missing.
    public static Dictionary<string, Dictionary<string, object>[]> Of { get; } = new()
    {
        ["MainShop"] =
        [
            new() { ["selector"] = "Bundles" }, oneColumn, Context("DailyReward"), Button("EndlessOffer"),
            Button("InviteReward"), Button("Notifications"), Context("NewUser"), Context("Bundles"), Context("SeedPackBox"),
            new() { ["selector"] = "Currency" }, Title("Diamonds"), threeColumns, Context("Diamonds"), Title("Coins"), threeColumns, Context("Coins"),
            new() { ["selector"] = "Free", ["titleLabel"] = "Earn Diamonds" }, Columns(2), Context("Ads"),
        ],
        ["OOCShop"] = [threeColumns, Context("Diamonds"), Context("Coins")],
    };

    static Dictionary<string, object> Columns(int count) => new() { ["layout"] = "columns", ["count"] = count };
    static Dictionary<string, object> Context(string storefront) => new() { ["context"] = $"{storefront}Context" };
    static Dictionary<string, object> Button(string name) => new() { ["pushLayout"] = $"StoreButton{name}" };
    static Dictionary<string, object> Title(string text) => new() { ["title"] = text, ["show"] = true };
}
