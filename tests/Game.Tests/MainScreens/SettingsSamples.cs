using Hollyrest;

sealed class SettingsSamples : Samples
{
    public SettingsSamples() => Add("LanguageConfirmPopup", static () => new LanguageConfirmData
    {
        Details = string.Format(StringConstants.Localization.LanguageConfirmPopupDescription, StringConstants.Localization.German),
    });
}
