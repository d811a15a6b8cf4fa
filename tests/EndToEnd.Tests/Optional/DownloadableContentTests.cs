using System.Collections;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Hollyrest.Backend.Calls;
using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Content.V2;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Stage;

/// Downloadable packages over an unreliable connection. The test adds the routes for them, which the game's server lacks.
public sealed class DownloadableContentTests : BadLineTest
{
    const int Packages = 12;

    readonly ScriptedPlayer player;

    /// Text in every package. The manifest has the package's hash.
    string text = "roses";
    int revision = 1, downloads;

    public DownloadableContentTests()
    {
        player = new(Line.Entrance.Url) { Configure = static settings => settings.IsDLCEnabled = true };
        Start();
    }

    static DownloadableContentService Content => CommonServiceFactory.GetService<DownloadableContentService>();

    protected override void AddRoutes(IEndpointRouteBuilder server)
    {
        server.Get("content/v2/{formFactor}/{fidelity}", call => call.RespondIfChanged($"{revision}", new GetContentResponseV2
        {
            Version = $"{revision}",
            HandlesNonZippedContent = true,
            Context = new() { BaseUrls = [$"{Line.Entrance.Url}/packages/"] },
            Items = [.. Enumerable.Range(1, Packages).Select(id => new ContentItemV2
            {
                Item = $"garden {id}",
                Id = id,
                TimeStamp = revision,
                IsZipped = true,
                ContentHash = Convert.ToHexStringLower(MD5.HashData(Package())),
            })],
        })).AllowAnonymous();
        server.MapGet("packages/{id}/{revision}", () =>
        {
            Interlocked.Increment(ref downloads);
            return Results.Bytes(Package());
        });
    }

    byte[] Package()
    {
        var package = new MemoryStream();
        using (var archive = new ZipArchive(package, ZipArchiveMode.Create))
        {
            var entry = archive.CreateEntry("texts/flowers.txt");
            // Fixed timestamp: the archive and its hash must be the same each time.
            entry.LastWriteTime = new(2026, 1, 1, 0, 0, 0, default);
            using var file = entry.Open();
            file.Write(Encoding.UTF8.GetBytes(text));
        }
        return package.ToArray();
    }

    void Start()
    {
        player.StartGame();
        Time.Pass(static () => KinloftServices.IsInitialized && Content.IsContentReady, 0.1);
        Content.IsContentObfuscated = false;
    }

    /// Reads the text of a package, and retries until it is there.
    string Read(int id)
    {
        byte[]? bytes = null;
        Run(Ask(), player);
        return Encoding.UTF8.GetString(bytes!);

        IEnumerator Ask()
        {
            while (bytes is null)
            {
                bool isAnswered = false;
                Content.GetContentData(Content.GetContentManifestItem($"garden {id}"), "texts/flowers.txt", content => (bytes, isAnswered) = (content, true));
                yield return Wait.Until(() => isAnswered);
            }
        }
    }

    [Fact]
    public void Packages_arrive_on_a_bad_line_and_change_only_while_nobody_reads_them()
    {
        Line.Trouble = 0.4;
        Assert.All(Enumerable.Range(1, Packages), id => Assert.Equal("roses", Read(id)));
        Assert.True(Line.Troubles > 3, $"{Line.Troubles} troubles");
        Line.Trouble = 0;

        string? path = null;
        Content.GetContentFilename(Content.GetContentManifestItem("garden 1"), "texts/flowers.txt", found => path = found);
        Time.Pass(() => path is not null, 0.1);
        using (Content.RequestFileLock("garden 1").Lock)
        {
            (text, revision) = ("lilies", 2);
            bool isUpdated = false;
            Content.UpdateContent(success => isUpdated = success);
            Time.Pass(() => isUpdated, 0.1);
            Assert.Equal("lilies", Read(2));
            Assert.Equal("roses", File.ReadAllText(path!));
        }
        Time.Pass(static () => !Content.IsItemPendingToPurge("garden 1"), 0.1);
        Assert.Equal("lilies", Read(1));

        ScriptedPlayer.CloseGame();
        int before = downloads;
        Start();
        Assert.Equal(("lilies", "lilies", before), (Read(1), Read(2), downloads));
    }
}
