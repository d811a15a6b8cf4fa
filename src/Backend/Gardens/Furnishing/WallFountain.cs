using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Wall fountain: a spout in a tiled panel above a half bowl. It touches the wall at z = 0.
sealed record WallFountain : MeshForm
{
    static readonly ColorRamp[] glazes = ["#1F4FB0 #5A8CF0", "#F0EADA #FFFFFF", "#2F8F88 #86D8C9", "#D98A1E #FFC95A"];

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Plank(new(0, 0.75f, 0.03f), new(0.98f, 1.5f, 0.06f), MaterialColors.Limestone);
        for (int x = 0; x < 7; x++)
            for (int y = 0; y < 11; y++)
            {
                var tile = glazes[(x * x + y * y + x * y) % 4];
                Vector3 corner = new((x - 3.5f) * 0.124f, 0.06f + y * 0.126f, 0.062f), across = new(0.116f, 0, 0), up = new(0, 0.118f, 0);
                parts[StandardMaterials.Glazed].Quad(corner, corner + across, corner + across + up, corner + up, tile.At(0.5f), tile.High);
            }
        parts[StandardMaterials.Plain].Lathe(
            new(0, 0.34f, 0.12f), [(0.08f, 0), (0.26f, 0.08f), (0.36f, 0.2f), (0.37f, 0.24f), (0.32f, 0.24f), (0.3f, 0.19f)], MaterialColors.Limestone, 14);
        parts[StandardMaterials.Water].Lathe(new(0, 0.55f, 0.12f), [(0.32f, 0), (0.31f, 0.003f)], "#3E8FAE #A4DCEC", 14)
            .Tube(Ways.Arc(new(0, 0.98f, 0.12f), new(0, 1, 0.26f), new(0, 0.55f, 0.25f)), 0.014f, 0.02f, "#CFEFF8 #8CCCE2", 4);
        parts[StandardMaterials.Metal].Tube([new(0, 1, 0.05f), new(0, 0.98f, 0.16f)], 0.03f, 0.022f, MaterialColors.Brass, 8);
    }
}
