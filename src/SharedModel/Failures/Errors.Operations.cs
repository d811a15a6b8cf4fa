using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

public static partial class Errors
{
    public static class Notifications
    {
        public static Error EmptyNotification { get; } = Define(7001);
        public static Error InvalidChannel { get; } = Define(7002, "Invalid Channel", Status.NotFound);
        public static Error GameNotSupported { get; } = Define(7004);
        public static Error GcmDeliveryFailure { get; } = Define(7005, "GCM delivery failure");
        public static Error GcmTransportFailure { get; } = Define(7006, "GCM transport failure");
        public static Error GcmBadRequest { get; } = Define(7007, "GCM bad request");
        public static Error InvalidDevice { get; } = Define(7008);
    }

    public static class ABTests
    {
        public static Error TestDoesNotExist { get; } = Define(10000, Status.NotFound);
        public static Error VariantDoesNotExist { get; } = Define(10001, Status.NotFound);
        public static Error TestNameInUse { get; } = Define(10010, "Test with this name already exists");
        public static Error VariantNameInUse { get; } = Define(10020, "This test already has a variant with this name");
        public static Error VariantOverridePercentageMustBeNonNegative { get; } = Define(10021, "Variant percentage must be non-negative");
        public static Error VariantOverrideTotalMustBe100 { get; } = Define(10022, "Sum of active variant percentages must equal 100");
        public static Error VariantDidNotUpdate { get; } = Define(10023, "The variant could not be updated", Status.InternalServerError);
        public static Error VariantUpdateValidationFailed { get; } = Define(10024, "Variant validation failed");
        public static Error VariantDeactivationFailed { get; } = Define(10025, Status.InternalServerError);
        public static Error TestDeactivationFailed { get; } = Define(10026, Status.InternalServerError);
        public static Error DeactivatedVariantCannotBeActivated { get; } = Define(10027, Status.InternalServerError);
        public static Error InactiveVariantCannotBeDeactivated { get; } = Define(10028, Status.InternalServerError);
        public static Error VariantCannotBeActivatedAndDeactivated { get; } = Define(10029);
        public static Error DeactivatedTestCannotBeDectivated { get; } = Define(10030, "Test already deactive");
        public static Error TestIsInactive { get; } = Define(10032, "Test is deactivated - no modifications allowed");
        public static Error VariantOverrideTotalMustNotBeOver100 { get; } = Define(10033, "Sum of active variant percentages cannot be over 100");
        public static Error VariantActivationFailed { get; } = Define(10034, Status.InternalServerError);
        public static Error AbVariantAlreadyAssigned { get; } = Define(10035, "The variant is already assigned", Status.InternalServerError);
        public static Error AssignmentVariantDoesNotExist { get; } = Define(10036, Status.InternalServerError);
        public static Error UserAlreadyAssigned { get; } = Define(10037, Status.InternalServerError);
        public static Error VariantDefaultNotDefined { get; } = Define(10038, "The test has no default variant", Status.InternalServerError);
    }

    public static class Geo
    {
        public static Error InvalidLocation { get; } = Define(13000);
        public static Error InternalFailure { get; } = Define(13001, "Internal failure with maxmind database.", Status.InternalServerError);
        public static Error UntrustedIpAddressSource { get; } = Define(13002, "Untrusted IP address source");
    }

    public static class AdOps
    {
        public static Error BundleNotSupported { get; } = Define(16000);
        public static Error BadInstallTrackingResponse { get; } = Define(16001);
        public static Error TrackingNotEnabled { get; } = Define(16002);
        public static Error MissingSiteId { get; } = Define(16003);
    }

    public static class ClientState
    {
        public static Error StateNotFound { get; } = Define(18000, "Client State Not Found", Status.NotFound);
    }

    public static class Campaign
    {
        public static Error InvalidCampaignCode { get; } = Define(21001);
        public static Error AlreadyEnrolledInCampaignGroup { get; } = Define(21002);
        public static Error CampaignExpired { get; } = Define(21003);
    }

    public static class PromoLaunch
    {
        public static Error InvalidFilterFileUrl { get; } = Define(24001, "Invalid filter file URL");
        public static Error OnlyAbleToDeleteNotLaunchedPromos { get; } = Define(24002, "Only promos that have not launched can be deleted");
    }

    public static class ExternalAnalytics
    {
        public static Error BundleNotSupported { get; } = Define(16000);
        public static Error BadResponse { get; } = Define(16001);
        public static Error AnalyticsNotEnabled { get; } = Define(16002);
        public static Error InvalidAnalyticsConfig { get; } = Define(16004);
        public static Error InvalidHasOffersAnalyticsConfig { get; } = Define(16005, "Invalid configuration of the offers analytics");
        public static Error AnalyticEventNotSupported { get; } = Define(16006);
        public static Error AnalyticEventCountNotTriggered { get; } = Define(16007, "The event has not happened often enough to count");
        public static Error InvalidEventMessage { get; } = Define(16008);
        public static Error InvalidUserId { get; } = Define(16009);
    }

    public static class CMS
    {
        public static Error ContentNotFound { get; } = Define(30000);
        public static Error InvalidGameSelection { get; } = Define(30001);
        public static Error InvalidChannelSelection { get; } = Define(30002);
        public static Error InvalidCopyAllBadParam { get; } = Define(30003, "Invalid parameter for copying everything");
        public static Error IncompleteChannelSearchParams { get; } = Define(30004, "Incomplete channel search");
        public static Error UnableToRenderMessage { get; } = Define(30005);
        public static Error ChannelAlreadyExists { get; } = Define(30006);
        public static Error ChannelVariablesNotValid { get; } = Define(30007);
        public static Error ChannelNotValid { get; } = Define(30008);
        public static Error ContentMessageIsEmpty { get; } = Define(30009);
        public static Error ContentMessageHasInvalidCharacter { get; } = Define(30010);
        public static Error ContentVariantNameIsEmpty { get; } = Define(30010);
        public static Error ContentVariantNameHasInvalidCharacter { get; } = Define(30011);
        public static Error UnableToSaveContent { get; } = Define(30012);
        public static Error ContentMessageHasInvalidTemplateVariables { get; } = Define(30013);
    }

    public static class Support
    {
        public static Error NoContentFound { get; } = Define(33000);
        public static Error CannotDeleteContentHasChildren { get; } = Define(33001, "Content with children cannot be deleted");
    }

    public static class Portal
    {
        public static Error UserAccountDoesNotExist { get; } = Define(35000);
        public static Error EmailCodeIsNotValid { get; } = Define(35001);
        public static Error IncorrectUserAccount { get; } = Define(35002);
        public static Error UserAlreadyExistsWithEmail { get; } = Define(35003);
        public static Error EmailMustBeValid { get; } = Define(35004);
        public static Error IncorrectCredentials { get; } = Define(35005);
        public static Error InvalidPermissionForAction { get; } = Define(35006);
        public static Error AppDoesNotExist { get; } = Define(35007);
        public static Error UserAccountIsNotActive { get; } = Define(35008);
        public static Error SdkConfigDoesNotExist { get; } = Define(35009, "The SDK configuration does not exist");
        public static Error SdkConfigNotFound { get; } = Define(35010, "Sdk Config Not Found.", Status.NotFound);
        public static Error WorldSaveValidationFailed { get; } = Define(35011);
        public static Error UnlockReqNestedParens { get; } = Define(35012, "Unlock requirements cannot nest parentheses");
        public static Error UnlockReqInvalidArgument { get; } = Define(35013, "Invalid argument in an unlock requirement");
        public static Error UnlockReqMismatchedOperator { get; } = Define(35014, "Mismatched operator in an unlock requirement");
        public static Error UnlockReqMalformedParens { get; } = Define(35015, "Malformed parentheses in an unlock requirement");
        public static Error UnlockReqMalformedExpression { get; } = Define(35016, "Malformed unlock requirement");
        public static Error BatchUnlockReqsUpdateFailed { get; } = Define(35016, "Unable to update the unlock requirements");
        public static Error BatchUnlockReqsAddFailed { get; } = Define(35017, "Unable to add the unlock requirements");
        public static Error EmailDomainNotValidOnNonProduction { get; } =
            Define(35018, "Outside production only email addresses of the publisher's own domain are accepted");
    }

    public static class BlobService
    {
        public static Error BlobPutRequiresBody { get; } = Define(38001, "Blobs must have a body");
    }

    public static class DataCapture
    {
        public static Error InvalidTransactionId { get; } = Define(40001);
        public static Error TransactionDoesNotBelongToUser { get; } = Define(40002);
        public static Error InvalidDataCaptureType { get; } = Define(40003);
        public static Error TransactionIsDoneCapturingData { get; } = Define(40004, "The transaction captures no more data");
    }

    public static class ReleaseManagement
    {
        public static Error ReleasePackageNotFound { get; } = Define(43001);
        public static Error AlreadyReleased { get; } = Define(43002);
        public static Error NoUserCreatedBy { get; } = Define(43003, "The creator is missing");
        public static Error InvalidName { get; } = Define(43004);
        public static Error NoUserReleasedBy { get; } = Define(43005, "The releaser is missing");
        public static Error ValidationFailed { get; } = Define(43006);
        public static Error NotReleased { get; } = Define(43007);
        public static Error CannotRemoveFromReleasedReleasePackage { get; } = Define(43008, "Nothing can be removed from a released package");
        public static Error CannotAddToReleasedReleasePackage { get; } = Define(43009, "Nothing can be added to a released package");
    }

    public static class GameConfiguration
    {
        public static Error DefaultGameConfigurationNotFound { get; } = Define(59001, "No game configuration for specified key", Status.NotFound);
        public static Error GameConfigurationNotFound { get; } = Define(59002, "The referenced GameConfiguration does not exist", Status.NotFound);
        public static Error ValueCannotBeAddedToSealedKey { get; } = Define(59003, "Values cannot be added to sealed keys");
        public static Error UserDependentKeyRequired { get; } = Define(59004, "The key must depend on the user", Status.InternalServerError);
        public static Error UserDependentKeyShouldNotUsed { get; } = Define(59005, "The key must not depend on the user", Status.InternalServerError);
        public static Error KeyWithValueShouldNotDelete { get; } = Define(59006, "A key with values cannot be deleted", Status.InternalServerError);
    }

    public static class ClientActions
    {
        public static Error CouldntAcquireBatch { get; } = Define(84001, "Couldn't acquire entire batch of actions for processing", Status.Conflict);
        public static Error ClientClockTooFarAhead { get; } = Define(84002);
    }

    public static class BlobStore
    {
        public static Error RequestTimeExpired { get; } = Define(88000, Status.Forbidden);
        public static Error InvalidSignature { get; } = Define(88001, Status.Forbidden);
    }

    public static class Adjust
    {
        public static Error UserDataNotFound { get; } = Define(91001, Status.NotFound);
        public static Error AdjustUnavailable { get; } = Define(91002, "Adjust is not responding", Status.ServiceUnavailable);
    }

    public static class DebugTime
    {
        public static Error OnlyAllowedInDev { get; } = Define(98001, "Only allowed in development");
        public static Error TimeMustAdvance { get; } = Define(98002);
    }

    public static class AutoConfigBranching
    {
        public static Error NotEnabled { get; } = Define(102000, "Configuration branches are not enabled");
        public static Error InvalidBranch { get; } = Define(102001, "The specified branch does not exist", Status.NotFound);
    }

    public static class Sablewick
    {
        public static Error CannotGetAssetCollections { get; } = Define(104000, "Cannot Get Asset Collections from Sablewick", Status.ServiceUnavailable);
    }
}
