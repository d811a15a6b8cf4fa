using System.Numerics;
using SkiaSharp;
using Stage;

public class LabelTests : StageTest
{
    readonly Label label;

    public LabelTests()
    {
        label = SceneObject.Flat("label").Add<Label>();
        Symbols.Define(3, new("Star", Color.Parse("#F5B83D")));
        (label.Size, label.Align) = (30, Alignment.TopLeft);
        label.Rectangle.Size = new(10_000, 1000);
    }

    [Theory]
    [InlineData("<b>Bold</b> and <i>slanted</i>", "Bold and slanted")]
    [InlineData("<color=#50AF8F><size=120%>A</size></color>", "A")]
    [InlineData("one<br>two", "one\ntwo")]
    [InlineData("a < b, <3 and <unknown> stay", "a < b, <3 and <unknown> stay")]
    [InlineData("<sprite=3> 12 <sprite=3 color=#4E5772>", "\uFFFC 12 \uFFFC")]
    [InlineData("</voffset>lost end, <b>lost start", "lost end, lost start")]
    [InlineData("<b", "<b")]
    public void Tags_are_read_and_everything_else_is_text(string source, string shown)
    {
        label.Text = source;
        Assert.Equal(shown, label.PlainText);
        label.Rich = false;
        Assert.Equal(source, label.PlainText);
    }

    [Fact]
    public void A_text_fits_into_the_width_it_asks_for()
    {
        foreach (string text in new[] { "", "i", "Marigold Finch", "12 450", "Gartengestaltungswettbewerb für Anfänger", "حديقة الزهور" })
        {
            label.Text = text;
            label.Rectangle.Width = label.PreferredWidth;
            Assert.Equal(1, label.LineCount);
        }
    }

    [Theory]
    [InlineData("one two three", "one |two |three")]
    [InlineData("one <nobr>two three</nobr>", "one |two three")]
    [InlineData("one two\u00A0three", "one |two\u00A0three")]
    [InlineData("one\n\ntwo\n", "one\n|\n|two\n|")]
    [InlineData("garden-party", "garden-|party")]
    [InlineData("arrose puis remplis-en", "arrose |puis |remplis-en")]
    [InlineData("庭園の、小道", "庭園|の、|小道")]
    public void Lines_end_between_words(string text, string lines)
    {
        label.Text = text;
        string[] wanted = lines.Split('|');
        label.Rectangle.Width = wanted.Max(Width) + 1;
        Assert.Equal(wanted, Enumerable.Range(0, label.LineCount).Select(i => label.PlainText[label.Line(i).Start..label.Line(i).End]));

        float Width(string line)
        {
            var other = SceneObject.Flat().Add<Label>();
            (other.Size, other.Text) = (30, line);
            return other.PreferredWidth;
        }
    }

    [Fact]
    public void The_last_line_isnt_a_single_word_unless_it_is_being_typed()
    {
        (label.Text, label.Align) = ("You have seeds that can’t wait to grow.", Alignment.Left);
        label.Rectangle.Width = label.PreferredWidth - 10;
        Assert.Equal((2, "can’t wait to grow."), (label.LineCount, label.PlainText[label.Line(1).Start..]));
        label.Rich = false;
        Assert.Equal("grow.", label.PlainText[label.Line(1).Start..]);
    }

    [Fact]
    public void Lines_in_the_middle_are_about_as_long_as_each_other()
    {
        (label.Text, label.Align) = ("You have seeds that can’t wait to grow.", Alignment.Center);
        label.Rectangle.Width = label.PreferredWidth * 0.8f;
        Assert.Equal((2, "can’t wait to grow."), (label.LineCount, label.PlainText[label.Line(1).Start..]));
    }

    [Fact]
    public void A_word_longer_than_the_line_is_broken_and_shrunk_instead_where_that_is_allowed()
    {
        label.Text = "Gartengestaltungswettbewerb";
        label.Rectangle.Size = new(200, 40);
        Assert.True(label.LineCount > 1);
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, 8, 30);
        Assert.Equal(1, label.LineCount);
        Assert.InRange(label.CaretAt(label.Text.Length).X, 80, 100.5f);
    }

    /// The caret can't stand behind a letter that was cut off.
    [Fact]
    public void A_text_that_was_made_smaller_until_it_fits_isnt_cut_as_well()
    {
        (label.Text, label.AutoSize, label.MinSize, label.MaxSize, label.Wrap, label.CanTruncate) = ("Buttons", true, 8, 30, false, true);
        for (int width = 60; width < 130; width++)
        {
            label.Rectangle.Size = new(width, 40);
            Assert.True(label.CaretAt(label.Text.Length).X > 0, $"cut at a width of {width}");
        }
    }

    [Fact]
    public void The_caret_finds_every_letter_again()
    {
        label.Rich = false;
        label.Rectangle.Size = new(260, 400);
        foreach (string text in new[] { "Two lines of <b>text</b> with blanks   ", "حديقة 12 الزهور في الربيع", "a👩‍🌾é b\nnext\n" })
        {
            label.Text = text;
            int[] starts = System.Globalization.StringInfo.ParseCombiningCharacters(text);
            foreach (int index in starts)
            {
                if (label.LineOf(index) != label.LineOf(Math.Max(0, index - 1))) continue;
                // Where two directions meet, two places in the text share one on the screen.
                var caret = label.CaretAt(index);
                Assert.Equal(caret.X, label.CaretAt(label.IndexAt(caret.Center)).X, 0.01f);
            }
            Assert.Equal(text.Length, label.IndexAt(label.CaretAt(text.Length).Center));
        }
        label.Text = "start and end";
        Assert.Equal((0, 13), (label.IndexAt(new(-float.MaxValue, 0)), label.IndexAt(new(float.MaxValue, 0))));
    }

    [Fact]
    public void A_text_of_two_directions_stays_within_its_width()
    {
        (label.Text, label.Size) = ("حديقة الزهور الجميلة في الربيع (Maple 12, 3.5) مع الكثير من الورود", 24);
        for (int width = 100; width < 300; width += 10)
        {
            label.Rectangle.Width = width;
            for (int line = 0; line < label.LineCount; line++)
            {
                var (start, end) = label.Line(line);
                end = start + label.PlainText[start..end].TrimEnd().Length;
                Assert.All(label.Cover(start, end), area => Assert.InRange(area.XMax, -width / 2f, width / 2f + 0.1f));
            }
        }
    }

    [Fact]
    public void A_text_that_runs_to_the_left_is_cut_there_also_when_it_begins_with_a_number()
    {
        (label.Text, label.Wrap, label.CanTruncate, label.Rectangle.Width) = ("12 حديقة الزهور الجميلة في الربيع", false, true, 200);
        float ellipsis = label.Cover(1, label.Line(0).End).Min(static area => area.XMin) + 100;
        Assert.InRange(ellipsis, 10, 50);
    }

    [Fact]
    public void Links_are_found_where_they_stand()
    {
        label.Text = "Read the <link=\"terms\"><u>terms</u></link> first";
        var (start, end) = (label.CaretAt(9), label.CaretAt(14));
        Assert.Equal("terms", label.LinkAt((start.Center + end.Center) / 2));
        Assert.Null(label.LinkAt(start.Center - new Vector2(5, 0)));
        Assert.Null(label.LinkAt(end.Center + new Vector2(5, 0)));
    }

    [Fact]
    public void A_cut_text_stays_inside_and_shows_no_half_lines()
    {
        label.Text = "Carnations, marigolds, tulips and a great many other flowers that nobody counts";
        label.Rectangle.Size = new(300, 80);
        label.CanTruncate = true;
        Assert.Equal(2, label.LineCount);
        Assert.True(label.Line(1).End < label.Text.Length);
        var extent = label.Extent(new(0, 0, 300, 80));
        Assert.InRange(extent.Right, 300, 320);
        Assert.True(label.IsTruncated);
        label.Text = "Carnations";
        Assert.False(label.IsTruncated);
    }

    /// Lines of equal length would leave less room for the text.
    [Fact]
    public void A_cut_text_says_as_much_as_it_can()
    {
        (label.Text, label.Align, label.CanTruncate) = ("You have seeds that can’t wait to grow.", Alignment.Center, true);
        label.Rectangle.Size = new(label.PreferredWidth * 0.8f, label.PreferredHeight);
        Assert.StartsWith("You have seeds that can’t", label.PlainText[..label.Line(0).End]);
    }

    [Fact]
    public void Whatever_players_write_can_be_set_drawn_and_pointed_at()
    {
        string[] pieces =
        [
            "a", "Gart", " ", "\n", "\t", "\r\n", "1", ".", "שלום", "ديقة", "12", "庭園", "🌻", "👩‍🌾",
            "\uFE0F", "\u0301", "\uD83C", "\uDF3B", "\u200B", "\u200F", "\0", "…", "\uE000",
            "<b>", "</b>", "<size=300%>", "<size=0>", "</size>", "<sprite=3>", "<nobr>", "<link=x>", "<color=", "<br>",
        ];
        var random = new Random(7);
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        for (int i = 0; i < 2000; i++)
        {
            label.Text = string.Concat(random.GetItems(pieces, random.Next(12)));
            (label.Wrap, label.CanTruncate, label.AutoSize, label.Rich) = (random.Next(2) == 0, random.Next(2) == 0, random.Next(4) == 0, random.Next(4) > 0);
            label.Rectangle.Size = new(random.Next(-5, 300), random.Next(-5, 200));
            try
            {
                label.Draw(surface.Canvas, SKRect.Create(label.Rectangle.Width, label.Rectangle.Height));
                label.Extent(SKRect.Create(label.Rectangle.Width, label.Rectangle.Height));
                for (int at = 0; at <= label.PlainText.Length; at++) label.CaretAt(at);
                label.IndexAt(new(random.Next(-50, 50), random.Next(-50, 50)));
                label.LinkAt(new(random.Next(-50, 50), random.Next(-50, 50)));
                _ = label.Cover(0, label.PlainText.Length).Count();
            }
            catch (Exception exception)
            {
                string text = string.Join(" ", label.Text.Select(c => ((int)c).ToString("X4")));
                Assert.Fail($"\"{text}\" {label.Wrap} {label.CanTruncate} {label.AutoSize} {label.Rich} {label.Rectangle.Size}: {exception}");
            }
        }
    }

    [Fact]
    public void A_picture_takes_the_place_of_an_icon_in_texts_that_are_there_already()
    {
        Symbols.Define(77, new("Star"));
        var canvas = Canvas.Create();
        (canvas.ReferenceSize, canvas.OwnSize) = (new(60, 60), (60, 60));
        var text = SceneObject.Flat("text", canvas.Object).Add<Label>();
        (text.Rectangle.Size, text.Size, text.Align, text.Text) = (new(60, 60), 40, Alignment.Center, "<sprite=77 color=#4E5772>");
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        surface.Canvas.Clear(SKColors.Red);
        Symbols.Define(77, new(Picture: new(surface.Snapshot())));
        using var shown = canvas.ToImage(60, 60);
        Assert.Equal(SKColors.Red, shown.PeekPixels().GetPixelColor(30, 30));
    }
}
