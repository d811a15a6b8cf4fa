namespace Hollyrest.Backend.Gardens;

static class Trees
{
    static readonly Tree maple = new() { Clouds = 20, Wide = 1.6f, Tall = 2.7f },
        japaneseMaple = new()
        {
            Foot = 0.85f, Tall = 1.7f, Wide = 1.6f, Cloud = 0.5f, Clouds = 20, Skirt = 0.35f, Thick = 0.11f, Lean = 0.25f, Leaf = 0.15f,
        };

    public static readonly Model[] All =
    [
        new("Yoshino cherry", Spot.Ground, new Tree
        {
            Leaves = "#DB8298 #FFDCE3", Bark = "#4E352C #7A5546", Foot = 1.35f, Tall = 2.2f, Wide = 2.1f, Clouds = 30,
            Cloud = 0.6f, Skirt = 0.3f, Thick = 0.2f, Lean = 0.2f, Leaf = 0.15f,
        }),
        new("English oak", Spot.Ground, new Tree { Leaves = "#2F6B33 #79B24A", Foot = 1.4f, Tall = 3, Wide = 2.1f, Clouds = 28, Cloud = 0.72f, Thick = 0.25f }),
        new("silver birch", Spot.Ground, new Tree
        {
            Leaves = "#5F9E3C #BFDF6E", Bark = "#D9D4C6 #FAF8F0", Foot = 1.5f, Tall = 3, Wide = 1.05f, Clouds = 22,
            Cloud = 0.45f, Trunks = 3, Thick = 0.13f, Weeps = 0.4f, Leaf = 0.15f,
        }),
        new("sugar maple", Spot.Ground, ("red", maple with { Leaves = "#A02E2A #F0673C" }), ("orange", maple with { Leaves = "#CC5A22 #FFB04A", Seed = 2 }),
            ("gold", maple with { Leaves = "#D98F22 #FFDF66", Seed = 3 })),
        new("Japanese maple", Spot.Ground,
            ("crimson", japaneseMaple with { Leaves = "#8C2333 #E8604C" }),
            ("green", japaneseMaple with { Leaves = "#6F9E36 #D3E878", Seed = 4 })),
        new("weeping willow", Spot.Ground, new Tree
        {
            Leaves = "#6B9A3E #C6DC78", Foot = 1.5f, Tall = 2.4f, Wide = 1.9f, Clouds = 22,
            Cloud = 0.55f, Weeps = 1.7f, Thick = 0.2f, Leaf = 0.16f,
        }),
        new("star magnolia", Spot.Ground, new Branches { Height = 2.5f, Forks = 4, Open = 34, Thick = 0.08f, Bark = "#7A6A5E #B3A294", Blossoms = 4,
            Blossom = new Tulip { Petals = "#DE86A8 #FFE9EE", Size = 0.2f, Wide = 0.8f } }),
        new("apple tree", Spot.Ground, new Tree { Leaves = "#3F8038 #93C653", Foot = 1.05f, Tall = 1.9f, Wide = 1.45f, Clouds = 18, Cloud = 0.56f,
            Dots = new Fruit { Petals = "#B9302F #F2674C", Size = 0.085f }, DotCount = 24 }),
        new("Norway spruce", Spot.Ground, new Conifer()),
        new("Scots pine", Spot.Ground, new Tree
        {
            Leaves = "#2C6350 #7CAE83", Bark = "#7E4A30 #C98457", Foot = 2.7f, Tall = 1.5f, Wide = 1.5f,
            Clouds = 12, Cloud = 0.55f, Skirt = 0.3f, Thick = 0.15f, Lean = 0.35f,
        }),
        new("Italian cypress", Spot.Ground, new Tree
        {
            Leaves = "#1F4F38 #55905A", Foot = 0.1f, Tall = 4.2f, Wide = 0.55f, Clouds = 30,
            Cloud = 0.42f, Thick = 0.09f, Lean = 0, Leaf = 0.17f,
        }),
        new("olive tree", Spot.Ground, new Tree
        {
            Leaves = "#6C8260 #BCC9A0", Bark = "#6E6152 #A39581", Foot = 0.95f, Tall = 1.9f, Wide = 1.5f,
            Clouds = 18, Cloud = 0.5f, Trunks = 2, Thick = 0.2f, Lean = 0.15f, Leaf = 0.16f,
        }),
        new("lemon tree", Spot.Ground, new Tree { Leaves = "#2E7338 #7FBE52", Foot = 0.9f, Tall = 1.6f, Wide = 1.05f, Clouds = 14, Cloud = 0.48f, Thick = 0.09f,
            Dots = new Fruit { Petals = "#E3A81F #FFE25A", Size = 0.08f }, DotCount = 26 }),
        new("umbrella thorn", Spot.Ground, new Tree
        {
            Leaves = "#5C7E38 #A9BF5C", Bark = "#5E4A3C #8F745C", Foot = 2.2f, Tall = 0.95f, Wide = 2.3f,
            Clouds = 20, Cloud = 0.5f, Thick = 0.15f, Lean = 0.3f, Leaf = 0.15f,
        }),
        new("palo verde", Spot.Ground, new Branches
        {
            Height = 3.1f, Forks = 4, Open = 34, Thick = 0.1f, Bark = "#5F8038 #B2C85E", Leaves = "#A89A22 #FFEA5C", Cloud = 0.36f,
        }),
        new("Joshua tree", Spot.Ground, new Branches
        {
            Height = 2.9f, Forks = 3, Open = 42, Thick = 0.17f, Thin = 0.85f, Bark = "#5E4C3A #A08664", Leaves = "#5C7A4C #B9CC8A",
            Rosette = new(0.42f, 0.055f, -0.25f, 0.1f, Parts: 2), Count = 30,
        }),
        new("jacaranda", Spot.Ground, new Branches { Height = 3.6f, Forks = 4, Open = 38, Thick = 0.13f, Leaves = "#6B52B4 #C0A8F6", Cloud = 0.46f }),
        new("flame tree", Spot.Ground, new Tree
        {
            Leaves = "#2F7A3A #86BF4E", Foot = 1.7f, Tall = 1.3f, Wide = 2.3f, Clouds = 24, Cloud = 0.52f, Thick = 0.18f, Lean = 0.2f,
            Dots = new Rose { Petals = "#D2301F #FF7A3C", Size = 0.2f }, DotCount = 60,
        }),
        new("frangipani", Spot.Ground, new Branches
        {
            Height = 2.2f, Forks = 4, Open = 44, Thick = 0.11f, Thin = 0.78f, Bark = "#8A7F72 #C2B7A6", Leaves = "#2F7F42 #86C860",
            Rosette = new(0.34f, 0.11f, 0.1f, 0.5f), Count = 8, Blossoms = 4,
            Blossom = new Star { Petals = "#F7E9CF #FFFFFF", Eye = Stage.Color.Parse("#F5A81E"), Size = 0.11f },
        }),
        new("coconut palm", Spot.Ground, new Palm { Trunk = 3.6f, Lean = 0.8f, Fruit = "#6B8A34 #A8B84C" }),
        new("date palm", Spot.Ground, new Palm
        {
            Trunk = 2.6f, Lean = 0.05f, Thick = 0.17f, Fronds = 24, Length = 1.45f,
            Leaves = "#4D7A4A #A9C48A", Fruit = "#B5621E #E89A3A", Feather = 0.22f,
        }),
        new("fan palm", Spot.Ground, new Palm { Trunk = 2.2f, Lean = 0.12f, Thick = 0.13f, Fronds = 20, Length = 1.25f, Fans = true }),
        new("tree fern", Spot.Ground, new Palm
        {
            Trunk = 1.4f, Lean = 0.1f, Thick = 0.12f, Bark = "#3E2C22 #6A4C38", Fronds = 18,
            Length = 1.35f, Bend = 1.5f, Rise = 0.9f, Feather = 0.26f,
        }),
    ];
}
