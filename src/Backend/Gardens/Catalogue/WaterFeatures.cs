namespace Hollyrest.Backend.Gardens;

/// Catalogue of water features: fountains, springs and birdbaths.
static class WaterFeatures
{
    public static readonly Model[] All =
    [
        new("tiered fountain", Spot.Ground, ("limestone", new Fountain()), ("granite", new Fountain { Stone = MaterialColors.Granite, Bowls = 2 })),
        new("birdbath", Spot.Ground, ("limestone", new Bath()), ("terracotta", new Bath { Stone = MaterialColors.Clay })),
        new("millstone spring", Spot.Ground, new Millstone()),
        new("bamboo spout", Spot.Ground, new BambooSpout()),
        new("tiled wall fountain", Spot.Wall, new WallFountain()),
    ];
}
