using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;

namespace Hollyrest;

/// Tells the player why the server doesn't let him in, for no longer than that is so.
public class ServerNotices : Component
{
    /// What the server itself has said.
    Func<MessageData>? reason;
    SceneObject? notice;

    public override void OnCreate()
    {
        this.Listen<MaintenanceModeEvent>(change =>
        {
            string? message = change.ErrorMessage;
            if (change.OnMaintenance) Say(() => ErrorMessages.Make(StringConstants.Errors.MaintenanceTitle, message ?? StringConstants.Errors.MaintenanceBody));
            else Withdraw();
        });
        this.Listen<BannedEvent>(ban => Say(() => ErrorMessages.Make(StringConstants.Errors.BannedTitle,
            ban.BannedUntilUtc is { } end ? string.Format(StringConstants.Errors.BannedUntilBody, end.ToLocalTime().ToString("f", CultureInfo.GetCultureInfo(Language))) : StringConstants.Errors.BannedBody)));
        this.Listen<AppOpenEvent>(_ => Withdraw());
    }

    static string Language => Engine.Get<LocManager>()?.LanguageSettings.UserCurrentLanguageDashFullCodes ?? "en-US";

    /// For as long as it is so.
    public void Say(Func<MessageData> reason)
    {
        this.reason = reason;
        Explain(reason);
    }

    /// For who has waited long, whether the server has said anything or not.
    public void Explain(Func<MessageData> otherwise)
    {
        if (Engine.Get<CanvasManager>() is { ErrorPopupCount: 0 } canvas) notice = canvas.ErrorMessage((reason ?? otherwise)());
    }

    /// Nobody need close what is over.
    public void Withdraw()
    {
        reason = null;
        if (notice.Exists() && notice == CanvasManager.Top) Engine.Get<CanvasManager>()?.CloseErrorPopup();
        notice = null;
    }
}
