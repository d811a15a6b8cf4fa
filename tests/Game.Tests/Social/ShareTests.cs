using Hollyrest;
using Stage;

public class ShareTests : GameTest
{
    /// Share sheet that records what it receives.
    sealed class Friends : IShareSheet
    {
        public List<(string Text, int Width, int Height)> Got { get; } = [];

        /// Ends when the player has chosen whom to share with.
        public Task Choice { get; set; } = Task.CompletedTask;

        public async Task<(ShareResult Result, string Target)> Share(string text, Picture? picture = null)
        {
            await Choice;
            Got.Add((text, picture?.Width ?? 0, picture?.Height ?? 0));
            return (ShareResult.Shared, "");
        }

        public Task<(ShareResult Result, string Target)> ShareFile(string file)
        {
            Files.Add(File.ReadAllText(file));
            return Task.FromResult((ShareResult.Shared, ""));
        }

        public List<string> Files { get; } = [];
    }

    readonly Friends friends = new();
    int finished;

    public ShareTests()
    {
        ClaimMainThread();
        // Keeps the test away from the pictures of whoever runs it.
        Gallery.Folder = "";
        IShareSheet.Current = friends;
        canvas.Listen(UIEvent.OnShareFinished, () => finished++);
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
    }

    static DesignScreenshotData Garden(float score) => new(7, "Maximiliane von der Wiesenburg-Rosenheim", 1, score, "https://renders.example/7/1024/1.jpg");

    [Fact]
    public void A_garden_with_all_its_stars_goes_out_in_a_frame()
    {
        SwitchLanguage("de");
        Complete(DesignScreenshotManager.Share<ShareDesignLayout>(Garden(5)));
        Assert.Equal(("", 1024, 1194), Assert.Single(friends.Got));
        Assert.Equal((1, 0), (finished, Canvas.All.Count(static one => one.OwnSize is not null)));
    }

    [Theory]
    [InlineData(true, "https://renders.example/7/1024/1.mp4", "video")]
    [InlineData(true, "", "picture")]
    [InlineData(false, "https://renders.example/7/1024/1.mp4", "picture")]
    public void The_servers_picture_of_a_garden_goes_out_or_its_video(bool areWanted, string video, string shared)
    {
        Kinloft.Client.Config.ConfigService.Config["share_challenge_as_animation"] = areWanted ? "true" : "false";
        var garden = Garden(4.5f) with { VideoKey = video };
        AtomicFile.Write(PackageCreator.CreateRenderImagePackage($"{garden.ImageKey}?dss=4.5&sharing=true", null).Local!, "picture"u8.ToArray());
        if (video.Length > 0) AtomicFile.Write(PackageCreator.CreateVideoPackage($"{video}?dss=4.5&sharing=true", null).Local!, "video"u8.ToArray());
        Complete(DesignScreenshotManager.Share(garden));
        Kinloft.Client.Config.ConfigService.Config.Clear();
        Assert.Equal((shared, 1), (Assert.Single(friends.Files), finished));
    }

    [Fact]
    public void A_video_that_stays_away_says_so()
    {
        Kinloft.Client.Config.ConfigService.Config["share_challenge_as_animation"] = "true";
        Complete(DesignScreenshotManager.Share(Garden(4.5f) with { VideoKey = "http://127.0.0.1:9/none.mp4" }));
        Kinloft.Client.Config.ConfigService.Config.Clear();
        Assert.Equal((0, 1), (friends.Files.Count, finished));
        Assert.Contains(canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == StringConstants.Sharing.PictureNotLoaded);
        TakeErrors();
    }

    [Fact]
    public void A_picture_in_a_file_goes_out_as_it_is_and_nothing_can_be_pressed_meanwhile()
    {
        string file = Path.Combine(Folders.Cache, "garden.png");
        AtomicFile.Write(file, Picture.Broken.ToPng());
        Engine.Add<DesignScreenshotManager>();
        Engine.Add<PendingBlockManager>();
        var choice = new TaskCompletionSource();
        friends.Choice = choice.Task;
        EventManager.Invoke(UIEvent.OnShareLocalImage, file);
        Assert.True(canvas.Layers.GlobalInputBlocker.ActiveSelf && canvas.PendingBlocker.ActiveSelf);
        choice.SetResult();
        Complete(Finished());
        Assert.Equal("", Assert.Single(friends.Got).Text);
        Frames(1);
        Assert.False(canvas.Layers.GlobalInputBlocker.ActiveSelf || canvas.PendingBlocker.ActiveSelf);

        async Task Finished() => await Wait.While(() => finished == 0);
    }

    [Fact]
    public void What_was_offered_for_sharing_goes_once_the_player_has_read_where_the_picture_is()
    {
        IShareSheet.Current = new DesktopShare();
        var popup = canvas.OpenPopup<ShareTopDesignPopup>(Samples.For("ShareTopDesignPopup")[0].Data)!;
        Frames(60);
        // A file with the name of the picture folder makes saving fail.
        string folder = Path.Combine(Folders.Data, Product.Name);
        AtomicFile.Write(folder, []);
        Complete(ShareAndRead());
        Assert.Equal(popup, canvas.TopPopup);
        Assert.NotEmpty(TakeErrors());

        File.Delete(folder);
        Complete(ShareAndRead());
        Assert.Equal(0, canvas.PopupCount);

        async Task ShareAndRead()
        {
            popup.Get<ShareTopDesignPopup>()!.OnSharePressed();
            await Wait.Until(() => canvas.TopPopup != popup);
            await Wait.Seconds(1);
            canvas.CloseCurrentPopup();
            await Wait.Seconds(1);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_picture_that_stays_away_lets_go_and_says_so(bool isRefused)
    {
        var answer = isRefused ? Task.FromException(new IOException("lost")) : new TaskCompletionSource().Task;
        ImageLoader.Request = (_, address, _) =>
        {
            var lost = new Package(address) { Cache = Package.CacheSetting.None, ProcessMethod = _ => answer };
            _ = lost.Load();
            return lost;
        };
        Complete(DesignScreenshotManager.Share<ShareDesignLayout>(Garden(5)));
        Assert.Equal((0, 1), (friends.Got.Count, finished));
        Assert.Contains(canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == StringConstants.Sharing.PictureNotLoaded);
        TakeErrors();
    }
}
