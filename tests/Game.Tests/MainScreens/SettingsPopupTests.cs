using Aldervane.Core;
using Aldervane.Core.Models;
using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;

public class SettingsPopupTests : PlayingTest
{
    [Fact]
    public void The_cache_is_measured_and_cleared_and_a_half_made_garden_stays()
    {
        LocalStorage.SaveFile("designs/garden", "half made");
        AtomicFile.Write(Path.Combine(Folders.Data, "images", "rose"), new byte[3 << 19]);
        SettingsManager.ShowSettingsPopup();
        Until(static () => Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text.EndsWith(" MB")));
        Tap("Clear");
        Until(static () => Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == "0 MB"));
        Assert.False(File.Exists(Path.Combine(Folders.Data, "images", "rose")));
        Assert.True(LocalStorage.GetFile("designs/garden", out _));
        Assert.DoesNotContain(Canvas.TopPopup!.AllBelow<Button>(), static button => button.Object.AllBelow<Label>().Any(static label => label.Text == "Clear"));
        // Another question covers the popup for a moment. The displayed size must not change.
        Canvas.TopPopup!.Below<DropDown>()!.ChosenIndex = 3;
        Tap("Not now");
        Until(static () => Canvas.TopPopup?.Get<SettingsPopup>() is { IsAnimating: false });
        Frames(10);
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == "0 MB");
    }

    [Fact]
    public void Who_changes_his_mind_about_the_language_finds_the_old_one_chosen()
    {
        SettingsManager.ShowSettingsPopup();
        Until(static () => Canvas.TopPopup?.Below<DropDown>() is not null && !Canvas.TopPopup.Get<Panel>()!.IsAnimating);
        Canvas.TopPopup!.Below<DropDown>()!.ChosenIndex = 3;
        Tap("Not now");
        Until(static () => Canvas.IsTopPopup<SettingsPopup>() && !Canvas.TopPopup!.Get<Panel>()!.IsAnimating);
        Assert.Equal(0, Canvas.TopPopup!.Below<DropDown>()!.ChosenIndex);
    }

    [Fact]
    public void An_account_elsewhere_is_connected_and_left_again()
    {
        SettingsManager.ShowSettingsPopup();
        Tap("Continue with Google");
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
        Canvas.TopPopup!.Below<TextField>()!.Text = "Ines";
        Tap("Continue");
        Until(static () => Canvas.IsTopPopup<SettingsPopup>()
            && Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == StringConstants.SSO.Linked));
        // The account popup still covers this one while it closes.
        Frames(30);
        Tap("Sign out");
        Until(static () => Canvas.IsTopPopup<SignOutPopup>());
        Assert.Contains(nameof(SettingsPopup), Canvas.OpenPopups);
        Tap("signOutButton");
        Tap("Continue with Google");
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
    }

    [Fact]
    public void Who_has_his_account_deleted_begins_anew()
    {
        List<string> pages = [];
        CanvasManager.Browse = page => pages.Add(page.AbsolutePath);
        int player = AuthServices.UserId;
        SettingsManager.ShowSettingsPopup();
        Tap("Delete account");
        Tap("Continue");
        Until(static () => Canvas.IsTopPopup<SettingsPopup>());
        Assert.Equal(["/pages/delete"], pages);

        // Customer support deletes the account while the player goes on.
        Server.Controls.Delete(player);
        Canvas.ClearPopupStack();
        Canvas.Transition(nameof(ProfileScreen));
        Until(static () => !Engine.IsRunning);
        ArriveAnew();
        Assert.NotEqual(player, AuthServices.UserId);
        Assert.Equal(35_000, GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Coins));
        TakeErrors();
    }

    [Fact]
    public void A_sign_in_ends_with_one_press_of_Escape()
    {
        SettingsManager.ShowSettingsPopup();
        Tap("Continue with Google");
        Until(static () => Canvas.TopPopup?.Get<AccountPopup>() is { IsAnimating: false });
        Assert.NotNull(TextField.Focused);
        Keyboard.Press(Key.Escape);
        Keyboard.Release(Key.Escape);
        Until(static () => Canvas.IsTopPopup<SettingsPopup>());
        Frames(30);
        Tap("Continue with Google");
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
    }

    [Fact]
    public void A_popup_that_waits_stays_behind_with_the_old_language()
    {
        SettingsManager.ShowSettingsPopup();
        Canvas.QueuePopup(nameof(DeleteAccountPopup));
        Until(static () => Canvas.TopPopup?.Below<DropDown>() is not null && !Canvas.TopPopup.Get<Panel>()!.IsAnimating);
        Canvas.TopPopup!.Below<DropDown>()!.ChosenIndex = 3;
        Tap("Yes");
        Until(static () => !Engine.IsRunning);
        Arrive();
        Frames(60);
        Assert.Equal((0, "Einstellungen"), (Canvas.PopupCount, StringConstants.Settings.SettingsTitle));
    }

    [Fact]
    public void A_volume_at_its_left_end_switches_off_until_it_is_moved_again()
    {
        List<bool> toggles = [];
        var audio = Engine.Get<AudioManager>()!;
        EventManager.AddListener(AudioEvent.OnMusicToggle, () => toggles.Add(audio.MusicEnabled));
        SettingsManager.ShowSettingsPopup();
        Until(static () => Canvas.TopPopup?.Below<Slider>() is not null);
        foreach (float volume in (float[])[0, 0.25f, 0.5f])
        {
            Canvas.TopPopup!.Below<Slider>()!.Value = volume;
            Until(() => Canvas.TopPopup.AllBelow<Label>().Any(label => label.Text == (volume > 0 ? $"{volume * 100}%" : "Off")));
            Assert.Equal((volume, volume > 0), (audio.MusicVolume, audio.MusicEnabled));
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
        Assert.False(CorePackage.ConsentApi!.GetStatus(PlayerConsentData.Gdpr).IsGranted);
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static label => label.Text == StringConstants.Legal.OptedOut);
        End();
        Begin();
        Assert.False(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
    }
}
