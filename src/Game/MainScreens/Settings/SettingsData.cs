namespace Hollyrest;

/// The rows of the settings popup. Rows that are null aren't shown.
public sealed record SettingsData
{
    public SettingsItemData? Facebook { get; init; }
    public SettingsItemData? Google { get; init; }
    public SettingsItemData? Contacts { get; init; }
    public SettingsItemData? Notifications { get; init; }
    public SettingsItemData? Language { get; init; }
    public SettingsItemData? AudioMusic { get; init; }
    public SettingsItemData? AudioSfx { get; init; }
    public SettingsItemData? Support { get; init; }
    public SettingsItemData? Cache { get; init; }
    public SettingsItemData? TermsOfServiceData { get; init; }
    public SettingsItemData? PrivacyPolicyData { get; init; }
    public SettingsItemData? CpraData { get; init; }
    public SettingsItemData? DeleteAccount { get; init; }
    public SettingsItemData? DesignerID { get; init; }
    public SettingsItemData? Version { get; init; }
}
