using Stage;

namespace Hollyrest.Backend.Gardens;

/// Growth stages of a plant, from seed to full bloom.
public enum Growth { Seed, Shoot, Sprout, Bud, Bloom }

/// Makes the models of plants that players grow in pots. All growth stages are scaled to fit the same pot.
public static class Nursery
{
    const float Tall = 0.72f, Wide = 0.62f;

    static readonly Vessel pot = new() { Size = 0.36f };

    /// Makes a bundle with two objects: "pot" and "plant".
    public static Bundle Make(string plant, Growth stage) => MakePotted($"{plant}, {stage}", ("plant", plant, stage));

    /// Makes a bundle for the growth animation: "before" is the plant in its previous stage, which a seed hasn't got, and "after" in the new one. Both have
    /// their origin at the soil, where they are scaled to and from nothing.
    public static Bundle MakeGrowing(string plant, Growth stage) => stage == Growth.Seed
        ? MakePotted($"{plant}, growing", ("after", plant, stage))
        : MakePotted($"{plant}, growing", ("before", plant, stage - 1), ("after", plant, stage));

    static Bundle MakePotted(string name, params (string Name, string Plant, Growth Stage)[] plants)
    {
        var bundle = new BundleBuilder(name);
        bundle.Put(pot, name: "pot");
        foreach (var (role, plant, stage) in plants)
        {
            var (form, size) = At(plant, stage);
            bundle.Put(form, new(0, pot.SoilHeight, 0), scale: size, name: role);
        }
        return bundle.Pack();
    }

    /// Makes the model on a plant's collection card: the grown plant on a floating island.
    public static Bundle MakeIsland(string plant, string? look)
    {
        var bundle = new BundleBuilder($"{plant}, kept");
        var grown = Models.Form(plant, look);
        float size = 1.1f / MathF.Max(0.45f, Models.Find(plant).Size.Y);
        PutMeadow(bundle, new());
        bundle.Put(grown, new(0, 0.02f, 0), scale: MathF.Min(size, 0.9f / MathF.Max(Models.Find(plant).Size.X, Models.Find(plant).Size.Z)));
        return bundle.Pack();
    }

    /// Makes the island alone, on which the details of an item show a plant.
    public static Bundle MakeMeadow()
    {
        var bundle = new BundleBuilder("meadow");
        PutMeadow(bundle, new() { Turf = "#3F7F34 #86BE56" });
        foreach (var (flower, x, z) in new[]
        {
            ("oxeye daisy", -0.34f, -0.1f), ("pansy", 0.34f, 0.1f), ("oxeye daisy", 0.3f, -0.24f), ("crocus", -0.3f, 0.24f),
        })
            bundle.Put(Models.Form(flower), new(x, 0.02f, z), turn: x * 300, scale: 0.3f);
        return bundle.Pack();
    }

    static void PutMeadow(BundleBuilder bundle, Island island)
    {
        bundle.Put(island);
        for (int i = 0; i < 34; i++) bundle.Lay(new Tuft("#78AC4A #B4DA78") { Seed = i % 3, Height = 0.08f }, Ways.Spread(i, 34, 0.46f, 0.022f), turn: i * 47);
    }

    /// Makes a box for seed packs, in the shadow and light colour of its paper.
    public static Bundle MakeBox(string paper)
    {
        var bundle = new BundleBuilder("seed box");
        bundle.Put(new Carton { Paper = paper });
        return bundle.Pack();
    }

    static (Form Form, float Size) At(string plant, Growth stage)
    {
        var grown = Models.Form(plant);
        var room = Models.Find(plant).Size;
        float size = Math.Min(Tall / room.Y, Wide / Math.Max(room.X, room.Z));
        return stage switch
        {
            Growth.Bloom => (grown, size),
            Growth.Bud => (MakeBudding(grown), size * 0.86f),
            _ => (MakeYoung(grown, stage), 1.1f),
        };
    }

    static Form MakeBudding(Form grown) => grown switch
    {
        Perennial plant => plant with { Open = 0 },
        Cactus plant => plant with { Open = 0 },
        _ => grown,
    };

    /// Makes a plant in its first stages. The sprout of a perennial has small leaves of its own kind, and that of a cactus is a ball.
    static Form MakeYoung(Form grown, Growth stage) => grown switch
    {
        Perennial plant => new Seedling(stage) { Green = plant.Green, Leaf = plant.Leaves > 0 ? plant.Leaf : plant.StemLeaf, Husk = HuskOf(plant.Blossom) },
        Cactus plant when stage == Growth.Sprout => plant with { Height = 0.15f, Thick = 0.07f, Columns = 1, Count = 0 },
        _ => new Seedling(stage) { Husk = "#1E1A18 #5A4E46" },
    };

    /// Returns the colour of the seed: brown with a tint of the blossom.
    static ColorRamp HuskOf(Blossom? blossom) => ColorRamp.Mix("#4A3320 #9A744C", blossom?.Petals ?? "#4A3320 #9A744C", 0.22f);
}
