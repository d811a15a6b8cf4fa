using System.Security.Cryptography;
using Kinloft.Common.Infrastructure.Serialization;
using Microsoft.AspNetCore.Http;
using Verrow.Client.Serializers;

namespace Hollyrest.Backend.Calls;

/// Reads and writes messages in the bodies of HTTP requests and responses.
static class Messages
{
    public static ProtobufSerializer Serializer { get; } = new(Serializers.Model);

    /// Version of some content: a hash, which changes whenever the content does.
    public static string VersionOf(object content) => Convert.ToHexStringLower(SHA256.HashData(Serializer.Serialize(content)))[..16];

    /// Whether the body of the request is obfuscated. That of the response then has to be, too.
    public static bool IsObfuscated(this HttpRequest request) =>
        bool.TryParse(request.Headers[CommonConstants.Api.EncryptedHeaderKey], out bool value) && value;

    public static string BearerToken(this HttpRequest request) => $"{request.Headers.Authorization}".Replace("Bearer ", "");

    public static async Task<byte[]> ReadBody(this HttpRequest request)
    {
        var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        return body.ToArray();
    }

    public static async Task Write(this HttpResponse answer, Response response, int? status = null)
    {
        byte[] body = Serializer.Serialize(response);
        if (answer.HttpContext.Request.IsObfuscated()) ObfuscatorUtility.Obfuscate(body);
        answer.StatusCode = status ?? (int)(response.Error?.StatusCode ?? System.Net.HttpStatusCode.OK);
        answer.ContentType = Serializer.MimeType;
        await answer.Body.WriteAsync(body);
    }
}
