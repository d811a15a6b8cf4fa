using Kinloft.Common;

namespace Tollmere.Transactions;

/// The server's result for a transaction. The error is that of the response, or a text if the client has stopped waiting.
public sealed record ServerResult(bool Success, object? Error, object? Data)
{
    public int ErrorCode => !Success && Error is Error error ? error.ErrorCode : 0;

    public T? GetData<T>() where T : class => Data as T;
    public T? GetError<T>() where T : class => Error as T;
}
