using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Calls;

/// Carries out several calls from a single HTTP request. Each passes through the usual middleware and gets a response of its own.
sealed class Batches
{
    const int MaxCalls = 100;

    RequestDelegate pipeline = null!;

    /// Middleware that remembers the rest of the pipeline, which then handles each call of a batch.
    public RequestDelegate Enter(RequestDelegate next) => pipeline = next;

    public void Map(IEndpointRouteBuilder server)
    {
        // Parallel batches also run in order, because all calls of a batch share one database transaction.
        foreach (string route in (string[])["$batch", "$batchparallel"])
            server.MapPost(route, Answer).WithMetadata(new SignedCall());
    }

    async Task Answer(HttpContext http)
    {
        List<BatchedRequest> calls;
        try { calls = Messages.Serializer.Deserialize<List<BatchedRequest>>(await http.Request.ReadBody()); }
        catch (InvalidDataException exception)
        {
            await http.Response.Write(Errors.General.SerializationError.WithMessage(exception.Message));
            return;
        }
        if (calls.Count > MaxCalls)
        {
            await http.Response.Write(Errors.General.BatchSizeLimitExceeded);
            return;
        }

        var answers = new List<byte[]>();
        foreach (var call in calls) answers.Add(await CarryOut(call, http));
        await http.Response.Write(new BatchedResponse { Data = answers });
    }

    async Task<byte[]> CarryOut(BatchedRequest call, HttpContext batch)
    {
        var http = new DefaultHttpContext { RequestServices = batch.RequestServices };
        http.Features.Set(batch.Features.Get<Caller>());
        http.Request.Host = batch.Request.Host;
        http.Request.Method = call.Method.ToString().ToUpperInvariant();
        http.Request.Path = PathString.FromUriComponent($"/{call.MethodName}");
        http.Request.QueryString = QueryString.Create(call.QueryParams?.ToDictionary(static pair => pair.Key, static pair => (string?)pair.Value) ?? []);
        foreach (var (name, value) in call.Headers ?? []) http.Request.Headers[name] = value;
        http.Request.Body = new MemoryStream(call.Content?.ToArray() ?? []);
        var answer = new MemoryStream();
        http.Response.Body = answer;

        // Batches within a batch are refused. Routing goes by the decoded path, so this check does too.
        bool isBatch = http.Request.Path.Value!.StartsWith("/$");
        if (isBatch) await http.Response.Write(Errors.General.ApiDeprecated);
        else await pipeline(http);
        return answer.ToArray();
    }
}
