using Aldervane.Core.Models;

namespace Aldervane.Common.PlayerConsent;

/// Keeps the answer to one question, and tells when it changes.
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

    /// Another player begins, and what the last one had said is gone: null when he was never asked.
    internal event Action<bool?>? OnForgotten;

    public virtual void SetGranted(bool isGranted) => TryNotifyConsentValue(isGranted);

    /// The answer is the same, but counts for more than before, or for less.
    internal void Repeat() => OnConsentStatusChanged?.Invoke(new(data, Status.IsGranted == true));

    /// He is somebody else, who hasn't been asked yet.
    internal void Forget()
    {
        bool? before = Status.IsGranted;
        (Status, isInitialValue) = (data.DefaultStatus, true);
        data.ConsentString = consentString = null;
        playerPrefs.DeleteKey(data.StatusKey);
        playerPrefs.DeleteKey(data.StringKey);
        OnForgotten?.Invoke(before);
        // Whoever acts on a yes stops.
        if (before == true) OnConsentStatusChanged?.Invoke(new(data, false));
    }

    /// Whether the answer is a new one. The first after the start always is.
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
