using Kinloft.Client.Services;
using Kinloft.Common;

public class UserServiceTests : SessionTest
{
    const string Token = "a-session-token", OtherToken = "another-session-token";

    [Fact]
    public void A_fresh_install_gets_a_guest_and_stays_that_player()
    {
        Assert.False(Users.IsLoggedIn);
        LogInAsGuest();
        Answers["POST device/open"] = _ => Response.Success(new OpenResponse { User = new() { Id = 7, Name = "Fern", DisplayName = "Fern" } });
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error))));
        Assert.Equal([null, Token], Tokens);

        StartAgain();

        Assert.Equal((7, "Fern", Token), (Users.User?.Id, Users.User?.Name, Users.User?.SecretKey));
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error))));
        Assert.Equal([null, Token, Token], Tokens);
        Assert.DoesNotContain(Token, Log);
    }

    [Theory]
    [InlineData("rubbish", 1)]
    [InlineData("", 0)]
    public void A_damaged_or_cut_off_file_costs_nobody_their_garden(string rest, int errors)
    {
        LogInAsGuest();
        End();
        File.WriteAllText(DiskBasedCache.FilePath(CacheKey.UserKey), rest);
        StartAgain();

        Assert.Equal((7, Token), (Users.User?.Id, Users.User?.SecretKey));
        Assert.Equal(errors, TakeErrors().Count(static error => error.Contains("Failed to get object")));
    }

    /// Flipping bit 0x80 makes a character that no HTTP header can carry; bit 0x01 makes a token that the server doesn't know.
    [Theory]
    [InlineData(0x80, false, 7)]
    [InlineData(0x01, false, 7)]
    [InlineData(0x80, true, 8)]
    [InlineData(0x01, true, 8)]
    public void After_a_damaged_letter_in_the_token_its_copy_serves_or_the_device_signs_in_anew(byte damage, bool alsoTheCopy, int player)
    {
        LogInAsGuest();
        Answers["POST device/open"] = _ => Tokens.Last() is Token or OtherToken
            ? Response.Success(new OpenResponse()) : Response.Failure<OpenResponse>(Errors.Sessions.SessionTokenInvalid);
        Answers["GET me/sessions"] = _ => Response.Success(Account(8, OtherToken));
        End();
        Damage(CacheKey.UserKey);
        if (alsoTheCopy) Damage(CacheKeys.UserKey);
        StartAgain();

        if (Ended(Open) is not null) Assert.Null(Ended(Users.RecoverSession));
        Assert.Null(Ended(Open));
        Assert.Equal(player, Users.User?.Id);

        static void Open(Action<Error?> done) => Users.Open(null, null, (_, error) => done(error));

        void Damage(CacheKey key)
        {
            byte[] bytes = File.ReadAllBytes(DiskBasedCache.FilePath(key));
            int token = bytes.AsSpan().IndexOf(ObfuscatorUtility.ObfuscatedCopy(System.Text.Encoding.UTF8.GetBytes(Token)));
            bytes[token + 3] ^= damage;
            File.WriteAllBytes(DiskBasedCache.FilePath(key), bytes);
        }
    }

    [Fact]
    public void Who_logs_out_is_forgotten()
    {
        LogInAsGuest();
        Users.Logout();
        StartAgain();

        Assert.Null(Users.User);
        Assert.Throws<InvalidOperationException>(() => Users.Open(null, null, null));
    }

    [Fact]
    public void A_guest_made_offline_becomes_an_account_with_the_first_answer()
    {
        bool isMade = false;
        Users.CreateOffline(() => isMade = true);
        Assert.False(Users.IsLoggedIn);
        Until(() => isMade);
        Assert.True(ClientIdentifier.IsTemporaryOfflineUser);
        StartAgain();

        (AnswerHeaders["X-Kinloft-GuestUserId"], AnswerHeaders["X-Kinloft-SessionToken"]) = ("7", Token);
        Ended(done => Users.Open(null, null, (_, error) => done(error)));
        StartAgain();

        Assert.Equal((7, "Guest", Token), (Users.User?.Id, Users.User?.Name, Users.User?.SecretKey));
        Assert.False(ClientIdentifier.IsTemporaryOfflineUser);
        Assert.DoesNotContain(Token, Log);
    }

    [Fact]
    public void A_refused_attempt_leaves_the_way_free()
    {
        LogInAsGuest();
        Assert.Throws<InvalidOperationException>(() => Users.Login("ivy@garden.example", "leaf"));
        Assert.Equal("email", Assert.ThrowsAny<ArgumentException>(() => Users.Login("", "")).ParamName);
        Assert.False(Users.StartedLogin);

        Users.Logout();
        Answers["POST me/sessions"] = _ => Response.Failure<UserLoginResponse>(Errors.Sessions.SsoTokenHasNoAccount);
        Assert.Equal(Errors.Sessions.SsoTokenHasNoAccount.ErrorCode, Ended(done => Users.Login("ivy@garden.example", "leaf", done)));
        Answers["POST me/sessions"] = _ => Response.Success<UserLoginResponse>(null);
        Assert.Equal(Errors.General.InternalServerError.ErrorCode, Ended(done => Users.Login("ivy@garden.example", "leaf", done)));
        Assert.False(Users.StartedLogin || Users.IsLoggedIn);
    }

    [Fact]
    public void What_comes_automatically_stands_back_behind_the_player()
    {
        Answers["GET me/sessions"] = _ => Response.Success(Account(8, OtherToken));
        Answers["POST users"] = _ => Response.Success(Account(7, Token));
        int? automatic = null;
        Users.AttemptAutoLogin((_, error) => automatic = error?.ErrorCode);
        Users.Create(null);
        Assert.Equal(Errors.Autologin.Aborted.ErrorCode, Ended(done => Users.AutoLogin(Account(8, OtherToken), done)));
        Until(() => Users.IsLoggedIn && automatic is not null);

        Assert.Equal(Errors.Autologin.Aborted.ErrorCode, automatic);
        Assert.Equal(7, Users.User?.Id);
    }

    [Fact]
    public void A_sign_in_without_an_account_makes_one()
    {
        Answers["POST me/sessions"] = _ => Response.Failure<UserLoginResponse>(Errors.Sessions.SsoTokenHasNoAccount);
        Answers["POST users"] = body =>
        {
            var request = Read<UserCreateRequest>(body);
            return Response.Success(Account(request is { SsoToken: "google", AutoGenerateName: true } ? 7 : 0, Token));
        };
        bool isCreated = false;
        Assert.Null(Ended(done => Users.LoginOrCreate(SsoType.Google, "google", (created, error) =>
        {
            isCreated = created;
            done(error);
        })));

        Assert.True(isCreated);
        Assert.Equal(7, Users.User?.Id);
    }

    [Theory]
    [InlineData(true, "out in 8", null)]
    [InlineData(false, "", -17)]
    public void The_player_chooses_between_two_accounts(bool shouldSwitch, string events, int? error)
    {
        LogInAsGuest();
        DomainEvents.RegisterDomainEventHandler<UserLoggedOutEvent>(_ => Events.Add("out"));
        DomainEvents.RegisterDomainEventHandler<UserLoggedInEvent>(login => Events.Add("in " + login.User.Id));
        Answers["POST me/sessions"] = _ => Response.Success(Account(8, OtherToken));

        Assert.Equal(error, Ended(done => Users.AttachEmail("ivy@garden.example", "leaf", (found, decide) => decide(shouldSwitch), done)));

        Assert.Equal(events, string.Join(' ', Events));
        Assert.Equal(shouldSwitch ? OtherToken : Token, Users.User?.SecretKey);
    }

    [Fact]
    public void A_new_sign_in_is_attached_and_remembered()
    {
        LogInAsGuest();
        Answers["POST me/sessions"] = _ => Response.Failure<UserLoginResponse>(Errors.Sessions.SsoTokenHasNoAccount);
        Answers["POST me/firebase"] = _ => Response.Success();
        Assert.Null(Ended(done => Users.AttachSignInWithFirebaseToken("firebase", "fire-7", (_, _) => { }, done)));
        StartAgain();
        Assert.Equal("fire-7", Users.User?.SsoId?[SsoType.Firebase]);

        Answers["DELETE me/logout/Firebase"] = _ => Response.Success();
        Assert.Null(Ended(done => Users.LogoutFromSso(SsoType.Firebase, done)));
        Assert.Empty(Users.User!.SsoId!);
    }

    [Fact]
    public void An_accepted_change_reaches_the_stored_record()
    {
        LogInAsGuest();
        DomainEvents.RegisterDomainEventHandler<UserInfoUpdatedEvent>(updated => Events.Add(updated.User.Email ?? "?"));
        Answers["PUT me/profile"] = _ => Response.Success<UserUpdateResponse>(null);

        Assert.Null(Ended(done => Users.Update(null, null, null, null, done)));
        Assert.Null(Ended(done => Users.UpdateEmail("ivy@garden.example", null, done)));
        Assert.Null(Ended(done => Users.UpdateEmail("ivy@garden.example", null, done)));
        Answers["PUT me/profile"] = _ => Response.Failure<UserUpdateResponse>(Errors.Users.EmailInUse);
        Assert.Equal(Errors.Users.EmailInUse.ErrorCode, Ended(done => Users.UpdateEmail("fern@garden.example", null, done)));
        StartAgain();

        Assert.Equal(["ivy@garden.example"], Events);
        Assert.Equal(("ivy@garden.example", false), (Users.User?.Email, Users.User?.IsGuest));
    }

    [Fact]
    public void An_empty_recovery_costs_nobody_their_garden()
    {
        LogInAsGuest();
        Answers["GET account-recovery-info/rose"] = _ => Response.Success<UserLoginResponse>(null);
        Assert.NotNull(Ended(done => Users.RecoverAccount("rose", done)));
        StartAgain();
        Assert.Equal(Token, Users.User?.SecretKey);
    }

    [Fact]
    public void A_session_tells_which_configuration_the_game_runs_with()
    {
        LogInAsGuest();
        CommonServiceFactory.Register<ICommodityService>(new Catalogue());
        string? revision = null;
        Answers["POST device/open"] = body =>
        {
            revision = Read<OpenRequest>(body).AutoConfigGitHash;
            return Response.Success(new OpenResponse());
        };
        Assert.Null(Ended(done => Users.Open(null, null, (_, error) => done(error))));
        Assert.Equal("a1b2", revision);
    }

    [Theory]
    [InlineData(false, -14)]
    [InlineData(true, -10)]
    public void A_failed_session_tells_as_much_as_is_asked(bool includeDetailedError, int error)
    {
        LogInAsGuest();
        Answers["POST device/open"] = _ => Response.Failure<OpenResponse>(Errors.General.Maintenance);
        Assert.Equal(error, Ended(done => Users.Open(null, null, (_, failure) => done(failure), includeDetailedError)));
    }

    void LogInAsGuest()
    {
        Answers["POST users"] = _ => Response.Success(Account(7, Token));
        Assert.Null(Ended(done => Users.Create(done)));
    }

    sealed class Catalogue : ICommodityService
    {
        public bool IsAvailable => true;
        public string? AutoConfigGitHash => "a1b2";
        public CommodityDto? GetCommodity(string key) => null;
        public IReadOnlyList<CommodityDto>? GetRechargeables() => null;
        public IReadOnlyList<CommodityDto>? GetAllCommodities() => null;
        public IReadOnlyList<CommodityDto>? GetCommoditiesByCategory(string categoryKey) => null;
        public void ShutDown() { }
    }
}
