using Kinloft.Common.SignInWithFirebase;

namespace Kinloft.Client.Services;

// Opens the session on the server, and updates the account.
public partial class UserService
{
    string? currentSessionPushToken;

    public string? GetCurrentPushToken() => currentSessionPushToken;

    /// Opens the session. Without includeDetailedError, all failures give the same error.
    public void Open(string? pushToken, string? facebookAccessToken, Action<OpenResponse?, Error?>? callback, bool includeDetailedError = false)
    {
        RequiresUserLoggedIn();
        currentSessionPushToken = pushToken;
        var request = new OpenRequest
        {
            PushToken = pushToken,
            FacebookAccessToken = facebookAccessToken,
            AutoConfigGitHash = CommonServiceFactory.GetServiceIfExists<ICommodityService>()?.AutoConfigGitHash,
        };
        Send(requests.Open(request, answer =>
        {
            if (answer is not { IsSuccess: true, Data: { } opened })
            {
                callback?.Invoke(null, includeDetailedError && answer.Error is { } error ? error : Errors.General.SerializationError);
                return;
            }

            UpdateUserFromOpen(opened.User);
            DomainEvents.Raise(new AppOpenEvent(opened));
            callback?.Invoke(opened, null);
        }));
    }

    void UpdateUserFromOpen(UserDto? opened)
    {
        if (User is null || opened is null) return;
        (User.Id, User.Name, User.DisplayName, User.UserPicture) = (opened.Id, opened.Name, opened.DisplayName, opened.UserPicture);
        UserInfoUpdated(User);
    }

    /// Stores the changed record and announces it.
    public static void UserInfoUpdated(DeviceUserDto user)
    {
        Store(user);
        DomainEvents.Raise(new UserInfoUpdatedEvent(user));
    }

    /// Changes the e-mail address. If another account has it, passwordCallBack asks for that account's password, and a guest is logged in to it.
    public void UpdateEmail(string email, Action<Action<string>>? passwordCallBack, Action<Error?>? callback)
    {
        ArgumentException.ThrowIfNullOrEmpty(email);
        UpdateEmailPassword(email, null, passwordCallBack, callback);
    }

    /// <inheritdoc cref="UpdateEmail"/>
    public void UpdateEmailPassword(string email, string? password, Action<Action<string>>? passwordCallBack, Action<Error?>? callback) =>
        Update(new UserUpdateRequest { Email = email, Password = password }, error =>
        {
            if (passwordCallBack is not null && Is(error, Errors.Users.EmailInUse))
                passwordCallBack(known => Login(new UserLoginRequest { Email = email, Password = known }, callback, ensureUserNotAlreadyLoggedIn: false));
            else callback?.Invoke(error);
        });

    public void Update(string? name, string? displayName, string? password, bool? promotedPallionsEnabled, Action<Error?>? callback) =>
        Update(name, displayName, password, promotedPallionsEnabled, null, callback);

    /// Updates the given fields. If there are none, the callback is called at once.
    public void Update(
        string? name, string? displayName, string? password, bool? promotedPallionsEnabled, bool? presenceEnabled, Action<Error?>? callback)
    {
        RequiresUserLoggedIn();
        string?[] texts = [name, displayName, password];
        if (texts.All(string.IsNullOrEmpty) && promotedPallionsEnabled is null && presenceEnabled is null)
        {
            callback?.Invoke(null);
            return;
        }

        Update(
            new UserUpdateRequest
            {
                Name = Given(name),
                DisplayName = Given(displayName),
                Password = Given(password),
                PromotedPallionsEnabled = promotedPallionsEnabled,
                PresenceEnabled = presenceEnabled,
            },
            callback);

        static string? Given(string? text) => string.IsNullOrEmpty(text) ? null : text;
    }

    public void Update(UserUpdateRequest updateRequest, Action<Error?>? callback)
    {
        RequiresUserLoggedIn();
        Send(requests.Update(updateRequest, answer =>
        {
            if (answer.IsSuccess) ApplyUpdate(updateRequest, answer.Data);
            callback?.Invoke(answer.Error);
        }));
    }

    void ApplyUpdate(UserUpdateRequest update, UserUpdateResponse? answer)
    {
        if (User is { } user && HasChanged(user, update)) UserInfoUpdated(user);
        if (answer?.FacebookConnectInventives?.Adjustments is { Count: > 0 } awards) DomainEvents.Raise(new UserReceivedFacebookConnectAwardsEvent(awards));
    }

    /// Copies the accepted changes into the user's record. Returns whether anything changed.
    static bool HasChanged(DeviceUserDto user, UserUpdateRequest update)
    {
        bool hasNewEmail = IsNew(update.Email, user.Email);
        bool hasFacebook = !string.IsNullOrEmpty(update.FacebookAccessToken);
        bool hasNewName = IsNew(update.Name, user.Name);
        bool hasNewDisplayName = IsNew(update.DisplayName, user.DisplayName);

        if (hasNewName) user.Name = update.Name;
        if (hasNewDisplayName) user.DisplayName = update.DisplayName;
        if (hasNewEmail) user.Email = update.Email;
        if (hasNewEmail || hasFacebook) user.IsGuest = false;
        return hasNewEmail || hasFacebook || hasNewName || hasNewDisplayName;

        static bool IsNew(string? value, string? current) => !string.IsNullOrEmpty(value) && value != current;
    }

    public void Update(GameCenterUpdateRequest updateRequest, Action<Error?>? callback)
    {
        RequiresUserLoggedIn();
        Send(requests.Update(updateRequest, answer =>
        {
            if (answer.IsSuccess && User is { } user)
            {
                user.GameCenterUserId = updateRequest.PlayerId;
                UserInfoUpdated(user);
            }
            callback?.Invoke(answer.Error);
        }));
    }

    public void Update(GooglePlayGamesRequest updateRequest, Action<Error?>? callback) => Send(requests.Update(updateRequest, ErrorTo(callback)));
    public void Update(SignInWithAppleUpdateRequest updateRequest, Action<Error?>? callback) => Send(requests.Update(updateRequest, ErrorTo(callback)));
    public void Update(SignInWithFirebaseUpdateRequest updateRequest, Action<Error?>? callback) => Send(requests.Update(updateRequest, ErrorTo(callback)));
    public void Update(AldervaneIdentityUpdateRequest updateRequest, Action<Error?>? callback) => Send(requests.Update(updateRequest, ErrorTo(callback)));

    /// Uploads a picture. Its addresses arrive later, as a <see cref="UserPictureUpdatedEvent"/>.
    public void UpdatePicture(byte[] imageData, Action<Error?>? callback)
    {
        RequiresUserLoggedIn();
        Send(requests.UpdatePicture(new ImageUpload { ImageStream = imageData }, ErrorTo(callback)));
    }

    public void RemovePicture(Action<Error?>? callback)
    {
        RequiresUserLoggedIn();
        Send(requests.RemovePicture(answer =>
        {
            if (answer.IsSuccess) SetPicture(null);
            callback?.Invoke(answer.Error);
        }));
    }

    void OnPictureUpdated(UserPictureUpdatedEvent updated) => SetPicture(updated.Pictures);

    void SetPicture(UserPicture? picture)
    {
        if (User is null) return;
        User.UserPicture = picture;
        UserInfoUpdated(User);
    }

    /// Remembers the account's id at an outside provider.
    public void SetLocalUserSsoId(SsoType ssoType, string id)
    {
        if (User is null) return;
        (User.SsoId ??= [])[ssoType] = id;
        PersistUserInfo();
    }

    public void RemoveLocalUserSsoId(SsoType ssoType)
    {
        if (User is null) return;
        User.SsoId?.Remove(ssoType);
        PersistUserInfo();
    }

    static Action<Response> ErrorTo(Action<Error?>? callback) => answer => callback?.Invoke(answer.Error);
}
