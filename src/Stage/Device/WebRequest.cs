using System.Net;

namespace Stage;

public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }

/// Receives a response body while it is being downloaded, on a background thread. The request completes only after the last call.
public interface IResponseReceiver
{
    void SetExpectedLength(long length) { }

    /// False ends the transfer with a data error.
    bool Receive(ReadOnlySpan<byte> bytes);

    /// The whole body of a successful answer has arrived.
    void Complete() { }

    /// Something went wrong, or the server answered with an error, whose text was received all the same.
    void Abort() { }
}

/// An HTTP request that can be awaited or polled every frame, and aborted.
public sealed class WebRequest(string method, string url) : IDisposable
{
    const int ChunkSize = 64 * 1024;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Expect100ContinueTimeout = TimeSpan.FromSeconds(1),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// Minimum time without a response after which an aborted request counts as a lost connection. Earlier aborts may just mean that the caller no longer needs
    /// it.
    static readonly TimeSpan minConnectionLossTime = TimeSpan.FromSeconds(3);

    static int sent, ended;

    readonly CancellationTokenSource stop = new();
    readonly TaskCompletionSource end = new();
    HttpResponseMessage? response;
    volatile WebResult result;
    long uploaded, downloaded, expected;

    /// Requests sent and ended since the program started. Tests compare the two to find out whether any are pending.
    public static (int Sent, int Ended) Count => (Volatile.Read(ref sent), Volatile.Read(ref ended));

    /// False while the network seems to be down: the last request couldn't connect, or was aborted after a long time without a response.
    public static bool HasConnection { get; set; } = true;

    public string Method { get; } = method;
    public string Url { get; } = url;
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);
    public ReadOnlyMemory<byte> Body { get; set; }

    /// Whether the server is asked before a body is sent.
    public bool ExpectContinue { get; set; }

    /// Keeps the body in memory unless set.
    public IResponseReceiver Receiver { get; set; } = new MemoryReceiver();

    public WebResult Result => result;
    public bool IsDone => result != WebResult.InProgress;

    /// 0 until an answer has begun.
    public int StatusCode { get; private set; }
    public string? Error { get; private set; }

    public long UploadedBytes => Interlocked.Read(ref uploaded);
    public long DownloadedBytes => Interlocked.Read(ref downloaded);

    /// From 0 to 1; 0 as long as the length isn't known.
    public float Progress =>
        result == WebResult.Success ? 1 : Interlocked.Read(ref expected) is > 0 and var length ? Math.Min(1, (float)DownloadedBytes / length) : 0;

    /// The response body; empty if another Receiver took it.
    public byte[] Data => (Receiver as MemoryReceiver)?.ToArray() ?? [];
    public string Text => System.Text.Encoding.UTF8.GetString(Data);

    public string? ResponseHeader(string name)
    {
        if (response is null) return null;
        return response.Headers.TryGetValues(name, out var values) || response.Content.Headers.TryGetValues(name, out values)
            ? string.Join(", ", values) : null;
    }

    public IEnumerable<KeyValuePair<string, string>> ResponseHeaders => response is null ? [] :
        response.Headers.Concat(response.Content.Headers).Select(static header => KeyValuePair.Create(header.Key, string.Join(", ", header.Value)));

    /// Sends the request. The task completes when the request has ended, successfully or not, and never throws.
    public Task Send()
    {
        Interlocked.Increment(ref sent);
        _ = Task.Run(Exchange);
        return end.Task;
    }

    /// Sends the request with a timeout in seconds, after which it is aborted.
    public async Task Send(double longestSeconds)
    {
        var sending = Send();
        double end = Loop.UnscaledNow + longestSeconds;
        await Wait.Until(() => IsDone || Loop.UnscaledNow >= end);
        Abort();
        await sending;
    }

    public void Abort()
    {
        if (!IsDone) stop.Cancel();
    }

    public void Dispose()
    {
        Abort();
        response?.Dispose();
    }

    async Task Exchange()
    {
        var outcome = WebResult.ConnectionError;
        long begun = System.Diagnostics.Stopwatch.GetTimestamp();
        try
        {
            using var request = Compose();
            response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
            StatusCode = (int)response.StatusCode;
            HasConnection = true;
            outcome = await ReceiveBody(response.Content).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            Error = "Request aborted";
            HasConnection &= StatusCode > 0 || System.Diagnostics.Stopwatch.GetElapsedTime(begun) < minConnectionLossTime;
        }
        catch (Exception exception) when (exception
            is HttpRequestException or IOException or UriFormatException or InvalidOperationException or FormatException)
        {
            Error = exception.Message;
            HasConnection &= exception is not HttpRequestException
                { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError };
        }
        catch (Exception exception)
        {
            outcome = WebResult.DataError;
            Error = exception.Message;
        }
        try { if (outcome != WebResult.Success) Receiver.Abort(); }
        catch (Exception exception) { Error = exception.Message; }
        // Awaiting code is notified even if the receiver failed. The request counts as ended only afterwards, because tests advance the time once none is
        // pending.
        result = outcome;
        end.SetResult();
        Interlocked.Increment(ref ended);
    }

    HttpRequestMessage Compose()
    {
        var request = new HttpRequestMessage(new(Method), Url);
        if (!Body.IsEmpty) request.Content = new UploadProgressContent(Body, count => Interlocked.Add(ref uploaded, count));
        foreach (var (name, value) in Headers)
        {
            if (request.Headers.TryAddWithoutValidation(name, value)) continue;
            request.Content ??= new ReadOnlyMemoryContent(default);
            request.Content.Headers.TryAddWithoutValidation(name, value);
        }
        request.Headers.ExpectContinue = ExpectContinue;
        return request;
    }

    async Task<WebResult> ReceiveBody(HttpContent content)
    {
        long length = content.Headers.ContentLength ?? -1;
        Interlocked.Exchange(ref expected, length);
        if (length >= 0) Receiver.SetExpectedLength(length);
        await using var body = await content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
        byte[] chunk = System.Buffers.ArrayPool<byte>.Shared.Rent(ChunkSize);
        try
        {
            while (await body.ReadAsync(chunk, stop.Token).ConfigureAwait(false) is > 0 and var count)
            {
                if (!Receiver.Receive(chunk.AsSpan(0, count)))
                {
                    Error = "The received data was refused";
                    return WebResult.DataError;
                }
                Interlocked.Add(ref downloaded, count);
            }
        }
        finally { System.Buffers.ArrayPool<byte>.Shared.Return(chunk); }
        if (StatusCode >= 400)
        {
            Error = $"HTTP/1.1 {StatusCode} {response!.ReasonPhrase}";
            return WebResult.ProtocolError;
        }
        Receiver.Complete();
        return WebResult.Success;
    }

    /// A request body that reports its upload progress, so that a slow upload can be told from a stalled one.
    sealed class UploadProgressContent(ReadOnlyMemory<byte> bytes, Action<int> sent) : HttpContent
    {
        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            for (var left = bytes; !left.IsEmpty; left = left[Math.Min(ChunkSize, left.Length)..])
            {
                var chunk = left[..Math.Min(ChunkSize, left.Length)];
                await stream.WriteAsync(chunk).ConfigureAwait(false);
                sent(chunk.Length);
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = bytes.Length;
            return true;
        }
    }

    sealed class MemoryReceiver : IResponseReceiver
    {
        readonly MemoryStream bytes = new();
        public bool Receive(ReadOnlySpan<byte> chunk) { bytes.Write(chunk); return true; }
        public byte[] ToArray() => bytes.ToArray();
    }
}

/// Writes the body beside the file and puts it in the file's place once it is complete.
public sealed class FileReceiver(string path) : IResponseReceiver
{
    FileStream? file;
    string beside = "";

    FileStream File => file ??= AtomicFile.Begin(path, out beside);

    /// The exception if the file couldn't be written, such as for a full disk.
    public Exception? Failure { get; private set; }

    public bool Receive(ReadOnlySpan<byte> bytes)
    {
        try
        {
            File.Write(bytes);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Failure = exception;
            return false;
        }
    }

    public void Complete()
    {
        try { AtomicFile.Finish(File, beside, path); }
        catch (Exception exception)
        {
            Failure = exception;
            throw;
        }
    }

    public void Abort()
    {
        if (file is not null) AtomicFile.Discard(file, beside);
    }
}
