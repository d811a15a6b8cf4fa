namespace Hollyrest.Backend.Gardens;

/// Catalogue of pots and planters, most of them planted.
static class Pots
{
    static readonly Vessel pot = new(),
        jar = new() { Profile = Vessel.Jar, Surface = StandardMaterials.Glazed, Size = 0.8f, Sides = 24 },
        tall = new() { Profile = Vessel.Tall, Size = 0.6f },
        bowl = new() { Profile = Vessel.Bowl };
    static readonly Vessel blue = jar with { Tone = "#1B3FA0 #5486F0" }, yellow = pot with { Tone = "#D9941A #FFCB45" };

    static readonly Form clipped = new Shrub { Height = 0.58f, Wide = 0.33f, Leaves = "#2F7A3A #86C653", Leaf = 0.06f },
        fern = new Palm { Trunk = 0, Lean = 0, Fronds = 18, Length = 0.55f, Rise = 1.35f, Bend = 2.1f, Feather = 0.2f },
        grass = new Grass { Height = 0.5f, Count = 70, Blades = "#8E9A3E #E6E08A", Bend = 1, Spread = 0.12f },
        lavender = new Perennial
        {
            Height = 0.55f, Spread = 0.3f, Green = "#5C7E5A #A9C29A", Leaves = 26, Leaf = new(0.26f, 0.022f, 1.1f, 0.7f, Parts: 2),
            Stems = 24, Thick = 0.004f, Blossom = new Knob { Petals = "#6A4CB4 #B79CF0", Size = 0.022f }, Along = new(6, 0.35f, 0, 0.4f)
        };

    static readonly Form basil = new Shrub { Height = 0.2f, Wide = 0.11f, Clouds = 5, Leaf = 0.05f, Leaves = "#3F8A3A #9CD45C" },
        chives = new Grass { Height = 0.24f, Count = 40, Width = 0.01f, Bend = 0.5f, Spread = 0.07f },
        rosemary = new Perennial
        {
            Height = 0.26f, Spread = 0.08f, Leaves = 0, Stems = 14, Thick = 0.003f, StemLeaves = 9,
            StemLeaf = new(0.04f, 0.01f, 0.9f, 0.2f, Parts: 2), Green = "#4E7A62 #A9C8A4",
        };

    public static readonly Model[] All =
    [
        new("flower pot", Spot.Ground,
            ("clay", new Potted(pot, lavender, 1.3f)),
            ("teal", new Potted(pot with { Tone = "#2F7F7C #66C2B4" }, Geranium("#D8527E #FFC0D4"), 1.4f)),
            ("white", new Potted(pot with { Tone = "#C9C4B4 #FFFDF4" }, clipped)),
            ("yellow", new Potted(yellow, Geranium("#D9D8CC #FFFFFF"), 1.4f))),
        new("glazed jar", Spot.Ground,
            ("blue", new Potted(blue, Geranium("#D9D8CC #FFFFFF"), 1.15f)),
            ("celadon", new Potted(jar with { Tone = "#5E8F7A #B4DCC4" }, fern, 0.9f)),
            ("oxblood", new Potted(jar with { Tone = "#5E1A1E #C2483C" }, grass))),
        new("stone urn", Spot.Ground,
            new Potted(new() { Profile = Vessel.Urn, Tone = MaterialColors.Limestone, Size = 0.85f }, Geranium("#E8A8B4 #FFF0F0"), 1.5f)),
        new("planting bowl", Spot.Table,
            ("terracotta", new Potted(bowl with { Size = 0.45f }, WildFlowers.Pansies("#E59A12 #FFDB5A"), 1.6f)),
            ("slate", bowl with { Size = 0.45f, Tone = MaterialColors.Basalt })),
        new("tall planter", Spot.Ground,
            ("white", new Potted(tall with { Tone = "#BDBAB0 #F4F2EA" }, fern)),
            ("basalt", new Potted(tall with { Tone = MaterialColors.Basalt }, grass)),
            ("copper", new Potted(tall with { Tone = MaterialColors.Copper, Surface = StandardMaterials.Metal }, clipped))),
        new("potted geranium", Spot.Ground, new Potted(pot with { Size = 0.5f }, Geranium("#C81E2E #FF6A5A"))),
        new("potted lemon", Spot.Ground,
            new Potted(
                yellow with { Size = 0.62f },
                new Tree
                {
                    Leaves = "#2E7338 #7FBE52", Foot = 0.5f, Tall = 0.85f, Wide = 0.5f, Clouds = 9, Cloud = 0.27f, Thick = 0.035f, Leaf = 0.11f,
                    Lean = 0.02f, Dots = new Fruit { Petals = "#E3A81F #FFE25A", Size = 0.05f }, DotCount = 16,
                })),
        new("potted olive", Spot.Ground, new Potted(jar with { Tone = "#9C7A52 #DDC09A", Surface = StandardMaterials.Plain },
            new Tree
            {
                Leaves = "#6C8260 #C2CEA6", Bark = "#6E6152 #A39581", Foot = 0.55f, Tall = 0.95f,
                Wide = 0.55f, Clouds = 10, Cloud = 0.27f, Thick = 0.04f, Leaf = 0.1f,
            })),
        new("potted agave", Spot.Ground,
            new Potted(
                blue with { Size = 0.62f },
                new Perennial
                {
                    Waxy = true, Leaves = 22, Leaf = new(0.46f, 0.1f, 0.5f, -0.2f, 0.42f, 0.3f), Spread = 0.08f,
                    Green = "#4F8A86 #B7DBC6", Stems = 0,
                })),
        new("potted fern", Spot.Ground, new Potted(tall with { Tone = MaterialColors.Basalt, Size = 0.5f }, fern)),
        new("potted palm", Spot.Ground, new Potted(tall with { Tone = "#BDBAB0 #F4F2EA", Size = 0.5f },
            new Palm { Trunk = 0.3f, Lean = 0.02f, Thick = 0.04f, Fronds = 13, Length = 0.95f, Rise = 1.4f, Bend = 1.5f })),
        new("bowl of houseleeks", Spot.Table, new Potted(bowl with { Size = 0.4f }, Houseleeks())),
        new("potted herbs", Spot.Table, new Group(
            (new Potted(pot with { Size = 0.24f }, basil), default, 0, 1),
            (new Potted(pot with { Size = 0.24f, Tone = "#C9C4B4 #FFFDF4" }, chives), new(0.27f, 0, 0.04f), 40, 1),
            (new Potted(pot with { Size = 0.24f }, rosemary), new(-0.26f, 0, 0.08f), 0, 1))),
    ];

    static Shrub Geranium(ColorRamp petals) => new()
    {
        Height = 0.42f, Wide = 0.27f, Leaves = "#3A7E3A #8CC856", Leaf = 0.08f, Count = 12,
        Blossom = new Globe { Petals = petals, Count = 12, Lobes = 5, Floret = 0.55f, Share = 0.6f, Size = 0.07f }
    };

    static Group Houseleeks()
    {
        Perennial Rosette(ColorRamp green) => new()
        {
            Waxy = true, Stems = 0, Leaves = 22, Spread = 0.02f, Dwindle = 0.65f,
            Leaf = new(0.09f, 0.048f, 0.2f, -0.5f, 0.16f, 0.66f, Parts: 3), Green = green,
        };
        return new((Rosette("#4E8A6A #B7DDB4"), new(0, 0.01f, 0), 0, 1.1f), (Rosette("#8A3A4E #E2A08A"), new(0.12f, 0.005f, 0.04f), 30, 0.9f),
            (Rosette("#5E9A7A #CDE8C0"), new(-0.07f, 0.005f, 0.12f), 60, 0.8f), (Rosette("#7A6AA0 #CDBBE0"), new(-0.11f, 0.005f, -0.06f), 90, 0.85f),
            (Rosette("#8A3A4E #E2A08A"), new(0.04f, 0.005f, -0.13f), 10, 0.75f));
    }
}
