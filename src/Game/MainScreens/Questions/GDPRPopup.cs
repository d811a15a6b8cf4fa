namespace Hollyrest;

/// Asks for consent to share data with third parties, for analytics and ads.
public class GDPRPopup : Panel
{
    readonly Label legalText = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        // The link shows the policy's name, so the name is removed from the text if it stands there as well.
        string cookies = StringConstants.Legal.WeUseCookies.Replace(StringConstants.Legal.PrivacyPolicy, "").Replace("[insert link]", LegalLinks.PrivacyPolicy());
        legalText.Text = $"{cookies}<br><br>{StringConstants.Legal.ByClickingAccept}";
    }

    public void OnAcceptPressed() => Answer(true);
    public void OnDenyPressed() => Answer(false);

    /// Only an answer closes the popup.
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
