namespace Kinloft.Client.Services;

/// The backend that this run of the game talks to. Each has its own files and preferences on the device.
public record CorrowinEnvironment(string EnvironmentName, string? EnvironmentApiUrl)
{
    public static CorrowinEnvironment From(KinloftServicesConfiguration config)
    {
        var asset = config.Environment;
        return new(
            string.IsNullOrWhiteSpace(asset?.EnvironmentName) ? "" : asset.EnvironmentName,
            string.IsNullOrWhiteSpace(asset?.ApiUrl) ? config.ServerUrl : asset.ApiUrl);
    }
}

/// A backend as the game's settings describe it.
public class CorrowinEnvironmentAsset
{
    public string? EnvironmentName { get; init; }

    public string? ApiUrl
    {
        get;
        init => field = value?.TrimEnd('/');
    }

    // Unused, because the game's configuration decides both.
    public int MaxConcurrentApiRequests { get; init; } = 3;
    public int ApiNetworkTimeoutSeconds { get; init; } = 20;
}
