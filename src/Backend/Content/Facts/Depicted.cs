namespace Hollyrest.Backend.Content;

/// Which thing stands for what, where the game asks for a picture by a number of its own.
static class Depicted
{
    public static IReadOnlyDictionary<string, int[]> Things { get; } = new Dictionary<string, int[]>
    {
        ["gem, violet"] = [1063, 30912],
        ["coin, one"] = [1027, 1073],
        ["laurel"] = [1057, 34669, 34666],

        // Trees, and the region where each grows: the first where one is needed most.
        ["sapling"] = [1042, 1039, 34670, 34665],
        ["apple tree"] = [1041],
        ["umbrella thorn"] = [1016],
        ["Yoshino cherry"] = [1017],
        ["English oak"] = [1018],
        ["jacaranda"] = [1019],
        ["sugar maple, red"] = [1020],
        ["coconut palm"] = [1021],

        // Offers, videos and passes in the store.
        ["present, teal"] = [1012, 29346],
        ["present, violet"] = [1013],
        ["coin, crate"] = [20914],

        // What a pass brings.
        ["park bench"] = [2517],
        ["gem, heap"] = [2515],
        ["coin, heap"] = [2514],

        ["frog, green"] = [2495],

        // Friends help each other.
        ["sprout"] = [32948],
        ["leaves"] = [18819],

        // Their gifts, before and after somebody has opened them.
        ["present, rose"] = [32503],
        ["present, open"] = [32504],

        // The nursery.
        ["watering can, teal"] = [25977],
        ["empty pot"] = [19743],
        ["drop"] = [30911],

        // Who writes to players.
        ["peony"] = [33623],

        // What grows around the wheel of petals.
        ["foxglove"] = [33701],
        ["delphinium"] = [33702],
        ["oxeye daisy"] = [33703],
        ["tulip, mixed"] = [33704],

        // What teams play for.
        ["peacock in bloom"] = [22718, 22719, 23770],
    };
}
