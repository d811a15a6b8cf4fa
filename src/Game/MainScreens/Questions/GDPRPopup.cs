namespace Hollyrest;

/// Asks whether others may learn how the player plays. Either answer counts.
public class GDPRPopup : Panel
{
    readonly Label legalText = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        // It is named once, where the link stands.
        string cookies = StringConstants.Legal.WeUseCookies.Replace(StringConstants.Legal.PrivacyPolicy, "").Replace("[insert link]", LegalLinks.PrivacyPolicy());
        legalText.Text = $"{cookies}<br><br>{StringConstants.Legal.ByClickingAccept}";
    }

    public void OnAcceptPressed() => Answer(true);
    public void OnDenyPressed() => Answer(false);

    /// It can't be put aside.
    public override void OnClosePressed() { }

    void Answer(bool isGranted)
    {
        var settings = Engine.Get<SettingsManager>();
        settings?.SetConsentGranted(isGranted);
        settings?.SetGDPRGranted(isGranted);
        settings?.SetGDPRShown();
        base.OnClosePressed();
    }
}
