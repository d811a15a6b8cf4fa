using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;
using Kinloft.Common.Enums;

namespace Hollyrest;

/// Tells the player why he doesn't get in, for no longer than that is so.
public class ServerNotices : Component
{
    /// What the server itself has said.
    Func<MessageData>? reason;
    SceneObject? notice, warning;

    /// The game goes on asking by itself, and its player needn't read the same after each refusal.
    BannedEvent? told;

    /// Nobody has read it yet.
    bool isOwed;

    /// What keeps things from being saved here. It goes before all that the server says, and the server's answers don't end it.
    public Func<MessageData>? Trouble
    {
        get;
        set
        {
            field = value;
            if (value is null) Close(ref warning);
            // Whoever has read it once knows.
            else if (warning is null) Explain(value);
        }
    }

    public override void OnCreate()
    {
        this.Listen<MaintenanceModeEvent>(change =>
        {
            string? message = change.ErrorMessage;
            if (change.OnMaintenance)
                Say(() => ErrorMessages.Make(StringConstants.Errors.MaintenanceTitle, message is { Length: > 0 } ? message : StringConstants.Errors.MaintenanceBody));
            else Withdraw();
        });
        this.Listen<BannedEvent>(ban =>
        {
            if (ban == told) return;
            told = ban;
            Say(() => ErrorMessages.Banned(ban.BanType == UnauthorizedRequestType.DeviceIsBanned, ban.BannedUntilUtc));
        });
        this.Listen<AppOpenEvent>(_ => Withdraw());
    }

    public override void OnUpdate()
    {
        if (isOwed && Trouble is null) Explain(reason!);
    }

    /// For as long as it is so.
    void Say(Func<MessageData> reason) => (this.reason, isOwed) = (reason, notice is null || notice != CanvasManager.Top);

    /// What the server itself has said goes before the caller's words.
    public void Explain(Func<MessageData> otherwise)
    {
        if (CanvasManager.Instance is not { ErrorPopupCount: 0 } canvas) return;
        // Both may have been told by the same popup.
        if (Trouble is { } trouble) (notice, warning) = (null, canvas.ErrorMessage(trouble()));
        else (notice, isOwed) = (canvas.ErrorMessage((reason ?? otherwise)()), false);
    }

    public void Withdraw()
    {
        (reason, told, isOwed) = (null, null, false);
        Close(ref notice);
    }

    /// Nobody need close what is over.
    public static void Close(ref SceneObject? popup)
    {
        if (popup.Exists() && popup == CanvasManager.Top) CanvasManager.Instance?.CloseErrorPopup();
        popup = null;
    }
}
