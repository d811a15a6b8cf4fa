using Aldervane.Common.Backend;
using Aldervane.Common.PlayerConsent;
using Aldervane.Core.Models;

namespace Aldervane.Common.Providers;

/// Consent to share the player's data with third parties. Granted by default; the player can revoke it in the game or elsewhere with the publisher.
public interface IDataSharingConsentProvider
{
    bool IsConsentGranted { get; }

    bool AutoRefreshEnabled { get; set; }

    event Action<bool>? OnIsConsentGrantedChanged;

    void SetConsentGranted(bool isConsentGranted);

    /// Fetches the consent from the publisher, unless the player has answered within the last minutes.
    void TryTriggerRefresh();

    /// Changes the path from which the consent is fetched, relative to the publisher's services.
    void OverrideDataSharingConsentUrl(string url);
}

public sealed class DataSharingConsentProvider(ICorrowinPlayerPrefs playerPrefs, PrivacyBackendApi privacyBackend)
    : ConsentProvider(PlayerConsentData.DataSharing, playerPrefs), IDataSharingConsentProvider
{
    const double RefreshPeriodInSeconds = 300;

    double answeredAt = double.NegativeInfinity;

    bool HasJustAnswered => Loop.Now - answeredAt <= RefreshPeriodInSeconds;

    public bool IsConsentGranted => Status == PlayerConsentStatus.Granted;
    public bool AutoRefreshEnabled { get; set; } = true;

    public event Action<bool>? OnIsConsentGrantedChanged;

    /// Raised only when the player changes the consent in this game.
    public event Action<bool>? OnConsentGrantedChangedLocally;

    public void SetConsentGranted(bool isConsentGranted) => SetGranted(isConsentGranted);

    public override void SetGranted(bool isGranted)
    {
        answeredAt = Loop.Now;
        if (TryNotifyConsentValue(isGranted)) OnConsentGrantedChangedLocally?.Invoke(isGranted);
    }

    public void TryTriggerRefresh()
    {
        if (HasJustAnswered) return;
        privacyBackend.RefreshDataSharingConsent(isGranted =>
        {
            // Race condition: an answer that the player has given during the request takes precedence.
            if (!HasJustAnswered) TryNotifyConsentValue(isGranted);
        });
    }

    public void OverrideDataSharingConsentUrl(string url)
    {
        if (string.IsNullOrEmpty(url)) throw new ArgumentException("Invalid Data Sharing Consent URL.", nameof(url));
        privacyBackend.DataSharingConsentUrl = url;
    }

    internal override bool TryNotifyConsentValue(bool isGranted)
    {
        bool isNew = base.TryNotifyConsentValue(isGranted);
        if (isNew) OnIsConsentGrantedChanged?.Invoke(isGranted);
        return isNew;
    }
}
