using Hollyrest;
using Kinloft.Client.Config;
using Stage;

public class SettingsPopupTests : PlayingTest
{
    [Fact]
    public void The_cache_is_measured_and_cleared()
    {
        WholeFile.Write(Path.Combine(Folders.Data, "images", "rose"), new byte[3 << 19]);
        SettingsManager.ShowSettingsPopup();
        Tap("Clear");
        Until(static () => Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == "0 MB"));
        Assert.False(File.Exists(Path.Combine(Folders.Data, "images", "rose")));
    }

    [Fact]
    public void Who_changes_his_mind_about_the_language_finds_the_old_one_chosen()
    {
        SettingsManager.ShowSettingsPopup();
        Until(static () => Canvas.TopPopup?.Below<DropDown>() is not null && !Canvas.TopPopup.Get<Panel>()!.IsAnimating);
        Canvas.TopPopup!.Below<DropDown>()!.Chosen = 3;
        Tap("Not now");
        Until(static () => Canvas.IsTopPopup("SettingsPopup") && !Canvas.TopPopup!.Get<Panel>()!.IsAnimating);
        Assert.Equal(0, Canvas.TopPopup!.Below<DropDown>()!.Chosen);
    }

    [Fact]
    public void An_account_elsewhere_is_connected_and_left_again()
    {
        SettingsManager.ShowSettingsPopup();
        Tap("Continue with Google");
        Until(static () => Canvas.IsTopPopup("AccountPopup"));
        Canvas.TopPopup!.Below<TextField>()!.Text = "Ines";
        Tap("Continue");
        Until(static () => Canvas.IsTopPopup("SettingsPopup") && Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == StringConstants.SSO.Linked));
        // The other popup still lies above it while it leaves.
        Frames(30);
        Tap("Google");
        Tap("signOutButton");
        Tap("Continue with Google");
        Until(static () => Canvas.IsTopPopup("AccountPopup"));
    }

    [Fact]
    public void A_volume_at_its_left_end_switches_off_until_it_is_moved_again()
    {
        ConfigService.Config["audio_feature_enabled"] = "true";
        List<bool> toggles = [];
        var audio = Engine.Get<AudioManager>()!;
        EventManager.AddListener(AudioEvent.OnMusicToggle, () => toggles.Add(audio.MusicEnabled));
        SettingsManager.ShowSettingsPopup();
        Until(static () => Canvas.TopPopup?.Below<Slider>() is not null);
        foreach (float volume in (float[])[0, 0.25f, 0.5f])
        {
            Canvas.TopPopup!.Below<Slider>()!.Value = volume;
            Frames(2);
            Assert.Equal((volume, volume > 0), (audio.MusicVolume, audio.MusicEnabled));
            Assert.Contains(Canvas.TopPopup.AllBelow<Label>(), label => label.Text == (volume > 0 ? $"{volume * 100}%" : "Off"));
        }
        Assert.Equal([false, true], toggles);
    }

    [Fact]
    public void Consent_can_be_taken_back_at_any_time()
    {
        Canvas.OpenPopup("CPRAPopup");
        Until(static () => !Canvas.TopPopup!.Get<Panel>()!.IsAnimating);
        Finger.Tap(Canvas.TopPopup!.Below<Toggle>()!);
        Frames(2);
        Assert.False(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == StringConstants.Legal.OptedOut);
        End();
        Begin();
        Assert.False(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
    }
}
