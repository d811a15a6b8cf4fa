using System.Net.Http.Headers;
using System.Text;

/// Proxy between the game and the real server that loses, delays, cuts off or stalls part of the traffic.
public sealed class BadLine : IDisposable
{
    static readonly string[] ownHeaders = ["Host", "Content-Length", "Expect", "Transfer-Encoding", "Server"];

    readonly HttpClient client = new();
    readonly Random luck = new(5470);
    readonly Func<string> server;
    volatile int carried;

    /// The address is asked for each time: a server that starts again may have another.
    public BadLine(Func<string> server)
    {
        this.server = server;
        Entrance = new(Carry);
    }

    public FaultyServer Entrance { get; }

    /// How much of the traffic goes wrong, from 0 to 1.
    public double Trouble { get; set; }

    public bool IsDown { get; set; }

    /// Route whose responses are lost. The requests still reach the server.
    public string? DropsResponsesOf { get; set; }

    /// Whether only the next response of that route is lost.
    public bool DropsOnce { get; set; }

    /// Route whose next response is delayed until the test releases it, or for the given number of seconds.
    public string? DelaysResponseOnce { get; set; }
    /// <inheritdoc cref="DelaysResponseOnce"/>
    public double ResponseDelaySeconds { get; set; } = double.PositiveInfinity;

    /// Route whose next request only reaches the server once the test releases it.
    public string? DelaysRequestOnce { get; set; }

    volatile int freed;

    /// Releases what DelaysResponseOnce and DelaysRequestOnce hold back, and cancels holds that haven't begun.
    public void LetGo()
    {
        DelaysResponseOnce = DelaysRequestOnce = null;
        freed++;
    }

    /// Route whose next response reports success without any data.
    public string? EmptiesOnce { get; set; }

    /// Whether the server is processing a request, even if the client has given up on it.
    public bool IsCarrying => carried > 0;

    /// Number of random failures so far.
    public int Troubles { get; private set; }

    FaultyServer.Reply Carry(FaultyServer.Request request)
    {
        int fate = Draw();
        if (IsDown || fate == 0) return new() { IsLost = true };
        int before = freed;
        if (DelaysRequestOnce is { } late && Asks(request, late))
        {
            DelaysRequestOnce = null;
            return new() { Delay = double.PositiveInfinity, Until = () => freed != before, Later = () => Forward(request) };
        }
        var answer = Forward(request);
        if (DelaysResponseOnce is { } slow && Asks(request, slow))
        {
            DelaysResponseOnce = null;
            return answer with { Delay = ResponseDelaySeconds, Until = () => freed != before };
        }
        if (EmptiesOnce is { } empty && Asks(request, empty))
        {
            EmptiesOnce = null;
            return answer with { Body = [0x0A, 0x00] };
        }
        if (DropsResponsesOf is { } route && Asks(request, route))
        {
            if (DropsOnce) DropsResponsesOf = null;
            return answer with { IsLost = true };
        }
        return fate switch
        {
            1 => answer with { IsLost = true },
            2 => answer with { Delay = 3 },
            3 => answer with { BreakAfter = answer.Body.Length / 2 },
            4 => answer with { StallAfter = answer.Body.Length / 2, ClaimedLength = answer.Body.Length + 1 },
            _ => answer,
        };
    }

    /// Whether the request is for this route, by itself or in a batch with others.
    static bool Asks(FaultyServer.Request request, string route) => (request.Path + Encoding.Latin1.GetString(request.Body)).Contains(route);

    int Draw()
    {
        lock (luck)
        {
            if (luck.NextDouble() >= Trouble) return -1;
            Troubles++;
            return luck.Next(5);
        }
    }

    FaultyServer.Reply Forward(FaultyServer.Request request)
    {
        Interlocked.Increment(ref carried);
        try { return Ask(request); }
        finally { Interlocked.Decrement(ref carried); }
    }

    FaultyServer.Reply Ask(FaultyServer.Request request)
    {
        using var message = new HttpRequestMessage(new(request.Method), server() + request.Path) { Content = new ByteArrayContent(request.Body) };
        foreach (var (name, value) in request.Headers.Where(static header => !ownHeaders.Contains(header.Key)))
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content.Headers.TryAddWithoutValidation(name, value);
        using var answer = client.Send(message);
        var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        return new((int)answer.StatusCode, body.ToArray()) { Headers = Copy(answer.Headers).Concat(Copy(answer.Content.Headers)).ToDictionary() };
    }

    static IEnumerable<KeyValuePair<string, string>> Copy(HttpHeaders headers) =>
        from header in headers where !ownHeaders.Contains(header.Key) select KeyValuePair.Create(header.Key, string.Join(", ", header.Value));

    public void Dispose()
    {
        Entrance.Dispose();
        client.Dispose();
    }
}
