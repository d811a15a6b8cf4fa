using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Animal covered with flowers, for the grand prizes of fairs.
sealed record FloweringAnimal(params Ball[] Body) : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#1F5A34 #6FB85A";
    public ColorRamp Petals { get; init; } = "#1F63D8 #9AD2FF";
    public ColorRamp Others { get; init; } = "#E8E2D0 #FFFFFF";
    public int Flowers { get; init; } = 420;
    public (Vector3 At, Vector3 Apart) Eyes { get; init; }

    /// Stems that rise from the animal, such as antlers, with flowers up to their tips.
    public Vector3[][] Sprays { get; init; } = [];
    public Blossom Tips { get; init; } = new Clematis { Petals = "#D8527E #FFC0D4", Size = 0.1f, Count = 6 };

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        float room = Body.Sum(static ball => ball.Reach.X * ball.Reach.Y);
        foreach (var (at, reach) in Body)
        {
            mesh.LeafyBall(at, reach, 0.06f, Leaves, random);
            int count = Math.Max(7, (int)(Flowers * reach.X * reach.Y / room));
            for (int i = 0; i < count; i++)
            {
                var away = Ways.SpreadOverBall(i, count);
                new Star { Count = 6, Petals = i % 5 == 0 ? Others : Petals, Eye = Color.Parse("#FFE08A"), Size = 0.062f }.Put(
                    mesh, at + away * reach * 1.03f, away, random, 1, random.Between(0.8f, 1.2f));
            }
        }
        foreach (var spray in Sprays)
        {
            parts[StandardMaterials.Plain].Tube(spray, 0.028f, 0.012f, "#5E4A30 #9A8A5A", 5);
            for (int i = 2; i <= 5; i++)
            {
                var at = Ways.On(spray, i / 5f);
                mesh.LeafyBall(at - new Vector3(0, 0.02f, 0.03f), new(0.07f), 0.06f, Leaves, random);
                Tips.Put(mesh, at + new Vector3(0, 0, 0.06f), new(random.Between(-0.4f, 0.4f), 0.5f, 1), random, 1, i / 5f);
            }
        }
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            parts[StandardMaterials.Mirror].Ball(Eyes.At + Eyes.Apart * side, new(0.04f), "#1B1512 #4A3A30", random, bumps: 0);
    }
}
