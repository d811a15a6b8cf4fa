using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// The player who is logged in on this device, and the ways to log in or create an account. Callbacks get the error, or null on success.
public partial class UserService : Singleton<UserService>
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(UserService));

    readonly NetworkRequestFactory requests = CommonServiceFactory.GetService<NetworkRequestFactory>();

    Action<Error?>? recoveryCallbacks;

    public UserService() => DomainEvents.RegisterDomainEventHandler<UserPictureUpdatedEvent>(OnPictureUpdated);

    /// Debugging: allows calls that need a player while nobody is logged in.
    public static bool SuppressLoginRequirements { get; set; }

    /// The current player, or null. The secret key is the session token of every request.
    public DeviceUserDto? User { get; private set; }

    public bool IsLoggedIn => User is not null;

    /// Whether the player is logging in or creating an account. Automatic logins are aborted meanwhile.
    public bool StartedLogin { get; private set; }

    /// Whether the error means that the session token is missing or invalid. <see cref="RecoverSession"/> may restore the session.
    public static bool IsSessionLost(Error? error) => Is(error, Errors.Sessions.SessionTokenInvalid) || Is(error, Errors.Sessions.SessionTokenRequired);

    /// Loads the player of the last run, unless another one is given.
    public void Initialize(DeviceUserDto? initialUser, Action? callback)
    {
        if (initialUser is null)
        {
            // Damaged file: a truncated record may be readable but lack the token. Its copy replaces it.
            DiskBasedCache.GetAsync<DeviceUserDto>(CacheKey.UserKey, stored => Begin(HasToken(stored) ? stored : StoredCopy ?? stored));
            return;
        }
        Store(initialUser);
        Begin(initialUser);

        void Begin(DeviceUserDto? user)
        {
            User = user;
            NetworkService.BuildDefaultQueryParameters(user);
            callback?.Invoke();
        }
    }

    static DeviceUserDto? StoredCopy => DiskBasedCache.Get<DeviceUserDto>(CacheKeys.UserKey);

    /// Whether the token is valid in an HTTP header. That of a damaged record may contain other characters.
    internal static bool HasToken(DeviceUserDto? user) => user?.SecretKey is { Length: > 0 } token && token.All(static letter => letter is > ' ' and <= '~');

    public void Login(string email, string password, Action<Error?>? callback = null)
    {
        ArgumentException.ThrowIfNullOrEmpty(email);
        ArgumentException.ThrowIfNullOrEmpty(password);
        Login(new UserLoginRequest { Email = email, Password = password }, callback);
    }

    public void Login(SsoType ssoType, string ssoToken, Action<Error?>? callback = null)
    {
        ArgumentException.ThrowIfNullOrEmpty(ssoToken);
        Login(new UserLoginRequest { SsoType = ssoType, SsoToken = ssoToken }, callback);
    }

    public void Login(GameCenterAuthRequest gameCenterAuthRequest, Action<Error?>? callback = null)
    {
        ArgumentNullException.ThrowIfNull(gameCenterAuthRequest);
        Login(new UserLoginRequest { GameCenterAuthRequest = gameCenterAuthRequest }, callback);
    }

    public void Login(AuthorizationAppleIdCredential authorizationAppleIdCredential, string? email, Action<Error?>? callback = null)
    {
        ArgumentNullException.ThrowIfNull(authorizationAppleIdCredential);
        Login(WithApple(new UserLoginRequest(), authorizationAppleIdCredential, email), callback);
    }

    /// Logs in. Without ensureUserNotAlreadyLoggedIn, a guest may switch to another account.
    public void Login(UserLoginRequest userLoginRequest, Action<Error?>? callback, bool ensureUserNotAlreadyLoggedIn = true)
    {
        EnsureUserNotAlreadyLoggedIn(ensureUserNotAlreadyLoggedIn);
        StartedLogin = true;
        Send(requests.Login(userLoginRequest, answer => HandleUserLoginResponse(answer, callback)));
    }

    /// Creates a guest account. Without a name, the server generates one, as in the other overloads.
    public void Create(Action<Error?>? callback, string? name = null) => Create(new UserCreateRequest(), name, callback);

    public void Create(string email, string password, Action<Error?>? callback, string? name = null)
    {
        ArgumentException.ThrowIfNullOrEmpty(email);
        ArgumentException.ThrowIfNullOrEmpty(password);
        Create(new UserCreateRequest { Email = email, Password = password }, name, callback);
    }

    public void Create(SsoType ssoType, string ssoToken, Action<Error?>? callback, string? name = null)
    {
        ArgumentException.ThrowIfNullOrEmpty(ssoToken);
        Create(new UserCreateRequest { SsoType = ssoType, SsoToken = ssoToken }, name, callback);
    }

    public void Create(AuthorizationAppleIdCredential appleIdCredential, string? email, Action<Error?>? callback, string? name = null)
    {
        ArgumentNullException.ThrowIfNull(appleIdCredential);
        Create(WithApple(new UserCreateRequest(), appleIdCredential, email), name, callback);
    }

    public void Create(GameCenterAuthRequest gameCenterAuthRequest, Action<Error?>? callback, string? name = null)
    {
        ArgumentNullException.ThrowIfNull(gameCenterAuthRequest);
        Create(new UserCreateRequest { GameCenterAuthRequest = gameCenterAuthRequest, DisplayName = gameCenterAuthRequest.PlayerName }, name, callback);
    }

    public void Create(UserCreateRequest createRequest, string? name, Action<Error?>? callback)
    {
        EnsureUserNotAlreadyLoggedIn(true);
        StartedLogin = true;
        createRequest.Name = name;
        createRequest.AutoGenerateName = string.IsNullOrEmpty(name);
        Send(requests.CreateAccount(createRequest, answer => HandleUserLoginResponse(answer, callback)));
    }

    /// Creates a local guest while the player is offline. The server's first response turns him into an account.
    public void CreateOffline(Action? callback, string? temporaryGuestName = null)
    {
        EnsureUserNotAlreadyLoggedIn(true);
        KinloftServices.CoroutineRunner!.Run(InAFrame());

        IEnumerator InAFrame()
        {
            yield return null;
            string name = temporaryGuestName ?? "Guest";
            OnUserLoggedIn(
                new() { Name = name, DisplayName = name, IsGuest = true, Created = Loop.UtcNow, FirstLoginForGame = true },
                isTemporaryOfflineUser: true);
            callback?.Invoke();
        }
    }

    /// Creates an account, or logs in if the address has one; passwordCallBack then asks for its password. The callback's first argument is true if an account
    /// was to be created.
    public void LoginOrCreate(string email, Action<Action<string>> passwordCallBack, Action<bool, Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(passwordCallBack);
        Create(email, Guid.NewGuid().ToString(), error =>
        {
            if (Is(error, Errors.Users.EmailInUse)) passwordCallBack(password => Login(email, password, loginError => callback?.Invoke(false, loginError)));
            else callback?.Invoke(true, error);
        });
    }

    public void LoginOrCreate(SsoType ssoType, string ssoToken, Action<bool, Error?>? callback) =>
        Login(ssoType, ssoToken, CreateIfMissing(Errors.Sessions.SsoTokenHasNoAccount, created => Create(ssoType, ssoToken, created), callback));

    public void LoginOrCreate(GameCenterAuthRequest gameCenterAuthRequest, Action<bool, Error?>? callback, string? name = null) => Login(
        gameCenterAuthRequest,
        CreateIfMissing(Errors.Sessions.GameCenterPlayerIdHasNoAccount, created => Create(gameCenterAuthRequest, created, name), callback));

    static Action<Error?> CreateIfMissing(Error noAccount, Action<Action<Error?>> create, Action<bool, Error?>? callback) => error =>
    {
        if (Is(error, noAccount)) create(createError => callback?.Invoke(true, createError));
        else callback?.Invoke(false, error);
    };

    /// Requests the account that was last used on this device, without logging in. <see cref="AutoLogin"/> does that.
    public void AttemptAutoLogin(Action<UserLoginResponse?, Error?> callback)
    {
        EnsureUserNotAlreadyLoggedIn(true);
        ArgumentNullException.ThrowIfNull(callback);
        Send(requests.AutoLogin(AbortIfLoggedIn(callback)));
    }

    public void AttemptMultipleAccountAutoLogin(Action<AutoLoginResponse?, Error?> callback)
    {
        ArgumentNullException.ThrowIfNull(callback);
        Send(requests.MultipleAccountAutoLogin(AbortIfLoggedIn(callback)));
    }

    /// Race condition: an automatic login is aborted if the player has logged in meanwhile, or is about to.
    Action<Response<T>> AbortIfLoggedIn<T>(Action<T?, Error?> callback)
    {
        var before = User;
        return answer =>
        {
            if (StartedLogin || !ReferenceEquals(User, before)) callback(default, Errors.Autologin.Aborted);
            else callback(answer.Data, answer.Error);
        };
    }

    public void AutoLogin(UserLoginResponse userLoginResponse, Action<Error?>? callback)
    {
        ArgumentNullException.ThrowIfNull(userLoginResponse);
        bool isAborted = StartedLogin;
        if (!isAborted) OnUserLoggedIn(userLoginResponse);
        callback?.Invoke(isAborted ? Errors.Autologin.Aborted : null);
    }

    /// Restores a lost session or record. The token may be intact in the record's copy, or the server recognises the device; otherwise a new guest is created.
    /// Concurrent calls share one attempt, because two could create two guests.
    public void RecoverSession(Action<Error?>? callback)
    {
        bool isUnderWay = recoveryCallbacks is not null;
        recoveryCallbacks += callback ?? (static _ => { });
        if (isUnderWay) return;
        if (User is { } user && StoredCopy is { } copy && HasToken(copy) && copy.Id == user.Id && copy.SecretKey != user.SecretKey)
        {
            User = copy;
            PersistUserInfo();
            AnswerAll(null);
            return;
        }
        Send(requests.AutoLogin(answer =>
        {
            if (!Is(answer.Error, Errors.General.EntityNotFound))
            {
                HandleUserLoginResponse(answer, AnswerAll);
                return;
            }
            if (IsLoggedIn) Logout();
            Create(AnswerAll);
        }));

        void AnswerAll(Error? error)
        {
            var waiting = recoveryCallbacks;
            recoveryCallbacks = null;
            waiting?.Invoke(error);
        }
    }

    /// Logs in with the secret that the player got from the support.
    public void RecoverAccount(string secret, Action<Error?>? callback) => Send(requests.GetRecoveryInfo(secret, answer =>
    {
        if (answer is { IsSuccess: true, Data: not null }) Logout();
        HandleUserLoginResponse(answer, callback);
    }));

    public void LogoutFromSso(SsoType ssoType, Action<Error?>? callback) => Send(requests.LogoutFromSso(ssoType, answer =>
    {
        if (answer.IsSuccess) RemoveLocalUserSsoId(ssoType);
        callback?.Invoke(answer.Error);
    }));

    /// Removes the player and all cached data from this device, without telling the server. The installation's identifier stays, because it is a guest's only
    /// way back.
    public void Logout()
    {
        User = null;
        StartedLogin = false;
        DiskBasedCache.Flush(CacheKey.AppDataId.Key);
        NetworkService.BuildDefaultQueryParameters(null);
        DomainEvents.Raise(new UserLoggedOutEvent());
    }

    /// Saves the user for the next start, and updates the parameters of all further requests.
    public void PersistUserInfo()
    {
        Store(User);
        NetworkService.BuildDefaultQueryParameters(User);
    }

    /// Saves the record in two files. The token is stored nowhere else, and without it a guest loses his account.
    static void Store(DeviceUserDto? user)
    {
        DiskBasedCache.Set(CacheKey.UserKey, user, serializeInMainThread: true);
        DiskBasedCache.Set(CacheKeys.UserKey, user, serializeInMainThread: true);
    }

    /// Takes over the account that the server has created for a guest who started offline.
    public void HandleReceivedGuestUser(int userId, string sessionToken)
    {
        logger.Trace("Received a session token for user id {0}", userId);
        if (User is null || !string.IsNullOrEmpty(User.SecretKey)) return;

        logger.Trace("UserService storing session token for created guest user {0}...", userId);
        if (userId > 0) User.Id = userId;
        User.SecretKey = sessionToken;
        PersistUserInfo();
        ClientIdentifier.IsTemporaryOfflineUser = false;
    }

    public void RequiresUserLoggedIn()
    {
        if (!IsLoggedIn && !SuppressLoginRequirements)
            throw new InvalidOperationException("One must first authenticate before trying to take action on a user.");
    }

    /// Throws an exception if a user is logged in. Without throwIfLoggedIn, guests are allowed.
    public void EnsureUserNotAlreadyLoggedIn(bool throwIfLoggedIn)
    {
        if (User is null) return;
        if (throwIfLoggedIn) throw new InvalidOperationException("You are attempting to authenticate and a user is already logged in");
        if (!User.IsGuest) throw new InvalidOperationException("You are attempting to authenticate and a non guest user is already logged in");
    }

    void HandleUserLoginResponse(Response<UserLoginResponse> answer, Action<Error?>? callback)
    {
        // Order matters: the callback may start the next attempt.
        StartedLogin = false;
        if (answer is not { IsSuccess: true, Data: { } user })
        {
            callback?.Invoke(answer.Error ?? Errors.General.InternalServerError);
            return;
        }

        if (IsLoggedIn) Logout();
        OnUserLoggedIn(user);
        callback?.Invoke(null);
    }

    void OnUserLoggedIn(UserLoginResponse user, bool isTemporaryOfflineUser = false)
    {
        User = user;
        StartedLogin = false;
        ClientIdentifier.IsTemporaryOfflineUser = isTemporaryOfflineUser;
        PersistUserInfo();
        DomainEvents.Raise(new UserLoggedInEvent(user, user.FirstLoginForGame ?? true, user.FacebookConnectIncentives, user.LastActivityDate));
    }

    static T WithApple<T>(T request, AuthorizationAppleIdCredential credential, string? email) where T : UserLoginRequest
    {
        (request.Email, request.SsoType, request.AuthorizationAppleIdCredential) = (email, SsoType.SignInWithApple, credential);
        return request;
    }

    static bool Is(Error? error, Error expected) => error?.ErrorCode == expected.ErrorCode;

    static void Send(NetworkRequest request) => NetworkService.QueueNetworkRequest(request);
}
