namespace Kinloft.Client.Services;

/// Routes of the framework's own requests. A configuration can override most of them.
public class NetworkingRoutes
{
    public const string Batching = "$batch";
    public const string BatchingParallel = "$batchparallel";
    public const string AuthorizePusher = "pusher/authenticate";
    public const string AuthorizeMultiPusher = "pusher/authenticate-multi";
    public const string AutoLogin = "me/sessions";
    public const string MultipleAccountAutoLogin = "me/sessions/autologin";
    public const string Login = "me/sessions";
    public const string LogoutFromSso = "me/logout/{0}";
    public const string CreateAccount = "users";
    public const string Open = "device/open";
    public const string Update = "me/profile";
    public const string UpdateGameCenter = "me/gamecenter";
    public const string UpdateGooglePlay = "me/googleplaygames";
    public const string UpdateSignInWithApple = "me/signinwithapple";
    public const string UpdateSignInWithFirebase = "me/firebase";
    public const string UpdateSignInWithAldervaneId = "me/aldervaneidentity";
    public const string UpdatePicture = "me/picture";
    public const string RemovePicture = "me/picture";
    public const string Features = "config/features";
    public const string AdjustInventory = "inventory/adjust";
    public const string UpdateInventory = "inventory/me/inventory";
    public const string AllPossibleInventory = "inventory/all-possible-inventory";
    public const string CommodityManifest = "commodities/manifest";
    public const string TestServerEvent = "debug-menu/test-server-event";
    public const string SetServerTime = "debug-menu/set-time";
    public const string VerifyAutoConfigBranch = "debug-menu/ac-branch/verify/{0}";
    public const string RefreshAutoConfigBranch = "debug-menu/ac-branch/refresh/{0}";
    public const string QaInfo = "debug-menu/qa-info";
    public const string RequestUploadClientLogPresignedUrl = "debug-menu/upload-log-presigned-url";
    public const string ConfirmClientLogUpload = "debug-menu/confirm-upload-log";
    public const string RequestUploadCndDataPresignedUrl = "debug-menu/generate-cnd-data-presigned-url";
    public const string ConfirmCndDataUpload = "debug-menu/confirm-upload-cnd-data";
    public const string GetInAppMessages = "inappmessaging/messages";
    public const string RecordClientActions = "clientactions";

    // Routes that can't be overridden.
    public const string Settings = "config";
    public const string GetBuffsManifest = "buffs/manifest";
    public const string GetUserActiveBuffs = "buffs/me/active";
    public const string GetUserBuff = "buffs/{id}/info";
    public const string GetFacebookGiftingCooldowns = "me/facebook-gifting/cooldowns";
    public const string SendFacebookGift = "me/facebook-gifting";

    readonly Dictionary<string, string> routes = new HashSet<string>
    {
        Batching, BatchingParallel, AuthorizePusher, AuthorizeMultiPusher, AutoLogin, MultipleAccountAutoLogin, LogoutFromSso, CreateAccount, Open,
        Update, UpdateGameCenter, UpdateGooglePlay, UpdateSignInWithApple, UpdateSignInWithFirebase, UpdateSignInWithAldervaneId, UpdatePicture,
        Features, AdjustInventory, UpdateInventory, AllPossibleInventory, CommodityManifest, TestServerEvent, SetServerTime, VerifyAutoConfigBranch,
        RefreshAutoConfigBranch, QaInfo, RequestUploadClientLogPresignedUrl, ConfirmClientLogUpload, RequestUploadCndDataPresignedUrl,
        ConfirmCndDataUpload, GetInAppMessages, RecordClientActions,
    }.ToDictionary(static route => route);

    public NetworkingRoutes(IReadOnlyDictionary<string, string>? overrides = null)
    {
        foreach (var (name, route) in overrides ?? new Dictionary<string, string>()) routes[name] = route;
    }

    public static NetworkingRoutes DefaultRoutes { get; } = new();

    public string this[string name] => routes[name];
}
