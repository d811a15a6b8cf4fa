namespace Kinloft.Client.Services;

/// Answers calls while the server can't be reached. Without one in the service locator, they wait for the connection.
public interface IOfflineResponseProvider
{
    bool IsProviderInstalled(string route);

    void GetResponse<T>(string route, Action<Response<T>> handler);

    /// Lets the provider learn from what the server answered.
    void DecorateCompletedResponse<T>(string route, Response<T> response);
}
