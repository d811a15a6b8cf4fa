namespace Hollyrest.Backend.Gardens;

/// Catalogue of ornaments, from watering cans to rugs.
static class Decor
{
    public static readonly Model[] All =
    [
        new("flower barrow", Spot.Ground,
            new Wheelbarrow("peony", "oxeye daisy", "tulip", "foxglove", "delphinium", "field poppy", "black-eyed Susan", "peony")),
        new("watering can", Spot.Table,
            ("teal", new WateringCan()), ("rose", new WateringCan { Enamel = "#C2506A #F8A6B8" }),
            ("zinc", new WateringCan { Enamel = MaterialColors.Steel })),
        new("sundial", Spot.Ground, new Sundial()),
        new("armillary sphere", Spot.Ground, new Armillary()),
        new("birdhouse", Spot.Ground, ("white", new BirdHouse()), ("blue", new BirdHouse { Walls = "#3F78A8 #9CCBEA", Roof = "#5A4A3E #9A8470" })),
        new("straw beehive", Spot.Ground, new BeeHive()),
        new("wind chime", Spot.Hanging, new WindChime()),
        new("hanging basket", Spot.Hanging,
            ("violet", new HangingBasket()),
            ("red", new HangingBasket { Blossom = new Star { Petals = "#C81E2E #FF6A5A", Size = 0.05f } })),
        new("bird feeder", Spot.Hanging, new Feeder()),
        new("round mirror", Spot.Wall, ("brass", new WallMirror()), ("iron", new WallMirror { Frame = MaterialColors.Iron })),
        new("boulder", Spot.Ground,
            ("granite", new Rocks()), ("sandstone", new Rocks { Stone = "#A8623E #E8B084", Seed = 3 }),
            ("basalt", new Rocks { Stone = MaterialColors.Basalt, Seed = 5 })),
        new("standing stone", Spot.Ground, new Rocks { Upright = true, Size = 0.55f, Stone = "#6E7568 #B9BEAC" }),
        new("cairn", Spot.Ground, new Rocks { Stacked = 6, Size = 0.3f }),
        new("kilim", Spot.Floor, ("red", new Rug(Weave.Diamonds, "#A8302C #D8604E", "#1F3A5E #3F648E", "#D9A23A #F2CB6A", "#EADFC8 #FFF8E6")),
            ("blue", new Rug(Weave.Diamonds, "#1F4F90 #4E86C8", "#EADFC8 #FFF8E6", "#D9882E #F2B86A", "#2F7F88 #6CC0C4"))),
        new("striped rug", Spot.Floor, ("sage", new Rug(Weave.Stripes, "#DCD8C6 #FBF9EE", "#6F8F74 #A9C6A4", "#C9A24E #E8CE8A")),
            ("rose", new Rug(Weave.Stripes, "#E6DCCE #FFF9F0", "#C2607A #F0A2B2", "#8A9AA8 #BCCAD6"))),
        new("jute rug", Spot.Floor, new Rug(Weave.Rings, "#B08A54 #DCBE8A", "#9C7842 #CBA872")),
        new("rainbow rug", Spot.Floor, new Rug(Weave.Rings, "#C2455E #F08A9A", "#D9882E #F8C46A", "#6F8F4E #B4D08A", "#2F7F88 #7CC6CC", "#5A4A9A #A896E0")),
        new("bordered rug", Spot.Floor, new Rug(Weave.Border, "#E6DFCE #FFFBF0", "#2E4A6A #54789C")),
    ];
}
