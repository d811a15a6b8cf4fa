namespace Hollyrest.Backend.Gardens;

/// Terrace, path or wall panel of one material, which players can replace. Without a depth it is round.
sealed record Floor(string Called, Pattern Pattern, float Wide, float Deep = 0, float High = 0.05f) : MeshForm
{
    static readonly ColorRamp white = "#C4C4C4 #FFFFFF";

    public override string Name => Called;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[Pattern.Material];
        if (Deep > 0) mesh.Plank(new(0, High / 2, 0), new(Wide, High, Deep), white, 0.015f);
        else mesh.Lathe(default, [(Wide / 2, 0), (Wide / 2, High - 0.015f), (Wide / 2 - 0.015f, High)], white, 36);
    }
}
