namespace Hollyrest.Backend.Gardens;

sealed record WateringCan : MeshForm
{
    public ColorRamp Enamel { get; init; } = "#2F8F88 #7FD3C4";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Glazed];
        ColorRamp pale = Enamel.Lighten(0.25f);
        mesh.Lathe(
            default,
            [(0.165f, 0), (0.172f, 0.01f), (0.165f, 0.025f), (0.15f, 0.2f), (0.159f, 0.207f), (0.15f, 0.215f), (0.137f, 0.215f), (0.13f, 0.18f)],
            Enamel, 22,
            Stage.Color.Parse("#2B6F8E"));
        mesh.Tube(Ways.Arc(new(0.13f, 0.05f, 0), new(0.25f, 0.08f, 0), new(0.36f, 0.28f, 0), 7), 0.036f, 0.02f, Enamel, 10);
        mesh.In(Ways.Facing(new(0.355f, 0.27f, 0), new(0.55f, 0.8f, 0)),
            part => part.Lathe(default, [(0.022f, 0), (0.06f, 0.045f), (0.064f, 0.055f), (0.05f, 0.065f)], pale, 14));
        mesh.Tube(Ways.Arc(new(-0.145f, 0.06f, 0), new(-0.37f, 0.16f, 0), new(-0.14f, 0.2f, 0), 9), 0.015f, 0.015f, Enamel, 7);
        mesh.Tube(Ways.Arc(new(-0.135f, 0.205f, 0), new(0, 0.43f, 0), new(0.135f, 0.205f, 0), 10), 0.013f, 0.013f, pale, 7);
    }
}
