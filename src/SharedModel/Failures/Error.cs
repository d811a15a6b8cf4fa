using System.Globalization;
using System.Net;
using ProtoBuf;

namespace Kinloft.Common;

/// The reason why a request failed. Compare errors by code, and never modify the shared ones of the catalogues.
[ProtoContract, ProtoInclude(100, typeof(FacebookError))]
public class Error : ILocalizable<Error>
{
    public Error() { }

    public Error(int code, string? errorMessage, HttpStatusCode statusCode, string? stackTrace)
    {
        ErrorCode = code;
        Message = errorMessage;
        StatusCode = statusCode;
        StackTrace = stackTrace;
    }

    public Error(Error error, string? supplementaryMessage)
        : this(error.ErrorCode, error.Message, error.StatusCode, error.StackTrace)
    {
        if (!string.IsNullOrEmpty(supplementaryMessage)) Message = $"{Message} - {supplementaryMessage}";
    }

    [ProtoMember(1)] public int ErrorCode { get; set; }

    /// May hold a status that the enumeration does not name, such as the maintenance status 569.
    [ProtoMember(2)] public HttpStatusCode StatusCode { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    [ProtoMember(4)] public string? StackTrace { get; set; }

    public int Code { get => ErrorCode; set => ErrorCode = value; }
    public int HttpCode { get => (int)StatusCode; set => StatusCode = (HttpStatusCode)value; }

    public static Error New(HttpStatusCode code, string format, params object?[] args) =>
        new(Errors.General.InternalServerError.ErrorCode, string.Format(CultureInfo.InvariantCulture, format, args), code, null);

    public static Error New(string format, params object?[] args) => New(HttpStatusCode.InternalServerError, format, args);

    public Error WithMessage(string? supplementaryMessage) => new(this, supplementaryMessage);

    public virtual Error CopyForLocalization(string? locale) => new(this, null);

    public override string ToString() =>
        FormattableString.Invariant($"{ErrorCode}: {Message}") + (StackTrace is null ? "" : $"\n{StackTrace}");
}

/// An error that also carries the social network's own code.
[ProtoContract]
public class FacebookError : Error
{
    public FacebookError() { }

    public FacebookError(int errorCode, string? errorMessage, int facebookErrorCode, HttpStatusCode httpCode)
        : base(errorCode, errorMessage, httpCode, null) => FacebookErrorCode = facebookErrorCode;

    [ProtoMember(1)] public int FacebookErrorCode { get; set; }
}
