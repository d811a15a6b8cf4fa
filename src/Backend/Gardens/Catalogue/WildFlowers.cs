namespace Hollyrest.Backend.Gardens;

/// Catalogue of small flowers from meadows, mountains and deserts.
static class WildFlowers
{
    static readonly LeafShape grassy = new(0.3f, 0.03f, 1.15f, 1.1f), tongue = new(0.2f, 0.06f, 0.7f, 0.9f);

    public static readonly Model[] All =
    [
        new("cornflower", Spot.Ground, new Perennial
        {
            Height = 0.62f, Stems = 9, StemLeaves = 5, StemLeaf = new(0.14f, 0.02f, 0.95f, 0.5f, Parts: 2), Green = "#5A8070 #A9C8AE",
            Blossom = new Daisy { Petals = "#2446C8 #6E92FF", Heart = "#4A2A8A #7E5AD0", Count = 9, Width = 0.5f, Rise = 0.5f, Rows = 2, Size = 0.07f },
        }),
        new("snake's head fritillary", Spot.Ground, new Perennial
        {
            Height = 0.42f, Stems = 6, Leaves = 8, Leaf = grassy, StemLeaves = 3, Nods = true, Bow = 0.4f,
            Blossom = new Tulip { Petals = "#6E2450 #D98AB8", Width = 1.2f, Wide = 0.3f, Size = 0.075f },
        }),
        new("bluebell", Spot.Ground, new Perennial { Height = 0.42f, Stems = 7, Leaf = grassy,
            Blossom = new Bell { Petals = "#3A4AC0 #94A4FA", Length = 1.7f, Throat = "#3A4AC0", Size = 0.022f }, Along = new(9, 0.45f, 0.5f, 0.3f) }),
        new("snowdrop", Spot.Ground, new Perennial
        {
            Height = 0.24f, Stems = 9, Spread = 0.17f, Leaf = new(0.2f, 0.022f, 1.25f, 0.8f), Thick = 0.004f, Nods = true, Bow = 0.4f,
            Blossom = new Tulip { Petals = "#D6E2CC #FFFFFF", Count = 3, Rows = 2, Width = 0.6f, Wide = 0.45f, Size = 0.04f },
        }),
        new("crocus", Spot.Ground, ("violet", Crocus("#6A3CB8 #B594F4")), ("yellow", Crocus("#E59A12 #FFD84E"))),
        new("lily of the valley", Spot.Ground, new Perennial
        {
            Height = 0.26f, Stems = 7, Spread = 0.18f, Leaves = 14, Leaf = new(0.26f, 0.1f, 1.15f, 0.6f, 0.2f, 0.55f), Thick = 0.004f,
            Blossom = new Bell { Petals = "#DCE0CE #FFFFFF", Length = 1.1f, Waist = 0.9f, Sides = 5, Throat = "#F2F0DE", Size = 0.019f },
            Along = new(8, 0.6f, 0.6f, 0.35f),
        }),
        new("pansy", Spot.Ground, ("violet", Pansies("#5A2AA0 #A57AF0")), ("yellow", Pansies("#E59A12 #FFDB5A"))),
        new("edelweiss", Spot.Ground, new Perennial
        {
            Height = 0.24f, Stems = 8, Spread = 0.17f, Leaves = 18, Leaf = new(0.13f, 0.025f, 0.6f, 0.4f, Parts: 3), Green = "#7E9A82 #CBDCC4",
            Thick = 0.005f,
            Blossom = new Daisy { Petals = "#C6CEC0 #FFFFFF", Heart = "#C9A84A #F2DC8A", Count = 9, Width = 0.36f, HeartSize = 0.34f, Size = 0.055f },
        }),
        new("gentian", Spot.Ground, new Perennial
        {
            Height = 0.16f, Stems = 9, Spread = 0.17f, Leaves = 22, Leaf = new(0.1f, 0.03f, 0.6f, 0.5f, Parts: 3), Thick = 0.005f, Bow = 0.2f,
            Blossom = new Bell { Petals = "#1A2EB0 #4F72FF", Length = 1.7f, Waist = 0.5f, Sides = 10, Lobes = 5, Throat = "#0E1C78", Size = 0.036f },
        }),
        new("alpine aster", Spot.Ground, new Perennial { Height = 0.28f, Stems = 9, Spread = 0.2f, Leaf = tongue, Thick = 0.005f,
            Blossom = new Daisy { Petals = "#7A5CC8 #CDB6FA", Count = 17, Width = 0.22f, Size = 0.06f } }),
        new("lady's slipper", Spot.Ground, new Perennial
        {
            Height = 0.44f, Stems = 4, Spread = 0.18f, Leaves = 0, StemLeaves = 4, StemLeaf = new(0.2f, 0.09f, 0.95f, 0.8f, 0.2f, 0.5f), Bow = 2.6f,
            Blossom = new Slipper { Petals = "#6E2A34 #B0645A", Stripes = "#4E1A26 #7A3A40", Size = 0.095f },
        }),
        new("lupin", Spot.Ground, ("violet", Lupins("#5A3CB0 #B9A0F6")), ("pink", Lupins("#D2507E #FFC2D4"))),
        new("bearded iris", Spot.Ground, ("blue", Irises("#4256C4 #A8BCFF", "#E09A1E #C8D4FF")), ("plum", Irises("#6A2A6E #C88AC4", "#F2C33A #E0B0D8"))),
        new("dahlia", Spot.Ground, ("coral", Dahlias("#D8442E #FFA58A")), ("plum", Dahlias("#7A1A4A #D8608E"))),
        new("zinnia", Spot.Ground, new Perennial { Height = 0.55f, Stems = 8, StemLeaves = 4, StemLeaf = new(0.14f, 0.07f, 0.5f, 0.6f),
            Blossom = new Daisy { Petals = "#E0401E #FF9A5A", Heart = "#D9941A #FFE070", Count = 12, Rows = 3, Width = 0.4f, Size = 0.085f } }),
        new("Japanese anemone", Spot.Ground, new Perennial { Height = 0.85f, Stems = 7, StemLeaves = 2, Leaf = new(0.28f, 0.15f, 0.75f, 0.9f),
            Blossom = new Poppy { Petals = "#D88AA8 #FFE0EA", Heart = "#6F9A3A #B8D86A", Stain = "#F2B22E", Size = 0.085f } }),
        new("cyclamen", Spot.Ground, new Perennial
        {
            Height = 0.24f, Stems = 8, Spread = 0.14f, Leaves = 15, Stalk = 0.09f, Leaf = new(0.11f, 0.1f, 0.25f, 0.4f, 0.08f, 0.4f),
            Green = "#2F6B4C #A9CDB0", Thick = 0.005f, Bow = 0.6f,
            Blossom = new Tulip { Petals = "#C22A6E #FF9CC4", Count = 5, Rows = 1, Width = 0.6f, Wide = 0.3f, Size = 0.045f },
        }),
        new("desert marigold", Spot.Ground, new Perennial
        {
            Height = 0.42f, Stems = 10, Leaves = 24, Leaf = new(0.16f, 0.04f, 0.6f, 0.6f, Parts: 3), Green = "#7E967E #C4D4BA", Thick = 0.005f,
            Blossom = new Daisy { Petals = "#EFAE14 #FFE45A", Heart = "#D9861A #F9B83A", Count = 15, Rows = 2, Size = 0.062f },
        }),
        new("firecracker penstemon", Spot.Ground, new Perennial { Height = 0.75f, Stems = 5, Leaves = 18, Leaf = tongue, Green = "#5E8468 #A9C8A0",
            Blossom = new Bell { Petals = "#C4201E #FF6E4E", Length = 2.6f, Waist = 0.42f, Sides = 5, Throat = "#FFD0A8", Size = 0.022f },
            Along = new(14, 0.5f, 0.1f, 0.3f) }),
        new("prickly poppy", Spot.Ground, new Perennial
        {
            Height = 0.62f, Stems = 5, StemLeaves = 6, StemLeaf = new(0.17f, 0.06f, 0.8f, 0.4f), Green = "#5E8A80 #B8D6C2",
            Blossom = new Poppy { Petals = "#DEDCD0 #FFFFFF", Count = 6, Heart = "#E8A81E #FFDF5A", Stain = "#E8A81E", Size = 0.11f },
        }),
        new("claret cup", Spot.Ground, new Cactus { Height = 0.3f, Thick = 0.085f, Ribs = 8, Columns = 9, Blooms = true,
            Blossom = new Tulip { Petals = "#B8143A #FF5A5E", Count = 6, Rows = 2, Width = 0.5f, Wide = 0.7f, Size = 0.055f }, Count = 2 }),
        new("queen of the night", Spot.Ground, new Cactus { Height = 0.85f, Thick = 0.06f, Ribs = 5, Columns = 4, Blooms = true,
            Blossom = new Tulip { Petals = "#E2D8A8 #FFFFFF", Count = 9, Rows = 3, Width = 0.34f, Wide = 0.85f, Size = 0.13f }, Count = 1 }),
        new("red hot poker", Spot.Ground, new Perennial
        {
            Height = 0.95f, Stems = 5, Leaves = 26, Leaf = new(0.62f, 0.03f, 1.15f, 1.2f), Thick = 0.012f, Bow = 0,
            Blossom = new Spike { Petals = "#FFD24A #DC3A1E", Length = 3.2f, Count = 30, Size = 0.06f },
        }),
        new("gazania", Spot.Ground, new Perennial
        {
            Height = 0.22f, Stems = 9, Spread = 0.2f, Leaves = 24, Leaf = new(0.18f, 0.03f, 0.7f, 0.8f, Parts: 3), Green = "#4E7E52 #A9CBA0",
            Thick = 0.005f,
            Blossom = new Daisy { Petals = "#7A2A14 #FF9A2E", Heart = "#3A2A18 #D9A23A", Count = 14, Width = 0.3f, Size = 0.075f },
        }),
        new("stonecrop", Spot.Ground, new Perennial { Waxy = true, Height = 0.42f, Stems = 12, Spread = 0.22f, Leaves = 0, StemLeaves = 7,
            StemLeaf = new(0.07f, 0.045f, 0.45f, 0.1f, 0.3f, 0.55f, Parts: 3), Green = "#5E9078 #B8DCC0", Bow = 0,
            Blossom = new Globe { Petals = "#B83E62 #F7A6B6", Count = 14, Floret = 0.4f, Share = 0.5f, Size = 0.065f } }),
        new("aloe", Spot.Ground, new Perennial
        {
            Waxy = true, Leaves = 22, Leaf = new(0.42f, 0.075f, 0.75f, -0.15f, 0.5f, 0.28f), Spread = 0.1f, Green = "#4E8A62 #A9D69A", Stems = 2,
            Height = 0.8f, Thick = 0.012f,
            Blossom = new Bell { Petals = "#D84A1E #FFA05A", Length = 2.6f, Waist = 0.4f, Sides = 5, Size = 0.026f },
            Along = new(24, 0.36f, 0.8f, 0.4f),
        }),
        new("echeveria", Spot.Table, ("jade", Echeveria("#4E8E78 #C2E6C8")), ("rose", Echeveria("#8A5E78 #F2B8B4"))),
        new("king's slipper", Spot.Ground, new Perennial
        {
            Waxy = true, Height = 0.62f, Stems = 3, Spread = 0.16f, Leaves = 12, Leaf = new(0.4f, 0.075f, 0.75f, 0.8f, 0.25f, 0.5f),
            Green = "#2A7040 #82C466", Thick = 0.008f, Bow = 2.6f,
            Blossom = new Slipper { Petals = "#D9B84A #FFF8C8", Stripes = "#7A1430 #C2385A", Pouch = "#B0402E #FFA27A", Ribbon = 2, Size = 0.15f },
        }),
    ];

    static Perennial Crocus(ColorRamp petals) => new()
    {
        Height = 0.14f, Stems = 8, Spread = 0.18f, Leaves = 20, Leaf = new(0.15f, 0.01f, 1.25f, 0.7f, Parts: 3), Thick = 0.008f, Bow = 0.1f,
        Blossom = new Tulip { Petals = petals, Width = 0.75f, Wide = 0.6f, Size = 0.046f },
    };
    public static Perennial Pansies(ColorRamp petals) => new()
    {
        Height = 0.18f, Stems = 10, Spread = 0.18f, Leaves = 22, Leaf = new(0.1f, 0.045f, 0.6f, 0.5f, Parts: 3), Thick = 0.004f, Bow = 2.2f,
        Blossom = new Poppy { Petals = petals, Stain = "#2A1440", Heart = "#F2B22E #FFE070", Size = 0.05f },
    };
    static Perennial Lupins(ColorRamp petals) => new()
    {
        Height = 0.85f, Stems = 4, Leaves = 20, Leaf = new(0.32f, 0.1f, 0.95f, 1.1f), Thick = 0.011f,
        Blossom = new Knob { Petals = petals, Size = 0.034f }, Along = new(54, 0.55f, 0.1f, 0.6f)
    };
    static Perennial Irises(ColorRamp petals, ColorRamp falls) => new()
    {
        Height = 0.75f, Stems = 5, Leaves = 16, Leaf = new(0.5f, 0.05f, 1.35f, 0.4f), Bow = 0.1f,
        Blossom = new Iris { Petals = petals, Falls = falls, Size = 0.1f }
    };
    static Perennial Dahlias(ColorRamp petals) => new()
    {
        Height = 0.78f, Stems = 6, Spread = 0.32f, StemLeaves = 5, StemLeaf = new(0.18f, 0.08f, 0.55f, 0.7f),
        Blossom = new Peony { Petals = petals, Rings = 5, Count = 11, Width = 0.42f, Cup = 0.5f, Size = 0.12f }
    };
    static Perennial Echeveria(ColorRamp green) => new()
    {
        Waxy = true, Stems = 0, Leaves = 30, Spread = 0.03f, Dwindle = 0.7f,
        Leaf = new(0.15f, 0.08f, 0.08f, -0.45f, 0.14f, 0.68f), Green = green,
    };
}
