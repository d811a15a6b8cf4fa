using Aldervane.Ads.Adapters;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Services;

namespace Aldervane.Ads.Managers;

/// Initialises the bidder and passes the player's consents on to it.
public sealed class NimbusManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : DeferredConsentProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.NIMBUS;

    public override void GrantGdprConsent() => SetGdprConsent(true);
    public override void RevokeGdprConsent() => SetGdprConsent(false);

    public override void SetGdprConsent(bool consentStatus)
    {
        if (IsActive) Adapter.SetGdprConsent(consentStatus);
    }
}

/// Initialises the offer wall's provider, which needs all consents beforehand.
public sealed class TapjoyManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : ProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.TAPJOY;

    public override void Init()
    {
        if (PrivacyFlagsService.IsGdprConsentStatusSet()) SetGdprConsent(PrivacyFlagsService.GetGdprConsentStatus());
        SetDataSharingConsentStatus(PrivacyFlagsService.GetDataSharingConsentStatus());
        if (PrivacyFlagsService.IsAgeRestrictedSet()) SetIsAgeRestricted(PrivacyFlagsService.IsAgeRestricted());
        base.Init();
    }

    public override void SetGdprConsent(bool consentStatus)
    {
        if (IsProviderEnabled()) Adapter.SetGdprConsent(consentStatus);
    }

    public override void SetDataSharingConsentStatus(bool consentStatus)
    {
        if (IsProviderEnabled()) Adapter.SetDataSharingConsentStatus(consentStatus);
    }

    public override void SetIsAgeRestricted(bool isAgeRestricted)
    {
        if (IsProviderEnabled()) Adapter.SetIsAgeRestricted(isAgeRestricted);
    }
}

/// Initialises a provider that only receives the player's id and serves no ads.
public sealed class SoomlaManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : ProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.SOOMLA;
}
