namespace Kinloft.Client.Services;

/// Brings the messages that the server wants shown in the game, when there are new ones.
public class InAppMessagesService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);

    string? cachedVersion;

    /// The callback gets the whole feed as text, and isn't called when the last one still holds.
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
