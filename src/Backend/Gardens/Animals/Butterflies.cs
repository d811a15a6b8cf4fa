using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Butterflies that circle their slot, each at its own height and speed.
sealed record Butterflies : Form
{
    /// Angle of the wings at rest in degrees. Half-open wings are visible from all sides.
    const float WingAngle = 48;

    public ColorRamp[] Wings { get; init; } = ["#E0781E #FFC24A", "#3F78D0 #9CC8FF", "#E8DFC8 #FFFFFF"];

    public override void Put(BundleBuilder bundle)
    {
        for (int i = 0; i < Wings.Length; i++)
        {
            var wings = Wings[i];
            var at = Ways.Around(i * 2.3f, 0.13f + i * 0.03f, 0);
            bundle.Move(
                new(0, 0.5f + i * 0.1f, 0), () => bundle.Move(at, () => PutOne(bundle, wings), shift: new(0, 0.07f, 0), seconds: 1.4f), round: 11 + i * 4);
        }
    }

    static void PutOne(BundleBuilder bundle, ColorRamp wings)
    {
        bundle.Put(new Thorax());
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            bundle.Move(
                default, () => bundle.Put(new Wing(wings, side), default, new Vector3(0, 0, side * WingAngle)), turn: new(0, 0, side * 38), seconds: 0.42f);
    }

    sealed record Thorax : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Tube([new(0, 0, -0.035f), new(0, 0.003f, 0.03f)], 0.005f, 0.007f, "#2A2018 #5A4838", 5)
            .Pair((mesh, side) => mesh.Tube([new(0, 0.004f, 0.03f), new(side * 0.014f, 0.014f, 0.055f)], 0.0012f, 0.0012f, "#2A2018", 3));
    }

    /// The fore and the hind wing in one piece, with a dark rim.
    sealed record Wing(ColorRamp Colors, float Side) : MeshForm
    {
        static readonly (float X, float Z)[] rim = [(0.004f, 0.022f), (0.042f, 0.074f), (0.092f, 0.092f), (0.116f, 0.074f), (0.104f, 0.034f), (0.074f, 0.004f),
            (0.096f, -0.022f), (0.092f, -0.058f), (0.06f, -0.082f), (0.028f, -0.066f), (0.004f, -0.016f)];

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            Vector3 middle = At((0.05f, 0.006f), 1);
            Stage.Color dark = Stage.Color.Lerp(Colors.Low, Stage.Color.Black, 0.6f);
            for (int i = 0; i < rim.Length; i++)
            {
                var (one, next) = Side > 0 ? (rim[i], rim[(i + 1) % rim.Length]) : (rim[(i + 1) % rim.Length], rim[i]);
                parts[StandardMaterials.Leaf].Triangle(middle, At(one, 0.78f), At(next, 0.78f), Colors.High, Colors.Low, Colors.Low)
                    .Quad(At(one, 0.78f), At(one, 1), At(next, 1), At(next, 0.78f), dark, dark);
            }

            Vector3 At((float X, float Z) point, float share) => new(Side * float.Lerp(0.05f, point.X, share), 0.003f, float.Lerp(0.006f, point.Z, share));
        }
    }
}
