using Aldervane.Common.Backend;
using Aldervane.Common.PlayerConsent;
using Aldervane.Core.Models;

namespace Aldervane.Common.Providers;

/// Whether others may have the player's data: granted until he says no, here or elsewhere.
public interface IDataSharingConsentProvider
{
    bool IsConsentGranted { get; }

    /// Whether the publisher is asked by itself.
    bool AutoRefreshEnabled { get; set; }

    event Action<bool>? OnIsConsentGrantedChanged;

    void SetConsentGranted(bool isConsentGranted);

    /// Asks the publisher, but not when the player has just answered.
    void TryTriggerRefresh();

    /// Asks elsewhere among the publisher's services.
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

    /// Hears only of what the player himself has changed here.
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
            // What he has said meanwhile counts for more.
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
