using Aldervane.Core.Models;

namespace Aldervane.Common.PlayerConsent;

/// Stores the player's answer to one consent question and reports changes.
public class ConsentProvider
{
    readonly PlayerConsentData data;
    readonly ICorrowinPlayerPrefs playerPrefs;
    string? consentString;
    bool isInitialValue = true;

    public ConsentProvider(PlayerConsentData data, ICorrowinPlayerPrefs playerPrefs)
    {
        (this.data, this.playerPrefs) = (data, playerPrefs);
        Status = PlayerConsentStatus.GetConsentStatusWithInt(playerPrefs.GetInt(data.StatusKey, data.DefaultStatus.StatusInt));
        data.ConsentString = consentString = playerPrefs.GetString(data.StringKey, null);
    }

    public PlayerConsentStatus Status { get; private set; }

    public event Action<Consent>? OnConsentStatusChanged;

    /// Raised when the answer is reset for another player. Passes the previous answer; null if there was none.
    internal event Action<bool?>? OnConsentReset;

    public virtual void SetGranted(bool isGranted) => TryNotifyConsentValue(isGranted);

    /// Raises the change event for an unchanged answer whose effect has changed.
    internal void Repeat() => OnConsentStatusChanged?.Invoke(new(data, Status.IsGranted == true));

    /// Resets the answer for another player, who hasn't been asked yet.
    internal void Forget()
    {
        bool? before = Status.IsGranted;
        (Status, isInitialValue) = (data.DefaultStatus, true);
        data.ConsentString = consentString = null;
        playerPrefs.DeleteKey(data.StatusKey);
        playerPrefs.DeleteKey(data.StringKey);
        OnConsentReset?.Invoke(before);
        // Subscribers that rely on the previous player's consent have to stop.
        if (before == true) OnConsentStatusChanged?.Invoke(new(data, false));
    }

    /// Stores the answer and returns whether it is new. The first answer after a start always counts as new.
    internal virtual bool TryNotifyConsentValue(bool isGranted)
    {
        var status = isGranted ? PlayerConsentStatus.Granted : PlayerConsentStatus.Revoked;
        string? newString = data.ConsentString;
        if (!isInitialValue && status == Status && (string.IsNullOrEmpty(newString) || newString == consentString)) return false;
        (Status, isInitialValue, consentString) = (status, false, newString);
        playerPrefs.SetInt(data.StatusKey, status.StatusInt);
        if (!string.IsNullOrEmpty(newString)) playerPrefs.SetString(data.StringKey, newString);
        OnConsentStatusChanged?.Invoke(new(data, isGranted));
        return true;
    }
}
