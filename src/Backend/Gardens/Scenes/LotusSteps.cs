using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Tropical garden in Ubud after the rain, with steps from a temple gate down to a pond.
sealed class LotusSteps : Garden
{
    const float PondY = -0.95f;

    static readonly ColorRamp jungle = "#1F5A38 #6FB850";

    public override string Name => "Lotus Steps";
    internal override Hour Hour => Hour.Mist with
    {
        SunAngles = new(-44, 330, 0),
        SunPower = 1.8f,
        Horizon = Color.Parse("#DDEBDC"),
        Zenith = Color.Parse("#A9CCC8"),
        SkyLight = new(0.48f, 0.60f, 0.60f),
        GroundLight = new(0.26f, 0.32f, 0.20f),
        HazeStart = 8.5f,
        HazeDensity = 0.055f,
        Lamplight = 0.7f,
    };
    internal override (Vector3, Vector3, float, float) Camera => (new(0, 1.7f, 7.4f), new(-8, 0, 0), 50, 40);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("lotus", Spot.Water, new(-1.9f, PondY, 1.7f), 0, new(1.7f, 1.2f, 1.7f))
        {
            Shows = "sacred lotus", Copies = [new(-0.75f, 0, 0.55f), new(0.3f, 0, 0.1f), new(0.1f, 0, 0.75f)],
        },
        new("pads", Spot.Water, new(1.75f, PondY, 2), 0, new(1.7f, 0.5f, 1.7f)) { Shows = "water lily", Copies = [new(0, 0, 0), new(1.05f, 0, 0.2f)] },
        new("fish", Spot.Swimming, new(0.3f, PondY + 0.01f, 2.8f), 0, new(1.5f, 0.8f, 1.5f)) { Shows = "koi" },
        new("lanterns", Spot.Ground, new(0, 0, -2.3f), 0, new(0.9f, 1.6f, 0.9f))
        {
            Shows = "stone lantern", IsGroup = true, Copies = [new(-1.5f, 0, 0), new(1.5f, 0, 0)],
        },
        new("left-leaves", Spot.Ground, new(-2.9f, 0, -1.7f), 0, new(2.6f, 2, 2.6f)) { Shows = "elephant ear" },
        new("right-leaves", Spot.Ground, new(3.7f, 0, -1.5f), 0, new(2.6f, 2, 2.6f)) { Shows = "bird of paradise" },
        new("palm", Spot.Ground, new(-4, 0, -3.9f), 0, new(4.5f, 6, 4.5f)) { Shows = "banana" },
        new("tree", Spot.Ground, new(4.1f, 0, -3.8f), 0, new(4.5f, 5, 4.5f)) { Shows = "frangipani" },
        new("bank", Spot.Ground, new(-3.7f, 0, 0.25f), 0, new(2.4f, 2.2f, 2.4f)) { Shows = "lobster claw" },
        new("spout", Spot.Ground, new(2.35f, 0, -0.85f), 200, new(1.7f, 1.4f, 1.7f)) { Shows = "bamboo spout" },
        new("visitor", Spot.Animal, new(0.66f, -0.46f, 1.02f), -15, new(0.6f, 1.3f, 0.6f)) { Shows = "frog" },
        new("gate", Spot.Hanging, new(0, 2.87f, -5.4f), 0, new(0.8f, 1, 0.8f)) { Shows = "paper lantern" },
        new("pond", Spot.Material, new(-0.7f, PondY, 2.5f), 0, new(1.8f, 0.1f, 1.8f)) { Shows = "jade water", CoveredObjects = ["pond-water"] },
    ];

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.PutHills(
            [
                new(-26, 4.5f, jungle) { Seed = 2, Fields = false },
                new(-40, 9, "#2F6E4C #8EC47A") { Seed = 4 },
                new(-62, 17, "#4E8A70 #A6CCA8") { Seed = 3, Fields = false },
            ],
            "#1F5A38 #86C060");
        bundle.Put(new Terrace("#4E7A34 #86B24A", "#3F4E2A #7E8A4C"));
        bundle.Lay(new PondWater(), new(0, PondY, 0));
        bundle.Put(new Stairs(6, 2), new(0, 0.02f, -0.45f));
        bundle.Put(new Gate(), new(0, 0, -5.4f), scale: 1.12f);
        for (int i = 0; i < 5; i++)
            bundle.Put(new Slab("#6A7068 #BDC2B0") { Seed = 20 + i, Wide = 0.5f }, new(MathF.Sin(i * 2) * 0.08f, -0.02f, -5.2f + i * 0.78f), turn: i * 37);
        // Palms, ferns and bushes that close the view on both sides.
        var palm = new Palm { Trunk = 3.8f, Lean = 0.7f, Fronds = 17, Length = 1.8f, Leaves = "#2A7440 #9CCF5E" };
        foreach (var (x, z, turn, scale) in new[]
        {
            (-5.9f, -7.2f, 20f, 1.2f), (5.4f, -8, 190, 1.25f), (2.3f, -10.5f, 100, 1.3f),
            (-2.7f, -11, 260, 1.2f), (-9.5f, -4.4f, 320, 1.2f), (9.7f, -5, 170, 1.25f),
        })
            bundle.Put(palm, new(x, 0, z), turn, scale);
        var fern = new Palm
        {
            Trunk = 0.9f, Lean = 0.1f, Thick = 0.1f, Bark = "#3E2C22 #6A4C38", Fronds = 14, Length = 1.2f,
            Bend = 1.5f, Rise = 0.9f, Leaves = "#1F6638 #7EBE52", Feather = 0.26f,
        };
        foreach (var (x, z) in new[] { (-6.3f, -2.4f), (6.5f, -2.2f), (-2.4f, -6.4f), (2.6f, -6.6f), (-8, -0.9f), (8.2f, -0.6f) })
            bundle.Put(fern, new(x, 0, z), turn: x * 60);
        var bush = new Shrub { Height = 1.1f, Wide = 0.8f, Leaves = jungle, Leaf = 0.17f };
        for (int i = 0; i < 15; i++)
            bundle.Put(
                bush with { Seed = i % 3 }, new(i * 1.5f - 10.5f + (i == 7 ? 1.4f : 0), -0.1f, -8.6f + i % 2 * 0.7f),
                turn: i * 70, scale: 1.1f + i % 3 * 0.25f);
        bundle.Put(new Bamboo { Height = 4.4f, Count = 11, Spread = 0.5f }, new(-5.2f, 0, -5.2f));
        bundle.Put(new Bamboo { Height = 4.4f, Count = 11, Spread = 0.5f, Seed = 2 }, new(6.9f, 0, -5.6f));
        var random = new Random(4);
        for (int i = 0; i < 44; i++)
        {
            float x = (i / 43f - 0.5f) * 15;
            if (MathF.Abs(x) > 1.05f)
                bundle.Put(
                    new Rocks { Stone = "#4E564E #9CA494", Size = random.Between(0.14f, 0.34f), Seed = i % 6 + 1 },
                    new(x, PondY - 0.06f, Terrace.BankZ(x) + 0.62f), turn: i * 57);
            // Ferns hang over the edge.
            if (MathF.Abs(x) > 1.4f && i % 2 == 0)
                bundle.Put(
                    new Palm { Trunk = 0, Lean = 0, Fronds = 11, Length = 0.62f, Rise = 1.3f, Lowest = 0.2f, Bend = 1.5f, Feather = 0.25f, Seed = i % 4 },
                    new(x, -0.32f, Terrace.BankZ(x) + 0.25f), turn: i * 80);
        }
        bundle.Meadow(
            "#4E8A38 #A8D468",
            static at => at.Z < -0.1f - MathF.Abs(at.X) * 0.1f && MathF.Abs(at.X) > 1.15f,
            count: 600, daisies: false, wide: 8, near: -0.4f, far: -7);
        // Foreground that only tall pictures show.
        bundle.Put(Models.Form("water lily"), new(-0.95f, PondY, 4.5f));
        bundle.Put(Models.Form("sacred lotus"), new(1.25f, PondY, 4.75f), scale: 0.8f);
    }

    internal override void HangBoughs(BundleBuilder bundle)
    {
        bundle.Put(new Overhang("#1F5A32 #7CC04E"), new(-1.3f, 4.3f, 3.4f));
        bundle.Put(new Overhang("#1F5A32 #7CC04E") { Seed = 2 }, new(2, 4.7f, 2.6f), turn: 190);
    }

    /// The ground above the pond, and the bank that falls down to it.
    sealed record Terrace(ColorRamp Moss, ColorRamp Earth) : MeshForm
    {
        /// Returns where the bank begins on the z axis. It recedes to make room for the steps.
        public static float BankZ(float x) => MathF.Abs(x) < 1.6f ? -0.7f : -0.1f + MathF.Abs(x) * 0.22f + MathF.Sin(x * 1.3f) * 0.25f;

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            const int Columns = 64;
            var mesh = parts[StandardMaterials.Plain];
            Vector3 At(int i, float z, float y) => new((i - Columns / 2) * 0.75f, y, z);
            for (int i = 0; i < Columns; i++)
            {
                float a = BankZ(At(i, 0, 0).X), b = BankZ(At(i + 1, 0, 0).X);
                for (int row = 0; row < 12; row++)
                {
                    float from = row / 12f, to = (row + 1) / 12f, shade = random.Between(0, 0.25f);
                    mesh.Quad(
                        At(i, float.Lerp(a, -26, from), 0), At(i + 1, float.Lerp(b, -26, from), 0), At(i + 1, float.Lerp(b, -26, to), 0),
                        At(i, float.Lerp(a, -26, to), 0), Moss.At(0.7f - from + shade), Moss.At(0.7f - to + shade));
                }
                mesh.Quad(At(i, a + 0.22f, -0.25f), At(i + 1, b + 0.22f, -0.25f), At(i + 1, b, 0), At(i, a, 0), Moss.Low, Moss.At(0.6f))
                    .Quad(
                        At(i, a + 0.8f, PondY - 0.3f), At(i + 1, b + 0.8f, PondY - 0.3f),
                        At(i + 1, b + 0.22f, -0.25f), At(i, a + 0.22f, -0.25f), Earth.Low, Earth.High);
            }
        }
    }

    /// Surface of the pond. Its green belongs to the material instead of the mesh, so that it disappears when a player chooses another water.
    sealed record PondWater : MeshForm
    {
        static readonly Material green = StandardMaterials.Water.Copy();

        static PondWater() => (green.Name, green.Color) = ("pond water", Color.Parse("#6FB09A"));

        public override string Name => "pond-water";

        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[green].Quad(new(-24, 0, 12), new(24, 0, 12), new(24, 0, -3), new(-24, 0, -3), Color.Parse("#C4D8D8"), Color.White);
    }
}
