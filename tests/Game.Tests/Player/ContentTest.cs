using System.Globalization;
using Hollyrest;
using Microsoft.Data.Sqlite;
using Stage;

/// Base class of tests with a little content in databases and a player who owns items.
public abstract class ContentTest : GameTest
{
    const string Shared = "id INTEGER PRIMARY KEY, name TEXT, enabled DEFAULT 1, start DEFAULT 0, end DEFAULT 0, env DEFAULT 15";

    readonly string folder = Directory.CreateTempSubdirectory("hollyrest").FullName;

    protected ContentTest()
    {
        (Folders.Data, Folders.Cache) = (folder, folder);
        EnvironmentSettings.Environment = EnvironmentSettings.Environments.Dev;
        Engine.Add<GameDataManager>().GameData = Content;
        Engine.Add<UserManager>().UserData.Inventory = new();
        Write("currencies",
            "namePlural, icon, spriteIcon, image, imageSmall, imageMedium, imageLarge, imageChallengePrizeButton, images, cap, softCapped, hardCapped",
            "id, name, namePlural, spriteIcon, cap, hardCapped",
            "1, 'Diamond', 'Diamonds', '<sprite=0>', 0, 0", "2, 'Coin', 'Coins', '<sprite=1>', 0, 0",
            "4, 'Tree', 'Trees', '<sprite=14>', 0, 0", "7, 'Water', 'Water', '<sprite=4>', 5, 1",
            "12, 'Token', 'Tokens', '', 0, 0", "17, 'Ticket', 'Tickets', '', 3, 1", "19, 'Spin', 'Spins', '', 0, 0");
        Content.Currency = GameDataLoader.LoadAllFromTable<CurrencyData>("currencies", "currencies");
        Write("coop", string.Join(", ", CoopColumns), "id, currency_id, currency_name, currency_name_plural, enabled", "1, 15, 'Acorn', 'Acorns', 0");
        Content.CoopDatas = new("coop", "coop");
    }

    static readonly string[] CoopColumns =
    [
        "logo_id", "logo_mask_id", "popup_background_id", "goal_images_ids", "popup_goalimage_id", "banner_image_id", "reward_tracks",
        "currency_name", "currency_name_plural", "goal_name", "goal_name_plural", "grand_prize", "team_colors", "currency_id",
        "slide_down_image_id", "feedBtnColor1", "feedBtnColor2", "logoOutlineColor", "horizontalBarColor",
    ];

    protected GameData Content { get; } = new();

    /// Creates a table in a database file of its own. Columns that a row doesn't name have their default or are null.
    protected void Write(string table, string columns, string named, params string[] rows)
    {
        string values = string.Join(", ", rows.Select(static row => $"({row})"));
        Change(table, $"CREATE TABLE {table} ({Shared}, {columns}); INSERT INTO {table} ({named}) VALUES {values}");
    }

    protected void Change(string table, string sql)
    {
        using var connection = new SqliteConnection($"Data Source={Path.Combine(folder, table)};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// Replaces non-breaking spaces with plain ones, so that tests can write the expected texts as they look.
    internal static string Plain(string? text) => (text ?? "").Replace('\u00A0', ' ').Replace('\u202F', ' ');

    public override void Dispose()
    {
        Content.Close();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
