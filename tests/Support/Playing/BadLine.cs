using System.Net.Http.Headers;
using System.Text;

/// The line between the game and the real server. Part of what goes over it is lost on the way there or back, delayed, cut off or never ends.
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

    /// Nothing goes through.
    public bool IsDown { get; set; }

    /// No answer to a call of this route comes back.
    public string? Swallows { get; set; }

    /// The next call of the route gets through, however soon it is tried again.
    public bool SwallowsOnce { get; set; }

    /// The next answer to a call of this route stays away until the test lets go of it, or for so many seconds.
    public string? HoldsUpOnce { get; set; }
    /// <inheritdoc cref="HoldsUpOnce"/>
    public double HoldUpSeconds { get; set; } = double.PositiveInfinity;

    /// The next call of this route reaches the server only when the test lets go of it.
    public string? DetainsOnce { get; set; }

    volatile int freed;

    /// What is held up, or was to be, arrives now.
    public void LetGo()
    {
        HoldsUpOnce = DetainsOnce = null;
        freed++;
    }

    /// The next answer to a call of this route says only that it worked.
    public string? EmptiesOnce { get; set; }

    /// Whether the server is being asked, perhaps for somebody who has given up meanwhile.
    public bool IsCarrying => carried > 0;

    /// What has gone wrong so far.
    public int Troubles { get; private set; }

    FaultyServer.Reply Carry(FaultyServer.Request request)
    {
        int fate = Draw();
        if (IsDown || fate == 0) return new() { IsLost = true };
        int before = freed;
        if (DetainsOnce is { } late && Asks(request, late))
        {
            DetainsOnce = null;
            return new() { Delay = double.PositiveInfinity, Until = () => freed != before, Later = () => Forward(request) };
        }
        var answer = Forward(request);
        if (HoldsUpOnce is { } slow && Asks(request, slow))
        {
            HoldsUpOnce = null;
            return answer with { Delay = HoldUpSeconds, Until = () => freed != before };
        }
        if (EmptiesOnce is { } empty && Asks(request, empty))
        {
            EmptiesOnce = null;
            return answer with { Body = [0x0A, 0x00] };
        }
        if (Swallows is { } route && Asks(request, route))
        {
            if (SwallowsOnce) Swallows = null;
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

    /// By itself, or together with other calls.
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
