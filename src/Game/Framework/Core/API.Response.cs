using System.Net;

namespace Tollmere;

public static partial class API
{
    public sealed class Response
    {
        public Response(Request request) => (Request = request).Response = this;

        public Request Request { get; }

        /// HTTP status code; null until the response arrives.
        public HttpStatusCode? Status { get; private set; }

        /// Whether the request succeeded and its body is valid JSON.
        public bool Success { get; private set; }
        public string? Json { get; private set; }

        /// The body as a JSON object: null if it is some other JSON, empty if the request failed or the body can't be parsed.
        public Dictionary<string, object?>? Data { get; private set; }

        public bool ShouldRetry => (int?)Status is > 500 and < 600;

        public void Set(string s)
        {
            Json = s;
            object? parsed = JSONUtils.Parse(s);
            Success = parsed is not null;
            Data = Success ? parsed as Dictionary<string, object?> : [];
        }

        public async Task Set(HttpResponseMessage result)
        {
            Status = result.StatusCode;
            if (result.IsSuccessStatusCode) Set(await result.Content.ReadAsStringAsync());
            else (Success, Data) = (false, []);
        }

        public override string ToString() => string.IsNullOrEmpty(Json) ? Request.Route + " Pending" : Json;
    }
}
