using Stage;

namespace Hollyrest.Backend.Gardens;

/// Materials that the models share. They set how a surface takes the light; its colours come from the vertices of the mesh.
static class StandardMaterials
{
    public static readonly Material
        Plain = Make("plain"),
        Leaf = Make("leaf", thin: 0.5f, sway: 0.018f),
        Waxy = Make("waxy leaf", thin: 0.35f, sway: 0.008f, gloss: 0.25f),
        Crown = Make("crown", thin: 0.3f, sway: 0.006f),
        Grass = Make("grass", thin: 0.4f, sway: 0.12f),
        Cloth = Make("cloth", thin: 0.2f),
        Paper = Make("paper", thin: 0.6f, glow: 1.3f),
        Glazed = Make("glazed", gloss: 0.5f),
        Metal = Make("metal", gloss: 0.7f),
        Mirror = Make("mirror", gloss: 1.5f),
        Water = Make("water", gloss: 1.1f, ripple: 0.07f),
        Window = Make("window", glow: 1.1f),
        Flame = Make("flame", glow: 1.9f);

    static Material Make(string name, float thin = 0, float sway = 0, float gloss = 0, float glow = 0, float ripple = 0)
    {
        var surface = new Material(name);
        foreach (var (parameter, value) in new[] { ("_Thin", thin), ("_Sway", sway), ("_Gloss", gloss), ("_Glow", glow), ("_Ripple", ripple) })
            if (value > 0) surface.Set(parameter, value);
        return surface;
    }
}
