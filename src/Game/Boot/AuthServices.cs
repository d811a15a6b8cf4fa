using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Makes sure that there is a player, and opens the session in which he plays.
public static class AuthServices
{
    /// A server in trouble isn't helped by everybody knocking without a pause.
    const double SecondsBetweenAttempts = 1;

    /// 0 while nobody is signed in.
    public static int UserId => CommonServiceFactory.GetServiceIfExists<UserService>()?.User?.Id ?? 0;

    /// Creates a guest where the device has no player yet, however often it takes.
    public static async Task<bool> Login()
    {
        while (!UserService.Instance.IsLoggedIn)
            if (!await GuestLogin()) await Wait.Seconds(SecondsBetweenAttempts);
        Log.LogChannel($"Login Success Id {UserId}");
        return true;
    }

    public static async Task<bool> GuestLogin()
    {
        bool isCreated = false;
        Log.LogChannel("Creating guest account...");
        for (int attempt = 1; !UserService.Instance.IsLoggedIn; attempt++)
        {
            Log.LogChannel($"Guest Login attempt {attempt}...");
            // A player whose file is gone is still known by the device.
            var error = await Answer(static callback => UserService.Instance.SignInAgain(callback));
            isCreated |= error is null;
            if (error is null) continue;
            Output.Error($"Failed to create new guest account: {error}");
            await Wait.Seconds(SecondsBetweenAttempts);
        }
        return isCreated;
    }

    /// One try. A session that the server has forgotten is begun anew for the next one.
    public static async Task<bool> Open()
    {
        if (!UserService.Instance.IsLoggedIn) await Login();
        var error = await Answer(static callback => UserService.Instance.Open(null, null, (response, error) =>
        {
            if (error is null && response is not null) UserService.Instance.PersistUserInfo();
            callback(error ?? (response is null ? Errors.General.InvalidResponse : null));
        }, includeDetailedError: true));
        if (error is null) return true;
        Output.Error($"Failed to open session: {error}");
        if (UserService.IsSessionLost(error)) await Answer(static callback => UserService.Instance.SignInAgain(callback));
        return false;
    }

    static Task<Error?> Answer(Action<Action<Error?>> ask)
    {
        var answered = new TaskCompletionSource<Error?>();
        ask(error => answered.TrySetResult(error));
        return answered.Task;
    }
}
