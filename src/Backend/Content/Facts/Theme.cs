namespace Hollyrest.Backend.Content;

/// Theme of a challenge, with its rules. Two descriptions follow its name among the texts, a short and a long one.
sealed record Theme(string Text, params string[] Rules) : IRotating
{
    /// Themes of the first tutorial gardens, which no other challenge has.
    public static IReadOnlyList<Theme> First { get; } =
    [
        new("The Empty Lawn"),
        new("Cuttings from Everybody", "cottage garden"),
        new("A Cool Corner", "made of wood"),
        new("The First Bee", "for the bees"),
    ];

    public static IReadOnlyList<Theme> All { get; } =
    [
        new("First Warm Day", "something yellow"),
        new("Grandmother’s Border", "cottage garden"),
        new("A Seat for Two", "made of wood"),
        new("Bees Welcome", "for the bees"),
        new("White Wedding", "something white"),
        new("Letter from the Sea", "something blue"),
        new("Tea at Four", "smells good"),
        new("Old Stones", "made of stone"),
        new("Cherry Lips", "something red"),
        new("Flowers for the Table", "good in vases"),
        new("Somebody’s Watching", "moves"),
        new("Pink Before Breakfast", "something pink"),
        new("The Doctor’s Garden", "smells good"),
        new("Sunday, Nothing Planned", "made of wood"),
        new("Next Door’s Cat", "moves"),
        new("Blue Hour", "something blue"),
        new("Paper Lanterns", "glows at night"),
        new("Kitchen Window", "good to eat"),
        new("Still Green in January", "evergreen"),
        new("The Clockmaker’s Yard", "made of metal"),
        new("An Architect Moves In", "modern garden"),
        new("Three Stones and a Breath", "Japanese garden"),
        new("Mud on Your Boots", "rustic garden"),
        new("The Ambassador Comes at Six", "formal garden"),
        new("Noon, Shutters Closed", "Mediterranean garden"),
        new("Marmalade", "something orange"),
        new("The Last Bus Has Gone", "glows at night"),
        new("A Bench for the Postman", "made of wood"),
        new("The Robin’s Address", "moves"),
        new("Lemons and Salt", "good to eat"),
        new("Yellow Raincoat", "something yellow"),
        new("Snow in June", "something white"),
        new("Ink on the Fingers", "something blue"),
        new("Letters Never Sent", "something red"),
        new("Pumpkin Soup for Ten", "something orange"),
        new("The Beekeeper’s Day Off", "for the bees"),
        new("Patience, Then Moss", "made of stone"),
        new("Perfume Without a Bottle", "smells good"),
        new("The Florist’s Back Door", "good in vases"),
        new("Grandfather’s Shed", "rustic garden"),
    ];

    public DateTime Since { get; init; }
}
