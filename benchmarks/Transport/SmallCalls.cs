using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

namespace Benchmarks.Transport;

/// Five hundred small calls through the client's network services, compared with a plain HTTP client that posts the same bodies five at a time.
public sealed class SmallCalls : IMeasure
{
    const int Count = 500, AtOnce = 5;
    const string Purchase = "store/internal/purchase";

    readonly NetworkRequestFactory factory = new();
    readonly HttpClient plain = new();

    public string Name => "calls";
    public double Limit => 1;

    public double Ratio()
    {
        var server = new CallServer(new Response<StringResponse>(new StringResponse { Value = "done" }));
        var request = new PurchaseRequest { StoreListingName = "tulips" };
        byte[] body = CallServer.Serializer.Serialize(request);
        return SideBySide.BestRatio(() => Call(request), () => Post($"{server.Url}/{Purchase}", body).GetAwaiter().GetResult());
    }

    void Call(Request request)
    {
        int answers = 0;
        for (int i = 0; i < Count; i++)
            NetworkService.QueueNetworkRequest(factory.CreateNetworkRequest<StringResponse>(Purchase, Kinloft.Common.HttpMethod.Post, request, response =>
            {
                if (response.Data?.Value != "done") throw new InvalidOperationException("A call went wrong.");
                answers++;
            }, NetworkRequestPriority.High));
        while (answers < Count) Loop.Step(0);
    }

    Task Post(string url, byte[] body) => Parallel.ForAsync(0, Count, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (_, stop) =>
    {
        using var answer = await plain.PostAsync(url, new ByteArrayContent(body), stop);
        byte[] message = await answer.Content.ReadAsByteArrayAsync(stop);
        if (CallServer.Serializer.Deserialize<Response<StringResponse>>(message).Data?.Value != "done")
            throw new InvalidOperationException("A post went wrong.");
    });
}
