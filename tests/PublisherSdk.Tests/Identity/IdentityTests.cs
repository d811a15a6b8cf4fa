using Aldervane.Core;

public class IdentityTests : SdkTest
{
    [Fact]
    public void The_packages_know_the_player_from_the_start()
    {
        CorrowinSdk.Start();
        Assert.Null(Users.UserId);
        var heard = new List<string?>();
        Users.OnUserIdChanged += heard.Add;
        Users.UserIdChanged("320");
        CorrowinSdk.Start();
        Assert.Equal("320", Users.UserId);
        Users.UserIdChanged("");
        CorrowinSdk.Start();
        Assert.Null(Users.UserId);
        Assert.Equal(["320"], heard);
    }

    [Fact]
    public void The_packages_hear_of_links_and_ask_for_permissions()
    {
        CorrowinSdk.Start();
        var heard = new List<string>();
        CorePackage.CoreApi!.OnDeepLinkRequested += link => heard.Add(link.Query);
        CorePackage.CoreApi.OnAldervaneSDKInitComplete += () => heard.Add("ready");
        CorePackage.CoreApi.OnSetupDeferred += () => heard.Add("done");
        Frames(2);
        string[] links = ["not a link", "hollyrest://garden?plant=rose", "hollyrest://garden?plant=tulip"];
        foreach (string link in links) CorePackage.CoreApi.NotifyDeeplink(link);
        heard.Add("loaded");
        CorePackage.CoreApi.SetReadyForDeepLinks();
        CorePackage.CoreApi.SetReadyForDeepLinks();
        CorePackage.CoreApi.NotifyDeeplink("hollyrest://store?target=boosts");

        var phone = new Desktop { PromptForPermission = static (permission, answer) => answer(permission == "contacts") };
        IDevice.Current = phone;
        foreach (string permission in (string[])["contacts", "camera"])
            CoreApi.RequestPermission(permission, () => heard.Add($"{permission}: yes"), () => heard.Add($"{permission}: no"));
        Assert.Equal(["ready", "done", "loaded", "?plant=rose", "?plant=tulip", "?target=boosts", "contacts: yes", "camera: no"], heard);
        Assert.Equal((true, false), (CoreApi.CheckPermission("contacts"), CoreApi.CheckPermission("camera")));
    }

    [Fact]
    public void The_packages_hear_when_the_player_looks_away_and_memory_runs_short()
    {
        CorrowinSdk.Start();
        var heard = new List<object>();
        CorePackage.CoreApi!.OnApplicationFocusChanged += hasFocus => heard.Add(hasFocus);
        CorePackage.CoreApi.OnMemoryWarning += level => heard.Add(level);
        Loop.SetFocused(false);
        Loop.RaiseLowMemory();
        Loop.SetFocused(true);
        CorrowinSdk.End();
        Loop.RaiseLowMemory();
        Assert.Equal([false, 15, true], heard);
    }

    [Theory]
    [InlineData("en_US", "en_US")]
    [InlineData("en-US", null)]
    [InlineData("english_US", null)]
    [InlineData("en_US\n", null)]
    [InlineData(null, null)]
    public void The_game_says_in_which_language_it_speaks(string? told, string? known)
    {
        CorrowinSdk.Start();
        CorePackage.CoreApi!.SetGameLocale(told);
        Assert.Equal(known, AldervaneServiceFactory.GetService<GameLocaleProvider>().GameLocale);
        Assert.Equal(known is null ? 1 : 0, TakeErrors().Count);
    }

    [Fact]
    public void What_the_player_says_of_himself_is_known_though_nobody_has_listened()
    {
        CorrowinSdk.Start();
        Assert.False(CorePackage.CoreApi!.UserEmailExists);
        CorePackage.CoreApi.SetUserData("Anna", "anna@example.com", null, null);
        Assert.True(CorePackage.CoreApi.UserEmailExists);
    }

    [Fact]
    public void Packages_share_what_one_of_them_provides()
    {
        var first = ProvidersApi.SetupProvider<IClockProvider>();
        Assert.Null(first.Get());
        var clock = new DefaultClock();
        Assert.Null(ProvidersApi.SetupProvider<IClockProvider>(clock).Get());
        ProvidersApi.SetupProvider<IClockProvider>(clock, isOverride: true);
        Assert.Same(clock, first.Get());
    }

    [Fact]
    public void Whoever_helps_the_player_knows_his_device()
    {
        var facts = NativeInfo.GetInfoDictionary();
        Assert.Equal(18, facts.Count);
        Assert.DoesNotContain(facts["device_model"], static letter => letter is ' ' or ',' || char.IsUpper(letter));
        Assert.Equal((IDevice.Current.DeviceId, "UNAVAILABLE"), (facts["device_id"], facts["mac_address"]));
        Assert.Matches("^[a-z]+$", facts["language"]);
    }

    static UserIdProvider Users => AldervaneServiceFactory.GetService<UserIdProvider>();
}
