using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Prize wheel in the shape of a flower with eight petals.
sealed record PrizeWheel : MeshForm
{
    static readonly ColorRamp[] petals = ["#D95070 #F7A3B4", "#E2A63A #FFE07A", "#3F8E30 #A5DA5C", "#5B8FD0 #A9CCF6"];

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        var center = new Vector3(0, 0.62f, 0);
        for (int i = 0; i < 8; i++)
        {
            float turn = i * MathF.Tau / 8;
            mesh.In(Matrix4x4.CreateTranslation(0, 0.34f, 0) * Matrix4x4.CreateRotationZ(turn) * Matrix4x4.CreateTranslation(center),
                petal => petal.Ball(default, new(0.17f, 0.27f, 0.05f), petals[i % petals.Length], random, bumps: 0));
        }
        mesh.Ball(center + new Vector3(0, 0, 0.03f), new(0.17f, 0.17f, 0.07f), "#D8C9A8 #FFFDF4", random, bumps: 0);
        mesh.Triangle(
            center + new Vector3(-0.06f, 0.14f, 0.09f), center + new Vector3(0.06f, 0.14f, 0.09f),
            center + new Vector3(0, 0.3f, 0.09f), Color.Parse("#2B3A2B"));
    }
}
