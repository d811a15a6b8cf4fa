using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// The head of a flower. It is built looking up, with petals that reach one metre from its middle.
abstract record Blossom
{
    protected static readonly Tone Green = "#5C9A3E #A6D069", Pollen = "#E08F28 #FBCB45";

    /// White, as it looks in the sun: anything lighter would burn out there.
    public Tone Petals { get; init; } = "#A0A7BC #E1E4EC";

    /// Metres from its middle to the tips of its petals.
    public float Size { get; init; } = 0.06f;

    /// The turn at which its upper side is up, for those that have one.
    protected virtual float? Upright => null;

    /// From 0, a bud that shows its colour, to 1, full bloom.
    protected abstract void Unfold(MeshBuilder mesh, float open, Random random);

    public void Put(MeshBuilder mesh, Vector3 at, Vector3 towards, Random random, float open = 1, float scale = 1)
    {
        var place = Ways.Facing(at, towards, Size * scale, Upright ?? random.NextSingle() * MathF.Tau);
        mesh.In(place, part =>
        {
            if (open < 0.1f) CloseUp(part, random);
            else Unfold(part, open, random);
        });
    }

    /// Petals wrapped in their green sepals.
    protected virtual void CloseUp(MeshBuilder mesh, Random random)
    {
        mesh.Ball(new(0, 0.45f, 0), new(0.3f, 0.55f, 0.3f), Petals, random, coarse: true, bumps: 0.05f);
        for (int i = 0; i < 4; i++) mesh.Blade(Vector3.Zero, i * MathF.Tau / 4, new(0.75f, 0.42f, 0.35f, -1.1f, Parts: 3), Green);
    }
}
