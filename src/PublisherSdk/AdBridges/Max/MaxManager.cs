using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Managers;
using Aldervane.Ads.Services;

namespace Corrowin.Ads.Max;

/// The main mediator's start. Only once that is done it hears of consents.
public sealed class MaxManager(MaxAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : ProviderManager(adapter, privacyFlagsService, demandConfig)
{
    bool IsActive => Initialized && IsProviderEnabled();

    public override ProviderType GetProviderType() => ProviderType.MAX;

    public override void SetInitialized()
    {
        base.SetInitialized();
        SetDataSharingConsentStatus(PrivacyFlagsService.GetDataSharingConsentStatus());
    }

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

    public override void SetDataSharingConsentStatus(bool consentStatus)
    {
        if (IsActive) adapter.SetDataSharingConsentStatus(consentStatus);
    }

    /// A text that is no member's name says nothing.
    public override GdprConsentStatus GetGdprConsentStatus() =>
        IsActive && adapter.GetGdprConsentStatus() is var text && Enum.GetNames<GdprConsentStatus>().Contains(text) ? Enum.Parse<GdprConsentStatus>(text) : GdprConsentStatus.UNKNOWN;

    public override string GetCountry() => IsActive ? adapter.GetCountry() : "";

    public override void ShowMediationDebugger()
    {
        if (IsActive) adapter.ShowMaxMediationDebugger();
    }
}
