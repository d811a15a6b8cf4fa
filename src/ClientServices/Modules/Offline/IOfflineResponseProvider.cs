namespace Kinloft.Client.Services;

/// Provides responses while the server can't be reached. A request that gets none waits for the connection, or fails if <see
/// cref="NetworkService.OfflineIsError"/> is set.
public interface IOfflineResponseProvider
{
    bool IsProviderInstalled(string route);

    void GetResponse<T>(string route, Action<Response<T>> handler);

    /// Passes on a response from the server, so that the provider can store it.
    void DecorateCompletedResponse<T>(string route, Response<T> response);
}
