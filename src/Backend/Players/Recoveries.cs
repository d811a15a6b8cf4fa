namespace Hollyrest.Backend.Players;

/// Ways back for players who lost theirs: the support hands out a secret that opens the account once.
static class Recoveries
{
    static readonly TimeSpan life = TimeSpan.FromDays(7);

    public static void Prepare(Database data) => data.Run(
        $"CREATE TABLE IF NOT EXISTS Recoveries (SecretHash TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Until TEXT NOT NULL)");

    public static string Offer(Database data, int player, DateTime now)
    {
        string secret = Secret.New();
        data.Run($"INSERT INTO Recoveries (SecretHash, Player, Until) VALUES ({Secret.Hash(secret)}, {player}, {now + life})");
        return secret;
    }

    /// The account's id, or why the secret opens none.
    public static (int Player, Error? Error) Use(Database data, string secret, DateTime now)
    {
        var (player, until) = data.One(
            $"DELETE FROM Recoveries WHERE SecretHash = {Secret.Hash(secret)} RETURNING Player, Until", static row => (row.GetInt32(0), row.GetDateTime(1)));
        return player == 0 ? (0, Errors.Users.InvalidAccountRecoveryLink)
            : until < now ? (0, Errors.Users.ExpiredAccountRecoveryLink)
            : (player, null);
    }
}
