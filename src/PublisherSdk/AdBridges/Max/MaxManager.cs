using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Managers;
using Aldervane.Ads.Services;

namespace Corrowin.Ads.Max;

/// Initialises the main mediator and passes the player's consents on to it.
public sealed class MaxManager(MaxAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : DeferredConsentProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.MAX;

    public override void GrantGdprConsent()
    {
        if (IsActive) adapter.GrantGdprConsent();
    }

    public override void RevokeGdprConsent()
    {
        if (IsActive) adapter.RevokeGdprConsent();
    }

    public override void SetGdprConsent(bool consentStatus)
    {
        if (consentStatus) GrantGdprConsent();
        else RevokeGdprConsent();
    }

    /// Returns UNKNOWN for a text that isn't the name of an enum member.
    public override GdprConsentStatus GetGdprConsentStatus() =>
        IsActive && adapter.GetGdprConsentStatus() is var text && Enum.GetNames<GdprConsentStatus>().Contains(text)
            ? Enum.Parse<GdprConsentStatus>(text)
            : GdprConsentStatus.UNKNOWN;

    public override string GetCountry() => IsActive ? adapter.GetCountry() : "";

    public override void ShowMediationDebugger()
    {
        if (IsActive) adapter.ShowMaxMediationDebugger();
    }
}
