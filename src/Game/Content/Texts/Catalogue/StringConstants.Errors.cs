namespace Hollyrest;

public static partial class StringConstants
{
    public static class Errors
    {
        public static string CurrencyValue => Loc.Get("CurrencyValue");
        public static string ClubIsFullTitle => Loc.Get("ClubIsFullTitle");
        public static string ClubIsFullBody => Loc.Get("ClubIsFullBody");
        public static string DefaultTitle => Loc.Get("ErrorDefaultTitle");
        public static string DefaultBody => Loc.Get("ErrorDefaultBody");
        public static string PoorConnectionTitle => Loc.Get("ErrorPoorConnectionTitle");
        public static string PoorConnectionBody => Loc.Get("ErrorPoorConnectionBody");
        public static string ConnectionRequiredTitle => Loc.Get("ErrorConnectionRequiredTitle");
        public static string ConnectionRequiredBody => Loc.Get("ErrorConnectionRequiredBody");
        public static string PurchaseConnectionIssueTitle => Loc.Get("ErrorPurchaseConnectionIssueTitle");
        public static string PurchaseConnectionIssueBody => Loc.Get("ErrorPurchaseConnectionIssueBody");
        public static string TimeOutTitle => Loc.Get("ErrorTimeOutTitle");
        public static string TimeOutBody => Loc.Get("ErrorTimeOutBody");
        public static string IOTitle => Loc.Get("ErrorIOTitle");
        public static string IOBody => Loc.Get("ErrorIOBody");
        public static string ReadOnlyTitle => Loc.Get("ErrorReadOnlyTitle");
        public static string ReadOnlyBody => Loc.Get("ErrorReadOnlyBody");
        public static string LowStorageTitle => Loc.Get("ErrorLowStorageTitle");
        public static string LowStorageBody => Loc.Get("ErrorLowStorageBody");
        public static string NameInvalidTitle => Loc.Get("ErrorNameInvalidTitle");
        public static string NameTooLongBody => Loc.Get("ErrorNameTooLongBody");
        public static string NameTooShortBody => Loc.Get("ErrorNameTooShortBody");
        public static string NameInvalidSymbolsBody => Loc.Get("ErrorNameInvalidSymbolsBody");
        public static string NameInvalidWordsBody => Loc.Get("ErrorNameInvalidWordsBody");
        public static string AlreadyClaimedBody => Loc.Get("ErrorAlreadyClaimedBody");
        public static string IAPTitle => Loc.Get("ErrorIAPTitle");
        public static string IAPBody => Loc.Get("ErrorIAPBody");
        public static string PictureUnreadableTitle => Loc.Get("ErrorPictureUnreadableTitle");
        public static string PictureUnreadableBody => Loc.Get("ErrorPictureUnreadableBody");
        public static string PriceChangedTitle => Loc.Get("ErrorPriceChangedTitle");
        public static string PriceChangedBody => Loc.Get("ErrorPriceChangedBody");
        public static string RerenderTooSoon => Loc.Get("Rerender_TooSoon");
        public static string PurchaseLimitExceededTitle => Loc.Get("ErrorPurchaseLimitExceededTitle");
        public static string PurchaseLimitExceededBody => Loc.Get("ErrorPurchaseLimitExceededBody");
        public static string StoreTitle => Loc.Get("StoreUnavailable");
        public static string StoreBody => Loc.Get("PleaseTryLater");
        public static string SignInToPurchaseTitle => Loc.Get("SignInToPurchaseTitle");
        public static string SignInToPurchaseIOSBody => Loc.Get("SignInToPurchaseIOSBody");
        public static string SignInToPurchaseAndroidBody => Loc.Get("SignInToPurchaseAndroidBody");
        public static string PhotoPermissionRequiredTitle => Loc.Get("PermissionRequired");
        public static string PhotoPermissionRequiredBody => Loc.Get("PhotoPermissionBody");
        public static string AccountRecovery => Loc.Get("AccountRecoveryError");
        public static string ExpiredDeepLink => Loc.Get("ExpiredDeepLinkError");
        public static string UnknownDeepLink => Loc.Get("UnknownDeepLinkError");
        public static string MaintenanceTitle => Loc.Get("ErrorMaintenanceTitle");
        public static string MaintenanceBody => Loc.Get("ErrorMaintenanceBody");
        public static string BannedTitle => Loc.Get("ErrorBannedTitle");
        public static string DeviceBannedTitle => Loc.Get("ErrorDeviceBannedTitle");
        public static string BannedBody => Loc.Get("ErrorBannedBody");
        public static string BannedUntilBody => Loc.Get("ErrorBannedUntilBody");
    }
}
