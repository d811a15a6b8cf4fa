using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A low fence from one side to another, each picket with its point.
sealed record Pickets(float From, float To) : MeshForm
{
    const float Wide = 0.075f, Between = 0.125f, High = 0.42f;

    public static readonly ColorRamp Paint = "#D6D2C4 #FFFFFF";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        foreach (float y in (ReadOnlySpan<float>)[0.13f, 0.31f]) mesh.Plank(new((From + To) / 2, y, 0), new(To - From, 0.045f, 0.025f), Paint, 0.006f);
        for (float x = From + Wide; x < To; x += Between) Put(mesh, x, High);
    }

    public static void Put(MeshBuilder mesh, float x, float high)
    {
        const float Point = Wide * 0.7f, Depth = 0.022f;
        mesh.Plank(new(x, high / 2, Depth), new(Wide, high, 0.02f), Paint, 0.006f);
        var light = new ColorRamp(Color.Lerp(Paint.Low, Paint.High, 0.9f), Paint.High);
        mesh.In(Matrix4x4.CreateRotationZ(MathF.PI / 4) * Matrix4x4.CreateTranslation(x, high, Depth),
            part => part.Plank(default, new(Point, Point, 0.0195f), light, 0.005f));
    }
}
