using Hollyrest;
using Stage;

/// Tests the contrast between text and background colours: at least 4.5, or 3 for large bold text.
public class ReadableColorsTests : StageTest
{
    const float Small = 4.5f, Large = 3;

    [Theory]
    [InlineData("ink", "paper", Small)]
    [InlineData("quiet", "paper", Small)]
    [InlineData("quiet", "cream", Small)]
    [InlineData("quiet", "track", Large)]
    [InlineData("full", "white", Small)]
    [InlineData("leafDark", "mist", Small)]
    [InlineData("bloomDark", "bloomMist", Small)]
    [InlineData("sunDark", "sunMist", Small)]
    [InlineData("gemDark", "gemMist", Small)]
    [InlineData("waterDark", "waterMist", Small)]
    [InlineData("common", "white", Small)]
    [InlineData("uncommon", "white", Large)]
    [InlineData("rare", "paper", Small)]
    [InlineData("epic", "white", Small)]
    [InlineData("legendary", "white", Large)]
    [InlineData("white", "loudLeaf", Large)]
    [InlineData("white", "loudBloom", Large)]
    [InlineData("white", "leaf", Large)]
    [InlineData("white", "rose", Large)]
    [InlineData("white", "gem", Large)]
    [InlineData("white", "notice", Large)]
    [InlineData("off", "grey", Small)]
    public void Letters_can_be_read_on_their_ground(string letters, string ground, float least) =>
        Check($"{letters} on {ground}", Styles.Get<Color>(letters), Middle(ground), least);

    [Theory]
    [InlineData("loud", "colors", "loudLeaf")]
    [InlineData("loud", "colors", "loudBloom")]
    [InlineData("primary", "colors", "loudWarning")]
    [InlineData("secondary", "color", "white")]
    [InlineData("little", "color", "mist")]
    public void Buttons_that_are_switched_off_have_one_grey_and_letters_for_it(string style, string attribute, string ground)
    {
        var button = Templates.Parse($"<Button style='{style}' text='Send' {attribute}='{ground}' interactable='false'/>")!.Copy(Canvas.Create().Object).Get<Button>()!;
        var (box, label) = (button.Object.Get<Box>()!, button.Object.Below<Label>()!);
        Assert.Equal((Styles.Get<Color>("grey"), Styles.Get<Color>("off")), (box.Plain, label.Color));
        button.Interactable = true;
        Assert.Null(box.Plain);
        Check(ground, label.Color, Middle(ground), Large);
    }

    static void Check(string what, Color letters, Color ground, float least)
    {
        float a = letters.Luminance, b = ground.Luminance;
        float contrast = (MathF.Max(a, b) + 0.05f) / (MathF.Min(a, b) + 0.05f);
        Assert.True(contrast >= least, $"{what} has a contrast of {contrast:0.00}, not {least}");
    }

    /// The colour behind the text. For a gradient, that is its middle.
    static Color Middle(string ground)
    {
        if (!ground.StartsWith("loud")) return Styles.Get<Color>(ground);
        var colors = Styles.Get<Gradient>(ground).Colors;
        return Color.Lerp(colors[0], colors[^1], 0.5f);
    }
}
