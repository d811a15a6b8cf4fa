using Aldervane.Core.Models;
using Corrowin.Core.Api.Package;

namespace Aldervane.Core.Api.Internal;

/// Where the game sets and reads what the player has consented to. A platform that asks in the game's place may be there, or come later.
public sealed class ConsentApi(IAtomicReference<IConsentManagementPlatformService> consentPlatform, ICorrowinPlayerPrefs playerPrefs)
{
    const string UnaskedKey = "Corrowin.PlayerProfile.GdprUnasked";

    /// Hears of every question.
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

    /// Whether others may learn of the player; null while he hasn't said. Where nobody asks him, his answer on sharing his data says it.
    public bool? IsAgreed => GetStatus(PlayerConsentData.Gdpr).IsGranted ?? (IsGdprAsked ? null : IsGranted(PlayerConsentData.DataSharing));

    /// Whether the game asks its players. What it has said last holds from the beginning of the next start.
    public bool IsGdprAsked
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

    /// Where a platform has the player's decision, that one counts.
    public void SetGdprGranted(bool isGranted)
    {
        if (Platform is null || string.IsNullOrEmpty(PlayerConsentData.Gdpr.ConsentString)) PlayerConsentData.Gdpr.Provider?.SetGranted(isGranted);
    }

    /// Another player begins on this device.
    public void ForgetGdpr()
    {
        PlayerConsentData.Gdpr.Provider?.Forget();
        // What is known of sharing data is still his predecessor's answer.
        IsGdprAsked = true;
    }

    public void SetDataSharingGranted(bool isGranted) => PlayerConsentData.DataSharing.Provider?.SetGranted(isGranted);

    public bool IsGranted(PlayerConsentData? data) => GetStatus(data) == PlayerConsentStatus.Granted;
    public PlayerConsentStatus GetStatus(PlayerConsentData? data) => data?.Provider?.Status ?? PlayerConsentStatus.Unknown;

    public bool ShouldShowGdprConsentDialog() => Platform?.ShouldShowGdprConsentDialog() == true;
    public bool ShouldShowGdprPreferencesDialog() => Platform?.ShouldShowGdprPreferencesDialog() == true;

    /// The listener hears how things stand at the end, which is at once where nobody has a dialog.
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
