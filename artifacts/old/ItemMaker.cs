using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// What players can put into their gardens, by name.
public static class ItemMaker
{
    static readonly Dictionary<string, Action<Plot>> items = new()
    {
        ["flower bed"] = static plot =>
        {
            plot.Put(Things.Bed(1.4f, 0.9f));
            plot.Put(Plants.Flowers(1, 16, new(1.15f, 0.65f), 0.5f), Vector3.UnitY * 0.26f);
        },
        ["bench"] = static plot => plot.Put(Things.Bench()),
        ["cherry tree"] = static plot => plot.Put(Plants.Tree(4, Palette.BlossomDark, Palette.Blossom)),
        ["linden tree"] = static plot => plot.Put(Plants.Tree(5, Palette.Leaf, Palette.LeafLight)),
        ["box bush"] = static plot => plot.Put(Plants.Bush(8, Palette.LeafDark, Palette.Leaf)),
        ["lavender"] = static plot => plot.Put(Plants.Lavender(9)),
        ["potted hosta"] = static plot =>
        {
            plot.Put(Things.Pot("teal pot", Palette.TealDark, Palette.Teal, 0.7f));
            plot.Put(Plants.Hosta(33, 0.75f), Vector3.UnitY * 0.58f);
        },
        ["potted flowers"] = static plot =>
        {
            plot.Put(Things.Pot("clay pot", Palette.ClayDark, Palette.Clay, 0.75f));
            plot.Put(Plants.Flowers(34, 9, new(0.4f, 0.4f), 0.42f, Palette.Petals[1], Palette.Petals[4]), Vector3.UnitY * 0.6f);
        },
    };

    public static IReadOnlyCollection<string> Names => items.Keys;

    public static Bundle Make(string name)
    {
        var plot = new Plot(name);
        items[name](plot);
        return plot.Pack();
    }
}
