using Hollyrest;

sealed class SettingsSamples : Samples
{
    public SettingsSamples()
    {
        Add("LanguageConfirmPopup", static () => new LanguageConfirmData
        {
            Details = string.Format(StringConstants.Localization.LanguageConfirmPopupDescription, StringConstants.Localization.German),
        });
        Add("SettingsPopup", static () => new SettingsData
        {
            Facebook = new() { Name = StringConstants.SSO.SignInWithFacebook, ButtonAction = Nothing },
            Google = new() { Name = "Google", Info = StringConstants.SSO.Linked, ActionText = StringConstants.SSO.SignOut, IsLinked = true, ButtonAction = Nothing },
            Contacts = new() { Name = "Contacts", Info = "Not linked", ActionText = "Sync", ButtonAction = Nothing },
            Notifications = new() { Name = "Notifications", Info = StringConstants.On, ToggleValue = true, ButtonAction = Nothing },
            Language = Language,
            AudioMusic = new() { Name = StringConstants.Settings.Music, Info = "70%", SliderValue = 0.7f },
            AudioSfx = new() { Name = StringConstants.Settings.Sound, Info = "45%", SliderValue = 0.45f },
            Support = new() { Name = StringConstants.Settings.Support, Info = StringConstants.Settings.NeedHelp, BadgeValue = 1, ButtonAction = Nothing },
            Cache = new() { Name = StringConstants.Settings.Cache, Info = "212.40 MB", ActionText = StringConstants.Settings.Clear, ButtonAction = Nothing },
            TermsOfServiceData = new() { Name = StringConstants.Legal.TermsOfService, ButtonAction = Nothing },
            PrivacyPolicyData = new() { Name = StringConstants.Legal.PrivacyPolicy, ButtonAction = Nothing },
            CpraData = new() { Name = StringConstants.Legal.CPRAButton, ButtonAction = Nothing },
            DeleteAccount = new() { Name = StringConstants.Account.DeleteAccount, ButtonAction = Nothing },
            DesignerID = new() { Name = StringConstants.Settings.DesignerIDLabel, Info = "20418837" },
            Version = new() { Name = "Version: 1.9.0" },
        }, ("little", new SettingsData { Language = Language }));
    }

    static SettingsItemData Language => new() { Name = "Language", DropdownValues = ["English", "Español", "Français", "Deutsch"] };

    static void Nothing() { }
}
