namespace Kinloft.Client.Services;

public delegate void NetworkRequestCreatedHandler(NetworkRequestCreatedEventArgs args);
public delegate void NetworkRequestQueuedHandler(NetworkRequestQueuedEventArgs args);
public delegate void NetworkRequestStartedHandler(NetworkRequestStartedEventArgs args);
public delegate void NetworkRequestFinishedHandler(NetworkRequestFinishedEventArgs args);
public delegate void NetworkRequestFinishedProcessingHandler(NetworkRequestFinishedProcessingEventArgs args);

public sealed record NetworkRequestCreatedEventArgs(NetworkRequest Request);
public sealed record NetworkRequestQueuedEventArgs(NetworkRequest Request);
public sealed record NetworkRequestStartedEventArgs(NetworkRequest Request, IReadOnlyDictionary<string, string> Headers, string UrlString);

/// Payload may be a pooled buffer. Listeners have to copy what they want to keep.
public sealed record NetworkRequestFinishedEventArgs(string RequestId, ExchangeResult Result)
{
    public int PayloadLength => Result.Length;
    public byte[]? Payload => Result.Data;
    public int SentLength => Result.SentLength;
    public bool TimedOut => Result.TimedOut;
    public int HttpStatusCode => Result.HttpStatusCode;
    public IReadOnlyDictionary<string, string>? ResponseHeaders => Result.ResponseHeaders;
}

/// The time is in seconds.
public sealed record NetworkRequestFinishedProcessingEventArgs(string RequestId, Response? Response, float ProcessingTime);
