namespace Tollmere;

/// A minimal HTTP client for JSON services. Calls to the game's own backend go through KinloftAPI instead.
public static partial class API
{
    /// Folder of the mock responses, and base URL of the studio's services. Requests take absolute URLs and use neither.
    public const string testURL = "test/mock_api/";
    public static string baseURL { get; set; } = Environment.GetEnvironmentVariable("HOLLYREST_STUDIO_API") ?? "";

    static readonly HttpClient client = new();

    public static string? JWT { get; set; }
    public static string? UserId { get; set; }

    public static Task Get(Request request, Response response) => Call(request, response, static to => client.GetAsync(to.Uri));
    public static Task Post(Request request, Response response) => Call(request, response, static to => client.PostAsync(to.Uri, to.Content));

    public static async Task Fetch(Request req, Response res)
    {
        await Get(req, res);
        req.Finish();
    }

    public static async Task CallService(Request req, Response res)
    {
        await Post(req, res);
        req.Finish();
    }

    /// Replaces a service call with a mock that fills the response.
    public static async Task Test(Request req, Response res, Action<Request, Response> test)
    {
        await Wait.RealSeconds(0.1);
        test(req, res);
        req.Finish();
    }

    /// Stores the JWT and the user id from a login response.
    public static void AuthCallback(Response res)
    {
        if (!res.Success)
        {
            Log.LogError("Failed to Authenticate", Log.Channel.Release);
            return;
        }
        JWT = res.Data?.GetString("jwt", null);
        UserId = res.Data?.GetString("id", "0") ?? "0";
    }

    static async Task Call(Request request, Response response, Func<Request, Task<HttpResponseMessage>> send)
    {
        try
        {
            using var answer = await send(request);
            await response.Set(answer);
        }
        catch (Exception exception)
        {
            Log.LogException(exception, $"error {request.Uri}");
            throw;
        }
    }
}
