using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Catalogue of grand prizes, which a player gets once all of his teams at a fair have grown their topiaries.
static class GrandPrizes
{
    static readonly Vessel urn = new() { Profile = Vessel.Urn, Tone = MaterialColors.Limestone, Size = 0.62f, Sides = 24 };

    public static readonly Model[] All =
    [
        new("peacock in bloom", Spot.Ground, new Group((urn, default, 0, 1), (new Peacock(), new(0, 0.28f, -0.05f), 0, 1))),
        new("stag in bloom", Spot.Ground, new FloweringAnimal(Bodies.Stag)
        {
            Leaves = "#4A5A24 #B8B04A", Petals = "#C8502A #FFC07A", Others = "#E8C88A #FFF6DC", Eyes = (new(0, 1.76f, 0.62f), new(0.12f, 0, 0)),
            Sprays = [.. Antler(-1), .. Antler(1)], Tips = new Rose { Petals = "#D8643A #FFD8A8", Size = 0.085f },
        }),
        new("whale in bloom", Spot.Ground, new FloweringAnimal(Bodies.Whale)
        {
            Leaves = "#1F5A6A #6CB8B0", Flowers = 560, Eyes = (new(0.78f, 0.66f, 0), new(0, 0, 0.37f)),
            Sprays = [.. Enumerable.Range(0, 7).Select(static i => Spout(i * MathF.Tau / 7))],
            Tips = new Clematis { Petals = "#5A8AE8 #E8F4FF", Size = 0.1f, Count = 6 },
        }),
    ];

    static Vector3[][] Antler(int side) =>
    [
        Ways.Arc(new(side * 0.07f, 1.84f, 0.48f), new(side * 0.55f, 2f, 0.3f), new(side * 0.4f, 2.62f, 0.32f)),
        Ways.Arc(new(side * 0.24f, 1.96f, 0.4f), new(side * 0.3f, 2.2f, 0.55f), new(side * 0.2f, 2.36f, 0.62f)),
        Ways.Arc(new(side * 0.36f, 2.1f, 0.36f), new(side * 0.62f, 2.2f, 0.36f), new(side * 0.7f, 2.46f, 0.34f)),
    ];

    /// Returns one jet of the whale's spout, which rises from its head and falls towards the given angle.
    static Vector3[] Spout(float angle) =>
        Ways.Arc(new(0.42f, 1.1f, 0), new Vector3(0.42f, 2.1f, 0) + Ways.Around(angle, 0.18f), new Vector3(0.42f, 1.55f, 0) + Ways.Around(angle, 0.52f));
}
