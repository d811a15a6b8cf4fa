using Hollyrest.Backend.Providers;

namespace Hollyrest.Backend.Players;

/// The ways back into an account: a password, an outside provider's token, or the device it was last played on.
static class SignIns
{
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Devices (
            SecretHash TEXT NOT NULL, Player INTEGER NOT NULL REFERENCES Players, LastUsed TEXT NOT NULL, PRIMARY KEY (SecretHash, Player))
        """);

    /// Whose account the request opens, or why it opens none.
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

    /// An unknown address and a wrong password look the same from outside.
    static (int, Error?) FindByPassword(Call call, string email, string password)
    {
        var (player, hash) = call.Data.One(
            $"SELECT Id, PasswordHash FROM Players WHERE Email = {email} AND PasswordHash IS NOT NULL", static row => (row.GetInt32(0), row.GetString(1)));
        var passwords = call.Service<Passwords>();
        return call.Outside((email, password, hash), () => passwords.Fault(email, password, hash)) is { } fault ? (0, fault) : (player, null);
    }

    /// A provider that this server plays gives out a new token each time. Others can't be asked: who has the token is its owner.
    static string IdentityOf(Database data, SsoType provider, string token) =>
        ProviderRoutes.FindAccount(data, provider, token) is > 0 and var account ? IdentityOf(account) : Secret.Hash(token);

    public static string IdentityOf(int account) => $"account {account}";

    /// What the provider vouches for the player with.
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

    /// In place of the provider's earlier token, if there was one.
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

    /// The players of this device, the last one first.
    public static List<int> OnDevice(Database data, string? secret) => secret is null ? [] :
        data.All($"SELECT Player FROM Devices WHERE SecretHash = {Secret.Hash(secret)} ORDER BY LastUsed DESC", static row => row.GetInt32(0));
}
