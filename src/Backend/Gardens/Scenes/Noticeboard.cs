using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Draws the noticeboard at the garden gate, on which the game's popup shows the wishes of neighbours.
static class Noticeboard
{
    /// Metres per pixel of the popup, and distances of the board's parts from the picture's upper edge in these pixels. The popup's notes are placed to match
    /// them exactly.
    const float Unit = 1 / 450f, Ground = 1490, Roof = 204, Eaves = 312, Head = 372, Low = 1204;

    const int Width = 2900, Height = 1840;

    const float Distance = 7, FenceZ = 0.34f;

    /// Positions of the stepping stones that lead through the gate.
    static readonly Vector2[] steppingStones =
    [
        new(0.3f, 1.95f), new(0.44f, 1.5f), new(0.58f, 1.08f), new(0.74f, 0.7f), new(0.85f, 0.32f),
        new(0.93f, -0.08f), new(1, -0.5f), new(1.06f, -0.95f), new(1.1f, -1.45f),
    ];

    static readonly string[] tall = ["foxglove", "delphinium", "oxeye daisy", "foxglove", "oxeye daisy"],
        low = ["tulip", "bluebell", "pansy", "daffodil", "pansy"];

    static float Y(float top) => (Ground - top) * Unit;

    public static Task<byte[]> Draw() => new Shot(Width, Height, new(0, Y(Height / 2f), Distance), default)
    {
        View = 2 * MathF.Atan(Height / 2f * Unit / Distance) * 180 / MathF.PI, Shadows = 4, HasSky = true,
        Light = Hour.Morning with { SunAngles = new(-40, 322, 0), HazeStart = 12 },
    }.Take(Lay);

    static void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#6BA345 #8ABB58"));
        bundle.PutGreenHills();
        bundle.Put(Models.Form("Yoshino cherry"), new(-2.6f, 0, -6.5f), turn: 30, scale: 0.95f);
        bundle.Put(new Tree { Leaves = "#5DAF3F #B4E068", Seed = 5 }, new(2.9f, 0, -8.5f), scale: 0.9f);
        // Hedges alternate between two rows, since a single row has gaps.
        for (int i = 0; i < 14; i++) bundle.Put(new Hedge(4) { Seed = 2 + i % 3, Height = 1.2f }, new(i * 1.95f - 12.7f, 0, i % 2 == 0 ? -4.2f : -4.02f));

        bundle.Put(new Board());
        bundle.Put(new Pickets(-3.4f, 0.33f), new(0, 0, FenceZ));
        bundle.Put(new GardenGate(), new(0.37f, 0, FenceZ));
        bundle.Put(new Pickets(1.14f, 3.6f), new(0, 0, FenceZ));
        foreach (var (i, at) in steppingStones.Index())
            bundle.Put(new Slab("#A39478 #EFE2C8") { Seed = 20 + i, High = 0.05f }, new(at.X, -0.006f, at.Y), turn: i * 37, scale: 0.42f - i * 0.012f);
        bundle.Put(
            new Climber
            {
                On = Frame.Wall, Height = 2.3f, Wide = 0.2f, Leaf = 0.045f, Dense = 1.1f, Count = 34,
                Blossom = new Rose { Petals = "#E0668C #FBD3DC", Size = 0.042f },
            },
            new(-0.87f, 0, 0.02f));
        bundle.Put(Models.Form("robin"), new(-0.5f, Y(Roof - 3), 0), turn: 25, scale: 0.33f);
        bundle.Put(Models.Form("cat"), new(0.13f, 0, 0.72f), turn: 14, scale: 0.62f);
        Plant(bundle, new(7));
    }

    /// Adds tall flowers behind the fence, and low ones in front of it.
    static void Plant(BundleBuilder bundle, Random random)
    {
        for (int i = 0; i < 26; i++)
        {
            float x = -3.1f + i * 0.245f + random.Between(-0.05f, 0.05f);
            if (x is < 0.3f or > 1.25f) bundle.Put(Models.Form(tall[i * 3 % tall.Length]), new(x, 0, 0.16f), turn: i * 70, scale: random.Between(0.46f, 0.56f));
        }
        for (int i = 0; i < 34; i++)
        {
            float x = -3.07f + i * 0.18f;
            if (x is < -0.12f or > 1.2f)
                bundle.Put(
                    Models.Form(low[i * 3 % low.Length]), new(x, 0, 0.62f + random.Between(0, 0.2f)), turn: i * 70, scale: random.Between(0.42f, 0.55f));
        }
        bundle.PutInstances(new Tuft("#78AC4A #B4DA78") { Seed = 41 }, Enumerable.Range(0, 2000).Select(_ =>
            Matrix4x4.CreateScale(random.Between(0.4f, 0.75f))
                * Matrix4x4.CreateTranslation(new(random.Between(-3.6f, 3.6f), 0, random.Between(-1.2f, 2.2f)))));
    }

    /// Board with posts, planks, a painted header for the title, and a shingled roof.
    sealed record Board : MeshForm
    {
        const float HalfWidth = 330 * Unit;
        const int Planks = 9, Rows = 4, ShinglesInRow = 15;

        static readonly float[] sides = [-1, 1];
        static readonly ColorRamp wood = "#A58461 #D9BC94", frame = "#83664A #B8966E", paint = "#DAD9D0 #FFFFFF";
        static readonly ColorRamp[] shingles = ["#5E8078 #9CBCAE", "#56766F #90B0A4", "#688A80 #A8C6B6"];

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain];
            float bottom = Y(Low), top = Y(Eaves), middle = (bottom + top) / 2, wide = 2 * HalfWidth / Planks;
            mesh.Plank(new(0, middle, -0.035f), new(2 * HalfWidth - 0.02f, top - bottom, 0.02f), "#7A6044 #9A7C5A");
            for (int i = 0; i < Planks; i++)
                mesh.Plank(
                    new(-HalfWidth + (i + 0.5f) * wide, middle, -0.01f), new(wide - 0.004f, top - bottom, 0.03f),
                    Vary(wood, random.Between(-0.06f, 0.06f)), 0.006f);
            foreach (float side in sides)
                mesh.Plank(new(side * (HalfWidth - 0.05f), top / 2, -0.03f), new(0.1f, top, 0.1f), frame)
                    .Plank(new(side * (HalfWidth - 0.02f), middle, 0.025f), new(0.045f, top - bottom, 0.05f), frame, 0.008f);
            mesh.Plank(new(0, bottom, 0.03f), new(2 * HalfWidth + 0.03f, 0.05f, 0.07f), frame, 0.008f);
            mesh.Plank(new(0, Y(Head), 0.06f), new(2 * HalfWidth + 0.02f, 122 * Unit, 0.045f), paint, 0.01f);
            Cover(mesh, random);
        }

        static ColorRamp Vary(ColorRamp tone, float lighter)
        {
            var towards = lighter < 0 ? Color.Black : Color.White;
            return new(Color.Lerp(tone.Low, towards, MathF.Abs(lighter)), Color.Lerp(tone.High, towards, MathF.Abs(lighter)));
        }

        static void Cover(MeshBuilder mesh, Random random)
        {
            const float Reach = 353 * Unit, Wide = 2 * Reach / ShinglesInRow;
            Vector3 eaves = new(0, Y(Eaves), 0.13f), ridge = new(0, Y(Roof), 0), slope = ridge - eaves;
            float tilt = MathF.Atan2(-slope.Z, slope.Y), high = slope.Length() / Rows;
            // Every other row is shifted by half a shingle, and ends with halves.
            for (int row = 0; row < Rows; row++)
                for (int i = 0; i < ShinglesInRow + row % 2; i++)
                {
                    float x = -Reach + (i + (row % 2 == 0 ? 0.5f : 0)) * Wide, left = Math.Max(-Reach, x - Wide / 2), right = Math.Min(Reach, x + Wide / 2);
                    var at = eaves + slope * ((row + 0.5f) / Rows) + new Vector3((left + right) / 2, 0.008f, 0.004f);
                    var tone = shingles[random.Next(shingles.Length)];
                    mesh.In(Matrix4x4.CreateRotationX(-tilt - 0.06f) * Matrix4x4.CreateTranslation(at),
                        part => part.Plank(default, new(right - left - 0.004f, high * 1.25f, 0.018f), tone, 0.005f));
                }
            mesh.Plank(ridge + new Vector3(0, 0.01f, 0), new(2 * Reach + 0.02f, 0.035f, 0.06f), frame, 0.01f);
            mesh.In(Matrix4x4.CreateRotationX(-tilt) * Matrix4x4.CreateTranslation(eaves + slope * 0.5f),
                part => part.Plank(new(0, 0, -0.012f), new(2 * Reach - 0.01f, slope.Length() * 1.02f, 0.02f), "#3F5852 #56736C"));
        }
    }
}
