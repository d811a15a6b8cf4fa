namespace Hollyrest.Backend.Content;

/// Maps models to the ids under which the game itself requests pictures.
static class FixedPictureIds
{
    public static IReadOnlyDictionary<string, int[]> ByModel { get; } = new Dictionary<string, int[]>
    {
        ["gem, violet"] = [1063, 30912],
        ["coin, one"] = [1027, 1073],
        ["laurel"] = [1057, 34669, 34666],

        // Trees: the general pictures of tree planting, and one for each region that players can choose. The apple tree stands for planting where it is needed
        // most.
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

        // Rewards of a pass.
        ["park bench"] = [2517],
        ["gem, heap"] = [2515],
        ["coin, heap"] = [2514],

        ["frog, green"] = [2495],

        // Help among friends.
        ["sprout"] = [32948],
        ["leaves"] = [18819],

        // Gifts among friends, closed and open.
        ["present, rose"] = [32503],
        ["present, open"] = [32504],

        // The nursery.
        ["watering can, teal"] = [25977],
        ["empty pot"] = [19743],
        ["drop"] = [30911],

        // Sender of a new player's first gift.
        ["peony"] = [33623],

        // Flowers around the prize wheel.
        ["foxglove"] = [33701],
        ["delphinium"] = [33702],
        ["oxeye daisy"] = [33703],
        ["tulip, mixed"] = [33704],

        // Prizes of fairs.
        ["peacock in bloom"] = [22718, 22719, 23770],
    };
}
