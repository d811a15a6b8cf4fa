using Stage;

namespace Hollyrest.Backend.Gardens;

/// How far a plant has come.
public enum Growth { Seed, Shoot, Sprout, Bud, Bloom }

/// What players grow from seed packs: four collections of six, the most precious last. Each ends as the model of its name.
public static class Nursery
{
    public static IReadOnlyDictionary<string, IReadOnlyList<string>> Collections { get; } = new OrderedDictionary<string, IReadOnlyList<string>>
    {
        ["Kentish Meadow"] = ["oxeye daisy", "field poppy", "cornflower", "purple coneflower", "foxglove", "snake's head fritillary"],
        ["High Alps"] = ["alpine aster", "gentian", "lupin", "Turk's cap lily", "edelweiss", "lady's slipper"],
        ["Sonoran Spring"] = ["desert marigold", "gazania", "firecracker penstemon", "prickly poppy", "claret cup", "queen of the night"],
        ["Rainforest Floor"] = ["canna", "flamingo flower", "torch ginger", "bird of paradise", "moth orchid", "king's slipper"],
    };

    /// A bundle whose main asset is the plant in its pot. All stages stand in the same pot, and fit it.
    public static Bundle Make(string plant, Growth stage)
    {
        const float Tall = 0.72f, Wide = 0.62f;
        var pot = new Vessel { Size = 0.36f };
        var grown = Models.Form(plant);
        var room = Models.Find(plant).Size;
        float size = Math.Min(Tall / room.Y, Wide / Math.Max(room.X, room.Z));
        var plot = new Plot($"{plant}, {stage}");
        plot.Put(stage switch
        {
            Growth.Bloom => new Potted(pot, grown, size),
            Growth.Bud => new Potted(pot, Budding(grown), size * 0.86f),
            _ => new Potted(pot, Young(grown, stage), 1.1f),
        });
        return plot.Pack();
    }

    static Form Budding(Form grown) => grown switch
    {
        Perennial plant => plant with { Open = 0 },
        Cactus plant => plant with { Open = 0 },
        _ => grown,
    };

    /// Its first leaves are small ones of its own kind; a cactus begins as a ball.
    static Form Young(Form grown, Growth stage) => grown switch
    {
        Perennial plant => new Seedling(stage) { Green = plant.Green, Leaf = plant.Leaves > 0 ? plant.Leaf : plant.StemLeaf, Husk = HuskOf(plant.Blossom) },
        Cactus plant when stage == Growth.Sprout => plant with { Height = 0.15f, Thick = 0.07f, Columns = 1, Count = 0 },
        _ => new Seedling(stage) { Husk = "#1E1A18 #5A4E46" },
    };

    /// Between brown and the colour that will come.
    static Tone HuskOf(Blossom? blossom) => Tone.Mix("#4A3320 #9A744C", blossom?.Petals ?? "#4A3320 #9A744C", 0.22f);
}
