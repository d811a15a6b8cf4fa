using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Base class of all flower heads. They are built facing upwards with a radius of one metre, and scaled and turned when they are placed.
abstract record Blossom
{
    protected static readonly ColorRamp Green = "#5C9A3E #A6D069", Pollen = "#E08F28 #FBCB45";

    /// Default white, which is darker than pure white: lighter petals overexpose in the sun.
    public ColorRamp Petals { get; init; } = "#A0A7BC #E1E4EC";

    /// Metres from its middle to the tips of its petals.
    public float Size { get; init; } = 0.06f;

    /// Turn in radians at which the blossom is upright; null for round ones, which are turned at random.
    protected virtual float? UprightTurn => null;

    /// Builds the open blossom: "open" goes from 0, a bud that shows its colour, to 1, full bloom.
    protected abstract void Unfold(MeshBuilder mesh, float open, Random random);

    public void Put(MeshBuilder mesh, Vector3 at, Vector3 towards, Random random, float open = 1, float scale = 1)
    {
        var place = Ways.Facing(at, towards, Size * scale, UprightTurn ?? random.NextSingle() * MathF.Tau);
        mesh.In(place, part =>
        {
            if (open < 0.1f) BuildBud(part, random);
            else Unfold(part, open, random);
        });
    }

    /// Builds the closed bud: petals wrapped in green sepals.
    protected virtual void BuildBud(MeshBuilder mesh, Random random)
    {
        mesh.Ball(new(0, 0.45f, 0), new(0.3f, 0.55f, 0.3f), Petals, random, coarse: true, bumps: 0.05f);
        for (int i = 0; i < 4; i++) mesh.Blade(Vector3.Zero, i * MathF.Tau / 4, new(0.75f, 0.42f, 0.35f, -1.1f, Parts: 3), Green);
    }
}
