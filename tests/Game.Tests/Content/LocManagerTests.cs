using System.Reflection;
using Hollyrest;
using Microsoft.Data.Sqlite;
using Stage;
using Tollmere.Transactions;

public class LocManagerTests : GameTest
{
    readonly string folder = Directory.CreateTempSubdirectory("hollyrest").FullName;

    /// Writes a database of texts and announces it like a content update, whose file list names it.
    void Publish(string table, params (string Key, string? Value)[] rows)
    {
        string file = Path.Combine(folder, $"{Guid.NewGuid()}.sqlite");
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = $"CREATE TABLE {table} (key TEXT PRIMARY KEY, value TEXT)";
            command.ExecuteNonQuery();
            foreach (var (key, value) in rows)
            {
                command.CommandText = $"INSERT INTO {table} (key, value) VALUES ('{key}', {(value is null ? "NULL" : $"'{value}'")})";
                command.ExecuteNonQuery();
            }
        }
        var content = new GameData { EconData = new() { EconFiles = [new() { Name = "other" }, new() { Name = "GameData", LocalPath = file }] } };
        EventManager.Invoke(GameEvent.OnGameDataChanged, content);
    }

    [Fact]
    public void Texts_come_with_the_game_until_there_is_content()
    {
        Assert.Equal("Today", Loc.Get("Today"));
        Publish("client_strings", ("Today", "This very day"), ("Bare", ""), ("Lost", null));
        Assert.Equal(["This very day", "", "_Lost_", "_Yesterday_"], [Loc.Get("Today"), Loc.Get("Bare"), Loc.Get("Lost"), Loc.Get("Yesterday")]);
        Assert.Equal("day before", Loc.Get("Yesterday", "day before"));
        Assert.Equal("Today", Loc.GetLocal("Today"));
    }

    [Fact]
    public void What_the_player_agrees_to_never_depends_on_the_content()
    {
        Publish("client_strings", ("Legal_Accept", "Sure"));
        Assert.Equal(("Accept", "Deny"), (LocalizedLabel.Translate("Legal_Accept"), LocalizedLabel.Translate("Legal_Deny")));
    }

    [Fact]
    public void Signs_that_content_writes_as_entities_are_read_as_signs()
    {
        Publish("client_strings", ("CommoditiesPopupTitle", "Coins &amp; diamonds"));
        var popup = canvas.OpenPopup<InitialCommoditiesPopup>(new List<LineItem> { new(1, 2, 60) })!;
        Assert.Contains(popup.AllBelow<Label>(), static label => label.Text == "Coins & diamonds");
    }

    [Fact]
    public void Content_without_readable_texts_leaves_those_from_before()
    {
        int heard = 0;
        EventManager.AddListener(GameEvent.OnGameDataChanged, (object? _) => heard++);
        Publish("client_strings", ("Today", "This very day"));
        Publish("something_else", ("Today", "never"));
        EventManager.Invoke(GameEvent.OnGameDataChanged, new GameData());
        Assert.Equal(("This very day", 3), (Loc.Get("Today"), heard));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Every_text_that_code_names_is_there_with_its_icons()
    {
        var groups = typeof(StringConstants).GetNestedTypes().SelectMany(static type => type.GetNestedTypes().Append(type));
        var properties = groups.Append(typeof(StringConstants)).SelectMany(static type => type.GetProperties(BindingFlags.Static | BindingFlags.Public));
        var shown = properties.SelectMany(static property => property.GetValue(null) switch
        {
            string text => [(property, text)],
            IEnumerable<string> list => list.Select(text => (property, text)),
            IReadOnlyDictionary<string, string> map => map.Values.Select(text => (property, text)),
            (string title, string hint) => [(property, Loc.Get(title, title)), (property, hint)],
            _ => [],
        }).ToList();
        Assert.True(shown.Count > 900);
        Assert.DoesNotContain(shown, static one => one.text.StartsWith('_') || one.text.Contains("{Icons."));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
