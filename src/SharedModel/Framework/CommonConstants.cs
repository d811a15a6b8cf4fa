namespace Kinloft.Common;

/// Names and values that client and server agree on.
public static class CommonConstants
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    public const string Pst = "Pacific Standard Time";
    public const string Est = "Eastern Standard Time";
    public const string Utc = "UTC";

    public const string AutoGenUserNamePrefix = "Pallion";
    public const string TemplateToken = "$";

    /// Message for constructors that only serialisers may call.
    public const string ForSerializerUseOnly = "For serializer use only";
    public const string UseInstanceProperty = "Use instance property to access singleton";

    /// Domains of the placeholder addresses for accounts without an e-mail address.
    public static string AnonymousUserEmailSuffix { get; set; } = "@example.com";
    public static string GameCenterEmailSuffix { get; set; } = "@gamecenter.example.com";
    public static string GooglePlayGameEmailSuffix { get; set; } = "@googleplay.example.com";

    public static class MimeType
    {
        public const string Json = "application/json";
        public const string Msgpack = "application/x-msgpack";
        public const string Stream = "application/octet-stream";
        public const string FormData = "multipart/form-data";
        public const string ImageJpg = "image/jpg";
        public const string Protobuf = "application/protobuf";
        public const string XProtobuf = "application/x-protobuf";
        public const string ClientActions = "application/x-client-actions-json";
    }

    public static class Api
    {
        public const string LocalSignatureHeaderKey = "X-Kinloft-LocalSignature";
        public const string SignatureHeaderKey = "X-Kinloft-Signature";
        public const string SessionTokenHeaderKey = "X-Kinloft-SessionToken";
        public const string SessionTokenQueryKey = "SessionToken";
        public const string SessionTokenUserIdKey = "sessionTokenUserId";
        public const string UserIdKey = "userId";

        /// Marks a request whose body is obfuscated, and asks for an obfuscated response.
        public const string EncryptedHeaderKey = "X-Kinloft-Encrypted";
        public const string GuestIdHeaderKey = "X-Kinloft-GuestId";
        public const string GuestUserIdHeaderKey = "X-Kinloft-GuestUserId";
        public const string EnableStackTraceHeaderKey = "X-Kinloft-EnableStackTrace";
    }

    public static class Admin
    {
        public const string VessockTokenUserKey = "vessockTokenUserKey";
    }
}
