using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Lays out whole gardens.
public static class GardenMaker
{
    const int Stones = 10;

    /// A path over the lawn to a bench, between beds, pots and trees.
    public static Bundle PathToTheBench()
    {
        var garden = new Plot("path to the bench");
        garden.Add(new XElement(nameof(Camera), new XAttribute("name", "camera"), new XAttribute("position", "0.1 2.1 7.4"), new XAttribute("rotation", "-6 0 0"), new XAttribute("fieldOfView", 52)));
        garden.Add(new XElement(nameof(Surroundings), new XAttribute("name", "surroundings"), new XAttribute("hour", nameof(Hour.Morning))));
        garden.Add(new XElement(nameof(Sun), new XAttribute("name", "sun"), new XAttribute("rotation", "-48 309 0"), new XAttribute("keepsShadows", true)));
        PutSurroundings(garden);
        garden.Put(Things.Bench(), new(-0.2f, 0, -4.5f));
        garden.Put(Plants.Bush(8, Palette.Leaf, Palette.LeafLight), new(-1.8f, 0, -4.3f));
        garden.Put(Plants.Lavender(9), new(1.15f, 0, -4.2f), scale: 1.3f);
        for (int i = 0; i < Stones; i++) garden.Put(Things.Stone(20 + i), StoneAt(i), turn: i * 37, scale: 0.62f + i * 0.022f);
        PutBed(garden, new(-2.3f, 0, -1.5f), 31, Palette.Petals[0], Palette.Petals[1]);
        PutBed(garden, new(2.5f, 0, -1.7f), 32, Palette.Petals[2], Palette.Petals[3], Palette.Petals[0]);
        garden.Put(Things.Pot("teal pot", Palette.TealDark, Palette.Teal, 0.7f), new(-1.55f, 0, 1.9f));
        garden.Put(Plants.Hosta(33, 0.75f), new(-1.55f, 0.58f, 1.9f));
        garden.Put(Things.Pot("clay pot", Palette.ClayDark, Palette.Clay, 0.75f), new(2.05f, 0, 1.5f));
        garden.Put(Plants.Flowers(34, 9, new(0.4f, 0.4f), 0.42f, Palette.Petals[1], Palette.Petals[4]), new(2.05f, 0.6f, 1.5f));
        SowLawn(garden);
        return garden.Pack();
    }

    static void PutSurroundings(Plot garden)
    {
        garden.Put(Land.Lawn(), shadows: ShadowCasting.Off);
        PutHills(garden, 1, -30, 3.4f, Palette.Leaf, Palette.LeafLight);
        PutHills(garden, 2, -44, 6.4f, Palette.LeafDark, Palette.LeafLight);
        PutHills(garden, 3, -62, 10.5f, Palette.Hedge, Palette.Leaf);
        PutHills(garden, 4, -84, 16, Palette.Hedge, Palette.Leaf);
        garden.Put(Land.Cloud(5), new(-15, 23, -80), scale: 1.5f, shadows: ShadowCasting.Off, material: Land.Sky);
        garden.Put(Land.Cloud(6), new(14, 28, -85), scale: 1.9f, shadows: ShadowCasting.Off, material: Land.Sky);
        Mesh[] hedges = [Plants.Hedge(2, 4), Plants.Hedge(3, 4)];
        for (int i = 0; i < 7; i++) garden.Put(hedges[i % 2], new(i * 4 - 12, 0, -7.2f));
        garden.Put(Plants.Tree(3, Palette.LeafDark, Palette.Leaf, 5.6f), new(-4f, 0, -4.7f));
        garden.Put(Plants.Tree(4, Palette.BlossomDark, Palette.Blossom, 5.8f), new(3.9f, 0, -4.2f));
        garden.Put(Plants.Tree(5, Palette.Leaf, Palette.LeafLight, 4.6f), new(-2.5f, 0, -11));
        garden.Put(Plants.Tree(6, Palette.Leaf, Palette.LeafLight, 5), new(2.4f, 0, -12.5f));
    }

    static void PutHills(Plot garden, int seed, float far, float height, Color low, Color high)
    {
        garden.Put(Land.Hills(seed, far, height, low, high), shadows: ShadowCasting.Off);
        var random = new Random(seed);
        // In small woods.
        garden.Sow(Plants.DistantTree(seed), Enumerable.Range(0, 40).Select(i =>
            Matrix4x4.CreateScale(0.6f + random.NextSingle() * 0.7f) * Matrix4x4.CreateTranslation(
                Land.OnHills(seed, MathF.Floor(i / 7f) * 13 - 50 + seed * 5 + random.NextSingle() * 7, 0.35f + random.NextSingle() * 0.6f, far, height))));
    }

    /// From the bench towards the visitor.
    static Vector3 StoneAt(int i)
    {
        float t = i / (Stones - 1f);
        return new(-0.25f + MathF.Sin(t * 2.8f) * 0.9f * t + t * 0.5f, 0, -3.7f + t * 7.3f);
    }

    static void PutBed(Plot garden, Vector3 at, int seed, params Color[] colors)
    {
        const float Width = 1.9f, Depth = 1.1f;
        garden.Put(Things.Bed(Width, Depth), at);
        garden.Put(Plants.Flowers(seed, 24, new(Width * 0.86f, Depth * 0.75f), 0.5f, colors), at + Vector3.UnitY * 0.26f);
    }

    static void SowLawn(Plot garden)
    {
        var random = new Random(7);
        for (int kind = 0; kind < 3; kind++) garden.Sow(Plants.Tuft(40 + kind), Places(1500, 0.7f, 1.5f));
        garden.Sow(Plants.Daisy(), Places(170, 0.8f, 1.4f));

        // Denser towards the visitor, where every blade shows.
        IEnumerable<Matrix4x4> Places(int count, float smallest, float largest)
        {
            for (int i = 0; i < count;)
            {
                var at = new Vector3(random.NextSingle() * 15 - 7.5f, 0, 5.4f - MathF.Pow(random.NextSingle(), 1.4f) * 12);
                if (IsOnStone(at)) continue;
                i++;
                yield return Matrix4x4.CreateScale(float.Lerp(smallest, largest, random.NextSingle())) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau) * Matrix4x4.CreateTranslation(at);
            }
        }
    }

    static bool IsOnStone(Vector3 at) => Enumerable.Range(0, Stones).Any(i => Vector3.DistanceSquared(StoneAt(i), at) < 0.13f);
}
