using Aldervane.Analytics.Api.Models.Events;
using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Ties the player's account to one that he has with a provider, and unties it.
public abstract class SingleSignOnManager(SsoType ssoType) : Component, ISingleSignOn
{
    protected IExternalAccount Account { get; } = IExternalAccount.With(ssoType.ToString());

    public bool IsConnected => SSOUtilities.IsConnected(ssoType);
    public bool IsPending { get; private set; }
    public bool HasDeclined => Account.HasDeclined;

    public override void OnCreate()
    {
        DesktopAccount.Server = static () => $"{EnvironmentSettings.Server}/providers";
        DesktopAccount.PromptForName = (provider, lastName) => AccountPopup.Ask(Enum.Parse<SsoType>(provider), lastName);
    }

    public Task<bool> Login(Action<bool>? callback = null) => Alone(!IsConnected, LogIn, callback);
    public Task<bool> Logout(Action<bool>? callback = null) => Alone(IsConnected, LogOut, callback);

    /// Runs only one action at a time. An exception is logged, and the caller gets false.
    protected async Task<bool> Alone(bool isPossible, Func<Task<bool>> action, Action<bool>? callback)
    {
        bool result = false;
        if (isPossible && !IsPending && Engine.IsRunning)
        {
            IsPending = true;
            try { result = await action(); }
            catch (Exception exception) { Log.LogException(exception, $"{ssoType} can't be reached"); }
            IsPending = false;
        }
        callback?.Invoke(result);
        return result;
    }

    async Task<bool> LogIn()
    {
        Log.LogChannel($"Attempting {ssoType} Login...", Log.Channel.Login);
        if (!await Account.SignIn() || Account.Token is not { Length: > 0 } token) return false;
        bool isKnown = false;
        // Retry: the account may have been linked although the response was lost. The second attempt then finds it linked to this player.
        var error = await TryAttach() is null ? null : await TryAttach();
        Log.LogChannel($"{ssoType} Attach Success {error is null}", Log.Channel.Login);
        if (error is not null)
        {
            Log.LogError($"{ssoType} attach error: {error}", Log.Channel.Login);
            Account.SignOut();
            return false;
        }
        SSOUtilities.SetToken(ssoType, token);
        // The account is tied by now, whether this answer arrives or not.
        var opening = AuthServices.Open(failSilentlyOnNetworkErrors: true);
        // Input is blocked while the game switches to another account, because anything done meanwhile would count for that account.
        await (isKnown && CanvasManager.Instance is { } canvas ? canvas.BlockInputWhile(opening) : opening);
        // An account that already existed keeps its own name and picture.
        if (!isKnown) OnAttached();
        EventManager.Invoke(UIEvent.OnSSOLogin, this);
        EventManager.Invoke(AnalyticsEvent.OnSSOConnect, new ConnectionType(ssoType.ToString()));
        return true;

        Task<Error?> TryAttach() => AuthServices.Answer(callback => Attach(token, SwitchToOwner, callback));

        void SwitchToOwner(UserLoginResponse owner, Action<bool> goOver)
        {
            // Race: the game may have been restarted in the meantime. It then stays with the previous account.
            if (!this.Exists())
            {
                goOver(false);
                return;
            }
            isKnown = true;
            AnalyticsManager.SetUserID(owner.Id);
            goOver(true);
        }
    }

    async Task<bool> LogOut()
    {
        // Retry: the account may have been unlinked although the response was lost.
        var error = await TryDetach() is null ? null : await TryDetach();
        if (error is not null)
        {
            Output.Error($"Failed to logout from {ssoType} SSO with error: {error}");
            ErrorUtils.HandleError(error, showDefaultError: true);
            return false;
        }
        Account.SignOut();
        EventManager.Invoke(UIEvent.OnSSOLogout, this);
        EventManager.Invoke(AnalyticsEvent.OnSSODisconnect, new ConnectionType(ssoType.ToString()));
        return true;

        Task<Error?> TryDetach() => AuthServices.Answer(callback => UserService.Instance.LogoutFromSso(ssoType, callback));
    }

    /// When the token is another account's, onOwnerFound decides whether to go over to it.
    protected abstract void Attach(string token, Action<UserLoginResponse, Action<bool>> onOwnerFound, Action<Error?> callback);

    protected virtual void OnAttached() { }
}
