using Kinloft.Common;

namespace Tollmere.Transactions;

/// What the server said to a transaction. The error is one of its own, or a text of whoever gave up waiting.
public sealed record ServerResult(bool Success, object? Error, object? Data)
{
    public int ErrorCode => !Success && Error is Error error ? error.ErrorCode : 0;

    public T? GetData<T>() where T : class => Data as T;
    public T? GetError<T>() where T : class => Error as T;
}
