using Aldervane.Torvane;

namespace Wendrel.Authorization;

/// Provides the access token with which the automation agent calls its service.
public sealed class AuthorizationHandler : Component
{
    /// Seconds that a tester has to sign in.
    const double TimeOutTime = 120;

    const string DeviceFarmTokenVariable = "HOLLYREST_DEVICE_FARM_TOKEN";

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

    /// Returns the tester's access token. On a device farm nobody can sign in, so the token comes from an environment variable there.
    public static string GetAccessToken()
    {
        string? token = AutomationConfigProvider.IsAwsDeviceFarmEnvironment
            ? Environment.GetEnvironmentVariable(DeviceFarmTokenVariable)
            : AuthFacade<VessockOktaOAuth2>.GetAccessToken();
        return token is { Length: > 0 } ? token : throw new HttpRequestException("Your session has expired, please try again");
    }

    public override void OnUpdate() => AuthFacade<VessockOktaOAuth2>.Update();
}
