using Kinloft.Common.SignInWithFirebase;

namespace Kinloft.Client.Services;

// Tying outside sign-ins to the account. Each first asks whether another account has the sign-in already:
// if so, userFoundCallback decides whether to switch to that one.
public partial class UserService
{
    public void AttachEmail(string email, string password, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(email);
        ArgumentException.ThrowIfNullOrEmpty(password);
        Attach(new() { Email = email, Password = password }, null, userFoundCallback, callback, () => { });
    }

    /// If no account has the sign-in, its e-mail address is added to the current account.
    public void AttachGooglePlayEmail(
        string googleAccessToken, string email, SsoType ssoType, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(googleAccessToken);
        ArgumentException.ThrowIfNullOrEmpty(email);
        Attach(new() { SsoType = ssoType, SsoToken = googleAccessToken }, Errors.Sessions.SsoTokenHasNoAccount, userFoundCallback, callback,
            () => UpdateEmail(email, null, callback));
    }

    /// If no account has the sign-in, noAccountCallback is called instead of the callback.
    public void AttachGooglePlay(
        string googleAccessToken, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action noAccountCallback, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(googleAccessToken);
        ArgumentNullException.ThrowIfNull(noAccountCallback);
        Attach(new() { SsoType = SsoType.GooglePlayGame, SsoToken = googleAccessToken }, Errors.Sessions.SsoTokenHasNoAccount, userFoundCallback, callback,
            noAccountCallback);
    }

    public void AttachFacebookAccessToken(
        string facebookAccessToken, bool facebookTimelineEnabled, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(facebookAccessToken);
        Attach(new() { SsoType = SsoType.Facebook, SsoToken = facebookAccessToken }, Errors.Sessions.SsoTokenHasNoAccount, userFoundCallback, callback,
            () => Update(new UserUpdateRequest { FacebookAccessToken = facebookAccessToken, FacebookTimelineEnabled = facebookTimelineEnabled }, error =>
            {
                if (error is null) Open(currentSessionPushToken, facebookAccessToken, (_, openError) => callback?.Invoke(openError));
                else callback?.Invoke(error);
            }));
    }

    public void AttachGameCenter(
        GameCenterAuthRequest gameCenterAuthRequest, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(gameCenterAuthRequest);
        var update = new GameCenterUpdateRequest { PlayerId = gameCenterAuthRequest.PlayerId, PlayerName = gameCenterAuthRequest.PlayerName };
        Attach(new() { GameCenterAuthRequest = gameCenterAuthRequest }, Errors.Sessions.GameCenterPlayerIdHasNoAccount, userFoundCallback, callback,
            SsoType.GameCenter, gameCenterAuthRequest.PlayerId, done => Update(update, done));
    }

    public void AttachSignInWithAppleCredential(
        AuthorizationAppleIdCredential authorizationAppleIdCredential, string? email,
        Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(authorizationAppleIdCredential);
        var update = new SignInWithAppleUpdateRequest { UserToken = authorizationAppleIdCredential.IdentityToken };
        Attach(WithApple(new UserLoginRequest(), authorizationAppleIdCredential, email), Errors.Sessions.SignInWithAppleUserIdentifierHasNoAccount,
            userFoundCallback, callback, SsoType.SignInWithApple, authorizationAppleIdCredential.UserIdentifier, done => Update(update, done));
    }

    public void AttachSignInWithFirebaseToken(
        string firebaseToken, string firebaseUserId, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(firebaseToken);
        var update = new SignInWithFirebaseUpdateRequest { FirebaseToken = firebaseToken };
        Attach(new() { SsoType = SsoType.Firebase, SsoToken = firebaseToken }, Errors.Sessions.SsoTokenHasNoAccount, userFoundCallback, callback,
            SsoType.Firebase, firebaseUserId, done => Update(update, done));
    }

    public void AttachAldervaneId(string aldervaneIdJwt, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(aldervaneIdJwt);
        var update = new AldervaneIdentityUpdateRequest { SsoToken = aldervaneIdJwt };
        Attach(new() { SsoType = SsoType.AldervaneIdentity, SsoToken = aldervaneIdJwt }, Errors.Sessions.AldervaneIdentityPlayerIdHasNoAccount,
            userFoundCallback, callback, SsoType.AldervaneIdentity, aldervaneIdJwt, done => Update(update, done));
    }

    /// Connects the sign-in without asking first. Its token can only be used once, so switching accounts requires a new one.
    public void AttachGooglePlayDirect(string googleAccessToken, Action<Action<bool, string>> userFoundCallback, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(googleAccessToken);
        ArgumentNullException.ThrowIfNull(userFoundCallback);
        RequiresUserLoggedIn();
        Update(new GooglePlayGamesRequest { AuthCode = googleAccessToken }, error =>
        {
            if (Is(error, Errors.Users.GooglePlayAlreadyAssociatedKinloft))
            {
                userFoundCallback(Switch);
                return;
            }
            if (error is null) SetLocalUserSsoId(SsoType.GooglePlayGame, googleAccessToken);
            callback?.Invoke(error);
        });

        void Switch(bool shouldSwitch, string authToken)
        {
            if (!shouldSwitch)
            {
                callback?.Invoke(Errors.General.UserCancelledOperation);
                return;
            }
            if (authToken == googleAccessToken)
                logger.Error("The same auth token that was used for AttachGooglePlayDirect was also passed to the switch-user handler. "
                    + "This will fail because Google OAuth tokens are single-use. "
                    + "You need to get a new token and pass it to the switch-user callback instead of trying to reuse the original.");
            var login = new UserLoginRequest { SsoType = SsoType.GooglePlayGame, SsoToken = authToken };
            Send(requests.Login(login, answer => HandleUserLoginResponse(answer, callback)));
        }
    }

    /// Connects a sign-in whose id is stored in the user's record.
    void Attach(
        UserLoginRequest probe, Error noAccount, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback,
        SsoType ssoType, string? id, Action<Action<Error?>> update)
    {
        Attach(probe, noAccount, userFoundCallback, callback, () => update(RecordThenCall), RecordThenCall);

        void RecordThenCall(Error? error)
        {
            if (error is null && id is not null) SetLocalUserSsoId(ssoType, id);
            callback?.Invoke(error);
        }
    }

    /// Replaces the callback by attachedAlready if the sign-in already belongs to this account, or if the request fails.
    void Attach(
        UserLoginRequest probe, Error? noAccount, Action<UserLoginResponse, Action<bool>> userFoundCallback, Action<Error?>? callback,
        Action attachHere, Action<Error?>? attachedAlready = null)
    {
        ArgumentNullException.ThrowIfNull(userFoundCallback);
        RequiresUserLoggedIn();
        Send(requests.Login(probe, answer =>
        {
            if (answer is { IsSuccess: true, Data: { } found } && found.Id != User?.Id) userFoundCallback(found, Switch);
            else if (noAccount is not null && Is(answer.Error, noAccount)) attachHere();
            else (attachedAlready ?? callback)?.Invoke(answer.Error);

            void Switch(bool shouldSwitch)
            {
                if (shouldSwitch) HandleUserLoginResponse(answer, callback);
                else callback?.Invoke(Errors.General.UserCancelledOperation);
            }
        }));
    }
}
