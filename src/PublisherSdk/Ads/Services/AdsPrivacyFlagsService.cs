using Aldervane.Core.Api.Internal;
using Aldervane.Core.Models;

namespace Aldervane.Ads.Services;

/// The player's consents in the form that ad networks need.
public sealed class AdsPrivacyFlagsService
{
    readonly ConsentApi consentApi;

    public AdsPrivacyFlagsService(ConsentApi consentApi)
    {
        this.consentApi = consentApi;
        consentApi.OnConsentStatusChanged += consent =>
            (consent.Data == PlayerConsentData.DataSharing ? OnDataSharingConsentStatusChanged
                : consent.Data == PlayerConsentData.Coppa ? OnAgeRestrictedStatusChanged
                : OnGdprConsentStatusChanged)?.Invoke(consent.IsGranted);
    }

    public event Action<bool>? OnGdprConsentStatusChanged, OnDataSharingConsentStatusChanged, OnAgeRestrictedStatusChanged;

    public bool GetGdprConsentStatus() => consentApi.IsGranted(PlayerConsentData.Gdpr);
    public bool GetDataSharingConsentStatus() => consentApi.IsGranted(PlayerConsentData.DataSharing);
    public bool IsAgeRestricted() => consentApi.IsGranted(PlayerConsentData.Coppa);

    public bool IsGdprConsentStatusSet() => consentApi.GetStatus(PlayerConsentData.Gdpr) != PlayerConsentStatus.Unknown;
    public bool IsAgeRestrictedSet() => consentApi.GetStatus(PlayerConsentData.Coppa) != PlayerConsentStatus.Unknown;
}
