namespace Hollyrest;

/// The terms of service, until the player accepts them.
public class TermsOfServiceLayout : Layout
{
    const string File = SaveKeys.Paths.TermsOfServiceFileName, Accepted = SaveKeys.TermsOfService.Accepted;

    readonly Label label = null!;

    ToggleAlpha ToggleAlpha => Get<ToggleAlpha>()!;

    public static bool IsAccepted => LocalStorage.GetFlag(File, Accepted, false);

    public override void SetData(object? data)
    {
        base.SetData(data);
        Object.ActiveSelf = true;
        Get<CanvasGroup>().SetInteractable(true);
        ToggleAlpha.Play(true);
        string green = $"#{GameConstants.Colors.ToHex(Styles.Get<Color>("leafDark"))}";
        var (message, policy) = (StringConstants.Legal.TermsOfServiceMessage, StringConstants.Legal.PrivacyPolicy);
        // German texts use two different words for the privacy policy.
        if (policy == "Datenschutz-Bestimmungen" && !message.Contains(policy)) policy = "Datenschutzrichtlinie";
        label.Text = message.Replace(StringConstants.Legal.TermsOfService, LegalLinks.TermsOfService(green))
            .Replace(policy, LegalLinks.PrivacyPolicy(green, policy));
        EventManager.Invoke(AnalyticsEvent.OnGDPRConsentShown);
        EventManager.Invoke(NUFEvent.OnTOSShown);
    }

    public void OnAccept()
    {
        if (IsAccepted) return;
        LocalStorage.SaveFlag(File, Accepted, true);
        Get<CanvasGroup>().SetInteractable(false);
        ToggleAlpha.Play(false);
        ToggleAlpha.Sequence?.With(this).Then(Clear);
        EventManager.Invoke(AnalyticsEvent.OnGDPRConsentGiven);
        EventManager.Invoke(NUFEvent.OnTOSAccepted);
    }

    public override void Clear()
    {
        base.Clear();
        ToggleAlpha.Set(false);
        Object.ActiveSelf = false;
    }
}
