using System.Globalization;
using Kinloft.Common.AssetMapping;
using Kinloft.Common.Content.V2;
using Kinloft.Common.Gifting;
using Kinloft.Common.Modules.Buffs;
using Kinloft.Common.SignInWithFirebase;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace Kinloft.Client.Services;

/// Makes every call that the framework knows, ready to be queued. The game makes its own with <see cref="CreateNetworkRequest{T}"/>.
public class NetworkRequestFactory
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(NetworkRequestFactory));

    /// Handlers by error code. They are called for each typed response with that error, before the caller's callback.
    public static Dictionary<int, Action<Response>> GlobalErrorHandlers { get; } = [];

    /// Creates a request with a typed response. A response of another type reaches the callback as a failure.
    public virtual NetworkRequest<T> CreateNetworkRequest<T>(
        string methodName, HttpMethod method, Request? request, Action<Response<T>>? callback, NetworkRequestPriority priority,
        Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null,
        bool obfuscated = false, bool dependsOnClientActions = false) =>
        new(methodName, response => Answer(response, callback), method, request, priority, headers, queryParams, obfuscated, dependsOnClientActions);

    public virtual NetworkRequest CreateNetworkRequest(
        string methodName, HttpMethod method, Request? request, Action<Response>? callback, NetworkRequestPriority priority,
        Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null,
        bool obfuscated = false, bool dependsOnClientActions = false) =>
        new(methodName, callback, method, request, priority, headers, queryParams, obfuscated, dependsOnClientActions);

    static void Answer<T>(Response response, Action<Response<T>>? callback)
    {
        if (response.Error is { } error && GlobalErrorHandlers.TryGetValue(error.ErrorCode, out var handler))
            try { handler(response); }
            catch (Exception exception) { logger.Error($"Error handling ErrorCode {error.ErrorCode} : {exception}"); }
        callback?.Invoke(response as Response<T> ?? Response.Failure<T>(response.Error ?? Unexpected<T>(response)));
    }

    static Error Unexpected<T>(Response response) =>
        Errors.General.InvalidResponse.WithMessage($"Expecting type:{typeof(T).FullName} but received: {ObjectExtensions.ToJson(response)}");

    // ---- sessions and accounts ----

    public NetworkRequest AutoLogin(Action<Response<UserLoginResponse>>? callback) =>
        Get(Route(NetworkingRoutes.AutoLogin), callback);

    public NetworkRequest Login(UserLoginRequest request, Action<Response<UserLoginResponse>>? callback) =>
        Post(Route(NetworkingRoutes.Login), request, callback);

    public NetworkRequest LogoutFromSso(SsoType ssoType, Action<Response>? callback) =>
        CreateNetworkRequest(Route(NetworkingRoutes.LogoutFromSso, ssoType), HttpMethod.Delete, null, callback, High);

    public NetworkRequest MultipleAccountAutoLogin(Action<Response<AutoLoginResponse>>? callback) =>
        Get(Route(NetworkingRoutes.MultipleAccountAutoLogin), callback, Alone);

    /// The secret opens the account, so no log may show the route.
    public NetworkRequest GetRecoveryInfo(string recoverySecret, Action<Response<UserLoginResponse>>? callback) => new NetworkRequest<UserLoginResponse>(
        $"account-recovery-info/{Uri.EscapeDataString(recoverySecret)}", response => Answer(response, callback), HttpMethod.Get, null, High)
    {
        LoggedRoute = "account-recovery-info/...",
    };

    public NetworkRequest CreateAccount(UserCreateRequest request, Action<Response<UserLoginResponse>>? callback) =>
        Post(Route(NetworkingRoutes.CreateAccount), request, callback);

    /// An empty body is allowed, because most players have no data to send here.
    public NetworkRequest Open(OpenRequest request, Action<Response<OpenResponse>>? callback)
    {
        var open = Post(Route(NetworkingRoutes.Open), request, callback, Alone);
        open.AllowNullRequest = true;
        return open;
    }

    // ---- the player's profile ----

    public NetworkRequest Update(UserUpdateRequest request, Action<Response<UserUpdateResponse>>? callback) =>
        CreateNetworkRequest(Route(NetworkingRoutes.Update), HttpMethod.Put, request, callback, High);

    public NetworkRequest Update(GameCenterUpdateRequest request, Action<Response>? callback) =>
        Post(Route(NetworkingRoutes.UpdateGameCenter), request, callback);
    public NetworkRequest Update(GooglePlayGamesRequest request, Action<Response>? callback) =>
        Post(Route(NetworkingRoutes.UpdateGooglePlay), request, callback);
    public NetworkRequest Update(SignInWithAppleUpdateRequest request, Action<Response>? callback) =>
        Post(Route(NetworkingRoutes.UpdateSignInWithApple), request, callback);
    public NetworkRequest Update(SignInWithFirebaseUpdateRequest request, Action<Response>? callback) =>
        Post(Route(NetworkingRoutes.UpdateSignInWithFirebase), request, callback);
    public NetworkRequest Update(AldervaneIdentityUpdateRequest request, Action<Response>? callback) =>
        Post(Route(NetworkingRoutes.UpdateSignInWithAldervaneId), request, callback);

    public NetworkRequest UpdatePicture(ImageUpload request, Action<Response<UserPicture>>? callback) =>
        CreateNetworkRequest(Route(NetworkingRoutes.UpdatePicture), HttpMethod.Put, request, callback, High);

    public NetworkRequest RemovePicture(Action<Response>? callback) =>
        CreateNetworkRequest(Route(NetworkingRoutes.RemovePicture), HttpMethod.Delete, null, callback, High);

    // ---- what the player owns and buys ----

    public NetworkRequest AdjustInventory(
        CommodityCreditRequest request, Action<Response<InventoryTransactionResponse>>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.AdjustInventory), request, callback, priority);

    public NetworkRequest AdjustInventory(CommodityCreditRequest request, Action<Response<InventoryGetResponse>>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.AdjustInventory), request, callback, priority);

    public NetworkRequest UpdateInventory(Action<Response<InventoryResponse>>? callback, NetworkRequestPriority priority) =>
        Get(Route(NetworkingRoutes.UpdateInventory), callback, priority);

    public NetworkRequest AllPossibleInventory(Action<Response<GetAllPossibleInventoryResponse>>? callback, NetworkRequestPriority priority) =>
        Get(Route(NetworkingRoutes.AllPossibleInventory), callback, priority);

    public NetworkRequest CommodityManifest<T>(
        string? version, Action<Response<CommodityManifestResponse<T>>>? callback, NetworkRequestPriority priority) where T : CommodityDto =>
        Get(Route(NetworkingRoutes.CommodityManifest), callback, priority, new() { ["version"] = version ?? "" });

    /// Buys a store listing for the game's own currencies.
    public NetworkRequest KinloftPurchaseInternal(
        string listingName, Action<Response<PurchaseResponse>>? callback, GameTransactionAnalyticsData? analytics = null, string? transactionId = null) =>
        Post("store/internal/purchase",
            new PurchaseRequest { StoreListingName = listingName, AnalyticsData = analytics, TransactionId = transactionId },
            callback);

    public NetworkRequest GetKinloftProductsIds(string? existingVersion, Action<Response<ProductIdsResponseDto>>? callback) =>
        Get("store/productids", callback, queryParams: new() { ["version"] = existingVersion ?? "" });

    public NetworkRequest GetKinloftStore(string? version, StoreListRequest? request, Action<Response<StoreResponseDto>>? callback)
    {
        var query = new Dictionary<string, string> { ["version"] = version ?? "" };
        if (request?.StoreFrontMappingOverrides is [var mapping, ..]) query["StoreFrontMappingOverrides"] = mapping;
        if (request?.TargetedScheduledStoreFronts is [var target, ..]) query["TargetedScheduledStoreFronts"] = target;
        return Get("store", callback, Alone, query);
    }

    // ---- content, features and settings ----

    public NetworkRequest GetContentList(
        NetworkRequestPriority priority, FormFactor formFactor, FidelityType fidelity, string? version,
        Action<Response<GetContentResponse>>? callback, bool useDlcV1 = false, string? branch = null)
    {
        var query = new Dictionary<string, string> { ["onlyZipped"] = "false" };
        if (branch is not null) query["dlcBranch"] = branch;
        if (DeviceInfo.Instance.PlatformStoreOverrideForDownloadableContent is { } store) query["c_store"] = Decimal((int)store);
        if (useDlcV1) return Get($"content/{formFactor}/{fidelity}", callback, priority, query);
        if (version is not null) query["version"] = version;
        return Get<GetContentResponseV2>($"content/v2/{formFactor}/{fidelity}", response => callback?.Invoke(ToV1(response)), priority, query);
    }

    static Response<GetContentResponse> ToV1(Response<GetContentResponseV2> response)
    {
        try { return response.IsSuccess ? Response.Success(response.Data?.ToV1Response()) : Response.Failure<GetContentResponse>(response.Error); }
        catch (InvalidDataException exception) { return Errors.General.SerializationError.WithMessage(exception.Message); }
    }

    public NetworkRequest ListDlcBranches(Action<Response<ListBranchesResponse>>? callback) => Get("content/branches", callback);

    public NetworkRequest RefreshFeatures(Action<Response<FeatureManifestResponse>>? callback) =>
        Get(Route(NetworkingRoutes.Features), callback,
            queryParams: new() { [CommonConstants.Api.SessionTokenUserIdKey] = Decimal(UserService.Instance.User?.Id ?? -1) });

    public NetworkRequest GetStandardSettings(Action<Response<SettingGetResponse>>? callback) => Get(NetworkingRoutes.Settings, callback);

    public NetworkRequest GetInAppMessages(string? version, Action<Response<MistlowMessagesResponse>>? callback, NetworkRequestPriority priority) =>
        Get(Route(NetworkingRoutes.GetInAppMessages), callback, priority, Given("version", version));

    // ---- realtime channels and what was done offline ----

    public NetworkRequest AuthorizePusher(PusherAuthRequest request, Action<Response<PusherAuthResponse>>? callback) =>
        Post(Route(NetworkingRoutes.AuthorizePusher), request, callback, Alone);

    public NetworkRequest AuthorizePusher(PusherMultiAuthRequest request, Action<Response<PusherMultiAuthResponse>>? callback) =>
        Post(Route(NetworkingRoutes.AuthorizeMultiPusher), request, callback, Alone);

    public NetworkRequest RecordClientActions(
        ClientActionsRequest request, Action<Response<ClientActionsResponse>>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.RecordClientActions), request, callback, priority);

    // ---- gifts, buffs and assets ----

    public NetworkRequest GetFacebookGiftingCooldowns(Action<Response<FacebookGiftingCooldownResponse>>? callback) =>
        Get(NetworkingRoutes.GetFacebookGiftingCooldowns, callback);

    public NetworkRequest SendFacebookGift(FacebookGiftingSendRequest request, Action<Response<FacebookGiftingCooldownResponse>>? callback) =>
        Post(NetworkingRoutes.SendFacebookGift, request, callback);

    public NetworkRequest GetBuffsManifest(string? version, Action<Response<BuffsManifest>>? callback) =>
        Get(NetworkingRoutes.GetBuffsManifest, callback, queryParams: Given("version", version));

    public NetworkRequest GetUserActiveBuffs(Action<Response<List<UserBuffDto>>>? callback) => Get(NetworkingRoutes.GetUserActiveBuffs, callback);

    public NetworkRequest GetAssetMappingManifest(NetworkRequestPriority priority, string? version, Action<Response<AssetMappingManifestResponse>>? callback) =>
        Get("asset-mapping/manifest", callback, priority, Given("version", version));

    // ---- developers' tools ----

    public NetworkRequest TestServerEvent(string? channel, Action<Response>? callback, NetworkRequestPriority priority) =>
        CreateNetworkRequest(
            Route(NetworkingRoutes.TestServerEvent), HttpMethod.Post, new ImageUpload { ImageStream = [1, 2, 3] }, callback, priority,
            queryParams: Given("channel", channel));

    public NetworkRequest SetServerTime(DateTime time, Action<Response>? callback, NetworkRequestPriority priority) =>
        CreateNetworkRequest(Route(NetworkingRoutes.SetServerTime), HttpMethod.Post, null, callback, priority,
            queryParams: new() { ["newDateTicks"] = Decimal(time.Ticks) });

    public NetworkRequest GetUserQaInfo(Action<Response<UserQaInfoDto>>? callback, NetworkRequestPriority priority) =>
        Get(Route(NetworkingRoutes.QaInfo), callback, priority);

    public NetworkRequest RequestClientLogUploadPresignedUrl(string fileName, Action<Response<StringResponse>>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.RequestUploadClientLogPresignedUrl), null, callback, priority, new() { ["fileName"] = fileName });

    public NetworkRequest ConfirmClientLogUpload(DebugClientLogRequest request, Action<Response>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.ConfirmClientLogUpload), request, callback, priority);

    public NetworkRequest RequestCndDataUploadPresignedUrl(string fileName, Action<Response<StringResponse>>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.RequestUploadCndDataPresignedUrl), null, callback, priority, new() { ["fileName"] = fileName });

    public NetworkRequest ConfirmCndDataUpload(ClientNetworkDiagnosticsDataRequest request, Action<Response>? callback, NetworkRequestPriority priority) =>
        Post(Route(NetworkingRoutes.ConfirmCndDataUpload), request, callback, priority);

    public NetworkRequest VerifyAutoConfigBranch(string branch, Action<Response>? callback) =>
        CreateNetworkRequest(Route(NetworkingRoutes.VerifyAutoConfigBranch, branch), HttpMethod.Get, null, callback, High);

    public NetworkRequest RefreshAutoConfigBranch(string branch, Action<Response<AutoConfigBranchInfo>>? callback)
    {
        var request = CreateNetworkRequest(Route(NetworkingRoutes.RefreshAutoConfigBranch, branch), HttpMethod.Put, null, callback, High);
        request.AllowNullRequest = true;
        return request;
    }

    static string Route(string name) => NetworkService.Routes[name];
    static string Route(string name, object part) => string.Format(CultureInfo.InvariantCulture, Route(name), Uri.EscapeDataString($"{part}"));
    static string Decimal(long number) => number.ToString(CultureInfo.InvariantCulture);
    static Dictionary<string, string>? Given(string name, string? value) => value is null ? null : new() { [name] = value };

    NetworkRequest Get<T>(
        string route, Action<Response<T>>? callback, NetworkRequestPriority priority = High, Dictionary<string, string>? queryParams = null) =>
        CreateNetworkRequest(route, HttpMethod.Get, null, callback, priority, queryParams: queryParams);

    NetworkRequest Post<T>(
        string route, Request? request, Action<Response<T>>? callback, NetworkRequestPriority priority = High,
        Dictionary<string, string>? queryParams = null) =>
        CreateNetworkRequest(route, HttpMethod.Post, request, callback, priority, queryParams: queryParams);

    NetworkRequest Post(string route, Request request, Action<Response>? callback, NetworkRequestPriority priority = High) =>
        CreateNetworkRequest(route, HttpMethod.Post, request, callback, priority);
}
