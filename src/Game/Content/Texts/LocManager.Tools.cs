using static Tollmere.Log;

namespace Hollyrest;

// Debug tools for translators. While the log channel for localization is active, each text is logged when it is looked up for the first time.
public partial class LocManager
{
    const int DebugStringsCap = 1000;

    readonly Queue<string> debugQueue = new();

    void AddTools()
    {
        DebugMenu.AddButton("System/Localization/Special Characters", ShowSpecialCharacters);
        DebugMenu.AddButton("System/Localization/Log Displayed Strings", static () =>
        {
            foreach (var label in Scene.All<Label>()) LogChannel("String: " + label.Text, Channel.Localization);
        });
        DebugMenu.AddButton("System/Localization/Localize Key", () => LocalizeKey(DebugMenu.InputText ?? ""));
        DebugMenu.AddButton("System/Localization/Next Language", () =>
        {
            int next = LanguageSettings.UserCurrentLanguageIndex + 1;
            LanguageSettingsHelper.HandleLanguageConfirmPopupAccept(next % LanguageSettings.GetAvailableLanguages.Count);
        });
    }

    /// Shows all special characters, to check that the font has them.
    static void ShowSpecialCharacters() => CanvasManager.Instance?.OpenPopup<DebugMessagePopup>(
        string.Join('\n', Loader.LoadCSV(Path.Combine(Folders.Resources, "Data/csv/SpecialCharacters.csv")).SelectMany(static row => row)));

    void LocalizeKey(string key)
    {
        string text = this[key];
        LogChannel((text == Loc.Missing(key) ? "Key is not localized, returned value: " : "Value: ") + text, Channel.Localization);
    }

    void LogDisplayed(string key, string text)
    {
        if (!IsActive(Channel.Localization) || debugQueue.Contains(key)) return;
        if (debugQueue.Count == DebugStringsCap) debugQueue.Dequeue();
        debugQueue.Enqueue(key);
        LogChannel($"Key: {key}, String: {text}", Channel.Localization);
    }
}
