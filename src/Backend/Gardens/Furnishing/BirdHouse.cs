using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Birdhouse on a post, with a bird in its entrance.
sealed record BirdHouse : MeshForm
{
    public ColorRamp Walls { get; init; } = MaterialColors.White;
    public ColorRamp Roof { get; init; } = "#A8453A #E5806A";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        const float Y = 0.95f;
        var mesh = parts[StandardMaterials.Plain].Plank(new(0, Y / 2, 0), new(0.07f, Y, 0.07f), MaterialColors.Teak)
            .Plank(new(0, Y + 0.14f, 0), new(0.26f, 0.28f, 0.24f), Walls);
        foreach (float z in (ReadOnlySpan<float>)[-0.12f, 0.12f])
            mesh.Triangle(new(-0.13f, Y + 0.28f, z), new(0.13f, Y + 0.28f, z), new(0, Y + 0.42f, z), Walls.High);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int row = 0; row < 3; row++)
                mesh.In(Ways.At(new(side * (0.155f - row * 0.055f), Y + 0.285f + row * 0.06f, 0), new(0, 0, side * -47)),
                    part => part.Plank(default, new(0.1f, 0.018f, 0.34f), new(Roof.At(row * 0.2f), Roof.High), 0.005f));
        mesh.In(Ways.Facing(new(0, Y + 0.16f, 0.12f), Vector3.UnitZ), part => part.Lathe(default, [(0.05f, 0), (0.05f, 0.004f)], "#2E2018", 14))
            .Tube([new(0, Y + 0.07f, 0.12f), new(0, Y + 0.07f, 0.2f)], 0.009f, 0.009f, MaterialColors.Teak);
        // Bird in the entrance.
        mesh.Ball(new(0, Y + 0.155f, 0.125f), new(0.032f, 0.034f, 0.02f), "#3F78B8 #8CC0F0", random)
            .Ball(new(0.004f, Y + 0.15f, 0.15f), new(0.007f, 0.006f, 0.014f), "#E8A83A", random, coarse: true);
        foreach (float side in (ReadOnlySpan<float>)[-0.014f, 0.014f]) mesh.Ball(new(side, Y + 0.166f, 0.143f), new(0.005f), "#1E1A18", random, coarse: true);
    }
}
