using Hollyrest;
using Stage;

public class LoadingArtTests : GameTest
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public LoadingArtTests() => Folders.Data = folder.FullName;

    [Theory]
    [InlineData(true, 0, 0, true)]
    [InlineData(true, -1, 1, true)]
    [InlineData(true, 1, 0, false)]
    [InlineData(true, 0, -1, false)]
    [InlineData(false, 0, 0, false)]
    public void Shown_is_what_is_here_whole_and_in_its_time(bool isWhole, int startsInDays, int endsInDays, bool isShown)
    {
        string[] images = ["loading/empty.png", "loading/full.png"];
        foreach (string image in images.Take(isWhole ? 2 : 1)) AtomicFile.Write(Path.Combine(folder.FullName, PackageCreator.ConvertAssetToPath(image)), [1]);
        string art = $$"""{"images":["{{images[0]}}","{{images[1]}}"],"weight":1,"start":{{At(startsInDays)}},"end":{{At(endsInDays)}}}""";
        LocalStorage.SaveFile("loading_screen_manifest", $$"""{"list":[{{art}}]}""", "device");
        Assert.Equal(isShown ? images : null, LoadingArt.Choose()?.Images);
    }

    [Theory]
    [InlineData(750, 1624)]
    [InlineData(1600, 1000)]
    public void Their_garden_covers_the_screen_on_all_its_way_and_shows_as_much_as_it_can(int width, int height)
    {
        canvas.Layers.Canvas.OwnSize = (width, height);
        canvas.Transition(Screens.LoadingScreen);
        Frames(30);
        var screen = canvas.TopScreen!.Rectangle!;
        Assert.All(canvas.TopScreen.AllBelow<ToggleTransformAnim>(), garden =>
        {
            float aside = Math.Abs(garden.Rectangle.AnchoredPosition.X);
            Assert.True(aside > 0);
            Assert.Equal(screen.Width + 2 * aside, garden.Rectangle.Width, 0.1f);
            Assert.Equal(screen.Height, garden.Rectangle.Height, 0.1f);
        });
    }

    static long At(int days) => days == 0 ? 0 : Tollmere.Time.Now + days * 86_400;

    public override void Dispose()
    {
        folder.Delete(recursive: true);
        base.Dispose();
    }
}
