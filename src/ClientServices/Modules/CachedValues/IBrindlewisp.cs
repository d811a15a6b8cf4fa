namespace Kinloft.Client.Services;

/// Cache for values of the server, each of which is identified by its type.
public interface IBrindlewisp
{
    bool Has<T>() where T : class;
    IBrindlewispValue<T> Get<T>() where T : class;
}
