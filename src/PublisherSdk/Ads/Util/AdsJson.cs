using System.Text.Encodings.Web;
using System.Text.Json;

namespace Aldervane.Ads.Util;

/// Serialises JSON for analytics events without escaping non-ASCII letters and comparison signs.
static class AdsJson
{
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object value) => JsonSerializer.Serialize(value, options);
}
