using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;
using Kinloft.Common.Enums;

namespace Hollyrest;

/// Tells the player why the game can't be played (maintenance, a ban, a full disk), and closes the message when the reason has gone.
public class ServerNotices : Component
{
    /// Message for the reason that the server has given.
    Func<MessageData>? reason;
    SceneObject? notice, warning;

    /// Last ban that the player was told of. The game retries in the background, and the message isn't repeated after each refusal.
    BannedEvent? lastBan;

    /// Whether the server's reason still has to be shown.
    bool isMessagePending;

    /// Message for a problem with the local disk, or null. It takes precedence over the server's reason, and isn't cleared by responses of the server.
    public Func<MessageData>? DiskWarning
    {
        get;
        set
        {
            field = value;
            if (value is null) Close(ref warning);
            // The message isn't repeated while the problem lasts.
            else if (warning is null) ShowReason(value);
        }
    }

    public override void OnCreate()
    {
        this.Listen<MaintenanceModeEvent>(change =>
        {
            string? message = change.ErrorMessage;
            if (change.OnMaintenance)
                SetReason(() =>
                    ErrorMessages.Make(StringConstants.Errors.MaintenanceTitle, message is { Length: > 0 } ? message : StringConstants.Errors.MaintenanceBody));
            else Withdraw();
        });
        this.Listen<BannedEvent>(ban =>
        {
            if (ban == lastBan) return;
            lastBan = ban;
            SetReason(() => ErrorMessages.Banned(ban.BanType == UnauthorizedRequestType.DeviceIsBanned, ban.BannedUntilUtc));
        });
        this.Listen<AppOpenEvent>(_ => Withdraw());
    }

    public override void OnUpdate()
    {
        if (isMessagePending && DiskWarning is null) ShowReason(reason!);
    }

    /// Sets the server's reason. It is shown with the next update, unless a notice is already open on top.
    void SetReason(Func<MessageData> reason) => (this.reason, isMessagePending) = (reason, notice is null || notice != CanvasManager.Top);

    /// Tells the player why something has failed. A disk problem or the server's reason replaces the caller's message.
    public void ShowReason(Func<MessageData> otherwise)
    {
        if (CanvasManager.Instance is not { ErrorPopupCount: 0 } canvas) return;
        // Popups are recycled, so both fields may refer to the same one.
        if (DiskWarning is { } trouble) (notice, warning) = (null, canvas.ErrorMessage(trouble()));
        else (notice, isMessagePending) = (canvas.ErrorMessage((reason ?? otherwise)()), false);
    }

    public void Withdraw()
    {
        (reason, lastBan, isMessagePending) = (null, null, false);
        Close(ref notice);
    }

    /// Closes a message whose reason has gone, if it is still on top.
    public static void Close(ref SceneObject? popup)
    {
        if (popup.Exists() && popup == CanvasManager.Top) CanvasManager.Instance?.CloseErrorPopup();
        popup = null;
    }
}
