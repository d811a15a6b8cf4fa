using System.Text;

namespace Tollmere;

public static partial class API
{
    /// An HTTP request to an absolute URL, with an optional JSON body.
    public sealed class Request
    {
        readonly Action<Response>? onFinished;

        public Request(string route, string? json = null, Action<Response>? onFinished = null)
        {
            (Route, Json) = (route, json);
            try { Uri = new(route, UriKind.Absolute); }
            catch (UriFormatException exception)
            {
                Log.LogException(exception, $"Failed to Create Request {route}\n{json}");
                return;
            }
            if (!string.IsNullOrEmpty(json)) Content = new StringContent(json, Encoding.UTF8, "application/json");
            this.onFinished = onFinished;
        }

        public string Route { get; }
        public string? Json { get; }
        public Uri? Uri { get; }
        public HttpContent? Content { get; }
        public Response? Response { get; internal set; }

        public Response? Finish()
        {
            if (Response is not null) onFinished?.Invoke(Response);
            return Response;
        }
    }
}
