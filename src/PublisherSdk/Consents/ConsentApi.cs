using Aldervane.Core.Models;

namespace Aldervane.Core.Api.Internal;

/// Where the game sets and reads what the player has consented to.
public sealed class ConsentApi
{
    /// Hears of every question.
    public event Action<Consent>? OnConsentStatusChanged
    {
        add { foreach (var data in PlayerConsentData.ConsentsData) data.Provider?.OnConsentStatusChanged += value; }
        remove { foreach (var data in PlayerConsentData.ConsentsData) data.Provider?.OnConsentStatusChanged -= value; }
    }

    public void SetCoppaGranted(bool isGranted) => PlayerConsentData.Coppa.Provider?.SetGranted(isGranted);
    public void SetGdprGranted(bool isGranted) => PlayerConsentData.Gdpr.Provider?.SetGranted(isGranted);

    /// Another player begins on this device.
    public void ForgetGdpr() => PlayerConsentData.Gdpr.Provider?.Forget();

    public void SetDataSharingGranted(bool isGranted) => PlayerConsentData.DataSharing.Provider?.SetGranted(isGranted);

    public bool IsGranted(PlayerConsentData? data) => GetStatus(data) == PlayerConsentStatus.Granted;
    public PlayerConsentStatus GetStatus(PlayerConsentData? data) => data?.Provider?.Status ?? PlayerConsentStatus.Unknown;
}
