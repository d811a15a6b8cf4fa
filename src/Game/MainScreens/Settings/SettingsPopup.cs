namespace Hollyrest;

/// Popup with the settings, support and legal links. SettingsManager creates its rows.
public class SettingsPopup : Panel
{
    readonly SettingsLogInPill facebook = null!, google = null!;
    readonly SettingsItemGroup contacts = null!, notifications = null!;
    readonly SettingsItemGroup language = null!, audioMusic = null!, audioSfx = null!, support = null!, cache = null!;
    readonly SettingsItemGroup termsOfService = null!, privacyPolicy = null!, cpra = null!, deleteAccount = null!;

    readonly Label designerUILabel = null!, versionLabel = null!;

    /// Groups of rows. A group is hidden when none of its rows is shown.
    readonly List<SceneObject> groups = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if ((data as SettingsData ?? Engine.Get<SettingsManager>()?.GetSettingsData()) is not { } settings) return;
        (Layout View, SettingsItemData? Row)[] rows =
        [
            (facebook, settings.Facebook),
            (google, settings.Google),
            (contacts, settings.Contacts),
            (notifications, settings.Notifications),
            (language, settings.Language),
            (audioMusic, settings.AudioMusic),
            (audioSfx, settings.AudioSfx),
            (support, settings.Support),
            (cache, settings.Cache),
            (termsOfService, settings.TermsOfServiceData),
            (privacyPolicy, settings.PrivacyPolicyData),
            (cpra, settings.CpraData),
            (deleteAccount, settings.DeleteAccount),
        ];
        foreach (var (view, row) in rows) view.SetData(row);
        foreach (var group in groups) group.ActiveSelf = group.AllBelow<SettingsItemGroup>(inactive: true).Any(static row => row.Object.ActiveSelf);
        designerUILabel.Text = TextFormat.FormatLabelled(settings.DesignerID?.Name, settings.DesignerID?.Info);
        versionLabel.Text = settings.Version?.Name ?? "";
    }

    public override void Open() => _ = Engine.Get<PushNotificationManager>()?.CheckSupport();

    public override void Close() => SettingsManager.SendAnalytics();

    public override void HandleLink(string link) { }
}
