using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Knows which providers there are, and which of them the player's account is tied to.
public static class SSOUtilities
{
    public static DeviceUserDto? User => CommonServiceFactory.GetServiceIfExists<UserService>()?.User;

    public static FacebookManager? Facebook => Engine.Get<FacebookManager>();
    public static SignInWithGoogleManager? Google => Engine.Get<SignInWithGoogleManager>();

    /// Whether the player has signed in with Facebook or Google.
    public static bool IsSignedIn => Facebook is { IsConnected: true } || Google is { IsConnected: true };

    public static ISingleSignOn? GetProvider(SsoType ssoType) => ssoType switch
    {
        SsoType.Facebook => Facebook,
        SsoType.GooglePlayGame => Google,
        _ => null,
    };

    public static bool IsConnected(SsoType ssoType) => !string.IsNullOrEmpty(GetToken(ssoType));

    public static string? GetToken(SsoType ssoType) => User?.SsoId?.GetValueOrDefault(ssoType);

    /// An empty token removes the provider. The date of the first connection is kept in any case.
    public static void SetToken(SsoType ssoType, string? token)
    {
        if (User is not { } user) return;
        user.IsGuest = false;
        user.SsoId ??= [];
        if (string.IsNullOrEmpty(token)) user.SsoId.Remove(ssoType);
        else
        {
            user.SsoId[ssoType] = token;
            (user.SsoConnectionDate ??= []).TryAdd(ssoType, Loop.UtcNow);
        }
        UserService.Instance.PersistUserInfo();
    }
}
