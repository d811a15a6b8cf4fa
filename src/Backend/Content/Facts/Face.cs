using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Default profile picture: a flower on a background of a matching colour.
sealed record Face(int Number, string Flower, ColorRamp Ground)
{
    public static IReadOnlyList<Face> All { get; } =
    [
        new(1049, "sunflower", "#5FA3CF #BFE0F2"),
        new(1051, "oxeye daisy", "#5F9A4C #A9D08C"),
        new(1052, "black-eyed Susan", "#8A6FC0 #CDBBEC"),
        new(1053, "cornflower", "#E9B24C #FBE3A6"),
        new(1054, "field poppy", "#7FB3A6 #CDE8DC"),
        new(1055, "peony", "#C9A24A #F7E6B4"),
    ];
}
