using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;

public sealed class AlbumTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly List<Entry> entries = [.. NeighbourGardens.EntriesFor(Calendar.Between(new(2027, 3, 10), new(2027, 3, 10)).First()).Take(3)];

    Album Open() => new(folder, photographer: null);

    static async Task<string> Find(Album album, Entry entry) => (await album.Find(entry.Setting.Id, 512, entry.Items))!;

    [Fact]
    public async Task Pictures_that_nobody_looks_at_any_more_go_but_those_of_players()
    {
        string[] files = await Task.WhenAll(entries.Select(entry => Find(Open(), entry)));
        foreach (string file in files.Take(2)) File.SetLastAccessTimeUtc(file, DateTime.UtcNow.AddDays(-20));

        var album = Open();
        album.ClearOld([entries[0]]);
        Assert.Equal([true, false, true], files.Select(File.Exists));
        Assert.True(File.Exists(await Find(album, entries[1])));
    }

    [Fact]
    public async Task A_picture_from_before_the_last_start_is_taken_anew_as_well()
    {
        string file = await Find(Open(), entries[0]);
        Open().Forget(entries[0]);
        Assert.False(File.Exists(file));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
