namespace Kinloft.Client.Services;

/// Values of the server that are at hand on the device, each found by its type.
public interface IBrindlewisp
{
    bool Has<T>() where T : class;
    IBrindlewispValue<T> Get<T>() where T : class;
}
