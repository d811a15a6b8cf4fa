using System.Globalization;
using System.Net;
using Kinloft.Common;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// Shows the player the message that belongs to an error from the server.
public static class ErrorUtils
{
    /// Errors without a response from the server. Callers that retry by themselves can treat them as silent.
    public static readonly IReadOnlyList<int> NetworkErrors = [Errors.General.NetworkingError.ErrorCode, Errors.General.NetworkRequestTimedOut.ErrorCode];

    /// Errors that mean that the server can't be reached, because of the network or of maintenance.
    public static readonly IReadOnlyList<int> UnreachableErrors = [.. NetworkErrors, Errors.General.Maintenance.ErrorCode];

    static readonly int[] deviceBans =
        [Errors.Sessions.DeviceIsPermanentlyBannedFromGame.ErrorCode, Errors.Sessions.DeviceIsTemporarilyBannedFromGame.ErrorCode];

    public static readonly IReadOnlyList<int> Bans =
        [Errors.Sessions.UserIsPermanentlyBannedFromGame.ErrorCode, Errors.Sessions.UserIsTemporarilyBannedFromGame.ErrorCode, .. deviceBans];

    /// Handlers by error code; a feature adds those for its own codes. A handler receives the object that the failed call was about, if the caller has passed
    /// one.
    public static readonly IReadOnlyDictionary<int, Action<object?>> ErrorToMessage = new Dictionary<int, Action<object?>>
    {
        [Errors.General.NetworkingError.ErrorCode] = static _ => ShowMostSpecificMessage(static () => ErrorMessages.ConnectionRequired),
        [Errors.General.Maintenance.ErrorCode] = static _ => ShowMostSpecificMessage(static () => ErrorMessages.ConnectionRequired),
        [Errors.General.InternalServerError.ErrorCode] = static _ => ShowMostSpecificMessage(static () => DescribeUnknown(Errors.General.InternalServerError)),
        [Errors.General.NetworkRequestTimedOut.ErrorCode] = static _ => ShowMostSpecificMessage(static () => ErrorMessages.TimeOut),
        [Errors.General.UserCancelledOperation.ErrorCode] = static _ => { },
        [Errors.Economy.CostMismatch.ErrorCode] = static _ =>
        {
            Show(ErrorMessages.PriceChanged);
            _ = Engine.Get<GameDataManager>()?.FetchGameData(updateConfigs: true);
        },
        [Errors.Economy.CannotDebitMoreThanCurrentBalance.ErrorCode] = static unpaid =>
        {
            if (unpaid is OOCStartUpData purchase) Engine.Get<StoreManager>()?.ShowOutOfCurrencyPopup(purchase);
        },
        [Errors.Store.PurchaseLimitExceeded.ErrorCode] = static _ => Show(ErrorMessages.PurchaseLimitExceeded),
        [Errors.Store.StoreListingNotFound.ErrorCode] = static _ => CanvasManager.Instance?.Message(StringConstants.SaleEnded),
        [Errors.Store.PrerequisitesNotMet.ErrorCode] = static _ => CanvasManager.Instance?.Message(StringConstants.SaleEnded),
        [Errors.Users.InvalidAccountRecoveryLink.ErrorCode] = static _ => Show(ErrorMessages.UnknownDeepLinkError),
        [Errors.Users.ExpiredAccountRecoveryLink.ErrorCode] = static _ => Show(ErrorMessages.ExpiredDeepLinkError),
        [Errors.PhoneNumberService.InvalidPhoneNumber.ErrorCode] = static _ => CanvasManager.Instance?.Message(StringConstants.Friends.UnknownNumber),
        [VerrowErrors.SeedPackBox.NoAvailableNurtureIdForGuaranteeNewSeedPack.ErrorCode] =
            static _ => CanvasManager.Instance?.Message(Loc.Get("Nurture_AllPlantsFound")),
        [VerrowErrors.Entry.EntryRerenderSpam.ErrorCode] = static _ => CanvasManager.Instance?.Message(StringConstants.Errors.RerenderTooSoon),
        [Errors.Clubs.ClubIsFull.ErrorCode] = static _ => CanvasManager.Instance?.Message(StringConstants.Clubs.ClubFullError),
    };

    /// False if the error was ignored, because its code is silent or another error popup is open.
    public static bool HandleError(Error? error, bool showDefaultError = false, object? o = null, IReadOnlyList<int>? handleSilentCodes = null)
    {
        if (error is null)
        {
            Log.LogError("Trying to handle a null error.", Log.Channel.Release);
            return false;
        }
        Log.LogChannel($"Handling Error: {error}.", Log.Channel.Debug);
        if (handleSilentCodes?.Contains(error.ErrorCode) == true || CanvasManager.Instance is not { ErrorPopupCount: 0 }) return false;
        if (Bans.Contains(error.ErrorCode)) ShowMostSpecificMessage(() => ErrorMessages.Banned(isDevice: deviceBans.Contains(error.ErrorCode)));
        else if (ErrorToMessage.TryGetValue(error.ErrorCode, out var handle)) handle(o);
        else
        {
            Log.LogError($"Error {error.ErrorCode} not handled.", Log.Channel.Release);
            if (showDefaultError) ShowDefaultError(error);
        }
        return true;
    }

    /// Shows a debug message for an error that has no message for players.
    public static void ShowToDevelopers(Error error)
    {
        if (!ErrorToMessage.ContainsKey(error.ErrorCode) && !Bans.Contains(error.ErrorCode))
            CanvasManager.Instance?.DebugMessage($"{error.ErrorCode}", error.Message ?? "");
    }

    /// Shows the player the message for an exception, such as one from a failed download.
    public static void HandleFailure(Exception failure)
    {
        if (failure is TimeoutException) Show(ErrorMessages.TimeOut);
        else if (failure is HttpRequestException { StatusCode: null }) ShowMostSpecificMessage(static () => ErrorMessages.ConnectionRequired);
        else if (failure is HttpRequestException { StatusCode: >= HttpStatusCode.InternalServerError })
            ShowDownloadError(static () => ErrorMessages.ConnectionRequired);
        else if (failure is IOException) Show(ErrorMessages.ErrorIO);
        else ShowDefaultError(Errors.General.FileNotFound);
    }

    public static void ShowDefaultError(Error error) => Show(DescribeUnknown(error));

    static MessageData DescribeUnknown(Error error)
    {
        var message = ErrorMessages.DefaultData;
        message.Body = SafeSet.Format(message.Body, "code", error.ErrorCode.ToString(CultureInfo.InvariantCulture));
        return message;
    }

    /// Shows the given message, unless there is a more specific reason, for which trying again doesn't help: the server has announced maintenance or a ban, or
    /// this device can't save files.
    static void ShowMostSpecificMessage(Func<MessageData> otherwise)
    {
        if (Engine.Get<ServerNotices>() is { } notices) notices.ShowReason(otherwise);
        else Show(otherwise());
    }

    /// For failed downloads: asks the server first whether it is closed, because file responses don't tell.
    public static async void ShowDownloadError(Func<MessageData> otherwise)
    {
        await ConnectionManager.PingServer();
        ShowMostSpecificMessage(otherwise);
    }

    static void Show(MessageData message) => CanvasManager.Instance?.ErrorMessage(message);
}
