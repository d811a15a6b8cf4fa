using Verrow.Common.Infrastructure;
using Verrow.Common.UserFlag;

namespace Hollyrest.Backend.Players;

/// Routes for user flags: short texts that the game stores per player under a tag and a name, so that all his devices share them.
static class FlagRoutes
{
    public static void MapFlags(this IEndpointRouteBuilder server)
    {
        server.Data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Flags (
                Player INTEGER REFERENCES Players, Tag TEXT, Name TEXT, Text TEXT NOT NULL, PRIMARY KEY (Player, Tag, Name)) WITHOUT ROWID
            """);
        server.Get("verrow-user/flag", Get);
        server.Put<SetUserFlagRequest>("verrow-user/flag", Set);
    }

    /// Returns the flags of one tag, or all flags if the call names none.
    static Response<GetUserFlagResponse> Get(Call call)
    {
        string? tag = call.Query("tag");
        var flags = call.Data.All($"SELECT Tag, Name, Text FROM Flags WHERE Player = {call.PlayerId}",
            static row => (Tag: row.GetString(0), Name: row.GetString(1), Text: row.GetString(2)))
            .Where(flag => tag is null || flag.Tag == tag).GroupBy(static flag => flag.Tag)
            .ToDictionary(static group => group.Key, static group => group.ToDictionary(static flag => flag.Name, static flag => flag.Text));
        return tag is not null && flags.Count == 0 ? VerrowErrors.UserFlag.TagNotFound : new GetUserFlagResponse { UserFlags = flags };
    }

    public static string? Find(Database data, int player, string tag, string name) =>
        data.One($"SELECT Text FROM Flags WHERE Player = {player} AND Tag = {tag} AND Name = {name}", static row => row.GetString(0));

    public static void Set(Call call, string tag, string name, string text) =>
        call.Data.Run(
            $"INSERT INTO Flags (Player, Tag, Name, Text) VALUES ({call.PlayerId}, {tag}, {name}, {text}) ON CONFLICT DO UPDATE SET Text = excluded.Text");

    /// Flags that the request doesn't name stay.
    static Response<UserFlagResponse> Set(Call call, SetUserFlagRequest request)
    {
        if (string.IsNullOrEmpty(request.Tag)) return VerrowErrors.UserFlag.BadRequest;
        foreach (var (name, text) in request.Flags ?? []) Set(call, request.Tag, name, text);
        return new UserFlagResponse { UserFlag = new() { UserId = call.PlayerId, Tag = request.Tag, Flags = request.Flags } };
    }
}
