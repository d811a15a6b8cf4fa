namespace Hollyrest.Backend.Gardens;

/// Catalogue of climbing plants, on frames and on walls.
static class Climbers
{
    public static readonly Model[] All =
    [
        new("climbing rose", Spot.Ground, ("pink", Roses("#E0668C #FBB8C8")), ("cream", Roses("#E8C49A #FFF6E2"))),
        new("clematis", Spot.Ground, new Climber
        {
            On = Frame.Obelisk, Height = 1.9f, Wide = 0.7f, Count = 34,
            Blossom = new Star { Petals = "#6A3AC0 #9A78F0", Count = 6, Size = 0.12f },
        }),
        new("wisteria", Spot.Ground, new Climber
        {
            Wood = "#6E5240 #9A7A5E", Wide = 1, Height = 2.4f, Leaves = "#5C8F3E #B4D872", Dense = 0.8f, Hangs = true, Count = 60,
            Blossom = new Spike { Petals = "#7A5AC0 #D2BCFA", Count = 12, Length = 3.4f, Size = 0.1f },
        }),
        new("ivy", Spot.Wall, new Climber { On = Frame.Wall, Height = 1.9f, Wide = 0.8f, Leaf = 0.11f, Dense = 1.5f, Leaves = "#1F5A34 #6FAE52" }),
        new("bougainvillea", Spot.Wall, new Climber
        {
            On = Frame.Wall, Height = 2.1f, Wide = 1, Leaf = 0.1f, Dense = 1.1f, Leaves = "#3A7A38 #8EC25A", Count = 110,
            Blossom = new Star { Count = 3, Petals = "#C01A78 #EE4A9E", Size = 0.1f },
        }),
        new("star jasmine", Spot.Ground, new Climber
        {
            On = Frame.Trellis, Height = 1.8f, Wide = 0.85f, Wood = "#7E5C42 #B58A64", Leaves = "#23603A #67AE56", Count = 80,
            Blossom = new Star { Petals = "#EADFC4 #FFFFFF", Size = 0.06f },
        }),
        new("passion flower", Spot.Ground, new Climber
        {
            On = Frame.Trellis, Height = 1.7f, Wide = 0.8f, Wood = "#7E5C42 #B58A64", Leaf = 0.1f, Dense = 0.9f, Count = 16,
            Blossom = new Daisy { Petals = "#C9B4E8 #FFFFFF", Heart = "#4A2A8A #8F6AE0", HeartSize = 0.34f, Count = 10, Size = 0.12f },
        }),
    ];

    static Climber Roses(ColorRamp petals) => new() { Count = 70, Blossom = new Rose { Petals = petals, Size = 0.068f } };
}
