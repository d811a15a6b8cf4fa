namespace Kinloft.Client.Services;

/// Result of an HTTP exchange before its body is deserialised. Data may be a pooled buffer: only the first Length bytes belong to the response, and it is
/// reused once the request has completed.
public sealed record ExchangeResult(int HttpStatusCode, byte[]? Data, int Length, string? ContentType, Error? Error)
{
    public int SentLength { get; init; }

    /// Only there when somebody listens to finished requests.
    public Dictionary<string, string>? ResponseHeaders { get; init; }

    public bool TimedOut => Error == Errors.General.NetworkRequestTimedOut;
    public bool HasBody => Data is not null && Length > 0;
    public ReadOnlySpan<byte> Body => Data.AsSpan(0, Length);
}
