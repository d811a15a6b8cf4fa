using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Kinloft.Client.Config;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Provides the game's texts in the player's language. They come from a file that ships with the game, and from the content once it is loaded.
public partial class LocManager : Component
{
    readonly Dictionary<string, string?> cachedStrings = [];

    Dictionary<string, string> offlineStrings = [];

    public LocData Data { get; } = new();
    public LanguageSettings LanguageSettings { get; } = new();

    public override void OnCreate()
    {
        Templates.Translate = LocalizedLabel.Translate;
        TextIcons.Define();
        this.Listen(LanguageEvents.OnUserLangChanged, OnUserLanguageChanged);
        this.Listen(GameEvent.OnGameDataChanged, OnGameDataChanged);
        AddTools();
        LoadOfflineStringsFile();
        LanguageSettings.DetectDeviceLanguage();
        ImageLoader.Language = LanguageSettings.UserCurrentLanguage;
    }

    public override void OnDestroy() => Data.Close();

    /// Returns the key between underscores for a missing text.
    public string this[string key]
    {
        get
        {
            string? text = Find(key);
            if (text is null && !Data.IsOpen) Output.Warn("Localization: not found result, return base key " + key);
            text ??= Loc.Missing(key);
            LogDisplayed(key, text);
            return text;
        }
    }

    [return: NotNullIfNotNull(nameof(fallback))]
    public string? Get(string key, string? fallback) => Find(key) ?? fallback;

    public string? GetFormatString(string key, string? fallback)
    {
        if (!cachedStrings.TryGetValue(key, out string? text)) cachedStrings[key] = text = Get(key, fallback);
        return text;
    }

    public bool TryGetOfflineString(string key, [NotNullWhen(true)] out string? value) => offlineStrings.TryGetValue(key, out value);

    string? Find(string key) => Data.IsOpen ? Data[key] : offlineStrings.GetValueOrDefault(key);

    public void LoadOfflineStringsFile()
    {
        string file = $"Localization/client_strings_{LanguageSettings.UserCurrentLanguageFullCode}.json";
        offlineStrings = Loader.LoadJsonObject<Dictionary<string, string>>(file) ?? offlineStrings;
        cachedStrings.Clear();
    }

    void OnGameDataChanged(object? data)
    {
        if (data is GameData content)
            Data.Set(content.EconData.EconFiles.Find(static file => file.Name.Equals(EngineConstants.DBName, StringComparison.OrdinalIgnoreCase))?.LocalPath);
    }

    // ---- the player's language ----

    /// Changes the language. Texts on the screen stay as they are until the game restarts.
    public void ChangeUserLanguage(int index)
    {
        string before = LanguageSettings.UserCurrentLanguageFullCode;
        LanguageSettings.ChangeUserLanguage(index);
        if (LanguageSettings.UserCurrentLanguageFullCode != before) UpdateDeviceInfo();
    }

    /// Makes the server respond in the player's language, and fetches the configuration again.
    public void UpdateDeviceInfo()
    {
        KinloftServices.SetDeviceLocale(LanguageSettings.UserCurrentLanguageFullCode[..2]);
        ConfigService.UpdateConfig();
    }

    void OnUserLanguageChanged()
    {
        LoadOfflineStringsFile();
        Run(SetRemoteFlag());
    }

    /// Saves the language on the server as soon as the player is signed in.
    IEnumerator SetRemoteFlag()
    {
        yield return Wait.Until(static () => AuthServices.UserId != 0);
        LanguageSettings.SetRemoteFlag();
    }
}
