using Aldervane.Core.Models;

namespace Aldervane.Common.PlayerConsent;

/// Keeps the answer to one question, and tells when it changes.
public class ConsentProvider(PlayerConsentData data, ICorrowinPlayerPrefs playerPrefs)
{
    bool isInitialValue = true;

    public PlayerConsentStatus Status { get; private set; } =
        PlayerConsentStatus.GetConsentStatusWithInt(playerPrefs.GetInt(data.StatusKey, data.DefaultStatus.StatusInt));

    public event Action<Consent>? OnConsentStatusChanged;

    /// Another player begins, and what the last one had said is gone: null when he was never asked.
    internal event Action<bool?>? OnForgotten;

    public virtual void SetGranted(bool isGranted) => TryNotifyConsentValue(isGranted);

    /// He is somebody else, who hasn't been asked yet.
    internal void Forget()
    {
        bool? before = Status.IsGranted;
        (Status, isInitialValue) = (data.DefaultStatus, true);
        playerPrefs.DeleteKey(data.StatusKey);
        OnForgotten?.Invoke(before);
    }

    /// Whether the answer is a new one. The first after the start always is.
    internal virtual bool TryNotifyConsentValue(bool isGranted)
    {
        var status = isGranted ? PlayerConsentStatus.Granted : PlayerConsentStatus.Revoked;
        if (!isInitialValue && status == Status) return false;
        (Status, isInitialValue) = (status, false);
        playerPrefs.SetInt(data.StatusKey, status.StatusInt);
        OnConsentStatusChanged?.Invoke(new(data, isGranted));
        return true;
    }
}
