namespace Hollyrest.Backend.Players;

/// Account recovery: the support gives a player a secret that logs one device in to his account.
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

    /// Returns the account's id, or the error if the secret is invalid. The first device may use its secret again, because the response may have been lost.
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
