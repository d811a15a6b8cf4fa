using Stage;

namespace Hollyrest.Backend.Gardens;

/// How far a plant has come.
public enum Growth { Seed, Shoot, Sprout, Bud, Bloom }

/// Plants on their way from a seed to what stands in gardens. All stages stand in the same pot, and fit it.
public static class Nursery
{
    const float Tall = 0.72f, Wide = 0.62f;

    static readonly Vessel pot = new() { Size = 0.36f };

    /// A bundle with the "pot", and the "plant" in it.
    public static Bundle Make(string plant, Growth stage) => MakePotted($"{plant}, {stage}", ("plant", plant, stage));

    /// The same with two plants: "before" is what it was, "after" what it becomes. Both grow from where they are placed. A seed was nothing before.
    public static Bundle MakeGrowing(string plant, Growth stage) => stage == Growth.Seed
        ? MakePotted($"{plant}, growing", ("after", plant, stage))
        : MakePotted($"{plant}, growing", ("before", plant, stage - 1), ("after", plant, stage));

    static Bundle MakePotted(string name, params (string Name, string Plant, Growth Stage)[] plants)
    {
        var plot = new Plot(name);
        plot.Put(pot, name: "pot");
        foreach (var (role, plant, stage) in plants)
        {
            var (form, size) = At(plant, stage);
            plot.Put(form, new(0, pot.Soil, 0), scale: size, name: role);
        }
        return plot.Pack();
    }

    /// What players keep of a plant that has bloomed: it, on a piece of its own land.
    public static Bundle MakeIsland(string plant, string? look)
    {
        var plot = new Plot($"{plant}, kept");
        var grown = Models.Form(plant, look);
        float size = 1.1f / MathF.Max(0.45f, Models.Find(plant).Size.Y);
        PutMeadow(plot, new());
        plot.Put(grown, new(0, 0.02f, 0), scale: MathF.Min(size, 0.9f / MathF.Max(Models.Find(plant).Size.X, Models.Find(plant).Size.Z)));
        return plot.Pack();
    }

    /// The same piece of land with room for whatever one looks at.
    public static Bundle MakeMeadow()
    {
        var plot = new Plot("meadow");
        PutMeadow(plot, new() { Turf = "#3F7F34 #86BE56" });
        foreach (var (flower, x, z) in new[]
        {
            ("oxeye daisy", -0.34f, -0.1f), ("pansy", 0.34f, 0.1f), ("oxeye daisy", 0.3f, -0.24f), ("crocus", -0.3f, 0.24f),
        })
            plot.Put(Models.Form(flower), new(x, 0.02f, z), turn: x * 300, scale: 0.3f);
        return plot.Pack();
    }

    static void PutMeadow(Plot plot, Island island)
    {
        plot.Put(island);
        for (int i = 0; i < 34; i++) plot.Lay(new Tuft("#78AC4A #B4DA78") { Seed = i % 3, Height = 0.08f }, Ways.Spread(i, 34, 0.46f, 0.022f), turn: i * 47);
    }

    /// For seed packs, in the two tones of its paper.
    public static Bundle MakeBox(string paper)
    {
        var plot = new Plot("seed box");
        plot.Put(new Carton { Paper = paper });
        return plot.Pack();
    }

    static (Form Form, float Size) At(string plant, Growth stage)
    {
        var grown = Models.Form(plant);
        var room = Models.Find(plant).Size;
        float size = Math.Min(Tall / room.Y, Wide / Math.Max(room.X, room.Z));
        return stage switch
        {
            Growth.Bloom => (grown, size),
            Growth.Bud => (Budding(grown), size * 0.86f),
            _ => (Young(grown, stage), 1.1f),
        };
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
