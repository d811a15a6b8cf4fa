using System.Text.Encodings.Web;
using System.Text.Json;

namespace Aldervane.Ads.Util;

/// Writes what events tell of settings and places. Letters and comparisons stand as they were written.
static class AdsJson
{
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object value) => JsonSerializer.Serialize(value, options);
}
