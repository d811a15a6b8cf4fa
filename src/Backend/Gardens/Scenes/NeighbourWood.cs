using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Draws the wood in which players and neighbours plant trees. The player's own tree is a separate picture, since its planting is animated.
static class NeighbourWood
{
    static readonly Vector3 own = new(0, 0, 2.5f);

    static readonly Shot shot = new(1220, 1260, new(0, 1.7f, 7.6f), new(-4.2f, 0, 0))
    {
        View = 49, Shadows = 9, HasSky = true,
        Light = Hour.Dawn with
        {
            SunAngles = new(-34, 336, 0),
            SunPower = 2.1f,
            Horizon = Color.Parse("#FFF0CE"),
            Zenith = Color.Parse("#BFE0DA"),
            Glow = Color.Parse("#FFE9AEE0"),
            HazeStart = 5,
            HazeDensity = 0.062f,
            SkyLight = new(0.5f, 0.57f, 0.66f),
        },
    };

    public static Task<byte[]> Draw() => shot.Take(Lay);

    /// Draws the player's own tree from the same camera, on a transparent background.
    public static Task<byte[]> DrawOwnTree() => (shot with { HasSky = false })
        .Take(static bundle => bundle.Put(new Sapling { Leaves = "#4FA838 #CDF07A", Leaf = 0.062f }, own, turn: -10, scale: 1.16f));

    static void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#5E8F3E #86B254"));
        var random = new Random(11);
        var birch = (Tree)Models.Form("silver birch");
        // Trees leave a path free in the middle.
        for (int i = 0; i < 46; i++)
        {
            float z = 2.6f - i * 0.55f, side = i % 2 * 2 - 1, x = side * (1.9f + random.NextSingle() * (1.6f + i * 0.14f));
            bundle.Put(
                i % 4 == 3
                    ? new Tree
                    {
                        Leaves = "#5E9E3C #C6E478", Foot = 3.1f, Tall = 3.4f, Wide = 1.9f, Clouds = 16,
                        Cloud = 0.8f, Thick = 0.17f, Seed = i % 3 + 1,
                    }
                    : birch with
                    {
                        Foot = 2.8f,
                        Tall = 3.6f,
                        Wide = 1.5f,
                        Trunks = 1,
                        Thick = 0.12f,
                        Clouds = 18,
                        Cloud = 0.62f,
                        Weeps = 0.3f,
                        Seed = i % 4 + 1,
                    },
                new(x, 0, z), turn: i * 70, scale: random.Between(0.9f, 1.15f));
        }
        bundle.Put(new Sapling { Leaf = 0.075f, Leaves = "#6FB84A #DCF08C" }, new(-1.25f, 0, -0.3f), scale: 1.15f);
        bundle.Put(new Sapling { Leaves = "#D8829A #FFDCE4", Leaf = 0.08f }, new(1.38f, 0, -1.2f), scale: 1.25f);
        bundle.Put(new Sapling { Leaves = "#4E9A36 #B0DA64" }, new(-0.5f, 0, -5f), scale: 1.35f);
        bundle.Put(Models.Form("watering can", "teal"), new(0.78f, 0, 2.75f), turn: 200);
        bundle.Put(Models.Form("robin"), new(-0.62f, 0.03f, 2.95f), turn: 35, scale: 0.62f);
        bundle.Put(Models.Form("rabbit"), new(-1.02f, 0, 2.2f), turn: 50, scale: 1.2f);
        bundle.PutInstances((MeshForm)Models.Form("bluebell"), Places(random, 620, clear: 0.75f, near: 5.2f, far: -14));
        for (int kind = 0; kind < 2; kind++)
            bundle.PutInstances(new Tuft("#6A9A40 #B4DA78") { Seed = 40 + kind }, Places(random, 900, clear: 0, near: 5.6f, far: -9));
        bundle.Put(Models.Form("wood fern"), new(-1.75f, 0, 3.7f), scale: 1.1f);
        bundle.Put(Models.Form("wood fern"), new(1.8f, 0, 3.4f), turn: 70, scale: 1.1f);
    }

    /// Returns random places at least "clear" metres from the middle of the path, which don't hide the models in the foreground.
    static IEnumerable<Matrix4x4> Places(Random random, int count, float clear, float near, float far)
    {
        for (int i = 0; i < count;)
        {
            float z = float.Lerp(near, far, MathF.Pow(random.NextSingle(), 1.3f)), x = random.Between(-1, 1) * (3 + (near - z) * 0.55f);
            if (MathF.Abs(x - MathF.Sin(z * 0.5f) * 0.3f) < clear
                || IsNear(own, 0.87f)
                || IsNear(new(0.75f, 0, 3.2f), 0.55f)
                || IsNear(new(-0.7f, 0, 3.2f), 0.87f))
                continue;
            i++;
            yield return Matrix4x4.CreateScale(random.Between(0.8f, 1.25f)) * Matrix4x4.CreateRotationY(random.NextSingle() * 6)
                * Matrix4x4.CreateTranslation(x, 0, z);

            bool IsNear(Vector3 at, float reach) => Vector3.Distance(new(x, 0, z), at) < reach;
        }
    }
}
