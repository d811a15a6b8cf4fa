using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;

/// Base class for tests that run the client services against a scripted server.
public abstract class SessionTest : GameTest
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    readonly FaultyServer server;

    protected SessionTest()
    {
        server = new(Serve);
        Begin(server.Url);
    }

    /// Scripted responses by verb and route, such as "POST users". Each function gets the body of the request.
    protected Dictionary<string, Func<byte[]?, Response>> Answers { get; } = [];

    protected Dictionary<string, string> AnswerHeaders { get; } = [];

    protected List<string> Events { get; } = [];

    /// The session tokens of all calls so far.
    protected IEnumerable<string?> Tokens
    {
        get { lock (server.Requests) return server.Requests.Select(request => request.Headers.GetValueOrDefault("X-Kinloft-SessionToken")).ToArray(); }
    }

    protected static UserLoginResponse Account(int id, string token) =>
        new() { Id = id, Name = $"Player {id}", DisplayName = $"Player {id}", SecretKey = token, IsGuest = true };

    FaultyServer.Reply Serve(FaultyServer.Request request)
    {
        string route = request.Path.Split('?')[0].Trim('/');
        if (!route.StartsWith("$batch")) return Message(Answer(request.Method, route, request.Body));

        var calls = serializer.Deserialize<List<BatchedRequest>>(request.Body);
        return Message(new BatchedResponse
        {
            Data = [.. calls.Select(call => serializer.Serialize(Answer(call.Method.ToString(), call.MethodName!.Split('?')[0], call.Content?.ToArray())))],
        });
    }

    Response Answer(string method, string route, byte[]? body)
    {
        lock (Answers)
            return Answers.TryGetValue($"{method.ToUpperInvariant()} {route}", out var answer) ? answer(body) : Response.Failure(Errors.General.EntityNotFound);
    }

    FaultyServer.Reply Message(Response response)
    {
        var reply = new FaultyServer.Reply(200, serializer.Serialize(response)) { Headers = { ["Content-Type"] = "application/x-protobuf" } };
        foreach (var (name, value) in AnswerHeaders) reply.Headers[name] = value;
        return reply;
    }

    protected static T Read<T>(byte[]? body) => serializer.Deserialize<T>(body!);

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }
}
