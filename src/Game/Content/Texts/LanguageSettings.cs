namespace Hollyrest;

/// The languages of the game and the one that the player reads, which is at first that of the device.
/// All players of a device share it.
public class LanguageSettings
{
    const string DeviceFlag = "DeviceLanguage", UserFlag = "UserLanguage";

    /// In the order in which the player chooses from them. The first one stands in for those that the game doesn't speak.
    static readonly LanguageType[] languages =
    [
        new("en", "US", UsesTimeSuffix: true),
        new("es", "MX", IsLatinLanguage: true),
        new("fr", "FR", IsLatinLanguage: true),
        new("de", "DE"),
    ];

    static LanguageType Default => languages[0];

    LanguageType? Current => languages.FirstOrDefault(language => language.Code == UserCurrentLanguage);

    public string DeviceLanguage => LocalStorage.GetGlobalFlag(DeviceFlag, GetDeviceLanguage());

    /// Two letters, as in all lists of languages.
    public string UserCurrentLanguage => LocalStorage.GetGlobalFlag(UserFlag, GetDeviceLanguage());

    public string UserCurrentLanguageFullCode => (Current ?? Default).FullCode;
    public string UserCurrentLanguageUnderscoreFullCodes => (Current ?? Default).FullCodeUnderscored;

    /// For numbers and dates.
    public string UserCurrentLanguageDashFullCodes => (Current ?? Default).FullCodeDashed;
    public int UserCurrentLanguageIndex => Array.IndexOf(languages, Current ?? Default);

    public bool IsDefault => Current == Default;

    /// Where the name of a plant's rarity or collection follows the noun.
    public bool IsOnLatinLanguage => Current?.IsLatinLanguage ?? false;

    /// Whether the day of a month is written as in 2nd.
    public bool UsesTimeSuffix => Current?.UsesTimeSuffix ?? false;

    /// By their two letters.
    public IReadOnlyList<string> GetAvailableLanguages => [.. languages.Select(static language => language.Code)];

    static string GetDeviceLanguage() => Machine.Culture.TwoLetterISOLanguageName;

    /// A new device's language becomes the player's. Later the player's own choice stays, whatever the device speaks.
    public void DetectDeviceLanguage()
    {
        string detected = GetDeviceLanguage();
        if (LocalStorage.GetGlobalFlag<string>(DeviceFlag) is not { } known)
        {
            LocalStorage.SaveGlobalFlag(DeviceFlag, detected);
            EventManager.Invoke(LanguageEvents.OnDeviceLangFirstDetected, UserCurrentLanguageFullCode);
            ChangeUserLanguage(languages.Any(language => language.Code == detected) ? detected : Default.Code);
        }
        else if (known != detected)
        {
            LocalStorage.SaveGlobalFlag(DeviceFlag, detected);
            EventManager.Invoke(LanguageEvents.OnDeviceLangChanged, UserCurrentLanguageFullCode);
        }
    }

    public void ChangeUserLanguage(string code)
    {
        if (!languages.Any(language => language.Code == code))
        {
            Log.LogError($"The new Lang: {code}, is not in the availableLanguages", Log.Channel.Localization);
            return;
        }
        LocalStorage.SaveGlobalFlag(UserFlag, code);
        EventManager.Invoke(LanguageEvents.OnUserLangChanged, UserCurrentLanguageFullCode);
    }

    public void ChangeUserLanguage(int index)
    {
        if (languages.ElementAtOrDefault(index) is { } language) ChangeUserLanguage(language.Code);
        else Log.LogError($"The new Lang index: {index}, is not in the availableLanguages", Log.Channel.Localization);
    }

    /// For what the server writes to the player.
    public void SetRemoteFlag() => RemoteStorage.SetFlag("localization", "languageCode", UserCurrentLanguageUnderscoreFullCodes);
}
