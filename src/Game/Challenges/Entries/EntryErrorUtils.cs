using Kinloft.Common;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// Retries submissions of entries after network errors, and tells the player when a submission has failed.
public static class EntryErrorUtils
{
    const double SecondsBeforeRetry = 0.5;

    /// ShouldExit: the garden can't be submitted any more, so the player returns to the feed and sees the message there.
    public sealed record EntryError(MessageData MessageData, bool ShouldExit = false);

    public static readonly IReadOnlyList<int> RetryErrorCodes = ErrorUtils.NetworkErrors;

    public static EntryError DefaultEntryError => new(GetMessageData(StringConstants.EntryErrors.DefaultTitle, StringConstants.EntryErrors.DefaultBody));

    static readonly Dictionary<int, Func<EntryError>> entryErrors = new()
    {
        [VerrowErrors.Entry.EventEnded.ErrorCode] = static () => Make(StringConstants.EntryErrors.ChallengeAlreadyEnded),
        [VerrowErrors.Entry.UserCantAfford.ErrorCode] = static () => Make(StringConstants.EntryErrors.NotEnoughCurrencyForEntry),
        [VerrowErrors.Entry.NoEntriesForVoting.ErrorCode] = static () => Make(StringConstants.EntryErrors.NoEntriesInVoting),
        [VerrowErrors.Entry.AlreadyEntered.ErrorCode] = static () => new(
            GetMessageData(StringConstants.EntryErrors.ChallengeAlreadySubmittedTitle, StringConstants.EntryErrors.ChallengeAlreadySubmittedBody),
            ShouldExit: true),
        [VerrowErrors.Entry.InvalidItem.ErrorCode] = static () => Make(StringConstants.EntryErrors.UnableToLocateItemID),
        [VerrowErrors.Entry.InvalidItemCount.ErrorCode] = static () => Make(StringConstants.EntryErrors.ItemCountNotValid),
        [VerrowErrors.Entry.InvalidEntryId.ErrorCode] = static () => Make(StringConstants.EntryErrors.EntryIdNotValid),
        [VerrowErrors.Entry.FailedToAddEntry.ErrorCode] = static () => Make(StringConstants.EntryErrors.UnableToAddEntry),
        [VerrowErrors.Entry.JobNotEnabled.ErrorCode] = static () => Make(StringConstants.EntryErrors.RequestedJobNotEnabled),
        [VerrowErrors.Entry.InvalidBorrowingUserIdsCount.ErrorCode] = static () => Make(StringConstants.EntryErrors.PlayerIdDoesNotMatchFreeUse),
        [VerrowErrors.Entry.BorrowingAmountExceeded.ErrorCode] = static () => Make(StringConstants.EntryErrors.FreeUseLimited),
        [VerrowErrors.Entry.InvalidEventTable.ErrorCode] = static () => Make(StringConstants.EntryErrors.EventTableNotFound),
        [Errors.General.NetworkingError.ErrorCode] = static () => new(ErrorMessages.ConnectionRequired),
        [Errors.General.NetworkRequestTimedOut.ErrorCode] = static () => new(ErrorMessages.TimeOut),
    };

    static EntryError Make(string body) => new(GetMessageData(StringConstants.EntryErrors.DefaultTitle, body));

    public static MessageData GetMessageData(string title, string body) => ErrorMessages.Make(title, body);

    /// Retries a submission after network errors, at most retryCount times.
    public static async Task<Response<SubmitEntryResponse>> HandleRetry(
        Response<SubmitEntryResponse> response, Func<Action<Response<SubmitEntryResponse>>?, Task<Response<SubmitEntryResponse>>> retryMethod, int retryCount)
    {
        for (; ; retryCount--)
        {
            await Wait.RealSeconds(SecondsBeforeRetry);
            if (retryCount < 1 || !RetryErrorCodes.Contains(response.Error?.ErrorCode ?? 0)) return response;
            response = await retryMethod(null);
        }
    }

    /// Synchronises the player's data, then shows the error message.
    public static async void HandleFailure(Response<SubmitEntryResponse> response, Action? onExit)
    {
        var (error, refused) = (DefaultEntryError, GlobalData.DesignData);
        try
        {
            int code = response.Error?.ErrorCode ?? -1;
            // Maintenance and bans: ErrorUtils shows the server's own explanation.
            bool isShutOut = code == Errors.General.Maintenance.ErrorCode || ErrorUtils.Bans.Contains(code);
            if (entryErrors.TryGetValue(code, out var make)) error = make();
            else if (!isShutOut) Log.LogError($"Unknown error response, ErrorCode: {code}");
            if (Engine.Get<UserManager>() is { } user) await user.SyncUser();
            if (isShutOut) ErrorUtils.HandleError(response.Error);
            else if (error.ShouldExit && onExit is not null && GlobalData.DesignData == refused) Leave(error, onExit);
            else Show(error);
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            Show(DefaultEntryError);
        }
    }

    /// Leaves the garden for the feed. Clearing the screen stack keeps the back key from returning to the garden.
    static void Leave(EntryError error, Action onExit)
    {
        var canvas = CanvasManager.Instance;
        canvas?.ClearScreenStack();
        canvas?.Transition(Screens.LandingScreen, onOpen: _ =>
        {
            onExit();
            Show(error);
        });
    }

    static void Show(EntryError error) => CanvasManager.Instance?.ErrorMessage(error.MessageData);
}
