using System.Collections.Concurrent;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Stage;
using Verrow.Client.Serializers;

namespace Benchmarks.Transport;

/// A server on this machine that answers every call with the same message, and the client's services in front of it.
sealed class CallServer
{
    public static readonly ProtobufSerializer Serializer = new(Serializers.Model);

    readonly byte[] answer;

    /// Serialised batch responses by their number of calls, cached so that the server's garbage isn't measured.
    readonly ConcurrentDictionary<int, byte[]> batchAnswers = [];

    public CallServer(Response answer)
    {
        this.answer = Serializer.Serialize(answer);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        var server = builder.Build();
        server.Urls.Add("http://127.0.0.1:0");
        server.Run(Answer);
        server.StartAsync().Wait();
        Url = server.Urls.First();
        Connect();
    }

    public string Url { get; }

    async Task Answer(HttpContext context)
    {
        var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        context.Response.ContentType = Serializer.MimeType;
        await context.Response.Body.WriteAsync(context.Request.Path.Value!.StartsWith("/$batch") ? AnswerAll(body) : answer);
    }

    byte[] AnswerAll(MemoryStream body)
    {
        var calls = Serializer.Deserialize<List<BatchedRequest>>(body.GetBuffer(), (int)body.Length);
        return batchAnswers.GetOrAdd(calls.Count, count => Serializer.Serialize(new BatchedResponse { Data = [.. Enumerable.Repeat(answer, count)] }));
    }

    void Connect()
    {
        CommonServiceFactory.Register<ISerializer>(Serializer);
        var services = new SceneObject("services");
        var work = services.Add<BackgroundWork>();
        CommonServiceFactory.Register(work);
        NetworkService.Initialize(Url, work, NetworkingRoutes.DefaultRoutes, 20, 3, false, true, false, false);
        services.Add<NetworkServiceFlusher>();
        Loop.Step(0);
    }
}
