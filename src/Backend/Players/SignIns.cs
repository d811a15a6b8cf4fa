using Hollyrest.Backend.Providers;

namespace Hollyrest.Backend.Players;

/// The ways to log in to an existing account: a password, the token of an outside provider, or a device on which it was played.
static class SignIns
{
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Devices (
            SecretHash TEXT NOT NULL, Player INTEGER NOT NULL REFERENCES Players, LastUsed TEXT NOT NULL, PRIMARY KEY (SecretHash, Player))
        """);

    /// Returns the account that the request's credentials belong to, or an error.
    public static (int Player, Error? Error) Find(Call call, UserLoginRequest request) => Token(request) switch
    {
        { } token => FindByToken(call.Data, request.SsoType!.Value, token),
        null when request.IsGameCenter => (0, Errors.Sessions.GameCenterUnableToVerifyIdentity),
        null => FindByPassword(call, request.Email ?? "", request.Password ?? ""),
    };

    static (int, Error?) FindByToken(Database data, SsoType provider, string token)
    {
        int player = data.One(
            $"SELECT Player FROM SignIns WHERE Provider = {provider} AND TokenHash = {IdentityOf(data, provider, token)}", static row => row.GetInt32(0));
        return player > 0 ? (player, null) : (0, provider switch
        {
            SsoType.SignInWithApple => Errors.Sessions.SignInWithAppleUserIdentifierHasNoAccount,
            SsoType.AldervaneIdentity => Errors.Sessions.AldervaneIdentityPlayerIdHasNoAccount,
            _ => Errors.Sessions.SsoTokenHasNoAccount,
        });
    }

    /// Unknown addresses and wrong passwords give the same error, so that it doesn't reveal who has an account.
    static (int, Error?) FindByPassword(Call call, string email, string password)
    {
        var (player, hash) = call.Data.One(
            $"SELECT Id, PasswordHash FROM Players WHERE Email = {email} AND PasswordHash IS NOT NULL", static row => (row.GetInt32(0), row.GetString(1)));
        var passwords = call.Service<Passwords>();
        return call.Outside((email, password, hash), () => passwords.FindError(email, password, hash)) is { } fault ? (0, fault) : (player, null);
    }

    /// Key under which a sign-in is stored. Simulated providers issue a new token each time, so their account id is used; other tokens can't be verified and
    /// identify the player themselves.
    static string IdentityOf(Database data, SsoType provider, string token) =>
        ProviderRoutes.FindAccount(data, provider, token) is > 0 and var account ? IdentityOf(account) : Secret.Hash(token);

    public static string IdentityOf(int account) => $"account {account}";

    public static string? Token(UserLoginRequest request) =>
        request.IsGameCenter ? null
        : request.IsSignInWithApple ? request.AuthorizationAppleIdCredential!.IdentityToken
        : request.SsoType is null ? null : request.SsoToken;

    public static Error? SetEmail(Database data, int player, string email)
    {
        if (!email.IsValidEmailAddress()) return Errors.Users.InvalidEmailAddress;
        if (data.Any($"SELECT 1 FROM Players WHERE Email = {email} AND Id <> {player}")) return Errors.Users.EmailInUse;
        data.Run($"UPDATE Players SET Email = {email} WHERE Id = {player}");
        return null;
    }

    public static void SetPassword(Call call, int player, string password)
    {
        var passwords = call.Service<Passwords>();
        string hash = call.Outside(password, () => passwords.Hash(password));
        call.Data.Run($"UPDATE Players SET PasswordHash = {hash} WHERE Id = {player}");
    }

    /// Connects the account to an outside provider, in place of an earlier sign-in with it.
    public static Error? Attach(Database data, int player, SsoType provider, string? token, DateTime now)
    {
        if (string.IsNullOrEmpty(token)) return Errors.Sessions.SsoTokenInvalid;
        string hash = IdentityOf(data, provider, token);
        if (data.Any($"SELECT 1 FROM SignIns WHERE Provider = {provider} AND TokenHash = {hash} AND Player <> {player}")) return InUse(provider);
        data.Run(
            $"""
            INSERT INTO SignIns (Provider, TokenHash, Player, Connected) VALUES ({provider}, {hash}, {player}, {now})
            ON CONFLICT (Player, Provider) DO UPDATE SET TokenHash = excluded.TokenHash
            """);
        return null;
    }

    static Error InUse(SsoType provider) => provider switch
    {
        SsoType.Facebook => Errors.Users.FacebookAlreadyAssociatedKinloft,
        SsoType.GooglePlayGame => Errors.Users.GooglePlayAlreadyAssociatedKinloft,
        SsoType.SignInWithApple => Errors.Users.SignInWithAppleUserIdentifierInUse,
        SsoType.AldervaneIdentity => Errors.Users.UserAlreadyAssociatedWithAldervaneIdentity,
        _ => Errors.Users.InvalidAccessToken,
    };

    public static void Detach(Database data, int player, SsoType provider) =>
        data.Run($"DELETE FROM SignIns WHERE Player = {player} AND Provider = {provider}");

    public static List<(SsoType Provider, string Id, DateTime Connected)> Of(Database data, int player) => data.All(
        $"SELECT Provider, TokenHash, Connected FROM SignIns WHERE Player = {player}",
        static row => ((SsoType)row.GetInt32(0), row.GetString(1), row.GetDateTime(2)));

    public static void RememberDevice(Database data, string? secret, int player, DateTime now)
    {
        if (secret is null) return;
        data.Run(
            $"""
            INSERT INTO Devices (SecretHash, Player, LastUsed) VALUES ({Secret.Hash(secret)}, {player}, {now})
            ON CONFLICT DO UPDATE SET LastUsed = excluded.LastUsed
            """);
    }

    /// Players who have logged in on this device, the latest first.
    public static List<int> GetPlayersOnDevice(Database data, string? secret) => secret is null ? [] :
        data.All($"SELECT Player FROM Devices WHERE SecretHash = {Secret.Hash(secret)} ORDER BY LastUsed DESC", static row => row.GetInt32(0));
}
