namespace Hollyrest;

/// The language among the settings: the player chooses one, confirms, and the game starts again in it.
public static class LanguageSettingsHelper
{
    /// Null while there are no languages to choose from.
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
