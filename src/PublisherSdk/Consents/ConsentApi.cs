using Aldervane.Core.Models;
using Corrowin.Core.Api.Package;

namespace Aldervane.Core.Api.Internal;

/// Gives the game access to the player's consents. A consent management platform (CMP) may ask the player in place of the game.
public sealed class ConsentApi(IAtomicReference<IConsentManagementPlatformService> consentPlatform, ICorrowinPlayerPrefs playerPrefs)
{
    const string UnaskedKey = "Corrowin.PlayerProfile.GdprUnasked";

    /// Raised when any of the consents changes.
    public event Action<Consent>? OnConsentStatusChanged
    {
        add { foreach (var data in PlayerConsentData.ConsentsData) data.Provider?.OnConsentStatusChanged += value; }
        remove { foreach (var data in PlayerConsentData.ConsentsData) data.Provider?.OnConsentStatusChanged -= value; }
    }

    public event Action? OnConsentManagementPlatformInitialized
    {
        add { if (Platform is { } platform) platform.OnInitializationCompleted += value; }
        remove { if (Platform is { } platform) platform.OnInitializationCompleted -= value; }
    }

    public bool IsConsentManagementPlatformInitialized => Platform?.IsConsentManagementPlatformInitialized == true;

    /// Whether data about the player may be sent to others; null until the player has answered. If the game doesn't ask for GDPR consent, the data-sharing
    /// consent decides.
    public bool? IsDataCollectionAllowed =>
        GetStatus(PlayerConsentData.Gdpr).IsGranted ?? (ShouldAskForGdprConsent ? null : IsGranted(PlayerConsentData.DataSharing));

    /// Whether the game asks for GDPR consent. Stored, so that the last value already applies when the next session starts.
    public bool ShouldAskForGdprConsent
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value) playerPrefs.DeleteKey(UnaskedKey);
            else playerPrefs.SetInt(UnaskedKey, 1);
            PlayerConsentData.DataSharing.Provider?.Repeat();
        }
    } = !playerPrefs.HasKey(UnaskedKey);

    IConsentManagementPlatformService? Platform => consentPlatform.Get();

    public void SetCoppaGranted(bool isGranted) => PlayerConsentData.Coppa.Provider?.SetGranted(isGranted);

    /// Ignored if a consent platform already has the player's decision.
    public void SetGdprGranted(bool isGranted)
    {
        if (Platform is null || string.IsNullOrEmpty(PlayerConsentData.Gdpr.ConsentString)) PlayerConsentData.Gdpr.Provider?.SetGranted(isGranted);
    }

    /// Resets the GDPR consent when another player signs in.
    public void ResetGdprConsent()
    {
        PlayerConsentData.Gdpr.Provider?.Forget();
        // The stored data-sharing consent is the previous player's and must not decide for the next one.
        ShouldAskForGdprConsent = true;
    }

    public void SetDataSharingGranted(bool isGranted) => PlayerConsentData.DataSharing.Provider?.SetGranted(isGranted);

    public bool IsGranted(PlayerConsentData? data) => GetStatus(data) == PlayerConsentStatus.Granted;
    public PlayerConsentStatus GetStatus(PlayerConsentData? data) => data?.Provider?.Status ?? PlayerConsentStatus.Unknown;

    public bool ShouldShowGdprConsentDialog() => Platform?.ShouldShowGdprConsentDialog() == true;
    public bool ShouldShowGdprPreferencesDialog() => Platform?.ShouldShowGdprPreferencesDialog() == true;

    /// The callback receives the final status: after the dialog, or immediately if there is no platform to show one.
    public void ShowGdprConsentDialog(Action<PlayerConsentStatus>? listener = null) =>
        Show(static (platform, end) => platform.ShowGdprConsentDialog(end), listener);

    public void ShowGdprPreferencesDialog(Action<PlayerConsentStatus>? listener = null) =>
        Show(static (platform, end) => platform.ShowGdprPreferencesDialog(end), listener);

    internal void RegisterCmpConsentUpdatedCallback()
    {
        if (Platform is { } platform) platform.OnConsentUpdated += Take;
    }

    void Show(Action<IConsentManagementPlatformService, Action<PlayerConsentStatus>> show, Action<PlayerConsentStatus>? listener)
    {
        if (Platform is { IsConsentManagementPlatformInitialized: true } platform) show(platform, status => listener?.Invoke(status));
        else listener?.Invoke(GetStatus(PlayerConsentData.Gdpr));
    }

    static void Take(CmpConsentData consent)
    {
        PlayerConsentData.Gdpr.ConsentString = consent.ConsentString;
        PlayerConsentData.Gdpr.Provider?.SetGranted(consent.IsGranted);
    }
}
