using Aldervane.Attribution;
using Aldervane.Core.Models;

public class AttributionTests : SdkTest, IInstallTracker
{
    readonly List<string> told = [];
    Action<int>? tellValue;

    void IInstallTracker.Start(string appToken, bool isProduction, Action<int> onConversionValueChanged)
    {
        told.Add($"start {appToken}");
        tellValue = onConversionValueChanged;
    }

    void IInstallTracker.Track(string eventToken, IReadOnlyDictionary<string, string> parameters) =>
        told.Add($"{eventToken} {parameters.GetValueOrDefault("user_id")} {parameters.GetValueOrDefault("device_token")}".Trim());
    void IInstallTracker.AddSessionParameter(string key, string value) => told.Add(key);
    void IInstallTracker.SetPushToken(string token) => told.Add($"push {token}");
    void IInstallTracker.RequestTrackingPermission(Action<TrackingPermission> answer) => answer(TrackingPermission.Denied);
    void IInstallTracker.SetDataSharing(bool isAllowed) => told.Add($"sharing {isAllowed}");

    void Start(string tokens = """appTokenAndroid="app" setPropsTokenAndroid="props" setUserIdTokenAndroid="user" """)
    {
        IInstallTracker.Current = this;
        Connect("http://127.0.0.1:1", ("AdjustConfig", $"<AdjustConfig {tokens}/>"));
        CorrowinSdk.Start();
        Frames(2);
    }

    string Take()
    {
        string all = string.Join(',', told);
        told.Clear();
        return all;
    }

    static void SetUserId(string? id) => AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged(id);
    static void SetDeviceToken(string token) => AldervaneServiceFactory.GetService<DeviceTokenProvider>().DeviceTokenChanged(token);

    [Fact]
    public void The_network_hears_what_is_new_once_the_player_has_said_yes()
    {
        Start();
        SetUserId("a b&c");
        SetDeviceToken("t");
        ((DesktopPushMessages)IPushMessages.Current).Connect();
        Frames(5);
        Assert.Empty(told);
        PlayerConsentData.Gdpr.Provider!.SetGranted(true);
        Frames(5);
        Assert.Equal($"context_install,sharing True,start app,push {IDevice.Current.DeviceId},props  t,user a%20b%26c t", Take());

        AttributionPackage.AttributionApi!.Track("garden", new Dictionary<string, string> { ["user_id"] = "somebody else" });
        Assert.Equal("garden a%20b%26c t", Take());

        SetUserId("a b&c");
        SetUserId(null);
        SetDeviceToken("t");
        tellValue!(4);
        PlayerConsentData.DataSharing.Provider!.SetGranted(false);
        Assert.Equal("sharing False", Take());
        PlayerConsentData.Gdpr.Provider.SetGranted(false);
        SetUserId("7");
        Assert.Empty(told);

        PlayerConsentData.Gdpr.Provider.SetGranted(true);
        Assert.Equal("user 7 t", Take());
        Start();
        Assert.Equal(("context_install,sharing False,start app", 4), (Take(), Preferences.Get("Aldervane.Attribution.SkanConversionValue", 0)));
    }

    [Fact]
    public void Who_says_yes_after_all_is_told_of_at_once()
    {
        PlayerConsentData.Gdpr.Provider?.SetGranted(false);
        Preferences.Set("Corrowin.PlayerProfile.GdprConsent", 0);
        Preferences.Set("AldervaneProfile.UserId", "7");
        Preferences.Set("Aldervane.Analytics.DeviceToken", "t");
        Start();
        Frames(5);
        Assert.Empty(told);
        PlayerConsentData.Gdpr.Provider!.SetGranted(true);
        Frames(5);
        Assert.Equal("context_install,sharing True,start app,props  t,user 7 t", Take());
    }

    [Fact]
    public void Without_all_tokens_nothing_is_told()
    {
        Preferences.Set("Corrowin.PlayerProfile.GdprConsent", 1);
        Start("""appTokenAndroid="app" setPropsTokenAndroid="props" appTokeniOS="app" setPropsTokeniOS="props" setUserIdTokeniOS="user" """);
        SetUserId("7");
        Frames(5);
        Assert.Empty(told);
    }

    public override void Dispose()
    {
        base.Dispose();
        IInstallTracker.Current = new DesktopInstallTracker();
    }
}
