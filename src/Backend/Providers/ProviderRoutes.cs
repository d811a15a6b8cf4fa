using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;
using SkiaSharp;

namespace Hollyrest.Backend.Providers;

/// Simulates the social networks and stores that players can sign in with. Any name opens the account of that name, whose friends are a few other players and
/// neighbours.
static class ProviderRoutes
{
    const int MaxNameLength = 40, PictureSize = 256, Friends = 5;

    static readonly string[] permissions = ["public_profile", "email", "gaming_user_picture", "user_friends"];

    public static void MapProviders(this IEndpointRouteBuilder server)
    {
        var data = server.Data;
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS ProviderAccounts (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Provider INTEGER NOT NULL, Name TEXT NOT NULL COLLATE NOCASE, UNIQUE (Provider, Name))
            """);
        data.Run($"CREATE TABLE IF NOT EXISTS ProviderTokens (TokenHash TEXT PRIMARY KEY, Account INTEGER NOT NULL REFERENCES ProviderAccounts)");

        var providers = server.MapGroup("providers/{provider}");
        providers.MapPost("sessions", (SsoType provider, HttpRequest request) => SignIn(data, provider, request));
        providers.MapGet("me", (SsoType provider, HttpRequest request) => Describe(data, provider, request));
        providers.MapGet("pictures/{account:int}", static (int account) => Results.Bytes(Draw(account), "image/png"));
    }

    /// Each sign-in has a token of its own.
    static async Task<IResult> SignIn(Database data, SsoType provider, HttpRequest request)
    {
        string name = System.Text.Encoding.UTF8.GetString(await request.ReadBody()).Trim();
        if (name.Length is 0 or > MaxNameLength || name.Any(char.IsControl)) return Results.BadRequest();
        string token = Secret.New();
        using var turn = data.Begin();
        int account = data.One(
            $"INSERT INTO ProviderAccounts (Provider, Name) VALUES ({provider}, {name}) ON CONFLICT DO UPDATE SET Name = excluded.Name RETURNING Id",
            static row => row.GetInt32(0));
        data.Run($"INSERT INTO ProviderTokens (TokenHash, Account) VALUES ({Secret.Hash(token)}, {account})");
        turn.Commit();
        return Results.Text(token);
    }

    /// Id of the provider's account that the token belongs to; 0 for an unknown token.
    public static int FindAccount(Database data, SsoType provider, string token) => data.One(
        $"SELECT Id FROM ProviderTokens JOIN ProviderAccounts ON Account = Id WHERE TokenHash = {Secret.Hash(token)} AND Provider = {provider}",
        static row => row.GetInt32(0));

    static IResult Describe(Database data, SsoType provider, HttpRequest request)
    {
        using var turn = data.Begin();
        int account = FindAccount(data, provider, request.BearerToken());
        if (account == 0) return Results.Unauthorized();
        string name = data.One($"SELECT Name FROM ProviderAccounts WHERE Id = {account}", static row => row.GetString(0))!;
        var friends = FriendsOf(data, account).ConvertAll(static friend => new { id = $"{friend.Id}", name = friend.Name });
        return Results.Json(new
        {
            id = $"{account}", name,
            permissions = new { data = permissions.Select(static permission => new { permission, status = "granted" }) },
            friends = new { data = friends, summary = new { total_count = friends.Count } },
            picture = new { data = new { url = $"http://{request.Host}/providers/{provider}/pictures/{account}" } },
        });
    }

    static List<(int Id, string? Name)> FriendsOf(Database data, int account)
    {
        var players = data.All(
            $"""
            SELECT Id, DisplayName FROM Players WHERE Id NOT IN (SELECT Player FROM SignIns WHERE TokenHash = {SignIns.IdentityOf(account)})
            ORDER BY (Id * 37 + {account} * 11) % 101, Id LIMIT {Friends / 2}
            """,
            static row => (row.GetInt32(0), row.TextOrNull(1)));
        var neighbours = Enumerable.Range(1, Friends - players.Count).Select(i => Neighbour.All[(account * 41 + i * 67) % Neighbour.All.Count]);
        return [.. players, .. neighbours.Select(static one => (one.Id, (string?)one.Name))];
    }

    /// Ids of the player's friends at the provider. Empty if he isn't signed in with it.
    public static List<int> FriendsOf(Database data, SsoType provider, int player)
    {
        int account = data.One(
            $"""
            SELECT Id FROM ProviderAccounts JOIN SignIns ON TokenHash = 'account ' || Id
            WHERE Player = {player} AND SignIns.Provider = {provider} AND ProviderAccounts.Provider = {provider}
            """,
            static row => row.GetInt32(0));
        return account == 0 ? [] : FriendsOf(data, account).ConvertAll(static friend => friend.Id);
    }

    /// Draws the account's profile picture, a flower whose colours depend on the id.
    static byte[] Draw(int account) => Png.Draw(PictureSize, PictureSize, canvas =>
    {
        var random = new Random(account);
        float hue = random.Next(360);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.FromHsl(hue + 150, 35, 88) };
        canvas.DrawPaint(paint);
        canvas.Translate(PictureSize / 2, PictureSize / 2);
        int petals = random.Next(5, 10);
        paint.Color = SKColor.FromHsl(hue, 70, 68);
        for (int i = 0; i < petals; i++)
        {
            canvas.DrawOval(0, -58, 150f / petals + 6, 46, paint);
            canvas.RotateDegrees(360f / petals);
        }
        paint.Color = new(0xF5, 0xB8, 0x3D);
        canvas.DrawCircle(0, 0, 30, paint);
    });
}
