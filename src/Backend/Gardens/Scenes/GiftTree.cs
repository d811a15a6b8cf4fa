using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Draws the pictures of the daily gifts: the tree, and the big present at its foot. The presents on the tree are separate pictures, since the game removes
/// them one by one.
static class GiftTree
{
    static readonly Present bigPresent = new() { Paper = "#D9405F #FF9DB2" };

    public static Task<byte[]> Draw() => new Shot(1000, 960, new(0.4f, 2.62f, 11.2f), new(-4.6f, 2, 0))
    {
        View = 27.3f, Shadows = 4.5f,
        Light = Hour.Morning with
        {
            SunAngles = new(-44, 326, 0),
            SunPower = 1.7f,
            SkyLight = new(0.5f, 0.57f, 0.7f),
            GroundLight = new(0.42f, 0.38f, 0.3f),
            HazeStart = 1000,
        },
    }.Take(Lay);

    static void Lay(BundleBuilder bundle)
    {
        const float Turf = 0.08f;
        bundle.Put(new Island { Radius = 1.95f, Turf = "#4A8C38 #94CC5E" });
        bundle.Put(
            new Tree
            {
                Leaves = "#3F8F3A #B2E066", Foot = 1.72f, Tall = 2.3f, Wide = 2.35f, Clouds = 34, Cloud = 0.62f, Leaf = 0.16f, Thick = 0.22f,
                Lean = 0.12f, Skirt = 0.3f, Dots = new Rose { Petals = "#E0668C #FFD2DE", Size = 0.11f }, DotCount = 34,
            },
            new(0, Turf, -0.35f));
        bundle.Put(bigPresent, new(-0.42f, Turf, 1.05f), turn: 18, scale: 0.88f);
        bundle.Put(Models.Form("robin"), new(-0.28f, 0.86f, 1.12f), turn: 30, scale: 1.5f);
        bundle.Put(Models.Form("oxeye daisy"), new(1.35f, Turf, 0.9f), scale: 0.7f);
        bundle.Put(Models.Form("tulip"), new(-1.5f, Turf, 0.35f), scale: 0.8f);
        bundle.Put(Models.Form("pansy"), new(0.7f, Turf, 1.35f));
        var random = new Random(3);
        bundle.PutInstances(
            new Tuft("#78AC4A #B4DA78") { Seed = 41 },
            Enumerable.Range(0, 130).Select(i =>
                Matrix4x4.CreateScale(random.Between(0.7f, 1.3f)) * Matrix4x4.CreateTranslation(Ways.Spread(i, 130, 1.8f, Turf))));
    }

    /// Draws a present on a ribbon that reaches to the picture's upper edge, where the game hangs it in the tree.
    public static Task<byte[]> DrawHanging(string paper) =>
        new Shot(280, 520, new(0, 1.18f, 8), default) { OrthographicHeight = 2.5f, Shadows = 2 }.Take(bundle =>
        {
            bundle.Put(Models.Form("present", paper), new(0, 0.1f, 0), turn: 15, scale: 0.92f);
            bundle.Put(new Ribbon(1.5f), new(0, 0.95f, 0));
        });

    /// Draws the big present, or only its box or its lid in the same position.
    public static Task<byte[]> DrawBig(bool hasBox = true, bool hasLid = true, string? paper = null)
    {
        var shot = new Shot(500, 500, new(1.2f, 1.6f, 5.2f), new(-11, 13, 0)) { View = 16.5f, Shadows = 2 };
        return shot.Take(bundle => bundle.Put(bigPresent with { HasBox = hasBox, HasLid = hasLid, Paper = paper ?? bigPresent.Paper }, turn: 12));
    }

    sealed record Ribbon(float Long) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Cloth].Tube([default, new(0.01f, Long * 0.5f, 0), new(0, Long, 0)], 0.03f, 0.03f, "#E8A42C #FFE7A8", 5);
    }
}
