using Hollyrest;
using Microsoft.Data.Sqlite;
using Stage;
using Tollmere;

/// Tests content updates during play, including damaged and incomplete ones.
public sealed class NewContentTests : PlayingTest
{
    const string Folder = "game_data/stage/newer";

    static readonly FaultyServer.Reply missing = new(404, "There is none.");

    readonly FaultyServer source;
    Func<string, FaultyServer.Reply> answer = static file => new(200, Read(file));

    public NewContentTests() => source = new(request => answer(Path.GetFileName(request.Path)));

    static GameData Content => GlobalData.GameData!;

    /// Reads an intact file of the content that the game has installed.
    static byte[] Read(string file) =>
        File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(Path.Combine(Folders.Data, Content.EconData.EconFiles[0].LocalPath))!, file));

    static byte[] Change(byte[] database, string sql)
    {
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, database);
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = sql;
            Assert.NotEqual(0, command.ExecuteNonQuery());
        }
        database = File.ReadAllBytes(file);
        File.Delete(file);
        return database;
    }

    void Publish(string version = "newer")
    {
        string path = $"game_data/stage/{version}/gamedata_lite.sqlite";
        Server.Controls.SetSetting("econFiles",
            $$"""{"econFiles":[{"name":"gamedata","path":"{{path}}","basePath":"{{source.Url}}","import":"GameDataImport","version":"{{version}}"}]}""");
    }

    /// Runs the check for new content that the game repeats every few minutes.
    static void LookForNewContent() => Complete(Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true));

    static FaultyServer.Reply Fail(string how, string file) => (how, file.Contains("_lite")) switch
    {
        ("the download breaks off", true) => new(200, Read(file)) { BreakAfter = 500_000 },
        ("there is a web page in its place", true) => new(200, "<html><body>Welcome to the café! Please sign in.</body></html>"),
        ("a table is missing", true) => new(200, Change(Read(file), "DROP TABLE external_plant_data")),
        ("a table can't be read", true) => new(200, Change(Read(file), "ALTER TABLE colors RENAME COLUMN env TO environment")),
        ("a row is damaged", true) =>
            new(200, Change(Read(file), "UPDATE categories SET mask = 'x' WHERE id = (SELECT MAX(id) FROM categories)")),
        _ => new(200, Read(file)),
    };

    [Theory]
    [InlineData("the download breaks off")]
    [InlineData("there is a web page in its place")]
    [InlineData("a table is missing")]
    [InlineData("a table can't be read")]
    [InlineData("a row is damaged")]
    [InlineData("the disk takes no more")]
    public void What_arrives_badly_changes_nothing_until_it_is_whole(string fault)
    {
        var before = Content;
        answer = file => Fail(fault, file);
        // A file with the name of the folder makes every write into it fail.
        string folder = Path.Combine(Folders.Data, Folder);
        if (fault.Contains("disk")) File.WriteAllText(folder, "");
        Publish();
        LookForNewContent();
        Assert.NotEmpty(TakeErrors());

        Canvas.ClearScreenStack();
        Show<ChallengeFeedScreen>();
        Assert.Same(before, Content);
        Assert.Equal(("English Oak", "Today", 0), (Content.Items[1002]!.Name, Loc.Get("Today"), Canvas.PopupCount));

        answer = static file => new(200, Read(file));
        Until(() => !File.Exists(folder));
        LookForNewContent();
        Canvas.ClearScreenStack();
        Assert.Equal(("newer", "English Oak"), (Content.EconData.EconFiles[0].Version, Content.Items[1002]!.Name));
        // The nursery has added the rarities of its plants to the new content, too.
        using var known = ItemSQLUtils.GetAllItemSorted(null, null, 5000, 0)!;
        Assert.Contains(known.GetAll(), static item => item.NurtureRarityId > 0);
    }

    [Fact]
    public void In_English_new_content_does_without_its_file_of_texts()
    {
        answer = static file => file.Contains("_lite") ? new(200, Read(file)) : missing;
        Publish();
        LookForNewContent();
        Canvas.ClearScreenStack();
        Assert.Equal(("newer", "English Oak", "Today"), (Content.EconData.EconFiles[0].Version, Content.Items[1002]!.Name, Loc.Get("Today")));
        TakeErrors();
    }

    [Fact]
    public void What_is_still_arriving_stays_when_the_version_before_it_takes_over()
    {
        long size = 0;
        EventManager.AddListener(AnalyticsEvent.OnGameDataLoadingComplete, data => size = ((Package)data!).Size);
        Publish();
        LookForNewContent();
        Assert.Equal(Read("gamedata_lite.sqlite").Length, size);

        bool isReplaced = false;
        answer = file => new(200, Read(file)) { Delay = file.Contains("_lite") ? 0 : 15, Until = () => isReplaced };
        Publish("newest");
        var arriving = Engine.Get<GameDataManager>()!.FetchGameData(updateConfigs: true);
        string folder = Path.Combine(Folders.Data, "game_data/stage");
        string old = Path.GetDirectoryName(Path.Combine(Folders.Data, Content.EconData.EconFiles[0].LocalPath))!;
        Until(() => File.Exists(Path.Combine(folder, "newest/gamedata_lite.sqlite")));
        Canvas.ClearScreenStack();
        Show<ChallengeFeedScreen>();
        Until(static () => Content.EconData.EconFiles[0].Version == "newer");
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(old).Length == 0, TimeSpan.FromMinutes(1)));
        Assert.False(arriving.IsCompleted);
        isReplaced = true;
        Complete(arriving);
        Canvas.ClearScreenStack();
        Assert.Equal("newest", Content.EconData.EconFiles[0].Version);
    }

    public override void Dispose()
    {
        source.Dispose();
        base.Dispose();
    }
}
