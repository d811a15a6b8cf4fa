using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// What players earn and spend, as things to hold. Pictures are taken of them.
static class Treasure
{
    static readonly Form coin = new Turned(new Coin(), new(62, 0, 0), 0.46f), gem = new Turned(new Gem(), new(12, 0, 0), 0);
    static readonly Vessel pot = new();

    static readonly Dictionary<string, Form> all = new()
    {
        ["coin"] = coin,
        ["coins"] = new Heap(new Coin(), 12, 0.55f, 0.55f) { Lean = 20 },
        ["pot of coins"] = new Filled(pot, new(new Coin(), 22, 0.25f, 0.36f) { High = 0.75f, Lean = 62 }, pot.Soil),
        ["crate of coins"] = new Filled(new Crate(), new(new Coin(), 30, 0.34f, 0.42f) { High = 0.6f, Lean = 45 }, 0.3f),
        ["barrow of coins"] = new Filled(new Wheelbarrow(), new(new Coin(), 34, 0.44f, 0.5f) { High = 0.6f, Lean = 45 }, 0.76f),
        ["diamond"] = gem,
        ["diamonds"] = new Heap(new Gem(), 5, 0.5f, 0.6f) { Lean = 24 },
        ["pot of diamonds"] = new Filled(pot, new(new Gem(), 17, 0.26f, 0.27f) { High = 0.8f, Lean = 35 }, pot.Soil - 0.08f),
        ["crate of diamonds"] = new Filled(new Crate(), new(new Gem(), 26, 0.34f, 0.32f) { High = 0.6f, Lean = 30 }, 0.16f),
        ["barrow of diamonds"] = new Filled(new Wheelbarrow(), new(new Gem(), 30, 0.46f, 0.4f) { High = 0.6f, Lean = 30 }, 0.6f),
        ["drop"] = new Drop(),
        ["watering can"] = new WateringCan(),
        ["leaves"] = new Leaves(),
        ["sprout"] = new Potted(pot, new Leaves()),
        ["new plant"] = new Potted(pot with { Tone = "#2F7F7C #66C2B4" }, Models.Form("tulip", "yellow")),
        ["tree"] = Models.Form("apple tree"),
        ["lantern token"] = Models.Form("paper lantern"),
        ["glass token"] = new Bead(),
        ["tulip token"] = Models.Form("tulip", "red"),
        ["ticket"] = new Ticket(),
        ["gift"] = new Present(),
        ["spin"] = new PrizeWheel(),
        ["laurel"] = new Laurel(),
    };

    public static IEnumerable<string> Names => all.Keys;

    public static Bundle Make(string name)
    {
        var plot = new Plot(name);
        plot.Put(all[name]);
        return plot.Pack();
    }
}
