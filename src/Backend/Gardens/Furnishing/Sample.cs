using Stage;

namespace Hollyrest.Backend.Gardens;

enum Kind { Floor, Wall, Water }

/// Model that shows a material: a piece of floor, a wall beside a pot of paint, or a basin of water. The game takes only the material of it.
sealed record Sample(Kind Kind, Func<Material> Material, ColorRamp Paint = default) : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Coat(Kind, Material));
        if (Kind != Kind.Floor) bundle.Put(new Setting(Kind, Paint));
    }

    sealed record Coat(Kind Kind, Func<Material> Material) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[Material()];
            if (Kind == Kind.Water) mesh.Lathe(new(0, 0.14f, 0), [(0.5f, 0), (0.49f, 0.003f)], "#FFFFFF #FFFFFF", 28);
            else if (Kind == Kind.Wall) mesh.Plank(new(0, 0.55f, -0.1f), new(1.1f, 1.1f, 0.1f), "#E6E6E6 #FFFFFF", 0.01f);
            else mesh.Plank(new(0, 0.04f, 0), new(1.3f, 0.08f, 1.3f), "#C8C8C8 #FFFFFF", 0.015f);
        }
    }

    sealed record Setting(Kind Kind, ColorRamp Paint) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            if (Kind == Kind.Water)
            {
                parts[StandardMaterials.Plain].Lathe(
                    default, [(0.6f, 0), (0.62f, 0.03f), (0.62f, 0.17f), (0.59f, 0.2f), (0.5f, 0.2f), (0.48f, 0.12f)], MaterialColors.Limestone,
                    28, MaterialColors.Basalt.Low);
                return;
            }
            parts[StandardMaterials.Metal].Lathe(
                new(0.3f, 0, 0.28f),
                [(0.15f, 0), (0.155f, 0.01f), (0.15f, 0.02f), (0.15f, 0.24f), (0.157f, 0.25f), (0.15f, 0.26f), (0.138f, 0.26f), (0.136f, 0.23f)],
                MaterialColors.Steel, 20, Paint.High);
            // Drips on the pot of paint, and the brush beside it.
            parts[StandardMaterials.Glazed].Ball(new(0.36f, 0.2f, 0.41f), new(0.03f, 0.065f, 0.012f), Paint, random)
                .Ball(new(0.3f, 0.22f, 0.43f), new(0.018f, 0.04f, 0.01f), Paint, random)
                .Plank(new(-0.14f, 0.022f, 0.34f), new(0.1f, 0.03f, 0.05f), Paint);
            parts[StandardMaterials.Plain].Plank(new(-0.23f, 0.022f, 0.34f), new(0.08f, 0.032f, 0.055f), MaterialColors.Steel)
                .Tube([new(-0.26f, 0.022f, 0.34f), new(-0.45f, 0.022f, 0.33f)], 0.014f, 0.01f, MaterialColors.Teak, 6);
        }
    }
}
