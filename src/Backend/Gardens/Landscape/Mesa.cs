namespace Hollyrest.Backend.Gardens;

/// A table of rock in layers, one high and about three wide.
sealed record Mesa : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        float[] reach = [1.9f, 1.45f, 1.3f, 1.32f, 1.14f, 1.18f, 1.05f];
        for (int i = 0; i + 1 < reach.Length; i++)
            parts[StandardMaterials.Plain].Lathe(
                new(0, i * 1.1f / reach.Length - 0.1f, 0), [(reach[i], 0), (reach[i + 1], 1.1f / reach.Length)],
                i % 2 == 0 ? "#A4564A #D88A6C" : "#BC6E54 #EBA884", 11);
    }
}
