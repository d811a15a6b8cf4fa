namespace Hollyrest;

/// The languages of the game, and the one that the player has chosen. The choice starts with the device's language and is shared by all players of the device.
public class LanguageSettings
{
    const string DeviceFlag = "DeviceLanguage", UserFlag = "UserLanguage";

    /// In the order of the language menu. The first one is the default, for devices whose language isn't available.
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

    /// Two-letter code, such as en.
    public string UserCurrentLanguage => LocalStorage.GetGlobalFlag(UserFlag, GetDeviceLanguage());

    public string UserCurrentLanguageFullCode => (Current ?? Default).FullCode;
    public string UserCurrentLanguageUnderscoreFullCodes => (Current ?? Default).FullCodeUnderscored;

    /// Culture name for numbers and dates, such as en-US.
    public string UserCurrentLanguageDashFullCodes => (Current ?? Default).FullCodeDashed;
    public int UserCurrentLanguageIndex => Array.IndexOf(languages, Current ?? Default);

    public bool IsDefault => Current == Default;

    /// Whether the name of a plant's rarity or collection follows the noun, as in Spanish.
    public bool IsOnLatinLanguage => Current?.IsLatinLanguage ?? false;

    /// Whether the day of a month is written as in 2nd.
    public bool UsesTimeSuffix => Current?.UsesTimeSuffix ?? false;

    /// Two-letter codes, in the order of the language menu.
    public IReadOnlyList<string> GetAvailableLanguages => [.. languages.Select(static language => language.Code)];

    static string GetDeviceLanguage() => Machine.Culture.TwoLetterISOLanguageName;

    /// Selects the device's language on the first start. Later changes on the device are only reported, so that the player's choice stays.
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

    /// Saves the language on the server, among the player's flags.
    public void SetRemoteFlag() => RemoteStorage.SetFlag("localization", "languageCode", UserCurrentLanguageUnderscoreFullCodes);
}
