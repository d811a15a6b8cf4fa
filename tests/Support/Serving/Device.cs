using System.Globalization;
using System.Net;
using Hollyrest.Backend;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Nurture;
using Verrow.Common.Vote;
using HttpMethod = System.Net.Http.HttpMethod;

/// Calls the server as a device with the game on it would.
public sealed class Device(Func<LocalServer> server)
{
    static readonly HttpClient http = new();
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    public string Secret { get; set; } = Guid.NewGuid().ToString();
    public string? Token { get; set; }
    public string? GuestId { get; set; }
    public int PlayerId { get; set; }

    /// Time zone offset in minutes. Old versions of the game don't send it.
    public int? UtcOffset { get; set; }

    public HttpStatusCode Status { get; private set; }

    public UserLoginResponse Create(UserCreateRequest? request = null) => Enter(Post<UserLoginResponse>("users", request ?? new() { AutoGenerateName = true }));

    public UserLoginResponse Enter(Response<UserLoginResponse> answer)
    {
        Assert.Null(answer.Error);
        (Token, PlayerId) = (answer.Data!.SecretKey, answer.Data.Id);
        return answer.Data;
    }

    /// The player's balance of a commodity on the server.
    public long Balance(string commodity) =>
        Get<InventoryResponse>("inventory/me/inventory").Data!.OwnedItems.GetValueOrDefault(commodity)?.Count ?? 0;

    /// Designs a good garden for the challenge, and gives the player the items for it.
    internal static int[] Design(LocalServer server, int player, Challenge challenge)
    {
        int[] items = Designer.Design(Neighbour.All[0] with { Care = 1, Level = 20 }, challenge);
        foreach (int item in items.Where(static item => item != 0)) server.Controls.Give(player, $"2_{item}", 1);
        return items;
    }

    internal SubmitEntryResponse HandIn(Challenge challenge)
    {
        var answer = HandIn(challenge, Design(server(), PlayerId, challenge));
        Assert.Null(answer.Error);
        return answer.Data!;
    }

    internal Response<SubmitEntryResponse> HandIn(Challenge challenge, IReadOnlyList<int> items, Action<SubmitEntryRequest>? change = null)
    {
        var request = new SubmitEntryRequest
        {
            EventId = $"{challenge.Id}",
            EventTable = "challenges",
            Items = [.. items.Select(static item => $"2_{item}")],
            BorrowingUserIds = [.. new int[items.Count]],
        };
        change?.Invoke(request);
        return Post<SubmitEntryResponse>("entry/submit", request);
    }

    /// Votes on all pairs of a round.
    public void Vote()
    {
        var pairs = Get<GetVotingPairsResponse>("verrow-vote/voting-pairs").Data!.Entries!.Chunk(2);
        var votes = pairs.Select(static pair => new SubmitVoteDto { EntryIdA = pair[0].EntryId, EntryIdB = pair[1].EntryId, Vote = 1 });
        Assert.Null(Post<SubmitVoteResponse>("verrow-vote/submit-votes", new SubmitVoteRequest { VotingPairs = [.. votes] }).Error);
    }

    /// Plants a seed and grows the plant through all stages.
    public void GrowPlant()
    {
        const int Seed = 1001;
        server().Controls.Give(PlayerId, Hollyrest.Backend.Content.Seed.Find(Seed)!.PackKey, 1);
        string? guid = Post<GrowResponse>("nurture/v3/start", new GrowRequest { NurtureId = Seed }).Data!.Progress!.Guid;
        for (int stage = 1; stage < 5; stage++) Assert.Null(Post<GrowResponse>("nurture/v3/grow", new GrowRequest { Guid = guid }).Error);
    }

    public Response<T> Get<T>(string route, string query = "") => Send<T>(HttpMethod.Get, route, null, query);
    public Response<T> Post<T>(string route, object? request, string query = "") => Send<T>(HttpMethod.Post, route, request, query);
    public Response<T> Put<T>(string route, object? request) => Send<T>(HttpMethod.Put, route, request, "");

    public Response<T> Delete<T>(string route, object? request = null) => Send<T>(HttpMethod.Delete, route, request, "");

    public Response<T> Send<T>(HttpMethod verb, string route, object? request, string query) => Read<Response<T>>(Send(Sign(verb, route, request, query)));

    public List<T> Batch<T>(params BatchedRequest[] calls)
    {
        var answers = Read<BatchedResponse>(Send(Sign(HttpMethod.Post, "$batchparallel", calls.ToList()))).Data!;
        return [.. answers.Select(static answer => serializer.Deserialize<T>(answer))];
    }

    public static BatchedRequest Batched(Kinloft.Common.HttpMethod verb, string route, object? request = null) =>
        new() { Method = verb, MethodName = route, Content = request is null ? null : [.. serializer.Serialize(request)], Id = route };

    /// Creates a signed request that can be sent several times, like a retry after a lost response.
    public Func<HttpRequestMessage> Sign(HttpMethod verb, string route, object? request = null, string query = "", string? nonce = null)
    {
        query = $"c_platform=android&c_app_data_id={Secret}&c_nonce={nonce ?? Guid.NewGuid().ToString()}{query}"
            + (UtcOffset is { } offset ? string.Create(CultureInfo.InvariantCulture, $"&c_utc_offset={offset}") : "");
        byte[] body = request is null ? [] : serializer.Serialize(request);
        string message = RequestSigningUtility.BuildMessageString(verb.Method, route, query, false, body, 0, body.Length);
        string signature = RequestSigningUtility.ComputeSignature(
            RequestSigningUtility.DeriveSigningKey(Token ?? RequestSigningUtility.GetDefaultSessionToken()), message);
        string? token = Token, guest = GuestId;
        return () =>
        {
            var sent = new HttpRequestMessage(verb, $"{server().Address}/{route}?{query}") { Content = new ByteArrayContent(body) };
            sent.Headers.ExpectContinue = body.Length >= 40960;
            sent.Headers.Add(CommonConstants.Api.SignatureHeaderKey, signature);
            if (token is not null) sent.Headers.Add(CommonConstants.Api.SessionTokenHeaderKey, token);
            if (guest is not null) sent.Headers.Add(CommonConstants.Api.GuestIdHeaderKey, guest);
            return sent;
        };
    }

    public HttpResponseMessage Send(Func<HttpRequestMessage> request)
    {
        var answer = http.Send(request());
        Status = answer.StatusCode;
        return answer;
    }

    public static T Read<T>(HttpResponseMessage answer)
    {
        Assert.Equal("application/x-protobuf", answer.Content.Headers.ContentType?.MediaType);
        return serializer.Deserialize<T>(answer.Content.ReadAsStream());
    }

    public static T Read<T>(byte[] message) => serializer.Deserialize<T>(message);
}
