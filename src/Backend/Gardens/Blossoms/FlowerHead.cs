using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Single flower that faces the camera, for the avatars of players without a picture. It is high above the ground, so that its picture has no shadow.
sealed record FlowerHead(Blossom Blossom, ColorRamp Green) : MeshForm
{
    const int Leaves = 6;

    static readonly Vector3 place = new(0, 3, 0), towards = new(0.46f, 0.34f, 0.86f);

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        mesh.In(Ways.Facing(place - towards * 0.12f, towards), part =>
        {
            for (int i = 0; i < Leaves; i++) part.Blade(Vector3.Zero, (i + 0.3f) * MathF.Tau / Leaves, new(1.2f, 0.5f, 0.05f, 0.3f, Belly: 0.5f), Green);
        });
        Blossom.Put(mesh, place, towards, random, scale: 1 / Blossom.Size);
    }
}
