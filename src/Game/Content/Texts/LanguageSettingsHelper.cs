namespace Hollyrest;

/// The language entry among the settings. Once the player has confirmed a new language, the game restarts.
public static class LanguageSettingsHelper
{
    public static SettingsItemData? CreateLanguageData()
    {
        if (Engine.Get<LocManager>()?.LanguageSettings is not { } settings) return null;
        return new()
        {
            Name = StringConstants.Localization.Language,
            Info = settings.UserCurrentLanguage,
            ActionText = StringConstants.Change,
            RefreshAction = CreateLanguageData,
            DropdownValues = [.. settings.GetAvailableLanguages.Select(Loc.Get)],
            DropdownValueChanged = OnLanguageDropdownValueChanged,
            DefaultDropdownSelectedValue = settings.UserCurrentLanguageIndex,
        };
    }

    public static void OnLanguageDropdownValueChanged(int listIndex, string listValue) =>
        CanvasManager.Instance?.PushPopup<LanguageConfirmPopup>(new LanguageConfirmData
        {
            Title = StringConstants.Localization.LanguageConfirmPopupTitle,
            Details = string.Format(StringConstants.Localization.LanguageConfirmPopupDescription, listValue),
            OnAccept = HandleLanguageConfirmPopupAccept,
            OnClose = HandleLanguageConfirmPopupClose,
            SelectedLanguage = listValue,
            SelectedLanguageIndex = listIndex,
        });

    public static void HandleLanguageConfirmPopupAccept(int languageIndex)
    {
        Engine.Get<LocManager>()?.ChangeUserLanguage(languageIndex);
        CanvasManager.Instance?.CloseCurrentPopup();
        SettingsManager.SendAnalytics();
        EventManager.Invoke(EngineEvent.Restart);
    }

    public static void HandleLanguageConfirmPopupClose() => CanvasManager.Instance?.CloseCurrentPopup();
}
