using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Stage;

/// An HTTP server on this machine that answers as badly as a test wants.
public sealed class FaultyServer : IDisposable
{
    /// One answer and what is wrong with it.
    public sealed record Reply(int Status, byte[] Body)
    {
        public Reply(int status = 200, string body = "") : this(status, Encoding.UTF8.GetBytes(body)) { }

        public Dictionary<string, string> Headers { get; init; } = [];

        /// Content length in the header, where it isn't the real one.
        public long? ClaimedLength { get; init; }

        /// The connection breaks after this many bytes of the body.
        public int? BreakAfter { get; init; }

        /// The server falls silent after this many bytes, until the client gives up.
        public int? StallAfter { get; init; }

        /// Seconds of game time before the response is sent.
        public double Delay { get; init; }

        /// Ends the delay as soon as it returns true.
        public Func<bool>? Until { get; init; }

        /// The connection breaks before there is any answer.
        public bool IsLost { get; init; }

        /// Creates the response, after the delay.
        public Func<Reply>? Later { get; init; }
    }

    public sealed record Request(string Method, string Path, Dictionary<string, string> Headers, byte[] Body);

    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource stop = new();
    readonly Func<Request, Reply> answer;
    static readonly ConcurrentDictionary<Hold, FaultyServer> held = [];

    public FaultyServer(Func<Request, Reply> answer)
    {
        this.answer = answer;
        listener.Start();
        // The server listens on another thread, because a test may block its own while it waits for a response.
        _ = Task.Run(Listen);
    }

    public string Url => $"http://{listener.LocalEndpoint}";

    public List<Request> Requests { get; } = [];

    /// How many requests have come in.
    public int Arrived { get { lock (Requests) return Requests.Count; } }

    /// Number of transfers that this server is holding back.
    public int Waiting => held.Count(hold => hold.Value == this && !hold.Key.IsOver);

    /// Number of transfers that all servers are holding back.
    public static int Held => held.Keys.Count(static hold => !hold.IsOver);

    async Task Listen()
    {
        try
        {
            while (true) _ = Serve(await listener.AcceptTcpClientAsync(stop.Token));
        }
        catch (Exception exception) when (exception is OperationCanceledException or SocketException || stop.IsCancellationRequested) { }
    }

    async Task Serve(TcpClient connection)
    {
        using var client = connection;
        client.NoDelay = true;
        try
        {
            var stream = client.GetStream();
            while (await Read(stream) is { } request)
            {
                lock (Requests) Requests.Add(request);
                if (!await Write(client, answer(request))) return;
            }
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException or SocketException) { }
    }

    async Task<Request?> Read(NetworkStream stream)
    {
        var head = new StringBuilder();
        var one = new byte[1];
        while (!head.ToString().EndsWith("\r\n\r\n"))
        {
            if (await stream.ReadAsync(one, stop.Token) == 0) return null;
            head.Append((char)one[0]);
        }
        string[] lines = head.ToString().Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        var pairs = lines.Skip(1).Select(static line => line.Split(": ", 2));
        var headers = pairs.ToDictionary(static pair => pair[0], static pair => pair[1], StringComparer.OrdinalIgnoreCase);
        if (headers.ContainsKey("Expect")) await stream.WriteAsync("HTTP/1.1 100 Continue\r\n\r\n"u8.ToArray(), stop.Token);
        byte[] body = new byte[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
        await stream.ReadExactlyAsync(body, stop.Token);
        string[] first = lines[0].Split(' ');
        return new(first[0], first[1], headers, body);
    }

    async Task<bool> Write(TcpClient client, Reply reply)
    {
        var stream = client.GetStream();
        if (reply.Delay > 0) await Wait(new(client.Client, Loop.UnscaledNow + reply.Delay, reply.Until));
        if (reply.Later is { } later) return await Write(client, later());
        if (reply.IsLost) return false;
        var head = new StringBuilder($"HTTP/1.1 {reply.Status} {(HttpStatusCode)reply.Status}\r\n");
        head.Append($"Content-Length: {reply.ClaimedLength ?? reply.Body.Length}\r\n");
        foreach (var (name, value) in reply.Headers) head.Append($"{name}: {value}\r\n");
        await stream.WriteAsync(Encoding.ASCII.GetBytes(head.Append("\r\n").ToString()), stop.Token);
        await stream.WriteAsync(reply.Body.AsMemory(0, reply.BreakAfter ?? reply.StallAfter ?? reply.Body.Length), stop.Token);
        if (reply.StallAfter is not null) await Wait(new(client.Client, double.PositiveInfinity, null));
        return reply.BreakAfter is null && reply.ClaimedLength is null;
    }

    async Task Wait(Hold hold)
    {
        held[hold] = this;
        try { while (!hold.IsOver) await Task.Delay(1, stop.Token); }
        finally { held.Remove(hold, out _); }
    }

    /// A delay: until the given time, until the function returns true, or until the client has disconnected.
    sealed class Hold(Socket client, double until, Func<bool>? isFree)
    {
        public bool IsOver
        {
            get
            {
                try { return Loop.UnscaledNow >= until || isFree?.Invoke() == true || client.Poll(0, SelectMode.SelectRead) && client.Available == 0; }
                catch (ObjectDisposedException) { return true; }
            }
        }
    }

    public void Dispose()
    {
        stop.Cancel();
        listener.Stop();
    }
}
