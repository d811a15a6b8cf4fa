using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A gabled house that looks towards the viewer: a cottage, a barn, or one of a row along a quay.
sealed record House(float Wide, float High, float Deep) : MeshForm
{
    public ColorRamp Walls { get; init; } = "#DCCBA8 #FBF1DC";
    public ColorRamp Roof { get; init; } = "#8E4434 #D07258";
    public ColorRamp Frames { get; init; } = "#C9C4B4 #FFFFFF";
    public float Gable { get; init; } = 1.2f;

    /// Whether the gable faces the viewer instead of the long side.
    public bool Turned { get; init; }
    public int Columns { get; init; } = 3;
    public int Floors { get; init; } = 2;

    /// Share of the windows that are lit. They only glow in the dark.
    public float Lit { get; init; } = 0.6f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain].Plank(new(0, High / 2, 0), new(Wide, High, Deep), Walls, 0.01f);
        PutRoof(mesh);
        float step = Wide / (Columns + 0.6f), floor = High / Floors;
        for (int row = 0; row < Floors; row++)
            for (int i = 0; i < Columns; i++)
            {
                var at = new Vector3((i - (Columns - 1) / 2f) * step, row * floor + floor * 0.55f, Deep / 2);
                if (row == 0 && i == Columns / 2) Door(mesh, at with { Y = 0 }, step * 0.56f, floor * 0.78f);
                else Window(parts, at, new(step * 0.52f, floor * 0.5f), random);
            }
        if (Turned) Window(parts, new(0, High + Gable * 0.32f, Deep / 2), new(step * 0.42f, Gable * 0.34f), random);
    }

    void PutRoof(MeshBuilder mesh)
    {
        const float Over = 0.14f;
        Vector3 Ridge(float end) => Turned ? new(0, High + Gable, end * (Deep / 2 + Over)) : new(end * (Wide / 2 + Over), High + Gable, 0);
        Vector3 Eaves(float side, float end) => Turned
            ? new(side * (Wide / 2 + Over), High - Over * 0.6f, end * (Deep / 2 + Over))
            : new(end * (Wide / 2 + Over), High - Over * 0.6f, side * (Deep / 2 + Over));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Rows of tiles, each over the one below.
            const int Rows = 7;
            for (int i = 0; i < Rows; i++)
            {
                float low = i / (float)Rows, high = (i + 1f) / Rows;
                Vector3 lift = new(0, 0.05f, 0),
                    a = Vector3.Lerp(Eaves(side, -1), Ridge(-1), low) + lift,
                    b = Vector3.Lerp(Eaves(side, 1), Ridge(1), low) + lift,
                    c = Vector3.Lerp(Eaves(side, 1), Ridge(1), high),
                    d = Vector3.Lerp(Eaves(side, -1), Ridge(-1), high);
                mesh.Quad(a, b, c, d, Roof.At(0.25f + i * 37 % 10 * 0.05f), Roof.At(0.6f + i * 37 % 10 * 0.04f))
                    .Quad(a, b, b - lift, a - lift, Roof.Low, Roof.Low);
            }
            mesh.Triangle(Turned ? new(-Wide / 2, High, side * Deep / 2) : new(side * Wide / 2, High, -Deep / 2),
                Turned ? new(Wide / 2, High, side * Deep / 2) : new(side * Wide / 2, High, Deep / 2),
                Turned ? new(0, High + Gable, side * Deep / 2) : new(side * Wide / 2, High + Gable, 0), Walls.High);
        }
    }

    void Window(SubmeshBuilder parts, Vector3 at, Vector2 size, Random random)
    {
        parts[StandardMaterials.Plain].Plank(at, new(size.X + 0.1f, size.Y + 0.1f, 0.06f), Frames, 0.008f);
        bool lit = random.NextSingle() < Lit;
        foreach (float x in (ReadOnlySpan<float>)[-0.25f, 0.25f])
            foreach (float y in (ReadOnlySpan<float>)[-0.25f, 0.25f])
            {
                Vector3 middle = at + new Vector3(x * size.X, y * size.Y, 0.035f), across = new(size.X * 0.22f, 0, 0), up = new(0, size.Y * 0.22f, 0);
                var glass = lit ? (ColorRamp)"#D07A2C #FFC068" : "#56707E #A8C6D0";
                parts[lit ? StandardMaterials.Window : StandardMaterials.Glazed]
                    .Quad(middle - across - up, middle + across - up, middle + across + up, middle - across + up, glass.Low, glass.High);
            }
    }

    void Door(MeshBuilder mesh, Vector3 at, float wide, float high) =>
        mesh.Plank(at + new Vector3(0, high / 2, 0), new(wide + 0.12f, high + 0.06f, 0.07f), Frames, 0.008f)
            .Plank(at + new Vector3(0, high / 2, 0.03f), new(wide, high, 0.05f), "#2F7F7C #66C2B4", 0.01f)
            .Plank(at + new Vector3(0, 0.05f, 0.2f), new(wide + 0.3f, 0.1f, 0.4f), MaterialColors.Limestone);
}
