namespace Hollyrest;

/// Defines the images of the icons inside texts, whose characters and sprite tags are in `GameConstants.Icons`.
static class TextIcons
{
    static readonly (int Sprite, string Icon, string Color)[] sprites =
    [
        (0, "DiamondStone", "gem"),
        (1, "Flower", "sun"),
        (2, "Sprout", "leaf"),
        (3, "Star", "sun"),
        (4, "Water", "water"),
        (5, "Image", "leaf"),
        (7, "WateringCan", "water"),
        (8, "Google", "quiet"),
        (9, "PackageVariantClosed", "bloom"),
        (14, "PineTree", "leafDark"),
        (27, "Trophy", "sun"),
        (43, "Ticket", "bloom"),
        (44, "Seedling", "leaf"),
        (45, "FlowerTulip", "sun"),
        (46, "Flower", "bloom"),
    ];

    /// Number of the clock sprite, which takes the colour of the text.
    const int Clock = 32;

    /// Sprites of the tokens in co-op events: a white icon on a coloured coin.
    static readonly (int Sprite, string Icon, string Color)[] coins = [(40, "ContentCut", "#4E9F3D"), (41, "Mushroom", "#B8482A"), (42, "Anchor", "#2F6FA8")];

    /// Characters of the icon font. They take the colour of the text around them.
    static readonly (char Letter, string Icon)[] letters =
    [
        ('\uE002', "TagOutline"),
        ('\uE003', "Star"),
        ('\uE005', "EmailOutline"),
        ('\uE006', "ClockOutline"),
        ('\uE007', "Cog"),
        ('\uE008', "Leaf"),
        ('\uE009', "Cactus"),
        ('\uE00A', "PalmTree"),
        ('\uE00B', "MapMarker"),
        ('\uE00C', "Gift"),
        ('\uE00D', "Lock"),
        ('\uE00E', "Facebook"),
        ('\uE00F', "Apple"),
        ('\uE013', "CheckCircle"),
        ('\uE014', "ExitToApp"),
        ('\uE015', "Check"),
        ('\uE016', "CheckBold"),
        ('\uE018', "Account"),
    ];

    public static void Define()
    {
        foreach (var (sprite, icon, color) in sprites) Symbols.Define(sprite, new(icon, Styles.Get<Color>(color)));
        foreach (var (sprite, icon, color) in coins) Symbols.Define(sprite, new(icon, Color.White) { Coin = Color.Parse(color) });
        Symbols.Define(Clock, new("ClockOutline"));
        foreach (var (letter, icon) in letters) Symbols.Define(letter, new(icon));
    }
}
