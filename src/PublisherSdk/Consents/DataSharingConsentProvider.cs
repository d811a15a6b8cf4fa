using Aldervane.Common.PlayerConsent;
using Aldervane.Core.Models;

namespace Aldervane.Common.Providers;

/// Whether others may have the player's data: granted until he says no.
public interface IDataSharingConsentProvider
{
    bool IsConsentGranted { get; }

    event Action<bool>? OnIsConsentGrantedChanged;

    void SetConsentGranted(bool isConsentGranted);
}

public sealed class DataSharingConsentProvider(ICorrowinPlayerPrefs playerPrefs)
    : ConsentProvider(PlayerConsentData.DataSharing, playerPrefs), IDataSharingConsentProvider
{
    public bool IsConsentGranted => Status == PlayerConsentStatus.Granted;

    public event Action<bool>? OnIsConsentGrantedChanged;

    /// Hears only of what the player himself has changed here.
    public event Action<bool>? OnConsentGrantedChangedLocally;

    public void SetConsentGranted(bool isConsentGranted) => SetGranted(isConsentGranted);

    public override void SetGranted(bool isGranted)
    {
        if (TryNotifyConsentValue(isGranted)) OnConsentGrantedChangedLocally?.Invoke(isGranted);
    }

    internal override bool TryNotifyConsentValue(bool isGranted)
    {
        bool isNew = base.TryNotifyConsentValue(isGranted);
        if (isNew) OnIsConsentGrantedChanged?.Invoke(isGranted);
        return isNew;
    }
}
