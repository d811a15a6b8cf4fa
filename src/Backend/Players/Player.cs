using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Hollyrest.Backend.Players;

/// A player's account. The account of a guest has neither an e-mail address nor an outside sign-in.
public sealed record Player(int Id, string Name, string? DisplayName, bool IsNameGenerated, string? Email, DateTime Created, DateTime LastActive, bool IsGuest)
{
    internal static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Players (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Name TEXT NOT NULL UNIQUE COLLATE NOCASE, DisplayName TEXT, IsNameGenerated INTEGER NOT NULL,
                Email TEXT UNIQUE COLLATE NOCASE, PasswordHash TEXT, GuestIdHash TEXT UNIQUE, Created TEXT NOT NULL, LastActive TEXT NOT NULL)
            """);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS SignIns (
                Provider INTEGER NOT NULL, TokenHash TEXT NOT NULL, Player INTEGER NOT NULL REFERENCES Players, Connected TEXT NOT NULL,
                PRIMARY KEY (Provider, TokenHash), UNIQUE (Player, Provider))
            """);
        // Temporary view: it is created at each start, so that its columns can change without a migration.
        data.Run(
            $"""
            CREATE TEMP VIEW Accounts AS SELECT Id, Name, DisplayName, IsNameGenerated, Email, Created, LastActive,
                Email IS NULL AND NOT EXISTS (SELECT 1 FROM SignIns WHERE Player = Players.Id) AS IsGuest FROM Players
            """);
    }

    public static Player? Find(Database data, int id) => data.One($"SELECT * FROM Accounts WHERE Id = {id}", Read);

    static Player Read(SqliteDataReader row) => new(
        row.GetInt32(0), row.GetString(1), row.TextOrNull(2), row.GetBoolean(3), row.TextOrNull(4), row.GetDateTime(5), row.GetDateTime(6), row.GetBoolean(7));

    /// Creates an account and returns its id. Without a name, a unique one is generated.
    internal static int Create(Database data, string? name, string? displayName, DateTime now)
    {
        bool isGenerated = string.IsNullOrEmpty(name);
        if (isGenerated)
            do name = $"{CommonConstants.AutoGenUserNamePrefix}{RandomNumberGenerator.GetInt32(100_000, 100_000_000)}";
            while (IsNameTaken(data, name, 0));
        return data.One(
            $"""
            INSERT INTO Players (Name, DisplayName, IsNameGenerated, Created, LastActive)
            VALUES ({name}, {displayName ?? (isGenerated ? Names.Generate() : name)}, {isGenerated}, {now}, {now}) RETURNING Id
            """,
            static row => row.GetInt32(0));
    }

    /// Whether a player other than the given one has the name.
    internal static bool IsNameTaken(Database data, string name, int player) => data.Any($"SELECT 1 FROM Players WHERE Name = {name} AND Id <> {player}");

    public UserDto ToPublic() => new() { Id = Id, Name = Name, DisplayName = DisplayName, Created = Created };
}
