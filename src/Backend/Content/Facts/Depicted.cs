namespace Hollyrest.Backend.Content;

/// Which thing stands for what, where the game asks for a picture by a number of its own.
static class Depicted
{
    public static IReadOnlyDictionary<string, int[]> Things { get; } = new Dictionary<string, int[]>
    {
        ["gem, violet"] = [1063, 30912],
        ["coin, one"] = [1027, 1073],
        ["laurel"] = [1057],
        ["apple tree"] = [1042],

        // Offers, videos and passes in the store.
        ["present, teal"] = [1012, 29346],
        ["present, violet"] = [1013],
        ["coin, crate"] = [20914],

        // Friends help each other.
        ["sprout"] = [32948],
        ["leaves"] = [18819],

        // The nursery.
        ["watering can, teal"] = [25977],
        ["empty pot"] = [19743],
        ["drop"] = [30911],

        // Who writes to players.
        ["peony"] = [33623],

        // What teams play for.
        ["peacock in bloom"] = [22718, 22719, 23770],
    };
}
