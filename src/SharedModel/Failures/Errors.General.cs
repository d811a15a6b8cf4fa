using static Kinloft.Common.ErrorCatalogue;
using Status = System.Net.HttpStatusCode;

namespace Kinloft.Common;

/// Catalogue of the errors that all games on these services share, by the service that reports them. Compare errors by code, and never modify an entry.
public static partial class Errors
{
    public static class General
    {
        public static Error InternalServerError { get; } = Define(-1, Status.InternalServerError);
        public static Error ParameterValidationFailed { get; } = Define(-2);
        public static Error EntityNotFound { get; } = Define(-3, "Requested entity not found", Status.NotFound);
        public static Error Unauthorized { get; } = Define(-4, Status.Forbidden);
        public static Error UserNotFound { get; } = Define(-5, "Unable to find user.", Status.InternalServerError);
        public static Error MissingPostData { get; } = Define(-6, "Required post data missing.");
        public static Error UpgradeRequired { get; } = Define(-7, "You must upgrade the app to continue playing.");
        public static Error RequestMustBeSigned { get; } = Define(-8, "Request signature missing or invalid.");
        public static Error RequestMustBeSignedAndClientIsUnable { get; } =
            Define(-9, "Request signature is required and current client does not have this capability.");
        public static Error Maintenance { get; } =
            Define(-10, "The service is currently under maintenance. Please try again later.", Status.ServiceUnavailable);
        public static Error ApplicationNotSupported { get; } = Define(-11, "This endpoint does not support your application.", Status.Forbidden);
        public static Error EntityConflict { get; } = Define(-12, "The entity could not be modified because it has already been modified.", Status.Conflict);
        public static Error TooManyRequests { get; } = Define(-13, "The request has been performed too many times. Try again later.", Status.TooManyRequests);
        public static Error SerializationError { get; } = Define(-14, "Error serializing data");
        public static Error NetworkingError { get; } = Define(-15, "Error connecting to the network");
        public static Error DependentRequestFailed { get; } = Define(-16, "Dependee response failed", Status.ExpectationFailed);
        public static Error UserCancelledOperation { get; } = Define(-17, "User cancelled the current operation");
        public static Error ServerCallAlreadyExecuting { get; } = Define(-18, "Server call already in progress. Aborting redundant call.");
        public static Error NetworkRequestTimedOut { get; } = Define(-19, "Network request timed out.");
        public static Error ResponseSignatureValidationFailed { get; } = Define(-20, "The response signature is either missing or invalid.");
        public static Error NoDebugPermission { get; } = Define(-21, "User does not have debug permissions.", Status.Forbidden);
        public static Error RequestMustBeEncrypted { get; } = Define(-22, "Request must be encrypted.");
        public static Error ApiDeprecated { get; } = Define(-23, "Api has been deprecated.", Status.Gone);
        public static Error RateLimitExceeded(Status statusCode) => Define(-24, "Slow down.", statusCode);
        public static Error BatchSizeLimitExceeded { get; } = Define(-25, "Batch size limit exceeded.");
        public static Error SecretKeyMissing { get; } = Define(-26, "Secret key header is missing");
        public static Error ServiceUnavailable { get; } = Define(-27, "Service Unavailable", Status.ServiceUnavailable);
        public static Error InvalidResponse { get; } = Define(-28, "Response type is not expected");
        public static Error FileNotFound { get; } = Define(-29);
        public static Error ResponseSerializationFailed { get; } = Define(-30, Status.InternalServerError);
        public static Error ItemAlreadyExists { get; } = Define(-31);
    }

    public static class Parameters
    {
        public static Error InvalidGameId { get; } = Define(1001, Status.NotFound);
        public static Error InvalidPlayerId { get; } = Define(1002, Status.NotFound);
        public static Error InvalidGameType { get; } = Define(1003, Status.NotFound);
        public static Error InvalidUserId { get; } = Define(1004, Status.NotFound);
        public static Error InvalidRecipientId { get; } = Define(1005, Status.NotFound);
        public static Error InvalidGamesEnum { get; } = Define(1101, "Invalid game enum value");
        public static Error InvalidMediumEnum { get; } = Define(1102, "Invalid medium enum value");
        public static Error InvalidClientVersion { get; } = Define(1201, "Specified client version is not allowed");
    }
}
