sealed class StylesSamples : Samples
{
    public StylesSamples() => Add("StylesScreen", "Letters", [.. new[] { "Colours", "Buttons", "Screens", "Pictures", "People", "Facts", "Rewards", "Choices", "Motion" }.Select(static page => (page, (object?)page))]);
}
