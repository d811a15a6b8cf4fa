using System.Collections;
using System.Reflection;
using Hollyrest;
using Stage;

/// Tests that the game can read all content that the server publishes.
public class PublishedContentTests : PlayingTest
{
    static GameData Load(string language = "en")
    {
        Engine.Get<LocManager>()!.LanguageSettings.ChangeUserLanguage(language);
        var manager = Engine.Get<GameDataManager>()!;
        var loaded = manager.FetchGameData(immediate: true, force: true, updateConfigs: true);
        Until(() => loaded.IsCompleted);
        return manager.GameData!;
    }

    /// All rows of all tables, including the large ones that the game only queries row by row.
    static List<object> RowsOf(GameData content) => [.. typeof(GameData).GetProperties().SelectMany(table => RowsOf(table.GetValue(content)))];

    static IEnumerable<object> RowsOf(object? table) => table switch
    {
        IList rows => rows.Cast<object>(),
        { } large when large.GetType().Name == typeof(SqlTable<>).Name =>
            ((IEnumerable)large.GetType().GetMethod("GetAll")!.Invoke(large, null)!).Cast<object>(),
        _ => [],
    };

    [Theory]
    [InlineData("en", "English Oak", "Cottage garden", "Today")]
    [InlineData("es", "Roble común", "Jardín de campo", "Hoy")]
    [InlineData("fr", "Chêne pédonculé", "Jardin de campagne", "Aujourd’hui")]
    [InlineData("de", "Stieleiche", "Bauerngarten", "Heute")]
    public void Every_table_can_be_read_in_every_language(string language, string oak, string garden, string today)
    {
        var content = Load(language);

        Assert.All(RowsOf(content).OfType<CMSData>(), static row => Assert.True(row.Id > 0));
        Assert.Equal((oak, garden, today), (content.Items[1002]!.Name, content.Challenges[1032]!.Setting, Loc.Get("Today")));
        Assert.Equal("Temperate", content.ClimateIdToKeyMap[1002]);
        Assert.All(content.Items.GetAll(), static item => Assert.True(item is { Thumbnail: not null, Prefab: not null, Costs.Count: > 0, Size.Y: > 0 }));
    }

    [Fact]
    public void Pictures_models_and_sounds_arrive_under_the_addresses_that_rows_name()
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        var content = Load();
        var assets = Engine.Get<AssetManager>()!;
        var bench = content.Items[2001]!;

        Package?[] asked =
        [
            assets.GetImageAsset(bench.Thumbnail, ["128"]),
            assets.GetAsset(bench.Prefab),
            assets.GetChallenge(content.Challenges[1032]!.Scene),
            assets.GetAudioFromId(22018),
            assets.GetImageAsset(content.Currency[0].Image),
        ];
        Until(() => Array.TrueForAll(asked, static one => one is { IsPending: false }));

        Assert.Equal([typeof(Picture), typeof(SceneObject), typeof(SceneObject), typeof(SoundClip), typeof(Picture)],
            asked.Select(static one => one!.Data?.GetType()));
        Assert.Equal((128, 4L * 128 * 128), (((Picture)asked[0]!.Data!).Width, asked[0]!.Size));
    }

    [Fact]
    public void There_is_something_to_do()
    {
        var content = Load();
        long now = new DateTimeOffset(Loop.UtcNow).ToUnixTimeSeconds();
        Assert.True(content.Challenges.SELECT([$"start < {now}", $"end > {now}", $"start != 0"]).Count >= 7);
    }

    [Fact]
    public void Every_picture_that_the_game_asks_for_by_a_number_is_there()
    {
        const int Lowest = 1000;
        var content = Load();
        const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var constants = typeof(GameConstants).Assembly.GetTypes().SelectMany(static type => type.GetFields(Own));
        var numbers = constants.Where(IsPicture).Select(static field => (int)field.GetRawConstantValue()!).Where(static number => number >= Lowest)
            .Concat(GameConstants.Images.DefaultUserImageIds).Concat(GameConstants.Images.BlurredFriendIds);

        Assert.DoesNotContain(numbers, number => content.Assets[number] is null);

        static bool IsPicture(FieldInfo field) => field.IsLiteral && field.FieldType == typeof(int)
            && (field.DeclaringType == typeof(GameConstants.Images) || field.Name.EndsWith("Picture") || field.Name.EndsWith("Image"));
    }
}
