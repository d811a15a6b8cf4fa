using Hollyrest;
using Stage;

public class LocalizedLabelTests() : GameTest(
    ("Pill", """
        <Object size="400 80">
          <With><ContentSizeToText/></With>
          <Label field="textTarget" text="Ok" size="28" wrap="false" anchor="stretch"><With><LocalizedLabel contentSizeToText="#Pill"/></With></Label>
        </Object>
        """))
{
    [Fact]
    public void A_pill_follows_the_length_of_its_text_within_limits()
    {
        var pill = Templates.Create("Pill", canvas.Layers.Object)!;
        var text = pill.Below<LocalizedLabel>()!;
        var label = pill.Below<Label>()!;
        Assert.Equal(("OK", 145, false), (label.Text, pill.Rectangle!.Width, label.AutoSize));
        text.Set("ClaimPrize");
        Assert.Equal(label.PreferredWidth * 1.1f, pill.Rectangle.Width, 0.01f);
        text.Set("LinkYourAccount");
        Assert.Equal((250, true), (pill.Rectangle.Width, label.AutoSize));
        Assert.Equal(240, label.Rectangle.Width);
        text.Set("");
        Assert.Equal(("", 250), (label.Text, pill.Rectangle.Width));
    }

    [Fact]
    public void A_missing_text_stands_out()
    {
        var text = Templates.Create("Pill", canvas.Layers.Object)!.Below<LocalizedLabel>()!;
        text.Set("NobodyWroteThis");
        Assert.Equal("*_NobodyWroteThis_*", text.Get<Label>()!.PlainText);
    }
}
