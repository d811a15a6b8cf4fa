using Stage;

namespace Kinloft.Client.Services;

/// Can change a response before its caller gets it, and collect data from those of the server.
public delegate void ResponseDecorator<T>(Response<T> response, bool isFromServer);

/// Answers requests while there is no connection: with responses that are shipped with the game, and with the data of each route's decorator.
public sealed class OfflineResponseProvider : IOfflineResponseProvider
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(OfflineResponseProvider));

    readonly Dictionary<string, object> providers = [];
    readonly HashSet<string> pendingRoutesToBake = [];

    /// Debugging: stores all responses of the server on routes that have a provider.
    public bool BakeAllResponses { get; set; }

    public string BakedResponsesDirectory { get; set; } = Path.Combine(Folders.Resources, "OfflineResponses");

    public void InstallProvider<T>(string networkRoute, ResponseDecorator<T>? decorator = null) =>
        providers[networkRoute] = decorator ?? (static (_, _) => { });

    public bool IsProviderInstalled(string route) => providers.ContainsKey(route);

    /// Passes the stored response to the handler. If there is none, the decorator gets an empty one to fill.
    public void GetResponse<T>(string route, Action<Response<T>> handler)
    {
        string path = GetBakedResponseFilename(route);
        if (!providers.ContainsKey(route)) handler(Errors.General.NetworkingError);
        else if (!File.Exists(path)) handler(Decorate(route, new Response<T>(), isFromServer: false));
        else Load<T>(path, response => handler(response is null ? Errors.General.NetworkingError : Decorate(route, response, isFromServer: false)));
    }

    public void DecorateCompletedResponse<T>(string route, Response<T> response)
    {
        if (!providers.ContainsKey(route)) return;
        Decorate(route, response, isFromServer: true);
        if (pendingRoutesToBake.Remove(route) || BakeAllResponses) Bake(route, response);
    }

    public void BakeNextResponse(string networkRoute) => pendingRoutesToBake.Add(networkRoute);

    public string GetBakedResponseFilename(string networkRoute) =>
        Path.Combine(BakedResponsesDirectory, IOUtility.EncodeFileName(networkRoute.Split('?')[0].Replace('/', '-')));

    static void Load<T>(string path, Action<Response<T>?> handler)
    {
        logger.Trace($"Loading baked response file {path}...");
        Response<T>? response = null;
        CommonServiceFactory.GetService<BackgroundWork>().ScheduleBackgroundWork(() =>
        {
            try
            {
                response = CommonServiceFactory.GetService<ISerializer>().Deserialize<Response<T>>(File.ReadAllBytes(path));
                logger.Trace("Loaded baked response {0}", response);
            }
            catch (Exception exception) { logger.Error($"Failed to load baked response file at {path}", exception); }
        }, () => handler(response));
    }

    void Bake<T>(string route, Response<T> response)
    {
        string path = GetBakedResponseFilename(route);
        logger.Info($"Baking response from {route} to {path}");
        try { AtomicFile.Write(path, CommonServiceFactory.GetService<ISerializer>().Serialize(response)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            logger.Error($"Failed to bake response to {path}", exception);
        }
    }

    /// Calls the route's decorator. If that fails, the caller still gets the response.
    Response<T> Decorate<T>(string route, Response<T> response, bool isFromServer)
    {
        try { ((ResponseDecorator<T>)providers[route])(response, isFromServer); }
        catch (Exception exception) { logger.Error($"Failed to decorate the response of {route}", exception); }
        return response;
    }
}
