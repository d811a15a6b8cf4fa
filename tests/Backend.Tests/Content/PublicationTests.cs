using System.Globalization;
using System.Net;
using System.Text.Json;
using Hollyrest.Backend.Content;
using Stage;

public class PublicationTests : ServerTest
{
    static readonly HttpClient http = new();

    byte[]? Fetch(string path) => http.GetAsync($"{Server.Address}/content/{path}").Result is var answer
        && answer.StatusCode is HttpStatusCode.NotFound or HttpStatusCode.Gone
        ? null
        : answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync().Result;

    JsonElement Announced() =>
        JsonDocument.Parse(NewGuest().Get<Kinloft.Common.SettingGetResponse>("config").Data!.Settings!["econFiles"]).RootElement.GetProperty("EconFiles")[0];

    [Fact]
    public void The_same_facts_give_the_same_bytes()
    {
        var month = new DateTime(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(GameTables.Make(month), GameTables.Make(month));
    }

    /// German writes numbers with a decimal comma; published files must not depend on the culture.
    [Fact]
    public async Task A_German_system_makes_the_same_bytes()
    {
        const int Sample = 25;
        var month = new DateTime(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(GameTables.Make(month), await InGermany(() => Task.FromResult(GameTables.Make(month))));
        foreach (var asset in Assets.All.Values.Where(static (asset, i) => i % Sample == 0 && asset is { Ending: "and", Sizes: [] }))
            Assert.Equal(await asset.Make(), await InGermany(asset.Make));

        static async Task<T> InGermany<T>(Func<Task<T>> make)
        {
            CultureInfo.CurrentCulture = new("de-DE");
            return await make();
        }
    }

    /// Making all content takes about a minute, so most files are replaced by empty ones.
    [Fact]
    public async Task The_second_start_makes_nothing()
    {
        string folder = Path.Combine(Folder, "content");
        var first = new Publication(folder);
        first.Announce("", Server.Clock.Now);
        string[] paths = [.. first.Paths];
        foreach (string path in paths.Take(12)) await first.Find(path);
        foreach (string file in paths.Select(path => Path.Combine(first.Folder, path)).Where(static file => !File.Exists(file))) AtomicFile.Write(file, []);
        var before = Files();

        await new Publication(folder).MakeAll(Server.Clock.Now, CancellationToken.None);
        Assert.Equal(before, Files());
        Assert.Equal(paths.Length, before.Count);

        Dictionary<string, DateTime> Files() => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(static file => !file.EndsWith(".sum")).ToDictionary(static file => file, File.GetLastWriteTimeUtc);
    }

    [Fact]
    public void The_gardens_of_the_day_are_drawn_before_anything_else()
    {
        var publication = new Publication(Path.Combine(Folder, "content"));
        string[] first = [.. Publication.GetFirstSeenPictures(Server.Clock.Now)];
        Assert.NotEmpty(first);
        Assert.Empty(first.Except(publication.Paths));
    }

    [Fact]
    public async Task What_the_disk_has_damaged_is_made_again()
    {
        string folder = Path.Combine(Folder, "content");
        string path = Assets.All.Values.Where(static asset => asset.Ending == "ogg")
            .Select(static asset => $"2021/{Edition.Name}/{asset.Address}/{asset.Address.Split('/')[^1]}.ogg").First();
        string file = (await new Publication(folder).Find(path))!;
        byte[] whole = File.ReadAllBytes(file);

        File.WriteAllBytes(file, whole[..^100]);
        Assert.Equal(file, await new Publication(folder).Find(path));
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void Every_month_has_tables_of_its_own()
    {
        Server.Clock.Now = new(2027, 3, 31, 23, 59, 0, DateTimeKind.Utc);
        string march = Announced().GetProperty("Path").GetString()!;
        Server.Clock.Now = new(2027, 4, 1, 0, 1, 0, DateTimeKind.Utc);
        string april = Announced().GetProperty("Path").GetString()!;

        Assert.NotEqual(march, april);
        Assert.NotNull(Fetch(march));
        Assert.NotNull(Fetch(april));
    }

    [Theory]
    [InlineData("../server.sqlite")]
    [InlineData("..%2f..%2fserver.sqlite")]
    [InlineData("%2fetc%2fpasswd")]
    [InlineData("2021/things/peony/peony.and")]
    [InlineData("")]
    public void Only_what_is_published_can_be_had(string path) => Assert.Null(Fetch(path));
}
