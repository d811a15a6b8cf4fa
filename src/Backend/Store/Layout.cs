namespace Hollyrest.Backend.Store;

/// Layout of the store, as a list of commands that the game carries out from top to bottom.
static class Layout
{
    static readonly Dictionary<string, object> oneColumn = Columns(1), threeColumns = Columns(3);

    /// Layouts by their names. OOCShop (out of currency) is for players who can't afford something.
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
