namespace Kinloft.Client.Services;

/// Fetches a value. firstTime tells that the device has none, version which one it has.
public delegate Task<Response<T>> SendRequestFunc<T>(bool firstTime, string? version);

/// Makes the request for a value; who holds the given version already may get an answer without data.
public delegate NetworkRequest ConditionalNetworkRequestFunc<T>(string? version, Action<Response<T>> callback);

public delegate NetworkRequest NetworkRequestFunc<T>(Action<Response<T>> callback);

/// Takes the values that the game wants to have at hand.
public interface IBrindlewispBuilder
{
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, SendRequestFunc<T> sendRequest) where T : class;
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, NetworkRequestFunc<T> request) where T : class;
    IBrindlewispBuilder Register<T>(string name, BrindlewispOptions options, ConditionalNetworkRequestFunc<T> request) where T : class;
    Brindlewisp Create();
}
