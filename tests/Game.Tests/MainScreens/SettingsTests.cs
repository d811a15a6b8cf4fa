using Hollyrest;
using Stage;

public class SettingsTests : PlayingTest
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
