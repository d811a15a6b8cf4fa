using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// One large flower, seen from above: by itself, or on its leaves.
sealed record OpenFlower(Blossom Blossom, bool HasLeaves) : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; HasLeaves && i < 5; i++)
            parts[StandardMaterials.Leaf].In(Matrix4x4.CreateRotationZ(i * MathF.Tau / 5 + 0.4f) * Matrix4x4.CreateTranslation(0, 0, -0.2f),
                static leaf => leaf.In(Matrix4x4.CreateTranslation(0, -0.45f, 0), static heart => Vine.Heart(heart, 0.62f, "#2C7A38 #8FD052")));
        Blossom.Put(parts[StandardMaterials.Leaf], default, Vector3.UnitZ, random);
    }
}
