namespace Hollyrest;

/// Lets the player opt out of the sale and sharing of personal data at any time.
public class CPRAPopup : Panel
{
    readonly Label legalText = null!, statusText = null!;
    readonly Toggle pillToggle = null!;

    public override void OnCreate() => pillToggle.Changed = isGranted =>
    {
        // Refresh sets the toggle, too, which isn't an answer by the player.
        if (Engine.Get<SettingsManager>() is not { } settings || settings.IsAdsConsentGranted == isGranted) return;
        settings.SetConsentGranted(isGranted);
        // The consent popup at the start of the game says that its answer can be changed here.
        if (settings.IsGDPRAnswered) settings.SetGDPRGranted(isGranted);
        SetDirty();
    };

    public override void SetData(object? data)
    {
        base.SetData(data);
        string[] paragraphs =
        [
            StringConstants.Legal.CpraLegalDescriptionAdvertising,
            StringConstants.Legal.CpraLegalDescriptionSell,
            StringConstants.Legal.CpraLegalDescriptionMultipleAldervaneApps,
            string.Format(StringConstants.Legal.CpraLegalDescriptionApp, LegalLinks.AboutAds, LegalLinks.AdsInfo),
            string.Format(StringConstants.Legal.CpraLegalDescriptionGPV, LegalLinks.GlobalPrivacy),
        ];
        legalText.Text = string.Join("<br><br>", paragraphs);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isGranted = Engine.Get<SettingsManager>()?.IsAdsConsentGranted ?? true;
        pillToggle.IsOn = isGranted;
        statusText.Text = isGranted ? StringConstants.Legal.OptedIn : StringConstants.Legal.OptedOut;
    }
}
