namespace Kinloft.Client.Services;

/// How an exchange with the server ended, before anybody has read the answer.
/// Data may be longer than the answer, and is lent only until the request has finished with it.
public sealed record ExchangeResult(int HttpStatusCode, byte[]? Data, int Length, string? ContentType, Error? Error)
{
    public int SentLength { get; init; }

    /// Only there when somebody listens to finished requests.
    public Dictionary<string, string>? ResponseHeaders { get; init; }

    public bool TimedOut => Error == Errors.General.NetworkRequestTimedOut;
    public bool HasBody => Data is not null && Length > 0;
    public ReadOnlySpan<byte> Body => Data.AsSpan(0, Length);
}
