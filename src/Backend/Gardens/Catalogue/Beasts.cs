namespace Hollyrest.Backend.Gardens;

/// Catalogue of animals. Small ones are larger than life, as far as their slots have room, since gardens are seen from a distance.
static class Beasts
{
    public static readonly Model[] All =
    [
        new("cat", Spot.Animal,
            ("ginger", new Cat()), ("grey", new Cat { Fur = "#5E6670 #A0AAB4" }),
            ("black", new Cat { Fur = "#1E1E24 #4E4E58", Chest = "#2E2E36 #5E5E68" })),
        new("hedgehog", Spot.Animal, Grown(new Hedgehog(), 1.4f)),
        new("rabbit", Spot.Animal, ("brown", Grown(new Rabbit(), 1.25f)), ("white", Grown(new Rabbit { Fur = "#CFC8BC #FFFFFF" }, 1.25f))),
        new("tortoise", Spot.Animal, Grown(new Tortoise(), 1.1f)),
        new("frog", Spot.Animal, ("green", Grown(new Frog(), 2)), ("blue", Grown(new Frog { Skin = "#1C3FB0 #5E9CFF" }, 2))),
        new("flamingo", Spot.Animal, new Flamingo()),
        new("robin", Spot.Perched, Grown(new Songbird(), 2.6f)),
        new("blue tit", Spot.Perched, Grown(new Songbird { Back = "#3F7EB8 #8CC2EE", Breast = "#E0BE2E #FFEA7A", Belly = "#E8D45E #FFF4A8", Size = 0.85f }, 3)),
        new("sparrow", Spot.Perched,
            Grown(new Songbird { Back = "#7A5434 #B98A5C", Breast = "#A89A88 #DDD2C2", Belly = "#C9BFB0 #F2ECE2", Size = 0.95f }, 2.7f)),
        new("goldfinch", Spot.Perched,
            Grown(
                new Songbird { Back = "#A87A2A #E8C25A", Breast = "#E0A81E #FFE45A", Belly = "#E6DCC8 #FFFCF0", Beak = "#C9A48A #F0D6C0", Size = 0.85f },
                3)),
        new("blackbird", Spot.Perched,
            Grown(
                new Songbird
                {
                    Back = "#1A1A20 #45454E", Breast = "#1E1E24 #4A4A54", Belly = "#22222A #50505A",
                    Beak = "#D98A1E #FFC24A", Tail = 0.11f, Size = 1.2f,
                },
                2.3f)),
        new("lovebird", Spot.Perched,
            Grown(
                new Songbird
                {
                    Back = "#2F8A3A #86D65A", Breast = "#E0601E #FFAA4E", Belly = "#5EA83A #B8E46A",
                    Beak = "#C2301E #F06A4E", Tail = 0.12f, Size = 1.15f,
                },
                2.4f)),
        new("macaw", Spot.Perched, new Songbird
        {
            Back = "#1F5AB8 #5EA2F2", Breast = "#E0A01E #FFD84E", Belly = "#E0A01E #FFD84E", Beak = "#22201E #4A4642", Tail = 0.3f, Size = 2.1f,
        }),
        new("butterflies", Spot.Flying,
            ("mixed", Grown(new Butterflies(), 2)),
            ("blue", Grown(new Butterflies { Wings = ["#1F5AC8 #6CB4FF", "#2F6AD8 #8CC8FF", "#1F4FB0 #5EA2F2"] }, 2))),
        new("dragonfly", Spot.Flying, ("blue", Grown(new Dragonfly(), 2.4f)), ("red", Grown(new Dragonfly { Body = "#A8261E #F86A4E" }, 2.4f))),
        new("bumblebees", Spot.Flying, Grown(new Bees(), 2)),
        new("hummingbird", Spot.Flying,
            ("green", Grown(new Hummingbird(), 2.2f)),
            ("violet", Grown(new Hummingbird { Back = "#4A2A9A #A884F6", Throat = "#D9861A #FFCB4A" }, 2.2f))),
        new("fireflies", Spot.Flying, Grown(new Fireflies(), 1.8f)),
        new("koi", Spot.Swimming, new Koi()),
        new("goldfish", Spot.Swimming, new Koi
        {
            Shoal =
            [
                ("#D9601A #FFA23E", "#F2B04A #FFDC8A"), ("#D9601A #FFA23E", "#D9601A #FFA23E"), ("#E0801E #FFBE54", "#F0E2C8 #FFFFFF"),
                ("#D04A1A #FF8E3E", "#F2B04A #FFDC8A"), ("#E0801E #FFBE54", "#D9601A #FFA23E"),
            ],
        }),
        new("ducks", Spot.Swimming, Grown(new Duck(), 1.3f)),
        new("swan", Spot.Swimming, new Swan()),
        new("pond turtle", Spot.Swimming, new Group((new Driftwood(), default, 0, 1), (new Tortoise(), new(0.02f, 0.075f, 0), 70, 0.8f))),
    ];

    static Group Grown(Form form, float times) => new((form, default, 0, times));
}
