namespace Hollyrest.Backend.Gardens;

/// Catalogue of medium-sized plants, such as shrubs, grasses and cacti.
static class Shrubs
{
    static readonly Shrub rose = new() { Height = 0.95f, Wide = 0.5f, Count = 30, Leaf = 0.1f },
        hydrangea = new() { Height = 0.85f, Wide = 0.6f, Leaves = "#35793A #7DBD4C", Leaf = 0.12f, Count = 12 };

    public static readonly Model[] All =
    [
        new("garden rose", Spot.Ground, ("pink", Roses("#D24E74 #F9A0B6")), ("white", Roses("#DCCBB4 #FFFDF4")), ("red", Roses("#9E1F33 #E2495A"))),
        new("hydrangea", Spot.Ground, ("blue", Hydrangea("#5F82D8 #C4DAFF")), ("pink", Hydrangea("#D2608C #FFC6DA")), ("white", Hydrangea("#B9C79A #FFFFF4"))),
        new("rhododendron", Spot.Ground, new Shrub { Height = 1.1f, Wide = 0.75f, Leaves = "#22573A #5E9E54", Leaf = 0.13f, Count = 20,
            Blossom = new Globe { Petals = "#A8327C #F29BD0", Count = 16, Lobes = 5, Floret = 0.52f, Share = 0.6f, Size = 0.13f } }),
        new("lilac", Spot.Ground, new Shrub
        {
            Height = 1.5f, Wide = 0.75f, Leaves = "#3A7A3E #8AC25C", Leaf = 0.1f, Count = 24,
            Blossom = new Spike { Petals = "#8A68C4 #DCC4F8", Size = 0.12f },
        }),
        new("boxwood", Spot.Ground, ("ball", new Shrub { Clouds = 1, Height = 0.75f, Wide = 0.38f, Leaf = 0.075f, Leaves = "#2C6B35 #79B84A" }),
            ("on a stem", new Shrub { Clouds = 1, Height = 0.6f, Wide = 0.3f, Stem = 0.75f, Leaf = 0.065f, Leaves = "#2C6B35 #79B84A" })),
        new("English lavender", Spot.Ground, new Perennial
        {
            Height = 0.6f, Spread = 0.34f, Green = "#5C7E5A #A9C29A", Leaves = 30, Leaf = new(0.3f, 0.022f, 1.1f, 0.7f, Parts: 2), Stems = 26,
            Thick = 0.004f, Blossom = new Knob { Petals = "#6A4CB4 #B79CF0", Size = 0.02f }, Along = new(6, 0.3f, 0, 0.4f),
        }),
        new("pampas grass", Spot.Ground, new Grass { Height = 0.95f, Count = 70, PlumeCount = 9, PlumeHeight = 1.9f, Plume = 0.42f }),
        new("fountain grass", Spot.Ground, new Grass
        {
            Height = 0.6f, Count = 60, Blades = "#6E8F3E #CDDD7C", PlumeCount = 14,
            PlumeHeight = 0.85f, Plume = 0.16f, Plumes = "#B98A9A #F2D6D4",
        }),
        new("golden bamboo", Spot.Ground, new Bamboo()),
        new("hosta", Spot.Ground, new Perennial
        {
            Leaves = 26, Leaf = new(0.46f, 0.26f, 0.95f, 1.5f, 0.2f, 0.42f), Green = "#2F7A4C #C3E08A", Stems = 3, Height = 0.7f,
            Blossom = new Bell { Petals = "#A48ACF #E0D2F8", Size = 0.02f }, Along = new(9, 0.4f),
        }),
        new("wood fern", Spot.Ground, new Palm { Trunk = 0, Lean = 0, Fronds = 16, Length = 0.8f, Rise = 1.4f, Lowest = 0.75f, Bend = 1.35f, Feather = 0.24f }),
        new("agave", Spot.Ground, new Perennial
        {
            Leaves = 26, Leaf = new(0.62f, 0.14f, 0.35f, -0.25f, 0.42f, 0.3f), Spread = 0.1f, Green = "#4F8A86 #B7DBC6", Stems = 0,
        }),
        new("saguaro", Spot.Ground, new Cactus { Arms = 3, Blossom = new Rose { Petals = "#E5D8B8 #FFFDF0", Size = 0.07f } }),
        new("golden barrel", Spot.Ground, new Cactus { Height = 0.55f, Thick = 0.33f, Ribs = 14, Columns = 3, Spines = "#E0A62A #FFE07A",
            Blossom = new Rose { Petals = "#E0A01E #FFE25A", Size = 0.045f }, Count = 7 }),
        new("organ pipe cactus", Spot.Ground, new Cactus { Height = 1.9f, Thick = 0.13f, Ribs = 8, Columns = 8, Skin = "#3A6B4E #92BE80" }),
        new("prickly pear", Spot.Ground, new PricklyPear()),
    ];

    static Shrub Roses(ColorRamp petals) => rose with { Blossom = new Rose { Petals = petals, Size = 0.085f } };
    static Shrub Hydrangea(ColorRamp petals) =>
        hydrangea with { Blossom = new Globe { Petals = petals, Size = 0.17f, Count = 34, Floret = 0.34f, Share = 0.7f } };
}
