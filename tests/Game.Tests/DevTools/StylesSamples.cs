sealed class StylesSamples : Samples
{
    static readonly string[] others = ["Colours", "Buttons", "Screens", "Pictures", "People", "Facts", "Rewards", "Choices", "Motion"];

    public StylesSamples() => Add("StylesScreen", "Typography", [.. others.Select(static page => (page, (object?)page))]);
}
