using Hollyrest.Backend.Players;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.ErrorResponses;

namespace Hollyrest.Backend.Operations;

static class Bans
{
    public static void Prepare(Database data)
    {
        data.Run($"CREATE TABLE IF NOT EXISTS Bans (Player INTEGER REFERENCES Players, DeviceHash TEXT, Until TEXT)");
        // Player whose device was banned. The column doesn't refer to Players, so the ban stays when the account is deleted.
        data.AddColumn("Bans", "DeviceOf INTEGER");
    }

    /// Returns the response for a banned player or device, or null if there is no ban. Bans without an end are permanent.
    public static Response? Find(Database data, int? player, string? deviceSecret, DateTime now)
    {
        var (isBanned, isDevice, until) = data.One(
            $"""
            SELECT 1, DeviceHash IS NOT NULL, Until FROM Bans
            WHERE (Player = {player} OR DeviceHash = {Secret.Hash(deviceSecret ?? "")}) AND (Until IS NULL OR Until > {now})
            ORDER BY Until IS NULL DESC, Until DESC
            """,
            static row => (true, row.GetBoolean(1), row.TimeOrNull(2)));
        if (!isBanned) return null;
        var error = (isDevice, until) switch
        {
            (true, null) => Errors.Sessions.DeviceIsPermanentlyBannedFromGame,
            (true, _) => Errors.Sessions.DeviceIsTemporarilyBannedFromGame,
            (false, null) => Errors.Sessions.UserIsPermanentlyBannedFromGame,
            (false, _) => Errors.Sessions.UserIsTemporarilyBannedFromGame,
        };
        var type = isDevice ? UnauthorizedRequestType.DeviceIsBanned : UnauthorizedRequestType.UserIsBanned;
        return Response.Failure(error, new UnauthorizedResponse { Type = type, ExpiresOn = until });
    }
}
