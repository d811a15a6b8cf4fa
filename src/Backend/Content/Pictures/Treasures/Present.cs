using System.Numerics;
using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// A box with a ribbon around it and a bow on top.
sealed record Present : Solid
{
    public Tone Paper { get; init; } = "#D95070 #F7A3B4";
    public Tone Ribbon { get; init; } = "#D9941A #FFE07A";

    public override void Shape(Sculpture work, Random random)
    {
        var mesh = work[Surfaces.Plain];
        mesh.Plank(new(0, 0.3f, 0), new(0.8f, 0.6f, 0.8f), Paper).Plank(new(0, 0.64f, 0), new(0.88f, 0.16f, 0.88f), Paper.Lighter(0.1f));
        mesh.Plank(new(0, 0.3f, 0), new(0.16f, 0.61f, 0.815f), Ribbon).Plank(new(0, 0.3f, 0), new(0.815f, 0.61f, 0.16f), Ribbon)
            .Plank(new(0, 0.64f, 0), new(0.16f, 0.175f, 0.9f), Ribbon).Plank(new(0, 0.64f, 0), new(0.9f, 0.175f, 0.16f), Ribbon);
        for (int i = 0; i < 4; i++)
        {
            Vector3 away = Ways.Around(i * MathF.PI / 2 + 0.5f, 0.34f, 0.92f), low = Ways.Around(i * MathF.PI / 2 + 0.2f, 0.3f, 0.74f);
            mesh.Tube([.. Ways.Arc(new(0, 0.74f, 0), away + new Vector3(0, 0.24f, 0), away, 6), .. Ways.Arc(away, low, new(0, 0.74f, 0), 5)], 0.05f, 0.05f, Ribbon, 6);
        }
        mesh.Ball(new(0, 0.77f, 0), new(0.08f), Ribbon, random);
    }
}
