using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// What players earn, as things to hold: nothing for gardens.
static class Rewards
{
    public static readonly Model[] All =
    [
        new("coin", Spot.Treasure, ("one", new Coin()), ("heap", new Group((new Coin(), new(0, 0, 0.5f), 0, 1), (new Coin(), new(-0.85f, 0, 0.1f), 14, 0.9f),
            (new Coin(), new(0.8f, 0, -0.25f), -16, 0.9f), (new Coin(), new(-0.2f, 0, -0.7f), 10, 1.1f)))),
        new("gem", Spot.Treasure, ("violet", new Gem()), ("rose", new Gem { Stone = "#A8285E #FFB6D0" }), ("green", new Gem { Stone = "#1F7A4E #B0F2CC" }),
            ("heap", new Group((new Gem(), new(0, 0, 0.45f), 0, 1), (new Gem(), new(-0.8f, 0, -0.1f), 25, 0.85f), (new Gem(), new(0.8f, 0, -0.2f), 50, 0.9f)))),
        new("drop", Spot.Treasure, new Drop()),
        new("leaves", Spot.Treasure, new Leaves()),
        new("present", Spot.Treasure, ("rose", new Present()), ("teal", new Present { Paper = "#2F8F88 #8ADCCC" }), ("violet", new Present { Paper = "#6A4CC0 #C0A6F6" })),
    ];
}
