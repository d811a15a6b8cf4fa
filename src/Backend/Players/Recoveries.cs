namespace Hollyrest.Backend.Players;

/// Ways back for players who lost theirs: the support hands out a secret that opens the account on one device.
static class Recoveries
{
    static readonly TimeSpan life = TimeSpan.FromDays(7);

    public static void Prepare(Database data)
    {
        data.Run($"CREATE TABLE IF NOT EXISTS Recoveries (SecretHash TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Until TEXT NOT NULL)");
        data.AddColumn("Recoveries", "DeviceHash TEXT");
    }

    public static string Offer(Database data, int player, DateTime now)
    {
        string secret = Secret.New();
        data.Run($"INSERT INTO Recoveries (SecretHash, Player, Until) VALUES ({Secret.Hash(secret)}, {player}, {now + life})");
        return secret;
    }

    /// The account's id, or why the secret opens none. The first device may ask again: the answer may have been lost on its way.
    public static (int Player, Error? Error) Use(Call call)
    {
        string hash = Secret.Hash(call.Segment("secret")), device = Secret.Hash(call.DeviceSecret ?? Secret.New());
        var (player, until, user) = call.Data.One(
            $"SELECT Player, Until, DeviceHash FROM Recoveries WHERE SecretHash = {hash}",
            static row => (row.GetInt32(0), row.GetDateTime(1), row.TextOrNull(2)));
        if (player == 0 || user is not null && user != device) return (0, Errors.Users.InvalidAccountRecoveryLink);
        if (until < call.Now) return (0, Errors.Users.ExpiredAccountRecoveryLink);
        call.Data.Run($"UPDATE Recoveries SET DeviceHash = {device} WHERE SecretHash = {hash}");
        return (player, null);
    }
}
