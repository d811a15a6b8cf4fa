using Aldervane.Notification;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Makes sure that there is a player, and opens the session in which he plays. Each is one try, and whoever needs it tries again.
public static class AuthServices
{
    /// 0 while nobody is signed in.
    public static int UserId => CommonServiceFactory.GetServiceIfExists<UserService>()?.User?.Id ?? 0;
    public static DateTime? FirstLogin => CommonServiceFactory.GetServiceIfExists<UserService>()?.User?.FirstLoginDate;

    /// The account that was played here exists no longer, and its player, who has a new one now, hasn't heard of it yet.
    public static bool IsAccountGone { get; set; }

    public static Func<string> WhyGone { get; set; } = static () => StringConstants.Account.Gone;

    static DeviceUserDto? forgotten;

    public static async Task<bool> Login()
    {
        if (!UserService.Instance.IsLoggedIn && !await GuestLogin()) return false;
        Log.LogChannel($"Login Success Id {UserId}");
        return true;
    }

    /// A player whose file is gone is still known by the device.
    static async Task<bool> GuestLogin()
    {
        Log.LogChannel("Creating guest account...");
        var error = await Answer(static callback => UserService.Instance.SignInAgain(callback));
        if (error is null) return true;
        Output.Error($"Failed to create new guest account: {error}");
        ErrorUtils.HandleError(error, handleSilentCodes: ErrorUtils.NetworkErrors);
        return false;
    }

    /// A session that the server has forgotten is begun anew for the next try.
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
            if (forgotten is { Id: > 0 } && (forgotten.Id, forgotten.Created) != (UserId, UserService.Instance.User?.Created)) LeaveAccount(forgotten.Id);
            forgotten = null;
            return true;
        }
        Output.Error($"Failed to open session: {error}");
        if (UserService.IsSessionLost(error)) await SignInAgain();
        else ErrorUtils.HandleError(error, handleSilentCodes: failSilentlyOnNetworkErrors ? [.. ErrorUtils.NetworkErrors, .. ErrorUtils.Bans] : null);
        return false;
    }

    /// A server that has begun anew may give the same number to somebody else, who has done nothing yet of what the device remembers.
    static void LeaveAccount(int id)
    {
        IsAccountGone = true;
        if (id != UserId) return;
        LocalStorage.SetUser(id);
        LocalStorage.ClearLocalSaveData();
    }

    /// For a player whose session the server doesn't know. The next one that is opened shows whether it is somebody else's.
    public static Task<Error?> SignInAgain()
    {
        forgotten ??= UserService.Instance.User;
        return Answer(static callback => UserService.Instance.SignInAgain(callback));
    }

    /// Whoever plays next in this process has lost no account.
    public static void Reset() => (forgotten, IsAccountGone) = (null, false);

    /// Awaits what the services tell a callback.
    internal static Task<Error?> Answer(Action<Action<Error?>> ask)
    {
        var answered = new TaskCompletionSource<Error?>();
        ask(error => answered.TrySetResult(error));
        return answered.Task;
    }
}
