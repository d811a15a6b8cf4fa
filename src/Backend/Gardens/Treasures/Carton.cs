using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// An open box with a ribbon and a seal, for seed packs.
sealed record Carton : MeshForm
{
    static readonly ColorRamp[] packs = ["#5E9A48 #B6DC8E", "#C9506E #F8B4C4", "#7A5CC8 #C8B2F6", "#3E86B4 #A8D8F0", "#D8922A #FFDC86"];

    public ColorRamp Paper { get; init; } = "#2F9A88 #8EE0CC";
    public ColorRamp Ribbon { get; init; } = "#D95F7E #FFC2D0";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        const float Wide = 1.2f, Deep = 0.8f, Tall = 0.62f, Thick = 0.035f;
        var card = parts[StandardMaterials.Plain].Plank(new(0, Thick / 2, 0), new(Wide, Thick, Deep), Paper.Darken(0.25f));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            card.Plank(new(0, Tall / 2, side * Deep / 2), new(Wide, Tall, Thick), side < 0 ? Paper.Darken(0.1f) : Paper)
                .Plank(new(side * Wide / 2, Tall / 2, 0), new(Thick, Tall, Deep), Paper)
                // Flaps that fell open.
                .In(Ways.At(new(side * Wide / 2, Tall, 0), new(0, 0, side * -34)),
                    part => part.Plank(new(side * 0.16f, 0, 0), new(0.32f, Thick * 0.8f, Deep), Paper.Lighten(0.18f)));
        }
        card.In(Ways.At(new(0, Tall, -Deep / 2), new(-62, 0, 0)), part => part.Plank(new(0, 0, -0.17f), new(Wide, Thick * 0.8f, 0.34f), Paper.Lighten(0.2f)));
        parts[StandardMaterials.Cloth].Plank(new(0, Tall / 2, Deep / 2 + 0.012f), new(0.2f, Tall + 0.01f, Thick), Ribbon);
        var seal = parts[StandardMaterials.Metal].In(Ways.At(new(0, Tall * 0.52f, Deep / 2 + 0.03f), new(90, 0, 0)),
            static part => part.Lathe(default, [(0.16f, 0), (0.17f, 0.03f), (0.14f, 0.045f)], "#C98A22 #FFE08A", 20));
        for (int petal = 0; petal < 6; petal++)
            seal.Ball(
                new Vector3(0, Tall * 0.52f, Deep / 2 + 0.075f) + Petal(petal), new(0.034f, 0.034f, 0.014f),
                "#D99A2E #FFF0B4", random, coarse: true, bumps: 0);
        for (int i = 0; i < packs.Length; i++)
        {
            float t = i / (packs.Length - 1f) - 0.5f;
            var pack = packs[i];
            parts[StandardMaterials.Waxy].In(
                Ways.At(new(t * 0.86f, 0.5f + (i % 2) * 0.07f, (i % 2 - 0.5f) * 0.26f), new(-6, 0, t * -24)),
                part => part.Plank(new(0, 0.1f, 0), new(0.34f, 0.66f, 0.05f), pack, 0.015f)
                    .Plank(new(0, 0.37f, 0.01f), new(0.345f, 0.09f, 0.05f), pack.Lighten(0.35f))
                    .Plank(new(0, 0.14f, 0.028f), new(0.22f, 0.3f, 0.012f), "#E9E2CC #FFFDF2"));
        }

        static Vector3 Petal(int i) => new(MathF.Cos(i * MathF.Tau / 6) * 0.07f, MathF.Sin(i * MathF.Tau / 6) * 0.07f, 0);
    }
}
