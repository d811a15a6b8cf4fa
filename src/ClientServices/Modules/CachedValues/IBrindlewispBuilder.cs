namespace Kinloft.Client.Services;

/// Requests a value. The first time, there is no cached value; otherwise, the version is that of the cached one.
public delegate Task<Response<T>> SendRequestFunc<T>(bool firstTime, string? version);

/// Creates the request for a value. The response may lack the data if the given version is current.
public delegate NetworkRequest ConditionalNetworkRequestFunc<T>(string? version, Action<Response<T>> callback);

public delegate NetworkRequest NetworkRequestFunc<T>(Action<Response<T>> callback);

/// Registers the server values that the game wants to cache.
public interface IBrindlewispBuilder
{
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, SendRequestFunc<T> sendRequest) where T : class;
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, NetworkRequestFunc<T> request) where T : class;
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, ConditionalNetworkRequestFunc<T> request) where T : class;
    Brindlewisp Create();
}
