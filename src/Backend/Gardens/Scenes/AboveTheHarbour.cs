using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Copenhagen at the blue hour: a roof with a view of lit windows, masts, and their lights in the water.
sealed class AboveTheHarbour : Garden
{
    /// Height of the harbour relative to the roof in metres.
    const float Down = -9;

    static readonly ColorRamp[] fronts =
    [
        "#B5502E #E88C5A", "#C28A2A #F2C765", "#3F6E94 #82B4D4", "#A83A34 #E0705E", "#5E8A72 #A8CDB2", "#C9A070 #F0D2A8", "#8A4A5E #CC8A98",
    ];

    public override string Name => "Above the Harbour";
    internal override Hour Hour => Hour.Dusk with
    {
        SunAngles = new(-20, 304, 0),
        SunColor = Color.Parse("#B8A8E8"),
        SunPower = 0.5f,
        Horizon = Color.Parse("#A3A8DC"),
        Zenith = Color.Parse("#1B3A86"),
        Glow = Color.Parse("#FFB89A60"),
        SkyLight = new(0.22f, 0.31f, 0.60f),
        GroundLight = new(0.12f, 0.13f, 0.27f),
        HazeStart = 30,
        HazeDensity = 0.014f,
        Lamplight = 1.15f,
    };
    internal override (Vector3, Vector3, float, float) Camera => (new(0, 2.2f, 7.2f), new(-7.5f, 0, 0), 50, 40);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("sofa", Spot.Ground, new(-1.75f, 0.05f, -0.9f), 62, new(2.4f, 1.3f, 1.2f)) { Shows = "rattan sofa" },
        new("armchairs", Spot.Ground, new(1.75f, 0.05f, -0.9f), -62, new(1.3f, 1.3f, 1.2f))
        {
            Shows = "rattan armchair", IsGroup = true, Copies = [new(-0.65f, 0, 0), new(0.65f, 0, 0)], CopyTurns = [0, 0],
        },
        new("fire", Spot.Ground, new(0, 0.05f, -0.5f), 0, new(1.5f, 1.1f, 1.4f)) { Shows = "fire table" },
        new("rug", Spot.Floor, new(0, 0.05f, 1.35f), 0, new(2.2f, 0.1f, 1.4f)) { Shows = "striped rug" },
        new("tree", Spot.Ground, new(-3.2f, 0.5f, -3.1f), 0, new(4, 3.5f, 4)) { Shows = "Japanese maple" },
        new("right-planter", Spot.Ground, new(3.2f, 0.52f, -3.1f), 0, new(2, 2.6f, 2))
        {
            Shows = "pampas grass", Copies = [new(-0.5f, 0, 0), new(0.5f, 0, 0.1f)],
        },
        new("railing-box", Spot.Ground, new(0, 0.42f, -3.45f), 0, new(0.9f, 1, 0.9f)) { Shows = "English lavender",
            Copies = [new(-1.05f, 0, 0), new(-0.35f, 0, 0), new(0.35f, 0, 0), new(1.05f, 0, 0)] },
        new("lamps", Spot.Ground, new(0, 0.05f, -2.75f), 0, new(3.3f, 2.6f, 0.6f)) { Shows = "string of lamps" },
        new("left-pot", Spot.Ground, new(-2.35f, 0.05f, 2.1f), 0, new(1.3f, 2.5f, 1.3f)) { Shows = "potted olive" },
        new("right-pot", Spot.Ground, new(2.3f, 0.05f, 2.2f), 0, new(1.8f, 1.6f, 1.8f)) { Shows = "potted fern" },
        new("lantern", Spot.Table, new(0.95f, 0.05f, 2.55f), 0, new(0.5f, 0.7f, 0.5f)) { Shows = "storm lantern" },
        new("visitor", Spot.Animal, new(-0.95f, 0.05f, 2.2f), 25, new(0.7f, 0.8f, 0.7f)) { Shows = "cat", Variant = "grey" },
        new("deck", Spot.Material, new(1.85f, 0.05f, 0.7f), 0, new(1.9f, 0.1f, 1.9f)) { Shows = "larch decking", CoveredObjects = ["roof-deck"] },
    ];

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Floor("roof-deck", Coverings.Decking, 11, 12, 0.05f), new(0, 0, 2.2f));
        bundle.Put(new Railing(11), new(0, 0, -3.8f));
        bundle.Put(new Railing(12), new(-5.5f, 0, 2.2f), turn: 90);
        bundle.Put(new Railing(12), new(5.5f, 0, 2.2f), turn: 90);
        bundle.Put(new Box(2, 0.95f, 0.5f), new(-3.2f, 0.05f, -3.1f));
        bundle.Put(new Box(2, 0.95f, 0.5f), new(3.2f, 0.05f, -3.1f));
        bundle.Put(new Box(3, 0.42f, 0.38f), new(0, 0.05f, -3.45f));
        // Foreground that only tall pictures show.
        bundle.Put(Models.Form("potted geranium"), new(-1.1f, 0.05f, 4.35f), scale: 0.7f);
        bundle.Put(Models.Form("storm lantern", "brass"), new(-0.62f, 0.05f, 4.55f));
        bundle.Put(Models.Form("potted herbs"), new(1.15f, 0.05f, 4.5f), turn: -20);
        bundle.Lay(new HarbourWater(), new(0, Down, 0));
        PutQuay(bundle, -34, 11, 5.6f, 3);
        PutQuay(bundle, -52, 16, 7.2f, 8);
        var random = new Random(6);
        for (int i = 0; i < 9; i++)
            bundle.Put(
                new Boat { Hull = fronts[i * 3 % fronts.Length] },
                new(i * 6.2f - 25 + random.Between(-1, 1), Down, -27 - i % 3 * 2),
                turn: random.Between(-14, 14) + i % 2 * 180, scale: 1.35f);
        bundle.PutClouds("#4E5A9C #C99CBE");
        bundle.Put(new Spire(), new(13, Down, -66), scale: 1.3f);
    }

    /// Adds a row of adjoining houses of different heights along a quay.
    static void PutQuay(BundleBuilder bundle, float z, int count, float wide, int seed)
    {
        var random = new Random(seed);
        bundle.Lay(new Quay(count * wide), new(0, Down, z + 3));
        for (int i = 0; i < count; i++)
        {
            var house = new House(wide * 0.98f, MathF.Round(random.Between(7.5f, 11.5f)), 5)
            {
                Walls = fronts[(i * 3 + seed) % fronts.Length],
                Roof = i % 2 == 0 ? "#5A3028 #94584A" : "#2E343E #5E6874", Gable = random.Between(2.2f, 3.4f), Turned = i % 3 != 1,
                Columns = 3, Floors = 4, Lit = 0.55f, Seed = i + seed
            };
            bundle.Put(house, new((i - (count - 1) / 2f) * wide, Down + 0.6f, z));
        }
    }

    sealed record Quay(float Long) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Plain].Plank(new(0, 0.2f, 0), new(Long, 1, 5), "#3E4450 #8A8C94", 0.05f);
            for (float x = -Long / 2; x < Long / 2; x += 4.5f)
                parts[StandardMaterials.Flame].Ball(new(x, 3.2f, 1.9f), new(0.2f), MaterialColors.Glow, random, coarse: true);
            for (float x = -Long / 2; x < Long / 2; x += 4.5f)
                parts[StandardMaterials.Plain].Tube([new(x, 0.6f, 1.9f), new(x, 3.1f, 1.9f)], 0.05f, 0.05f, MaterialColors.Iron);
        }
    }

    sealed record HarbourWater : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Water].Quad(
                new(-90, 0, -10), new(90, 0, -10), new(90, 0, -90), new(-90, 0, -90), Color.Parse("#24407A"), Color.Parse("#5E6EA8"));
            // Reflections of the quay's lamps.
            for (int i = 0; i < 15; i++)
                for (int part = 0; part < 7; part++)
                {
                    float x = i * 4.5f - 31 + random.Between(-0.2f, 0.2f), z = -28 + part * 1.5f, half = random.Between(0.14f, 0.4f);
                    parts[StandardMaterials.Flame].Triangle(new(x - half, 0.02f, z), new(x + half, 0.02f, z), new(x, 0.02f, z + 0.5f), Color.Parse("#8A6A58"));
                }
        }
    }

    sealed record Railing(float Long) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Metal].Plank(new(0, 1.02f, 0), new(Long, 0.05f, 0.07f), MaterialColors.Iron);
            foreach (float y in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.76f])
                mesh.Tube([new(-Long / 2, y, 0), new(Long / 2, y, 0)], 0.01f, 0.01f, MaterialColors.Iron);
            for (float x = -Long / 2; x <= Long / 2 + 0.01f; x += Long / 7) mesh.Plank(new(x, 0.5f, 0), new(0.05f, 1, 0.05f), MaterialColors.Iron);
        }
    }

    /// A planting box with earth in it.
    sealed record Box(float Long, float Deep, float High) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain];
            for (int i = 0; i < 3; i++)
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Plank(new(0, (i + 0.5f) * High / 3, side * Deep / 2), new(Long, High / 3 - 0.012f, 0.035f), MaterialColors.Oak)
                        .Plank(new(side * Long / 2, (i + 0.5f) * High / 3, 0), new(0.035f, High / 3 - 0.012f, Deep), MaterialColors.Oak);
            mesh.Plank(new(0, High * 0.45f, 0), new(Long - 0.04f, High * 0.86f, Deep - 0.04f), MaterialColors.Soil);
            for (int i = 0; i < 20; i++)
                mesh.Ball(
                    new(random.Between(-0.47f, 0.47f) * Long, High * 0.88f, random.Between(-0.42f, 0.42f) * Deep),
                    new(0.07f, 0.035f, 0.06f), MaterialColors.Soil, random, coarse: true);
        }
    }

    /// Church with a tall spire on the skyline.
    sealed record Spire : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain].Plank(new(0, 7, 0), new(4, 14, 4), "#6E3A34 #B87866")
            .Lathe(new(0, 14, 0), [(2.4f, 0), (2.2f, 1.4f), (1.2f, 2.4f), (1.3f, 4), (0.7f, 5.2f), (0.28f, 9), (0, 12.5f)], "#2F6E64 #7EB8A6", 8);
    }
}
