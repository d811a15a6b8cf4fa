using Kinloft.Common;

public class PlayerTests : ServerTest
{
    [Fact]
    public void A_guest_opens_the_game_and_is_still_there_after_a_restart()
    {
        var guest = NewGuest();
        Restart();

        var opened = guest.Post<OpenResponse>("device/open", new OpenRequest());

        Assert.Equal(guest.PlayerId, opened.Data!.User!.Id);
    }

    [Fact]
    public void A_newcomer_is_called_something_friendly()
    {
        var user = NewGuest().Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!;
        Assert.StartsWith(CommonConstants.AutoGenUserNamePrefix, user.Name);
        Assert.Matches("^[A-Z][a-z]+ [A-Z][a-z]+$", user.DisplayName);
    }

    [Fact]
    public void An_account_is_found_again_by_password_from_another_device()
    {
        var first = NewGuest();
        Assert.True(first.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest
        {
            Email = "fern@example.com",
            Password = "maidenhair",
            Name = "Fern",
        }).IsSuccess);

        var second = new Device(() => Server);
        var wrong = second.Post<UserLoginResponse>("me/sessions", new UserLoginRequest { Email = "fern@example.com", Password = "bracken" });
        var right = second.Enter(second.Post<UserLoginResponse>("me/sessions", new UserLoginRequest { Email = "Fern@example.com", Password = "maidenhair" }));

        Assert.Equal(Errors.Sessions.InvalidLogin.ErrorCode, wrong.Error!.ErrorCode);
        Assert.Equal((first.PlayerId, "Fern", false), (right.Id, right.Name, right.IsGuest));
        Assert.NotEqual(first.Token, right.SecretKey);
    }

    [Fact]
    public void Who_guesses_passwords_waits_longer_after_each()
    {
        var player = NewGuest();
        player.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { Email = "fern@example.com", Password = "maidenhair" });
        int wrong = Errors.Sessions.InvalidLogin.ErrorCode, tooSoon = Errors.General.TooManyRequests.ErrorCode;

        int? Guess(string password, double secondsLater, string email = "fern@example.com")
        {
            Server.Clock.Offset += TimeSpan.FromSeconds(secondsLater);
            return player.Post<UserLoginResponse>("me/sessions", new UserLoginRequest { Email = email, Password = password }).Error?.ErrorCode;
        }

        Assert.Equal([wrong, wrong, wrong, wrong, wrong], ((double[])[0, 0, 0, 1, 2]).Select(pause => Guess("bracken", pause)));
        Assert.Equal(tooSoon, Guess("maidenhair", 3));
        Assert.Equal([wrong, wrong, wrong, tooSoon], Enumerable.Range(0, 4).Select(_ => Guess("bracken", 0, "nobody@example.com")));
        Assert.Null(Guess("maidenhair", 1));
        Assert.Equal([wrong, null], [Guess("bracken", 0), Guess("maidenhair", 0)]);
    }

    [Fact]
    public void Names_addresses_and_sign_ins_belong_to_one_player()
    {
        NewGuest().Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { Name = "Moss", Email = "moss@example.com", FacebookAccessToken = "a" });
        var other = NewGuest();

        int? ErrorOf(UserUpdateRequest update) => other.Put<UserUpdateResponse>("me/profile", update).Error?.ErrorCode;

        Assert.Equal(Errors.Users.UsernameInUse.ErrorCode, ErrorOf(new() { Name = "moss" }));
        Assert.Equal(Errors.Users.FacebookAlreadyAssociatedKinloft.ErrorCode, ErrorOf(new() { FacebookAccessToken = "a" }));
        Assert.Equal(Errors.Users.EmailInUse.ErrorCode, ErrorOf(new() { DisplayName = "Sphagnum", Email = "MOSS@example.com" }));
        Assert.NotEqual("Sphagnum", other.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.DisplayName);
    }

    [Fact]
    public void Naming_another_player_changes_only_oneself()
    {
        Device victim = NewGuest(), thief = NewGuest();

        thief.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { UserId = victim.PlayerId, DisplayName = "Thief" });

        Assert.NotEqual("Thief", victim.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.DisplayName);
        Assert.Equal("Thief", thief.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.DisplayName);
    }

    [Fact]
    public void An_outside_sign_in_leads_to_its_account_until_it_is_taken_off()
    {
        var login = new UserLoginRequest { SsoType = SsoType.GooglePlayGame, SsoToken = "play-1" };
        var player = NewGuest();
        Assert.Equal(Errors.Sessions.SsoTokenHasNoAccount.ErrorCode, player.Post<UserLoginResponse>("me/sessions", login).Error!.ErrorCode);

        player.Post<StringResponse>("me/googleplaygames", new GooglePlayGamesRequest { AuthCode = "play-1" });
        var found = player.Post<UserLoginResponse>("me/sessions", login).Data!;
        player.Delete<StringResponse>("me/logout/GooglePlayGame");

        Assert.Equal(player.PlayerId, found.Id);
        Assert.Contains(SsoType.GooglePlayGame, found.SsoId!.Keys);
        Assert.False(player.Post<UserLoginResponse>("me/sessions", login).IsSuccess);
    }

    [Fact]
    public void A_device_finds_its_last_player_and_no_other_device_does()
    {
        var device = NewGuest();
        var again = new Device(() => Server) { Secret = device.Secret };

        Assert.Equal(device.PlayerId, again.Enter(again.Get<UserLoginResponse>("me/sessions")).Id);
        Assert.Equal(device.PlayerId, Assert.Single(again.Get<AutoLoginResponse>("me/sessions/autologin").Data!.MatchingUsers!).UserId);
        Assert.False(new Device(() => Server).Get<UserLoginResponse>("me/sessions").IsSuccess);
    }

    [Fact]
    public void Who_began_without_a_network_gets_one_account_however_often_the_answer_is_lost()
    {
        var device = new Device(() => Server) { GuestId = Guid.NewGuid().ToString("N") };

        string[] Welcome()
        {
            var answer = device.Send(device.Sign(System.Net.Http.HttpMethod.Get, "config"));
            return [.. new[] { CommonConstants.Api.GuestUserIdHeaderKey, CommonConstants.Api.SessionTokenHeaderKey }.SelectMany(answer.Headers.GetValues)];
        }

        string lost = Welcome()[0];
        string[] heard = Welcome();
        Assert.Equal(lost, heard[0]);

        (string id, device.GuestId, device.Token) = (device.GuestId, null, heard[1]);
        Assert.Equal(heard[0], $"{device.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.Id}");

        (device.GuestId, device.Token) = (id, null);
        Assert.NotEqual(lost, Welcome()[0]);
    }

    [Fact]
    public void A_recovery_secret_opens_its_account_on_one_device_and_in_time()
    {
        var lost = NewGuest();
        string used = Server.Controls.CreateRecoverySecret(lost.PlayerId), late = Server.Controls.CreateRecoverySecret(lost.PlayerId);
        Device found = new(() => Server), another = new(() => Server);

        // Retry after a lost response: the same device may use the secret again.
        for (int i = 0; i < 2; i++) Assert.Equal(lost.PlayerId, found.Enter(found.Get<UserLoginResponse>($"account-recovery-info/{used}")).Id);
        Assert.Equal(Errors.Users.InvalidAccountRecoveryLink.ErrorCode, another.Get<UserLoginResponse>($"account-recovery-info/{used}").Error!.ErrorCode);
        Server.Clock.Offset = TimeSpan.FromDays(8);
        Assert.Equal(Errors.Users.ExpiredAccountRecoveryLink.ErrorCode, found.Get<UserLoginResponse>($"account-recovery-info/{late}").Error!.ErrorCode);
    }

    [Fact]
    public void A_session_ends_after_a_long_pause_but_never_a_guests()
    {
        Device guest = NewGuest(), player = NewGuest();
        player.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { Email = "ivy@example.com", Password = "hedera" });

        Server.Clock.Offset = TimeSpan.FromDays(400);

        Assert.True(guest.Post<OpenResponse>("device/open", new OpenRequest()).IsSuccess);
        Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, player.Post<OpenResponse>("device/open", new OpenRequest()).Error!.ErrorCode);
        Assert.Equal(player.PlayerId,
            player.Enter(player.Post<UserLoginResponse>("me/sessions", new UserLoginRequest { Email = "ivy@example.com", Password = "hedera" })).Id);
    }
}
