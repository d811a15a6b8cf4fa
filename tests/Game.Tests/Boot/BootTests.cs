using Aldervane;
using Aldervane.Core;
using Aldervane.Core.Models;
using Hollyrest;
using Kinloft.Client.Services;
using Stage;
using LocalStorage = Hollyrest.LocalStorage;

public class BootTests : PlayingTest
{
    static void Restart()
    {
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Until(static () => Engine.IsRunning && Canvas.IsTopScreen(Screens.LandingScreen));
    }

    [Fact]
    public void Ten_restarts_in_a_row_leave_nothing_over()
    {
        Restart();
        var (before, gardens) = (Count(), Gardens());
        for (int i = 0; i < 10; i++) Restart();
        var after = Count();
        // A challenge that has ended during the restarts changes the feed, and with it the number of objects.
        Assert.True(before == after || gardens != Gardens(), $"{before} became {after}");

        static string Gardens() => string.Join(' ', ChallengeUtils.GetLive().Select(static one => one.Id));

        static (int, int, int) Count()
        {
            Frames(120);
            return (Scene.All<Component>(inactive: true).Count(), Engine.Instance!.Object.Components.Count, Scene.Roots.Count);
        }
    }

    [Fact]
    public void A_start_that_a_restart_cuts_short_is_not_timed()
    {
        int timed = 0;
        void Count() => timed++;
        EventManager.AddListener(AnalyticsEvent.OnInitialBootComplete, Count);
        End();
        var boot = Bootstrap.Begin();
        Until(() => boot.CurrentState >= Bootstrap.State.Login);
        EventManager.Invoke(EngineEvent.Restart);
        Arrive();
        EventManager.RemoveListener(AnalyticsEvent.OnInitialBootComplete, Count);
        Assert.Equal(0, timed);
    }

    [Fact]
    public void Each_feature_is_heard_once_whatever_is_open()
    {
        Show<NurseryScreen>();
        var heard = Scene.All<Component>(inactive: true).Select(static one => one.GetType()).Where(IsController);
        var all = typeof(AudioManager).Assembly.GetTypes().Where(IsController);
        Assert.Equal(all.OrderBy(static type => type.Name), heard.OrderBy(static type => type.Name));
        EventManager.Invoke(AudioEvent.OnChallengeResults);
        Until(static () => Scene.All<SoundSource>().Any(static source => source is { Name: "challengeResultAudio", IsPlaying: true }));

        static bool IsController(Type type) => type.Name.EndsWith("AudioController");
    }

    /// Presses the given buttons wherever they appear, until the first screen is open. Returns each popup or screen with the button that was pressed.
    static List<string> Answer(params string[] buttons)
    {
        var asked = new List<string>();
        Until(() =>
        {
            if (!Engine.IsLoaded || CanvasManager.Instance is not { } canvas || Engine.IsRunning && canvas.IsTopScreen(Screens.LandingScreen))
                return Engine.IsRunning;
            var words = CanvasManager.Top?.AllBelow<Label>().Where(label => buttons.Contains(label.Text));
            if (words?.FirstOrDefault(static label => label.Object.Above<Button>() is { CanReact: true }) is not { } button) return false;
            asked.Add($"{CanvasManager.Top!.Name}: {button.Text}");
            button.Object.Above<Button>()!.Press();
            return false;
        });
        return asked;
    }

    [Fact]
    public void New_players_are_asked_for_the_terms_and_their_consent_and_never_again()
    {
        int player = AuthServices.UserId;
        Server.Controls.SetSetting("is_GDPR", "true");
        End();
        Folders.Data += " of somebody else";
        Bootstrap.Begin();
        Assert.Equal(["LoadingScreen: Accept", "GDPRPopup: Deny"], Answer("Accept", "Deny"));
        Assert.NotEqual(player, AuthServices.UserId);
        Assert.False(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
        Assert.Equal(PlayerConsentStatus.Revoked, CorePackage.ConsentApi!.GetStatus(PlayerConsentData.Gdpr));

        End();
        // An answer to the consent question that was given on another device, such as this refusal, applies here without another question.
        Preferences.Remove("Corrowin.PlayerProfile.GdprConsent");
        Loop.UtcNow = Loop.UtcNow.AddDays(1);
        Bootstrap.Begin();
        Assert.Empty(Answer("Accept", "Deny"));
        Assert.False(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
        Assert.Equal(PlayerConsentStatus.Revoked, CorePackage.ConsentApi!.GetStatus(PlayerConsentData.Gdpr));
    }

    [Fact]
    public void Nobody_outside_hears_of_players_who_have_not_said_yes()
    {
        using var outside = new FaultyServer(static _ => new(503));
        var settings = CommonConfig.GetConfig();
        settings.Services = outside.Url;
        try
        {
            Assert.Equal((0, false), (Begin("Deny"), CorePackage.ConsentApi!.GetStatus(PlayerConsentData.Gdpr).IsGranted));
            Frames(120, 0.5);
            Assert.Equal(0, outside.Arrived);

            Assert.Equal((0, true), (Begin("Accept"), CorePackage.ConsentApi.GetStatus(PlayerConsentData.Gdpr).IsGranted));
            Until(() => outside.Arrived > 0);
        }
        finally { settings.Services = null; }

        // Starts the game on a new device and waits 30 seconds before answering the consent question. Returns the number of requests sent until then.
        int Begin(string answer)
        {
            End();
            Folders.Data += " of somebody else";
            Bootstrap.Begin();
            Until(static () =>
            {
                var canvas = Engine.IsLoaded ? CanvasManager.Instance : null;
                canvas?.TopScreen?.Below<TermsOfServiceLayout>()?.OnAccept();
                return canvas?.TopPopup?.Get<GDPRPopup>() is { IsAnimating: false };
            });
            Frames(60, 0.5);
            int asked = outside.Arrived;
            Tap(answer);
            Until(static () => Engine.IsRunning);
            return asked;
        }
    }

    [Fact]
    public void Where_nobody_is_asked_for_his_consent_nobody_waits_for_it()
    {
        using var outside = new FaultyServer(static _ => new(503));
        var settings = CommonConfig.GetConfig();
        Server.Controls.SetSetting("is_GDPR", "false");
        End();
        Folders.Data += " of somebody else";
        settings.Services = outside.Url;
        try
        {
            Bootstrap.Begin();
            Assert.Equal(["LoadingScreen: Accept"], Answer("Accept", "Deny"));
            Until(() => outside.Arrived > 0);
        }
        finally { settings.Services = null; }
    }

    [Fact]
    public void An_old_version_is_told_of_a_newer_one_and_a_very_old_one_goes_no_further()
    {
        Server.Controls.SetSetting("latest_version", "99.1");
        End();
        Bootstrap.Begin();
        Assert.Equal(["SuggestedUpdatePopup: Later"], Answer("Later"));

        Server.Controls.SetSetting("latest_required_version", "99.0");
        End();
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance?.IsTopPopup<ForcedUpdatePopup>() == true);
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Frames(600);
        Assert.Equal((true, false), (Canvas.IsTopPopup<ForcedUpdatePopup>(), Engine.IsRunning));
    }
}
