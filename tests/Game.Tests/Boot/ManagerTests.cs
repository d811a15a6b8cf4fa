using Hollyrest;
using Kinloft.Common;
using Stage;
using Tollmere;

public class ManagerTests : GameTest
{
    [Fact]
    public void Whatever_waits_for_an_answer_takes_no_taps_and_never_for_long()
    {
        var manager = Engine.Add<PendingBlockManager>();
        var blocker = canvas.PendingBlocker.Get<PendingBlocker>()!;
        List<string> done = [];
        bool isUnderWay = true;
        manager.BlockWhile(() => isUnderWay, () => done.Add("first"));
        manager.BlockWhile(static () => throw new InvalidOperationException(), () => done.Add("second"));
        manager.BlockWhile(static () => true, () => done.Add("third"), timeOut: 5);

        Frames(60);
        Assert.True(blocker.IsBlocking);
        isUnderWay = false;
        Frames(2);
        Assert.Equal(["first", "second"], done);
        Frames(60 * 6);
        Assert.Equal((3, false), (done.Count, blocker.IsBlocking));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Whoever_shifts_the_clock_sees_by_how_much()
    {
        var folder = Directory.CreateTempSubdirectory();
        Folders.Data = folder.FullName;
        Engine.Add<TimeManager>();
        Frames(2);
        Assert.Empty(Counters());

        DebugMenu.Do("Time/Hours/Add + 1 Hours");
        Frames(2);
        DebugMenu.Do("Time/Hours/Add + 1 Hours");
        Assert.Contains("01:00:00", Assert.Single(Counters()).Object.Get<Label>()!.Text);
        DebugMenu.Do("Time/Reset");
        folder.Delete(recursive: true);

        IEnumerable<TimeCounter> Counters() => canvas.Layers.Root.Object.AllBelow<TimeCounter>();
    }

    [Fact]
    public void A_tooltip_goes_by_itself_or_with_the_next_tap()
    {
        var manager = Engine.Add<TooltipManager>();
        int forAMoment = manager.ShowTooltip(new() { Text = "Here" }, hideAfterSeconds: 3, removeOnTouchAnywhere: false);
        int untilTap = manager.ShowTooltip(new() { Text = "There" }, hideAfterSeconds: 0, removeOnTouchAnywhere: true);
        Finger.Tap(new System.Numerics.Vector2(100, 100));
        Assert.True(manager.HasTooltip(untilTap), "it was still on its way in");

        Frames(60);
        Finger.Tap(new System.Numerics.Vector2(100, 100));
        Frames(2);
        Assert.Equal((true, false), (manager.HasTooltip(forAMoment), manager.HasTooltip(untilTap)));
        Frames(60 * 3);
        Assert.False(manager.HasTooltip(forAMoment));
        Assert.Empty(canvas.Layers.PopupsOverlay.Object.Children);
    }

    [Fact]
    public void The_tap_that_takes_a_tooltip_away_counts_for_what_lies_below_and_may_lead_to_another_screen()
    {
        var screen = canvas.Layers.Screens.Object;
        var button = Templates.Parse("<Button style='loud' text='Elsewhere' size='2000 3000'/>")!.Copy(screen).Get<Button>()!;
        button.Pressed = () => screen.ActiveSelf = false;
        Engine.Add<TooltipManager>().ShowTooltip(new() { Text = "Here" }, hideAfterSeconds: 0, removeOnTouchAnywhere: true);
        var tooltip = canvas.Layers.PopupsOverlay.Object.AllBelow<TooltipPopup>().Single();
        // A tooltip that follows its target is a child of the target's screen.
        tooltip.Object.SetParent(screen);
        Frames(60);

        Finger.Tap(tooltip.Object.AllBelow<Label>().First());
        Assert.False(screen.ActiveSelf);
        Frames(60);
        screen.ActiveSelf = true;
        Assert.Empty(screen.AllBelow<TooltipPopup>());
    }

    [Fact]
    public void A_permission_is_asked_for_once_and_only_granted_by_a_yes()
    {
        var folder = Directory.CreateTempSubdirectory();
        Folders.Data = folder.FullName;
        Engine.Add<AndroidDeviceManager>();
        int granted = 0;
        AndroidDeviceManager.RequestPermission("contacts", () => granted++);
        Answer("No");
        AndroidDeviceManager.RequestPermission("photos", () => granted++);
        Answer("Yes");
        AndroidDeviceManager.RequestPermission("photos", () => granted++);
        AndroidDeviceManager.RequestPermission("contacts", () => granted++);
        Assert.Equal((2, 0), (granted, canvas.PopupCount));
        folder.Delete(recursive: true);

        void Answer(string text)
        {
            Frames(60);
            Finger.Tap(canvas.TopPopup!.AllBelow<Label>().First(label => label.Text == text));
            Frames(60);
        }
    }

    [Fact]
    public void Every_call_says_which_device_it_comes_from_and_whether_it_takes_notices()
    {
        var folder = Directory.CreateTempSubdirectory();
        Folders.Data = folder.FullName;
        Assert.Contains("&c_push_enabled=False&", Describe());
        IDevice.Current.RequestPermission("notifications", static _ => { });
        Assert.Contains("&c_push_enabled=True&", Describe());
        Assert.Contains($"&c_android_id={IDevice.Current.DeviceId}", Describe());
        Assert.Contains($"&c_os={Uri.EscapeDataString(Aldervane.NativeInfo.GetOSVersionShort())}&", Describe());
        folder.Delete(recursive: true);

        static string Describe() => new AppDeviceInfo(320, "Verrow", BuildType.Debug).ToQueryString();
    }

    [Fact]
    public void Without_a_network_the_player_hears_of_it_but_not_of_every_short_gap()
    {
        Engine.Add<ConnectionManager>();
        Frames(30, seconds: 1);
        Machine.NetworkOverride = Reachability.None;
        Frames(4, seconds: 1);
        Machine.NetworkOverride = null;
        Frames(20, seconds: 1);
        Assert.Equal(0, canvas.ErrorPopupCount);

        Machine.NetworkOverride = Reachability.None;
        Frames(11, seconds: 1);
        Assert.Equal(1, canvas.ErrorPopupCount);
        canvas.CloseErrorPopup();
        Frames(15, seconds: 1);
        Assert.Equal(0, canvas.ErrorPopupCount);
        Frames(10, seconds: 1);
        Assert.Equal(1, canvas.ErrorPopupCount);
    }

    [Fact]
    public void A_picture_that_the_server_still_makes_is_no_bad_line_but_one_that_stands_still_is()
    {
        ClaimMainThread();
        double begins = 60;
        using var server = new FaultyServer(request => request.Path.EndsWith("clientcheck") ? new() : new(200, "a rose") { Delay = begins, StallAfter = 2 });
        (EnvironmentSettings.OwnServer, AssetManager.SlowDownloadMs) = (server.Url, -1);
        Loader.StallTimeout = Loader.FirstByteTimeout = TimeSpan.FromMinutes(5);
        Engine.Add<ConnectionManager>();
        // Once the server has begun to send, the clock stops until the game has received something.
        var time = new NetworkTime(server, () => Loop.Now > begins + 1 && AssetManager.HasNoSlowDownloadStarted);
        _ = PackageCreator.CreateCDNPackage("rose").Load();
        time.Pass(static () => Loop.Now > 30, seconds: 0.1);
        Assert.InRange(server.Arrived, 4, 30);
        Assert.Equal(0, canvas.ErrorPopupCount);

        time.Pass(() => canvas.ErrorPopupCount > 0, seconds: 0.1);
        Assert.InRange(Loop.Now, begins, begins + 20);
        Package.ClearPendingLoads();
    }
}
