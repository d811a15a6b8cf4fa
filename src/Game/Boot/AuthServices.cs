using Aldervane.Notification;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Signs the player in and opens the session. Each method makes one attempt; the caller has to retry.
public static class AuthServices
{
    /// 0 while nobody is signed in.
    public static int UserId => CommonServiceFactory.GetServiceIfExists<UserService>()?.User?.Id ?? 0;
    public static DateTime? FirstLogin => CommonServiceFactory.GetServiceIfExists<UserService>()?.User?.FirstLoginDate;

    /// Whether the previous account is lost and the player hasn't been told yet. The player has a new account already.
    public static bool IsAccountLost { get; set; }

    public static Func<string> AccountLostMessage { get; set; } = static () => StringConstants.Account.NoLongerExists;

    static DeviceUserDto? previousUser;

    public static async Task<bool> Login()
    {
        if (!UserService.Instance.IsLoggedIn && !await GuestLogin()) return false;
        Log.LogChannel($"Login Success Id {UserId}");
        return true;
    }

    /// Signs in by device, which also recovers a player whose local file is lost. An unknown device gets a new guest account.
    static async Task<bool> GuestLogin()
    {
        Log.LogChannel("Creating guest account...");
        var error = await Answer(static callback => UserService.Instance.RecoverSession(callback));
        if (error is null) return true;
        Output.Error($"Failed to create new guest account: {error}");
        ErrorUtils.HandleError(error, handleSilentCodes: ErrorUtils.NetworkErrors);
        return false;
    }

    /// Opens a session. If the server rejects the session token, a new one is requested for the next attempt.
    public static async Task<bool> Open(bool failSilentlyOnNetworkErrors)
    {
        if (!UserService.Instance.IsLoggedIn && !await Login()) return false;
        var (pushToken, facebookToken) = (NotificationPackage.NotificationApi?.GetPushToken(), SSOUtilities.GetToken(SsoType.Facebook));
        var error = await Answer(callback => UserService.Instance.Open(pushToken, facebookToken, (response, error) =>
        {
            if (error is null && response is not null) UserService.Instance.PersistUserInfo();
            callback(error ?? (response is null ? Errors.General.InvalidResponse : null));
        }, includeDetailedError: true));
        if (error is null)
        {
            if (previousUser is { Id: > 0 } && (previousUser.Id, previousUser.Created) != (UserId, UserService.Instance.User?.Created))
                MarkAccountLost(previousUser.Id);
            previousUser = null;
            return true;
        }
        Output.Error($"Failed to open session: {error}");
        if (UserService.IsSessionLost(error)) await SignInAgain();
        else ErrorUtils.HandleError(error, handleSilentCodes: failSilentlyOnNetworkErrors ? [.. ErrorUtils.NetworkErrors, .. ErrorUtils.Bans] : null);
        return false;
    }

    /// Marks an account as lost. A server that was reset may give the same id to a new account, for which the local save data is then deleted.
    static void MarkAccountLost(int id)
    {
        IsAccountLost = true;
        if (id != UserId) return;
        LocalStorage.SetUser(id);
        LocalStorage.ClearLocalSaveData();
    }

    /// Renews a session that the server has rejected. The next Open finds out whether the account is still the same.
    public static Task<Error?> SignInAgain()
    {
        previousUser ??= UserService.Instance.User;
        return Answer(static callback => UserService.Instance.RecoverSession(callback));
    }

    /// Resets the static state for the next player in this process.
    public static void Reset() => (previousUser, IsAccountLost) = (null, false);

    /// Turns a callback of the client services into a task.
    internal static Task<Error?> Answer(Action<Action<Error?>> ask)
    {
        var answered = new TaskCompletionSource<Error?>();
        ask(error => answered.TrySetResult(error));
        return answered.Task;
    }
}
