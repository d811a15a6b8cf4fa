namespace Hollyrest.Backend.Content;

/// What a garden is to be about, and the rules that come with it. The words behind its name say it in short and at length.
sealed record Theme(string Text, params string[] Rules)
{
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
    ];
}
