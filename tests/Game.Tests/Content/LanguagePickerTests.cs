using Hollyrest;
using Kinloft.Client.Services;
using LocalStorage = Hollyrest.LocalStorage;

public class LanguagePickerTests : PlayingTest
{
    [Fact]
    public void Who_confirms_another_language_gets_the_game_anew_in_it()
    {
        Engine.Get<LocManager>()!.ChangeUserLanguage(0);
        bool isRestarted = false;
        EventManager.AddListener(EngineEvent.Restart, (object? _) => isRestarted = true);
        var row = LanguageSettingsHelper.CreateLanguageData()!;
        Assert.Equal(["English", "Español", "Français", "Deutsch"], row.DropdownValues!);

        row.DropdownValueChanged!(3, "Deutsch");
        Tap("Not now");
        Until(static () => Canvas.PopupCount == 0);
        Assert.Equal(("en", false), (LocalStorage.GetGlobalFlag<string>("UserLanguage"), isRestarted));

        GameSettingsAnalyticsData? told = null;
        EventManager.AddListener(AnalyticsEvent.OnGameSettingsChanged, settings => told = settings as GameSettingsAnalyticsData);
        row.DropdownValueChanged(3, "Deutsch");
        Tap("Yes");
        Until(() => isRestarted);
        Assert.Equal(("de", "de"), (LocalStorage.GetGlobalFlag<string>("UserLanguage"), DeviceInfo.Instance.Locale));
        Assert.Equal("de", told?.Language);
    }
}
