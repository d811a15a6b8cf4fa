using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Shape of a leaf or petal, in metres and radians. At its foot it rises from the horizontal by the angle Rise, and it bends down by Curl until its tip. Belly
/// is where it is broadest, from 0 at its foot to 1 at its tip; Fold is how far it is folded along its midrib, and a Blunt one ends in a straight edge.
readonly record struct LeafShape(
    float Length, float Width, float Rise = 0.9f, float Curl = 0.8f, float Fold = 0.18f, float Belly = 0.45f, float Blunt = 0, int Parts = 4)
{
    public LeafShape Scale(float by) => this with { Length = Length * by, Width = Width * by };
}

static class Blades
{
    public static MeshBuilder Blade(this MeshBuilder mesh, Vector3 foot, float angle, LeafShape cut, ColorRamp tone)
    {
        Vector3 away = Ways.Around(angle), across = new(-away.Z, 0, away.X);
        float belly = MathF.Log(0.5f) / MathF.Log(Math.Clamp(cut.Belly, 0.1f, 0.9f));
        Vector3 rib = foot, left = foot, right = foot;
        var before = tone.Low;
        for (int i = 1; i <= cut.Parts; i++)
        {
            float t = i / (float)cut.Parts, slope = cut.Rise - cut.Curl * (t - 0.5f / cut.Parts);
            var along = away * MathF.Cos(slope) + Vector3.UnitY * MathF.Sin(slope);
            var up = Vector3.Cross(across, along);
            float half = cut.Width / 2 * MathF.Pow(MathF.Sin(MathF.Pow(t * (1 - cut.Blunt * 0.3f), belly) * MathF.PI), 0.8f);
            if (i == cut.Parts && cut.Blunt == 0) half = 0;
            var nextRib = rib + along * cut.Length / cut.Parts;
            Vector3 raised = up * half * cut.Fold * 2, nextLeft = nextRib + across * half + raised, nextRight = nextRib - across * half + raised;
            Color color = tone.At(t), dim = Color.Lerp(color, tone.Low, 0.25f);
            mesh.Triangle(rib, nextRib, nextLeft, before, color, color).Triangle(rib, nextLeft, left, before, color, before)
                .Triangle(rib, nextRight, nextRib, before, dim, dim).Triangle(rib, right, nextRight, before, before, dim);
            (rib, left, right, before) = (nextRib, nextLeft, nextRight, color);
        }
        return mesh;
    }
}
