using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A few that go round their place, each at its own height and pace.
sealed record Butterflies : Form
{
    /// In degrees: so both wings are seen from everywhere.
    const float HalfOpen = 36;

    public Tone[] Wings { get; init; } = ["#E0781E #FFC24A", "#3F78D0 #9CC8FF", "#E8DFC8 #FFFFFF"];

    public override void Put(Plot plot)
    {
        for (int i = 0; i < Wings.Length; i++)
        {
            var wings = Wings[i];
            var at = Ways.Around(i * 2.3f, 0.13f + i * 0.03f, 0);
            plot.Move(new(0, 0.5f + i * 0.1f, 0), () => plot.Move(at, () => PutOne(plot, wings), shift: new(0, 0.07f, 0), seconds: 1.4f), round: 11 + i * 4);
        }
    }

    static void PutOne(Plot plot, Tone wings)
    {
        plot.Put(new Thorax());
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) plot.Move(default, () => plot.Put(new Wing(wings, side), default, new Vector3(0, 0, side * HalfOpen)), turn: new(0, 0, side * 38), seconds: 0.42f);
    }

    sealed record Thorax : Solid
    {
        public override void Shape(Sculpture work, Random random) => work[Surfaces.Plain].Tube([new(0, 0, -0.035f), new(0, 0.003f, 0.03f)], 0.005f, 0.007f, "#2A2018 #5A4838", 5)
            .Pair((mesh, side) => mesh.Tube([new(0, 0.004f, 0.03f), new(side * 0.014f, 0.014f, 0.055f)], 0.0012f, 0.0012f, "#2A2018", 3));
    }

    sealed record Wing(Tone Colors, float Side) : Solid
    {
        public override void Shape(Sculpture work, Random random)
        {
            Tone upper = new(Colors.High, Colors.Low), lower = new(Colors.At(0.7f), Stage.Color.Lerp(Colors.Low, Stage.Color.Black, 0.3f));
            float along = Side > 0 ? 0 : MathF.PI;
            work[Surfaces.Leaf].Blade(new(0, 0.003f, 0.01f), along + Side * 0.5f, new(0.115f, 0.084f, 0.75f, 0.2f, 0.04f, 0.66f, Blunt: 0.6f), upper)
                .Blade(new(0, 0.003f, -0.006f), along - Side * 0.55f, new(0.084f, 0.074f, 0.6f, 0.2f, 0.04f, 0.62f, Blunt: 0.7f), lower);
        }
    }
}
