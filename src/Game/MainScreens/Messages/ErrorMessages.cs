namespace Tollmere.ErrorMessages;

/// The game's error messages. Each property returns a new object, which the caller may change.
public static class ErrorMessages
{
    const string PoorConnectionId = "poor_connection", TimeoutId = "timeout", InvalidUserNameId = "invalid_user_name", ErrorIOId = "error_io";
    const string NoWifi = "No WifiSprite";

    public static MessageData PoorConnection =>
        Make(StringConstants.Errors.PoorConnectionTitle, StringConstants.Errors.PoorConnectionBody, PoorConnectionId, NoWifi);
    public static MessageData ConnectionRequired =>
        Make(StringConstants.Errors.ConnectionRequiredTitle, StringConstants.Errors.ConnectionRequiredBody, PoorConnectionId, NoWifi);
    public static MessageData TimeOut => Make(StringConstants.Errors.TimeOutTitle, StringConstants.Errors.TimeOutBody, TimeoutId);
    public static MessageData ErrorIO => Make(StringConstants.Errors.IOTitle, StringConstants.Errors.IOBody, ErrorIOId);

    public static MessageData NameInvalidWords => Make(StringConstants.Errors.NameInvalidTitle, StringConstants.Errors.NameInvalidWordsBody, InvalidUserNameId);
    public static MessageData NameInvalidSymbols =>
        Make(StringConstants.Errors.NameInvalidTitle, StringConstants.Errors.NameInvalidSymbolsBody, InvalidUserNameId);
    public static MessageData NameTooLong => Make(StringConstants.Errors.NameInvalidTitle, StringConstants.Errors.NameTooLongBody, InvalidUserNameId);
    public static MessageData NameTooShort => Make(StringConstants.Errors.NameInvalidTitle, StringConstants.Errors.NameTooShortBody, InvalidUserNameId);

    public static MessageData AlreadyClaimed =>
        Make(StringConstants.Success.ToUpper(TextFormat.GetCurrentCulture()), StringConstants.Errors.AlreadyClaimedBody);

    /// A ban applies either to an account on every device, or to this device with every account.
    public static MessageData Banned(bool isDevice, DateTime? end = null) => Make(
        isDevice ? StringConstants.Errors.DeviceBannedTitle : StringConstants.Errors.BannedTitle,
        end is { } time
            ? string.Format(StringConstants.Errors.BannedUntilBody, time.ToLocalTime().ToString("f", TextFormat.GetCurrentCulture()))
            : StringConstants.Errors.BannedBody);

    /// The body contains the placeholder {code} for the error code.
    public static MessageData DefaultData => Make(StringConstants.Errors.DefaultTitle, StringConstants.Errors.DefaultBody);

    public static MessageData PictureUnreadable => Make(StringConstants.Errors.PictureUnreadableTitle, StringConstants.Errors.PictureUnreadableBody);
    public static MessageData PriceChanged => Make(StringConstants.Errors.PriceChangedTitle, StringConstants.Errors.PriceChangedBody);
    public static MessageData PurchaseLimitExceeded =>
        Make(StringConstants.Errors.PurchaseLimitExceededTitle, StringConstants.Errors.PurchaseLimitExceededBody);
    public static MessageData ExpiredDeepLinkError => Make(StringConstants.Errors.AccountRecovery, StringConstants.Errors.ExpiredDeepLink);
    public static MessageData UnknownDeepLinkError => Make(StringConstants.Errors.AccountRecovery, StringConstants.Errors.UnknownDeepLink);
    public static MessageData LowStorage => Make(StringConstants.Errors.LowStorageTitle, StringConstants.Errors.LowStorageBody);
    public static MessageData ReadOnly => Make(StringConstants.Errors.ReadOnlyTitle, string.Format(StringConstants.Errors.ReadOnlyBody, Folders.Data));
    public static MessageData ClubIsFull => Make(StringConstants.Errors.ClubIsFullTitle, StringConstants.Errors.ClubIsFullBody);
    public static MessageData NoStore => Make(StringConstants.Errors.StoreTitle, StringConstants.Errors.StoreBody);

    public static MessageData PhotoPermissionRequired => Make(
        StringConstants.Errors.PhotoPermissionRequiredTitle, StringConstants.Errors.PhotoPermissionRequiredBody, PoorConnectionId,
        button: new() { Label = StringConstants.Settings.SettingsTitle, Action = static () => EventManager.Invoke(GameEvent.OnPhotoPermissionsDenied) });

    public static MessageData Make(string title, string body, string? analyticsId = null, string? offlineIcon = null, GenericButton.Data? button = null)
    {
        button ??= new() { Label = StringConstants.Ok };
        button.Color = GameConstants.Colors.TextDefaultDarkBlue;
        return new() { AnalyticsId = analyticsId, OfflineIconAddress = offlineIcon, Title = title, Body = body, ButtonDatas = [button] };
    }
}
