using System.Text;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

namespace ClientServices.Tests.Transport;

public class DownloadTests : TransportTest
{
    static string Bundle => Path.Combine(Folders.Cache, "garden.bundle");
    (bool IsOver, byte[]? Bytes, string? Hash, Error? Error) outcome;

    void Download(bool toFile = false) => Routines.Start(toFile
        ? NetworkService.DownloadRawContentToFileWithHash($"{Server.Url}/garden", Bundle, (_, hash, error) => outcome = (true, null, hash, error))
        : NetworkService.DoDownloadRawContent($"{Server.Url}/garden", (bytes, hash, error) => outcome = (true, bytes, hash, error)));

    static FaultyServer.Reply Garden => new(200, "roses") { Headers = { ["ETag"] = "\"5eed\"" } };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_download_that_breaks_off_starts_anew(bool toFile)
    {
        int attempts = 0;
        Fault = request => RouteOf(request) == "clientcheck" ? null : attempts++ == 0 ? Garden with { BreakAfter = 3 } : Garden;
        Download(toFile);
        Pass(() => outcome.IsOver);

        Assert.Equal("roses", Encoding.UTF8.GetString(toFile ? File.ReadAllBytes(Bundle) : outcome.Bytes!));
        Assert.Equal(("5eed", null), (outcome.Hash, outcome.Error));
    }

    [Fact]
    public void A_page_about_a_missing_file_is_no_file()
    {
        Fault = static _ => new(404, "nothing here");
        Download(toFile: true);
        Until(() => outcome.IsOver);
        Assert.Equal(Errors.General.EntityNotFound, outcome.Error);
        Assert.False(File.Exists(Bundle));
    }

    [Fact]
    public void Downloads_can_be_cancelled_and_calls_cannot()
    {
        Fault = static request => RouteOf(request) == "garden" ? Garden with { StallAfter = 2 } : null;
        Download();
        Until(() => Server.Waiting == 1);
        var call = Call("a", NetworkRequestPriority.Alone);
        NetworkService.CancelAllDownloads();
        Until(() => outcome.IsOver);
        Assert.Equal(Errors.General.UserCancelledOperation, outcome.Error);
        Answered(call);
        Assert.Equal("a", call.Text);
    }
}
