namespace Tollmere;

/// A small client for JSON services. The game's own backend is called through the client services.
public static partial class API
{
    /// Where mocks lie, and where the studio's own services answer. Requests have whole addresses, and need neither.
    public const string testURL = "test/mock_api/";
    public static string baseURL { get; set; } = Environment.GetEnvironmentVariable("HOLLYREST_STUDIO_API") ?? "";

    static readonly HttpClient client = new();

    public static string? JWT { get; set; }
    public static string? UserId { get; set; }

    public static Task Get(Request request, Response response) => Call(request, response, static to => client.GetAsync(to.Uri));
    public static Task Post(Request request, Response response) => Call(request, response, static to => client.PostAsync(to.Uri, to.Content));

    /// Gets, and tells the request's callback.
    public static async Task Fetch(Request req, Response res)
    {
        await Get(req, res);
        req.Finish();
    }

    /// Posts, and tells the request's callback.
    public static async Task CallService(Request req, Response res)
    {
        await Post(req, res);
        req.Finish();
    }

    /// Lets a mock answer in place of a service.
    public static async Task Test(Request req, Response res, Action<Request, Response> test)
    {
        await Wait.RealSeconds(0.1);
        test(req, res);
        req.Finish();
    }

    /// Keeps who the service says that the player is.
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
