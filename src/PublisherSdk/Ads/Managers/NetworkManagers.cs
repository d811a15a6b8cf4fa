using Aldervane.Ads.Adapters;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Services;

namespace Aldervane.Ads.Managers;

/// The bidder.
public sealed class NimbusManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : LateProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.NIMBUS;

    public override void GrantGdprConsent() => SetGdprConsent(true);
    public override void RevokeGdprConsent() => SetGdprConsent(false);

    public override void SetGdprConsent(bool consentStatus)
    {
        if (IsActive) Adapter.SetGdprConsent(consentStatus);
    }
}

/// The offer wall. It wants to know everything before it starts.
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

/// Knows players by ids of its own, and shows nothing.
public sealed class SoomlaManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : ProviderManager(adapter, privacyFlagsService, demandConfig)
{
    public override ProviderType GetProviderType() => ProviderType.SOOMLA;
}
