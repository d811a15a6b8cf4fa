using System.Net;
using Kinloft.Common;
using HttpMethod = System.Net.Http.HttpMethod;
using Verb = Kinloft.Common.HttpMethod;

public class CallTests : ServerTest
{
    static readonly UserCreateRequest anybody = new() { AutoGenerateName = true };

    [Fact]
    public void A_call_sent_again_gets_its_first_answer_also_from_a_restarted_server()
    {
        var device = new Device(() => Server);
        var create = device.Sign(HttpMethod.Post, "users", anybody);

        var first = Device.Read<Response<UserLoginResponse>>(device.Send(create)).Data!;
        Restart();
        var again = Device.Read<Response<UserLoginResponse>>(device.Send(create)).Data!;

        Assert.Equal((first.Id, first.SecretKey), (again.Id, again.SecretKey));
        Assert.Equal(first.Id + 1, NewGuest().PlayerId);
    }

    [Fact]
    public void The_same_call_many_times_at_once_is_carried_out_once()
    {
        var device = new Device(() => Server);
        var create = device.Sign(HttpMethod.Post, "users", anybody);

        var ids = Enumerable.Range(0, 16).AsParallel().WithDegreeOfParallelism(16)
            .Select(_ => Device.Read<Response<UserLoginResponse>>(device.Send(create)).Data!.Id).ToHashSet();

        Assert.Single(ids);
    }

    [Fact]
    public void A_number_that_another_call_had_opens_nothing()
    {
        string nonce = Guid.NewGuid().ToString();
        var device = new Device(() => Server);
        device.Send(device.Sign(HttpMethod.Post, "users", anybody, nonce: nonce));

        var other = new Device(() => Server);
        var answer = Device.Read<Response<UserLoginResponse>>(other.Send(other.Sign(HttpMethod.Post, "users", anybody, nonce: nonce)));

        Assert.Equal(Errors.General.RequestMustBeSigned.ErrorCode, answer.Error!.ErrorCode);
    }

    [Fact]
    public void What_was_changed_on_the_way_is_refused()
    {
        var guest = NewGuest();
        var open = guest.Sign(HttpMethod.Post, "device/open", new OpenRequest { PushToken = "a" });

        Error? Sent(Action<HttpRequestMessage> tamper)
        {
            var request = open();
            tamper(request);
            return Device.Read<Response>(guest.Send(() => request)).Error;
        }

        Assert.Null(Sent(static _ => { }));
        Assert.All<Action<HttpRequestMessage>>(
            [
                static request => request.Content = new ByteArrayContent([1, 2, 3]),
                static request => request.RequestUri = new(request.RequestUri + "&more=1"),
                static request => request.RequestUri = new(request.RequestUri!.ToString().Replace("device/open", "me/sessions")),
                static request => request.Headers.Remove(CommonConstants.Api.SignatureHeaderKey),
            ],
            tamper => Assert.Equal(Errors.General.RequestMustBeSigned.ErrorCode, Sent(tamper)!.ErrorCode));
    }

    [Fact]
    public void Each_call_of_a_batch_gets_its_own_answer_and_a_failed_one_spoils_no_other()
    {
        var guest = NewGuest();
        int nowhere = Errors.General.ApiDeprecated.ErrorCode;

        var answers = guest.Batch<Response>(
            Device.Batched(Verb.Put, "me/profile", new UserUpdateRequest { DisplayName = "Sage" }),
            Device.Batched(Verb.Put, "me/profile", new UserUpdateRequest { DisplayName = "Weed", Email = "no address" }),
            Device.Batched(Verb.Get, "no/such/route"),
            Device.Batched(Verb.Post, "$batch", new List<BatchedRequest>()),
            Device.Batched(Verb.Post, "%24Batch", new List<BatchedRequest>()),
            Device.Batched(Verb.Get, "config"));

        Assert.Equal(
            [null, Errors.Users.InvalidEmailAddress.ErrorCode, nowhere, nowhere, nowhere, null],
            answers.Select(static answer => answer.Error?.ErrorCode));
        Assert.Equal(nowhere, guest.Get<Response>("no/such/route").Error?.ErrorCode);
        Assert.Equal("Sage", guest.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.DisplayName);
    }

    [Fact]
    public void Nobody_reaches_a_players_routes_without_signing_in()
    {
        var nobody = new Device(() => Server);

        Assert.Equal(Errors.Sessions.SessionTokenRequired.ErrorCode, nobody.Get<StringResponse>("config").Error!.ErrorCode);
        Assert.Equal(
            Errors.Sessions.SessionTokenRequired.ErrorCode, Assert.Single(nobody.Batch<Response>(Device.Batched(Verb.Get, "config"))).Error!.ErrorCode);
        nobody.Token = "made up";
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, nobody.Get<StringResponse>("config").Error!.ErrorCode);
        Assert.Equal(HttpStatusCode.Forbidden, nobody.Status);
    }

    [Theory]
    [InlineData("'; DROP TABLE Players; --")]
    [InlineData("{0} @0 %s 🌱")]
    public void Odd_names_are_only_names(string name)
    {
        var guest = NewGuest();
        guest.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { Name = name });

        Assert.Equal(name, guest.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.Name);
    }

    [Fact]
    public void On_a_full_disk_nobody_gets_an_account_that_isnt_kept()
    {
        Server.Data.Run($"PRAGMA max_page_count = 1");
        HttpResponseMessage answer;
        Device device;
        do
        {
            device = new Device(() => Server) { GuestId = Guid.NewGuid().ToString("N") };
            answer = device.Send(device.Sign(HttpMethod.Get, "config"));
        }
        while (answer.IsSuccessStatusCode);

        Assert.Equal(Errors.General.InternalServerError.ErrorCode, Device.Read<Response>(answer).Error!.ErrorCode);
        Assert.False(answer.Headers.Contains(CommonConstants.Api.SessionTokenHeaderKey));
        Assert.Contains("disk is full", Assert.Single(TakeErrors()));

        Server.Data.Run($"PRAGMA max_page_count = 1000000");
        Assert.True(device.Send(device.Sign(HttpMethod.Get, "config")).Headers.Contains(CommonConstants.Api.SessionTokenHeaderKey));
    }

    [Fact]
    public void A_body_that_is_no_message_or_too_large_is_refused()
    {
        var guest = NewGuest();

        var answer = guest.Put<UserUpdateResponse>("me/profile", new ImageUpload { ImageStream = [1, 2, 3] });
        Assert.Equal(Errors.General.SerializationError.ErrorCode, answer.Error!.ErrorCode);

        guest.Send(guest.Sign(HttpMethod.Put, "me/profile", new ImageUpload { ImageStream = new byte[9 << 20] }));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, guest.Status);
    }
}
