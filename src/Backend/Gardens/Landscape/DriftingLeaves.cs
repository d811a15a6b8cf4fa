using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Leaves or petals that drift through the air.
sealed record DriftingLeaves(params ColorRamp[] Colors) : Form
{
    public int Count { get; init; } = 12;
    public Vector3 Room { get; init; } = new(7, 2.4f, 6);
    public float Size { get; init; } = 0.05f;

    public override void Put(BundleBuilder bundle)
    {
        var random = new Random(Seed);
        for (int i = 0; i < Count; i++)
        {
            var leaf = new GroundLitter(Colors[i % Colors.Length]) { Size = Size, Seed = i % 3 };
            Vector3 at = new(random.Between(-0.5f, 0.5f) * Room.X, random.Between(0.15f, 1) * Room.Y, random.Between(-0.5f, 0.5f) * Room.Z),
                lean = new(random.Between(-70, 70), random.Between(0, 360), random.Between(-50, 50));
            bundle.Move(at, () => bundle.Put(leaf, default, lean), turn: new(35, 60, 35), shift: new(0.5f, 0.22f, 0.2f), seconds: random.Between(4, 8));
        }
    }
}
