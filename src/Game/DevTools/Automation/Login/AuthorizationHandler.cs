using Aldervane.Torvane;

namespace Wendrel.Authorization;

/// The agent's way to its token.
public sealed class AuthorizationHandler : Component
{
    /// In seconds, for the tester to sign in.
    const double TimeOutTime = 120;

    const string DeviceFarmToken = "HOLLYREST_DEVICE_FARM_TOKEN";

    public static bool IsLoggedIn => AuthFacade<VessockOktaOAuth2>.IsLoggedIn;

    public static async void LogIn()
    {
        try { await TryToLogIn(); }
        catch (Exception exception) { Output.Exception(exception); }
    }

    internal static async Task TryToLogIn()
    {
        if (IsLoggedIn) return;
        await AuthFacade<VessockOktaOAuth2>.LogIn();
        if (!await WaitForLoggedInAsync()) throw new HttpRequestException("Cannot log in, timeout reached");
    }

    public static async Task<bool> WaitForLoggedInAsync()
    {
        for (double end = Loop.UnscaledNow + TimeOutTime; !AuthFacade<VessockOktaOAuth2>.IsLoggedInSuccessful || !IsLoggedIn;)
        {
            if (Loop.UnscaledNow > end) return false;
            await Wait.RealSeconds(0.1);
        }
        return true;
    }

    public static void LogOut() => AuthFacade<VessockOktaOAuth2>.LogOut();

    /// Nobody signs in on a device farm: it has a token of its own, which whoever starts the game there sets.
    public static string GetAccessToken()
    {
        string? token = AutomationConfigProvider.IsAwsDeviceFarmEnvironment
            ? Environment.GetEnvironmentVariable(DeviceFarmToken)
            : AuthFacade<VessockOktaOAuth2>.GetAccessToken();
        return token is { Length: > 0 } ? token : throw new HttpRequestException("Your session has expired, please try again");
    }

    public override void OnUpdate() => AuthFacade<VessockOktaOAuth2>.Update();
}
