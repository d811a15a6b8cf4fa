using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Draws the pictures of the endless offer: a pond seen from above, and the stepping stones on which a frog crosses it.
static class FrogPond
{
    public const int Stones = 5;

    static readonly Vector3 cameraAngles = new(-50, 0, 0);
    static readonly string[] flowers =
    [
        "bearded iris", "hosta", "daffodil", "lupin", "oxeye daisy", "fountain grass", "tulip", "cyclamen", "bearded iris", "wood fern",
    ];

    static Shot ShotFromAbove(int width, int height, float metres) => new(width, height, new(0, 20, 16.8f), cameraAngles)
    {
        OrthographicHeight = metres, Shadows = 14, Light = Hour.Morning with { SunAngles = new(-48, 322, 0), HazeStart = 1000 },
    };

    public static Task<byte[]> Draw() => ShotFromAbove(1220, 1624, 16.24f).Take(Lay);

    /// Draws the banner for the store, in its proportions.
    public static Task<byte[]> DrawBanner() => ShotFromAbove(1050, 300, 2.2f).Take(static bundle =>
    {
        Lay(bundle);
        foreach (var (i, x) in new[] { -1.5f, 0.1f, 1.7f }.Index()) bundle.Put(Stone(i), new(x, -0.05f, i % 2 * 0.3f - 0.1f), scale: 0.62f);
        bundle.Put(Models.Form("frog", "green"), new(-1.5f, 0.15f, -0.05f), turn: 50, scale: 2.5f);
    });

    public static Task<byte[]> DrawStone(int number) =>
        new Shot(340, 250, new(0, 5.1f, 4.2f), cameraAngles) { OrthographicHeight = 2.5f, Shadows = 2.4f }.Take(bundle =>
        {
            bundle.Put(Stone(number));
            for (int i = 0; i < 5; i++)
                bundle.Put(
                    new Tuft("#5E9E3E #A9D66C") { Seed = 40 + i },
                    Ways.Around(i * 1.5f + number, 1.02f, 0.24f) * new Vector3(1.12f, 1, 0.8f), scale: 1.2f);
        });

    static Slab Stone(int number) => new("#9C8D74 #EFE2CA") { Wide = 1.28f, High = 0.32f, Corners = 11, Seed = number + 1 };

    static void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Pond(13, 30));
        bundle.Put(new Banks(7.5f, 30));
        var random = new Random(4);
        for (int i = 0; i < 44; i++)
        {
            int side = i % 2 * 2 - 1;
            float z = -11.5f + i * 0.53f;
            bundle.Put(
                Models.Form(flowers[i * 7 % flowers.Length]), new(side * (Banks.Edge(z, side) + random.Between(0.18f, 0.62f)), 0.12f, z),
                turn: i * 70, scale: random.Between(0.9f, 1.25f));
        }
        for (int i = 0; i < 9; i++)
            bundle.Put(
                Models.Form("water lily"),
                new((i % 2 * 2 - 1) * random.Between(2.1f, 2.6f) * (i % 3 == 0 ? 0.08f : 1), 0.02f, -9 + i * 2.35f),
                turn: i * 80, scale: random.Between(0.7f, 0.95f));
        foreach (var (x, z, turn) in new[] { (0.5f, -4.6f, 30f), (-0.5f, 1.4f, 190f), (0.2f, 6.6f, 80f) })
            bundle.Put(Models.Form("koi"), new(x, 0.03f, z), turn, 1.25f);
        bundle.PutInstances(new Tuft("#78AC4A #B4DA78") { Seed = 41 }, Enumerable.Range(0, 500).Select(i =>
        {
            int side = i % 2 * 2 - 1;
            float z = random.Between(-13, 13);
            return Matrix4x4.CreateScale(random.Between(0.9f, 1.6f))
                * Matrix4x4.CreateTranslation(new(side * (Banks.Edge(z, side) + random.Between(0.05f, 1.2f)), 0.12f, z));
        }));
    }
}
