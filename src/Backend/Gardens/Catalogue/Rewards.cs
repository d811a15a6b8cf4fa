namespace Hollyrest.Backend.Gardens;

/// Catalogue of rewards such as coins and gems, which are only used in pictures.
static class Rewards
{
    static readonly Coin coin = new() { IsLying = true };
    static readonly Gem gem = new();
    static readonly Vessel pot = new();

    public static readonly Model[] All =
    [
        new("coin", Spot.Treasure,
            ("one", new Coin()),
            ("heap", new Heap(coin, 12, 0.55f, 0.55f) { Lean = 20 }),
            ("pot", new Filled(pot, new(coin, 22, 0.25f, 0.36f) { High = 0.75f, Lean = 62 }, pot.SoilHeight)),
            ("crate", new Filled(new Crate(), new(coin, 30, 0.34f, 0.42f) { High = 0.6f, Lean = 45 }, 0.3f)),
            ("barrow", new Filled(new Wheelbarrow(), new(coin, 34, 0.44f, 0.5f) { High = 0.6f, Lean = 45 }, 0.76f))),
        new("gem", Spot.Treasure, ("violet", gem), ("rose", new Gem { Stone = "#A8285E #FFB6D0" }), ("green", new Gem { Stone = "#1F7A4E #B0F2CC" }),
            ("heap", new Heap(gem, 5, 0.5f, 0.6f) { Lean = 24 }),
            ("pot", new Filled(pot, new(gem, 17, 0.26f, 0.27f) { High = 0.8f, Lean = 35 }, pot.SoilHeight - 0.08f)),
            ("crate", new Filled(new Crate(), new(gem, 26, 0.34f, 0.32f) { High = 0.6f, Lean = 30 }, 0.16f)),
            ("barrow", new Filled(new Wheelbarrow(), new(gem, 30, 0.46f, 0.4f) { High = 0.6f, Lean = 30 }, 0.6f))),
        new("drop", Spot.Treasure, new Drop()),
        new("leaves", Spot.Treasure, new Leaves()),
        new("empty pot", Spot.Treasure, pot),
        new("sprout", Spot.Treasure, new Potted(pot, new Leaves())),
        new("present", Spot.Treasure,
            ("rose", new Present()), ("teal", new Present { Paper = "#2F8F88 #8ADCCC" }),
            ("violet", new Present { Paper = "#6A4CC0 #C0A6F6" }),
            ("open", new Present { HasLid = false })),
        new("ticket", Spot.Treasure, new Ticket()),
        new("prize wheel", Spot.Treasure, new PrizeWheel()),
        new("laurel", Spot.Treasure, new Laurel()),
        new("sapling", Spot.Treasure, new Sapling()),
    ];
}
