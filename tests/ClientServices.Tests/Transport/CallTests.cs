using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.ErrorResponses;
using Kinloft.Common.Infrastructure.Serialization;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace ClientServices.Tests.Transport;

/// Headers and bodies of requests, and the responses that callers get.
public class CallTests : TransportTest
{
    readonly NetworkRequestFactory factory = new();

    static void LogIn() => UserService.Instance.Initialize(new DeviceUserDto { Id = 7, SecretKey = "the-session-token" }, null);

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        LogIn();
        Fault = static _ => Message(Response.Failure(Errors.General.InternalServerError), 500);
        var call = Call("a", Alone);
        bool isRecovered = false;
        NetworkService.QueueNetworkRequest(factory.GetRecoveryInfo("the/recovery+secret", _ => isRecovered = true));
        Answered(call);
        Until(() => isRecovered);

        Assert.Contains(Calls, static one => one.Headers[NetworkService.SessionTokenHeaderKey] == "the-session-token");
        Assert.Contains(Calls, static one => RouteOf(one) == "account-recovery-info/the%2Frecovery%2Bsecret");
        Assert.Contains("Sending Request", Log);
        Assert.DoesNotContain("the-session-token", Log);
        Assert.DoesNotContain("recovery%2Bsecret", Log);
        Assert.DoesNotContain(Calls.First().Headers[NetworkService.SignatureHeaderKey], Log);
    }

    [Fact]
    public void What_a_call_says_itself_goes_before_what_the_device_says()
    {
        DeviceInfo.Instance.Locale = "en";
        NetworkService.UpdateDefaultQueryString();
        bool isAnswered = false;
        var asked = new Dictionary<string, string> { ["c_locale"] = "de AT", ["since"] = "1&2" };
        NetworkService.QueueNetworkRequest(new NetworkRequest("echo", _ => isAnswered = true, HttpMethod.Get, null, Alone, queryParams: asked));
        Until(() => isAnswered);

        var query = new Uri(Server.Url + Assert.Single(Calls).Path).GetQueryParameters().ToLookup(static pair => pair.Key, static pair => pair.Value);
        Assert.Equal(["de AT"], query["c_locale"]);
        Assert.Equal(["1&2"], query["since"]);
        Assert.Single(query["c_nonce"]);
    }

    [Fact]
    public void Calls_tell_of_summer_time_that_began_while_the_game_was_open()
    {
        DeviceInfo.Instance.UtcOffsetInMinutes = 120;
        Answered(Call("a", Alone));
        Assert.Contains("&c_utc_offset=120&", Assert.Single(Calls).Path);
    }

    [Theory]
    [InlineData(UnauthorizedRequestType.UserIsBanned, false, 4104)]
    [InlineData(UnauthorizedRequestType.UserIsBanned, true, 4105)]
    [InlineData(UnauthorizedRequestType.DeviceIsBanned, false, 4106)]
    [InlineData(UnauthorizedRequestType.DeviceIsBanned, true, 4107)]
    [InlineData(UnauthorizedRequestType.Generic, false, -4)]
    public void A_ban_is_told_to_every_call_and_once_to_the_game(UnauthorizedRequestType type, bool ends, int error)
    {
        LogIn();
        var bans = new List<BannedEvent>();
        DomainEvents.RegisterDomainEventHandler<BannedEvent>(bans.Add);
        DateTime? until = ends ? new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc) : null;
        Fault = _ => Message(Response.Failure(Errors.General.Unauthorized, new UnauthorizedResponse { Type = type, ExpiresOn = until }), 403);
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("one"), Call("other")];
        NetworkService.Flush();
        Answered(calls);

        Assert.All(calls, call => Assert.Equal(error, call.Error));
        if (type == UnauthorizedRequestType.Generic) Assert.Empty(bans);
        else Assert.Equal(new(type, until), Assert.Single(bans));
    }

    [Fact]
    public void A_plain_success_is_no_typed_answer()
    {
        CommonServiceFactory.Register<IJsonSerializer>(new MiniJsonSerializer());
        Response<StringResponse>? answer = null;
        var request = factory.CreateNetworkRequest<StringResponse>("echo", HttpMethod.Get, null, given => answer = given, Alone);
        request.OnComplete(Response.Success());
        Assert.Equal(Errors.General.InvalidResponse.ErrorCode, answer?.Error?.ErrorCode);
        Assert.Contains("Expecting type:Kinloft.Common.StringResponse", answer?.Error?.Message);
    }

    [Fact]
    public void An_answer_larger_than_the_buffer_arrives_whole()
    {
        string text = new('x', 5_000_000);
        Fault = _ => Message(new Response<StringResponse>(new StringResponse { Value = text }));
        var call = Call("", Alone);
        Answered(call);
        Assert.Equal(text, call.Text);
    }

    [Fact]
    public void An_answer_that_would_be_too_large_is_not_received()
    {
        using var receiver = NetworkDownloadHandler.CheckoutHandler();
        Assert.Throws<OverflowException>(() => receiver.SetExpectedLength(1L << 31));
    }

    [Fact]
    public void A_scrambled_call_gets_a_scrambled_answer()
    {
        Fault = static request =>
        {
            byte[] body = [.. request.Body];
            ObfuscatorUtility.Obfuscate(body);
            string? listing = Serializer.Deserialize<PurchaseRequest>(body).StoreListingName;
            var answer = Serializer.Serialize(new Response<StringResponse>(new StringResponse { Value = listing }));
            ObfuscatorUtility.Obfuscate(answer);
            return new FaultyServer.Reply(200, answer) { Headers = { ["Content-Type"] = "Application/X-Protobuf; charset=utf-8" } };
        };
        string? heard = null;
        NetworkService.QueueNetworkRequest(factory.CreateNetworkRequest<StringResponse>(
            "echo", HttpMethod.Post, new PurchaseRequest { StoreListingName = "hush" }, answer => heard = answer.Data?.Value, Alone, obfuscated: true));
        Until(() => heard is not null);
        Assert.Equal("hush", heard);
    }

    [Fact]
    public void Without_a_connection_a_provider_answers_what_it_can()
    {
        CommonServiceFactory.Register<IOfflineResponseProvider>(new Provider());
        FeatureService.Instance.SetFeatureVersions(new Dictionary<string, ClientVersion> { [CommonFeatures.Offline] = new() });
        FeatureService.Instance.SetFeature(CommonFeatures.Offline);
        NetworkService.ForceOffline = true;

        Assert.Equal("from memory", Call("a", Alone).Text);
        Response? untyped = null;
        NetworkService.QueueNetworkRequest(new("echo", answer => untyped = answer, HttpMethod.Get, null, Alone));
        Assert.Equal(Errors.General.NetworkingError.ErrorCode, untyped?.Error?.ErrorCode);
        Assert.Single(TakeErrors());
        Assert.Empty(Calls);
    }

    sealed class Provider : IOfflineResponseProvider
    {
        public bool IsProviderInstalled(string route) => route == "echo";
        public void GetResponse<T>(string route, Action<Response<T>> handler) =>
            handler(Response.Success((T)(object)new StringResponse { Value = "from memory" }));
        public void DecorateCompletedResponse<T>(string route, Response<T> response) { }
    }

    [Fact]
    public void The_server_tells_the_time_whatever_the_device_thinks()
    {
        var tomorrow = Loop.UtcNow.AddDays(1);
        Fault = _ => Message(Response.Success()) is var reply && reply.Headers.TryAdd("Date", tomorrow.ToString("R")) ? reply : null;
        Answered(Call("a", Alone));
        Assert.Equal(tomorrow, new ServerClock().Now, TimeSpan.FromMinutes(1));
    }
}
