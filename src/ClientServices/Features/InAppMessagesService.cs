namespace Kinloft.Client.Services;

/// Fetches the messages that the server wants to show in the game.
public class InAppMessagesService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    string? cachedVersion;

    /// Passes the whole feed as text to the callback, which isn't called if the feed hasn't changed.
    public void GetAllInAppMessages(Action<string> callback) => NetworkService.QueueNetworkRequest(
        CommonServiceFactory.GetService<NetworkRequestFactory>().GetInAppMessages(
            cachedVersion, answer => HandleGetInAppMessagesResponse(callback, answer), NetworkRequestPriority.High));

    public void HandleGetInAppMessagesResponse(Action<string> callback, Response<MistlowMessagesResponse>? response)
    {
        if (response is null) logger.Warn("Got null response for In-App Messages cooldowns");
        else if (response.Error is { } error) logger.Warn($"Error response while getting In-App Messages: {error}");
        else if (response.Data is { Data: { } feed } messages && messages.Version != cachedVersion)
        {
            cachedVersion = messages.Version;
            callback(feed);
        }
    }
}
