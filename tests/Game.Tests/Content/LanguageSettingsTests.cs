using Hollyrest;
using Stage;

public class LanguageSettingsTests : StorageTest
{
    readonly LanguageSettings settings = new();

    string Start(string device)
    {
        Machine.Culture = new(device);
        settings.DetectDeviceLanguage();
        return settings.UserCurrentLanguageFullCode;
    }

    [Theory]
    [InlineData("es-ES", "esMX", 1, true, false)]
    [InlineData("de-AT", "deDE", 3, false, false)]
    [InlineData("it-IT", "enUS", 0, false, true)]
    public void A_new_player_reads_the_devices_language_or_else_English(string device, string language, int index, bool isLatin, bool usesSuffix)
    {
        Assert.Equal(language, Start(device));
        Assert.Equal((index, isLatin, usesSuffix), (settings.UserCurrentLanguageIndex, settings.IsOnLatinLanguage, settings.UsesTimeSuffix));
    }

    [Fact]
    public void What_the_player_has_chosen_stays_whatever_the_device_speaks_later()
    {
        var heard = new List<string>();
        foreach (var e in Enum.GetValues<LanguageEvents>()) EventManager.AddListener(e, (object? language) => heard.Add($"{e} {language}"));
        Start("es-MX");
        settings.ChangeUserLanguage(3);
        settings.ChangeUserLanguage(4);
        settings.ChangeUserLanguage("it");
        LocalStorage.GlobalFlags = null;
        Assert.Equal("deDE", Start("fr-FR"));
        Assert.Equal(["OnDeviceLangFirstDetected esMX", "OnUserLangChanged esMX", "OnUserLangChanged deDE", "OnDeviceLangChanged deDE"], heard);
        Assert.Equal(("de_DE", "de-DE", "fr"),
            (settings.UserCurrentLanguageUnderscoreFullCodes, settings.UserCurrentLanguageDashFullCodes, settings.DeviceLanguage));
    }

    public override void Dispose()
    {
        EventManager.Clear();
        base.Dispose();
    }
}
