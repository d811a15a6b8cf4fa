using Hollyrest;
using SkiaSharp;
using Stage;

public class TextIconTests : PlayingTest
{
    const int Sheet = 28504, SomePicture = 32468;

    /// Index of an icon that the sheet doesn't contain.
    const int Unlisted = 6;

    /// Draws a text that consists of the icon. Returns a PNG file.
    static byte[] Draw(string icon = GameConstants.Icons.coin)
    {
        var canvas = Stage.Canvas.Create();
        (canvas.ReferenceSize, canvas.OwnSize) = (new(60, 60), (60, 60));
        var text = SceneObject.Flat("text", canvas.Object).Add<Label>();
        (text.Rectangle.Size, text.Size, text.Align, text.Text) = (new(60, 60), 40, Alignment.Center, icon);
        using var image = canvas.ToImage(60, 60);
        canvas.Object.DestroyNow();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    void BeginWith(int sheet)
    {
        Server.Controls.SetSetting("spritesheet_override", "true");
        Server.Controls.SetSetting("spritesheet_asset_id", $"{sheet}");
        End();
        Begin();
    }

    [Fact]
    public void The_server_changes_the_icons_inside_texts_by_a_sheet_of_the_right_size()
    {
        Symbols.Define(Unlisted, new("Anchor", Color.Black));
        byte[] usual = Draw(), unlisted = Draw($"<sprite={Unlisted}>");
        Assert.NotEqual(usual, unlisted);
        BeginWith(SomePicture);
        string error = "";
        Until(() => (error = string.Concat(TakeErrors())).Length > 0);
        Assert.Contains("does not match source file size", error);
        Assert.Equal(usual, Draw());
        BeginWith(Sheet);
        Until(() => !Draw().SequenceEqual(usual));
        Assert.Equal(unlisted, Draw($"<sprite={Unlisted}>"));
    }
}
