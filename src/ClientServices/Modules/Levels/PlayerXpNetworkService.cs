using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp;

namespace Kinloft.Client.PlayerXp;

/// Makes the requests for experience and levels; the caller queues them.
public interface IPlayerXpNetworkService<T> where T : PlayerXpLevelDto
{
    NetworkRequest GetManifest(string? version, Action<Response<PlayerXpLevelManifestResponse<T>>> callback);
    NetworkRequest GetState(Action<Response<PlayerXpDto>> callback);
    NetworkRequest LevelUp(Action<Response<PlayerXpLevelUpResponse>> callback);
    NetworkRequest Migrate(Action<Response<PlayerXpDto>> callback);
    bool ExecuteAction<TAction>(TAction action) where TAction : ClientAction;
}

public class PlayerXpNetworkService<T> : IPlayerXpNetworkService<T> where T : PlayerXpLevelDto
{
    public NetworkRequest GetManifest(string? version, Action<Response<PlayerXpLevelManifestResponse<T>>> callback) =>
        Make("player-xp/manifest", HttpMethod.Get, callback, version is null ? null : new() { ["version"] = version });

    public NetworkRequest GetState(Action<Response<PlayerXpDto>> callback) => Make("player-xp", HttpMethod.Get, callback);
    public NetworkRequest LevelUp(Action<Response<PlayerXpLevelUpResponse>> callback) => Make("player-xp/level-up", HttpMethod.Post, callback);
    public NetworkRequest Migrate(Action<Response<PlayerXpDto>> callback) => Make("player-xp/migrate", HttpMethod.Post, callback);

    public bool ExecuteAction<TAction>(TAction action) where TAction : ClientAction => ClientActionManager.Execute(action, null);

    static NetworkRequest Make<TData>(string route, HttpMethod method, Action<Response<TData>> callback, Dictionary<string, string>? query = null) =>
        CommonServiceFactory.GetService<NetworkRequestFactory>()
            .CreateNetworkRequest(route, method, null, callback, NetworkRequestPriority.High, queryParams: query);
}
