using Hollyrest;
using SkiaSharp;
using Stage;

public class ImageLoaderTests : StageTest
{
    static readonly Func<ImageLoader.AssetFormat, string, string, Package> usual = ImageLoader.Request;

    readonly ImageLoader loader;
    readonly List<(string Path, Package Package, TaskCompletionSource<object?> Answer)> asked = [];
    readonly List<string> told = [];

    public ImageLoaderTests()
    {
        ImageLoader.Request = (format, key, folder) =>
        {
            var answer = new TaskCompletionSource<object?>();
            var package = new Package($"{key}/{folder}")
            {
                Cache = Package.CacheSetting.None,
                ProcessMethod = async package => package.Data = await answer.Task,
            };
            asked.Add((package.Address, package, answer));
            _ = package.Load();
            return package;
        };
        loader = Templates.Parse("<ImageLoader><Image field='image'/></ImageLoader>")!.Copy(Canvas.Create().Object).Get<ImageLoader>()!;
        // The first frame installs the synchronisation context: from here on, awaits continue on this thread, within frames.
        Loop.Step();
        (loader.OnImageLoadStart, loader.OnImageLoaded, loader.OnError) = (() => told.Add("start"), () => told.Add("loaded"), () => told.Add("error"));
    }

    public override void Dispose()
    {
        (ImageLoader.Request, ImageLoader.Language, ImageLoader.IsLocalized) = (usual, "", static _ => false);
        base.Dispose();
    }

    static Picture Draw() => new(SKImage.Create(new SKImageInfo(4, 4)));
    Picture? Shown => loader.Object.Below<Image>()!.Picture;

    void Answer(int index, object? picture)
    {
        if (picture is Exception failure) asked[index].Answer.SetException(failure);
        else asked[index].Answer.SetResult(picture);
        Frames(20);
    }

    [Fact]
    public void Only_the_picture_asked_for_last_shows()
    {
        var (first, second) = (Draw(), Draw());
        loader.SetData("rose");
        loader.SetData("tulip");
        loader.SetData("tulip");
        Assert.Equal(["rose/", "tulip/"], asked.Select(static one => one.Path));
        Answer(1, second);
        Answer(0, first);
        Assert.Same(second, Shown);
        Assert.Equal(["start", "start", "loaded"], told);
        Frames(120);
        Assert.True(asked[0].Package.ReferenceCount == 0 && asked[1].Package.ReferenceCount == 1);
        loader.SetData(null);
        Assert.Null(Shown);
        Frames(130);
        Assert.True(asked[1].Package.IsDestroyed);
    }

    [Fact]
    public void Whoever_waits_for_two_pictures_hears_of_the_end_when_both_show()
    {
        var other = Templates.Parse("<ImageLoader><Image field='image'/></ImageLoader>")!.Copy(loader.Object.Parent).Get<ImageLoader>()!;
        ImageLoader[] both = [loader, other];
        bool? hasBoth = null;
        loader.OnImageLoaded = other.OnImageLoaded = () =>
        {
            if (!both.Any(static one => one.IsPending)) hasBoth ??= both.All(static one => one.HasImage);
        };
        loader.SetData("rose");
        other.SetData("tulip");
        // Both images arrive between the same two frames.
        asked[1].Answer.SetResult(Draw());
        Answer(0, Draw());
        Assert.True(hasBoth);
    }

    [Fact]
    public void A_picture_that_was_just_let_go_is_there_at_once()
    {
        loader.SetData("rose");
        Answer(0, Draw());
        var other = Templates.Parse("<Image><With><ImageLoader/></With></Image>")!.Copy(loader.Object.Parent).Get<ImageLoader>()!;
        loader.Clear();
        Frames(30);
        other.SetData("rose");
        Assert.True(other.HasImage && other.Object.Get<Image>()!.Enabled);
        Frames(130);
        Assert.Single(asked);
        Assert.False(asked[0].Package.IsDestroyed);
    }

    [Fact]
    public void What_is_destroyed_holds_no_picture_any_more()
    {
        loader.SetData("rose");
        Answer(0, Draw());
        loader.Object.Destroy();
        Frames(130);
        Assert.True(asked[0].Package.IsDestroyed);
    }

    [Fact]
    public void What_rests_holds_no_picture_that_the_cache_has_dropped()
    {
        var picture = ShowForAMoment();
        Frames(150);
        GC.Collect();
        Assert.False(picture.TryGetTarget(out _));

        WeakReference<Picture> ShowForAMoment()
        {
            ImageLoader.Request = static (_, key, _) =>
            {
                var package = new Package(key) { ProcessMethod = static package => Task.FromResult(package.Data = Draw()) };
                _ = package.Load();
                return package;
            };
            loader.SetData("rose");
            Frames(5);
            var shown = new WeakReference<Picture>(Shown!);
            loader.Rest();
            return shown;
        }
    }

    [Fact]
    public void A_picture_that_rests_is_let_go_and_comes_back_when_it_is_to_be_seen()
    {
        loader.SetData("rose");
        Answer(0, Draw());
        loader.Object.ActiveSelf = false;
        loader.Rest();
        Frames(130);
        Assert.True(asked[0].Package.IsDestroyed && !loader.HasImage);

        loader.Object.ActiveSelf = true;
        Frames(2);
        Answer(1, Draw());
        Assert.Equal(("rose/", true), (asked[1].Path, loader.HasImage));

        // The view may request the same image again without knowing that the loader has released it.
        loader.Object.ActiveSelf = false;
        loader.Rest();
        loader.Object.ActiveSelf = true;
        loader.SetData("rose");
        Assert.True(loader.HasImage);
    }

    [Theory]
    [InlineData("its owner")]
    [InlineData("content")]
    public void Without_one_for_the_language_the_common_picture_shows(string whoKnows)
    {
        (loader.Localized, loader.ImageSize, ImageLoader.Language) = (whoKnows == "its owner", 256, "fr");
        ImageLoader.IsLocalized = key => whoKnows == "content" && key == "logo";
        loader.SetData("logo");
        Answer(0, new FileNotFoundException());
        Answer(1, Draw());
        Assert.Equal(["logo/256/fr", "logo/256"], asked.Select(static one => one.Path));
        Assert.NotNull(Shown);
        Assert.DoesNotContain("error", told);
        Frames(130);
        Assert.Equal(0, asked[0].Package.ReferenceCount);
        TakeErrors();
    }

    [Fact]
    public void A_picture_that_cannot_be_had_leaves_nothing_and_says_so()
    {
        loader.SetData("gone");
        Answer(0, new IOException());
        Assert.Null(Shown);
        Assert.Equal(["start", "error", "loaded"], told);
        TakeErrors();
        loader.SetData(5f);
        Assert.Contains(TakeErrors(), static error => error.Contains("Invalid Type"));
    }
}
