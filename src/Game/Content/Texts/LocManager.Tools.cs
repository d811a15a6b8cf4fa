using static Tollmere.Log;

namespace Hollyrest;

// For developers and translators: while the log shows the localization, each text is in it once when it comes up.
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

    /// Letters that the font lacks would stand out.
    static void ShowSpecialCharacters() => CanvasManager.Instance?.OpenPopup<DebugMessagePopup>(
        string.Join('\n', Loader.LoadCSV(Path.Combine(Folders.Resources, "Data/csv/SpecialCharacters.csv")).SelectMany(static row => row)));

    void LocalizeKey(string key)
    {
        string text = this[key];
        LogChannel((text == Loc.Missing(key) ? "Key is not localized, returned value: " : "Value: ") + text, Channel.Localization);
    }

    void NoteDisplayed(string key, string text)
    {
        if (!IsActive(Channel.Localization) || debugQueue.Contains(key)) return;
        if (debugQueue.Count == DebugStringsCap) debugQueue.Dequeue();
        debugQueue.Enqueue(key);
        LogChannel($"Key: {key}, String: {text}", Channel.Localization);
    }
}
