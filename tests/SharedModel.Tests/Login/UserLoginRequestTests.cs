using Kinloft.Common;
using SessionErrors = Kinloft.Common.Errors.Sessions;
using UserErrors = Kinloft.Common.Errors.Users;

namespace SharedModel.Tests.Login;

public class UserLoginRequestTests
{
    static readonly GameCenterAuthRequest GameCenterPlayer = new("https://keys.example/1", "G:1", "Ivy", "app.example", "c2ln", "c2FsdA==", 1);

    static readonly AuthorizationAppleIdCredential AppleCredential = new() { UserIdentifier = "1", IdentityToken = "token", AuthorizationCode = "code" };

    public static TheoryData<UserLoginRequest, Error[]> Requests => new()
    {
        { new() { Email = "ivy@example.com", Password = "secret" }, [] },
        { new() { Email = "ivy" }, [UserErrors.InvalidEmailAddress] },
        { new() { SsoType = SsoType.Facebook, SsoToken = "token" }, [] },
        { new() { SsoType = SsoType.Facebook }, [SessionErrors.SsoTokenInvalid] },
        { new() { SsoType = SsoType.AldervaneIdentity }, [UserErrors.InvalidAldervaneIdentityAccessToken] },
        { new() { SsoType = SsoType.SignInWithApple, AuthorizationAppleIdCredential = AppleCredential }, [] },
        { new() { SsoType = SsoType.SignInWithApple, SsoToken = "token" }, [UserErrors.InvalidSignInWithAppleIdentity] },
        { new() { SsoType = SsoType.GameCenter, SsoToken = "token" }, [UserErrors.InvalidGameCenterIdentity] },
        { new() { SsoType = SsoType.Facebook, GameCenterAuthRequest = GameCenterPlayer }, [] },
        { new() { Email = "ivy", SsoToken = "token", GameCenterAuthRequest = new() }, [UserErrors.InvalidEmailAddress, UserErrors.InvalidGameCenterIdentity] },
    };

    [Theory, MemberData(nameof(Requests))]
    public void Each_kind_of_sign_in_needs_its_own_proof(UserLoginRequest request, Error[] errors)
    {
        var result = request.IsValid();

        Assert.Equal(errors.Select(error => error.Message), result.Messages);
        Assert.Equal(errors.Length == 0, result.IsValid);
    }

    [Fact]
    public void A_game_center_player_gets_an_address_of_their_own()
    {
        Assert.StartsWith("A9993E364706816ABA3E25717850C26C9CD0D89D@", new GameCenterAuthRequest { PlayerId = "abc" }.GameCenterEmail());
    }

    [Fact]
    public void No_secret_shows_in_the_text()
    {
        var apple = new GameCenterAuthRequest { Signature = "hidden3" };
        var text = new UserCreateRequest { Name = "Ivy", Password = "hidden1", SsoToken = "hidden2", GameCenterAuthRequest = apple }.ToString();

        Assert.Contains("Name=Ivy", text);
        Assert.DoesNotContain("hidden", text);
    }
}
