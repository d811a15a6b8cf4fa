using Stage;

public class WebRequestTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }

    [Fact]
    public void An_exchange_carries_method_headers_and_bodies()
    {
        using var server = new FaultyServer(static request =>
            new(200, $"{request.Method} {request.Path} {request.Headers["X-Plant"]} {request.Body.Length}") { Headers = { ["etag"] = "\"7\"" } });
        using var request = new WebRequest("PATCH", server.Url + "/a?b=c")
        {
            Headers = { ["X-Plant"] = "rose", ["Content-Type"] = "application/x-protobuf" },
            Body = new byte[50_000],
        };
        Complete(request.Send());
        Assert.Equal((WebResult.Success, 200, "PATCH /a?b=c rose 50000"), (request.Result, request.StatusCode, request.Text));
        Assert.Equal("\"7\"", request.ResponseHeader("ETag"));
        Assert.Equal((50_000, 1f), (request.UploadedBytes, request.Progress));
        Assert.Equal("application/x-protobuf", server.Requests[0].Headers["Content-Type"]);
    }

    [Fact]
    public void How_far_an_upload_has_got_is_seen_before_it_is_done()
    {
        var deaf = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        deaf.Start();
        using var request = new WebRequest("PUT", $"http://{deaf.LocalEndpoint}/") { Body = new byte[100_000_000] };
        var sending = request.Send();
        Assert.True(SpinWait.SpinUntil(() => request.UploadedBytes > 0, TimeSpan.FromMinutes(1)));
        Assert.InRange(request.UploadedBytes, 1, request.Body.Length - 1);
        request.Abort();
        Complete(sending);
        Assert.Equal(WebResult.ConnectionError, request.Result);
        deaf.Stop();
    }

    /// Tests stop the clock during transfers. It must not go on before the code that awaits the transfer has run.
    [Fact]
    public void A_transfer_counts_as_ended_once_whoever_waits_for_it_has_heard()
    {
        // The last transfer of an earlier test may have ended without being counted yet.
        Assert.True(SpinWait.SpinUntil(static () => WebRequest.Count is var (sent, ended) && sent == ended, TimeSpan.FromMinutes(1)));
        using var server = new FaultyServer(static _ => new() { Delay = 0.01 });
        using var request = new WebRequest("GET", server.Url);
        int before = WebRequest.Count.Ended;
        var heard = request.Send().ContinueWith(static _ => WebRequest.Count.Ended, TaskContinuationOptions.ExecuteSynchronously);
        Assert.Equal(before, Complete(heard));
        Assert.True(SpinWait.SpinUntil(() => WebRequest.Count.Ended == before + 1, TimeSpan.FromMinutes(1)));
    }

    [Theory]
    [InlineData("status", WebResult.ProtocolError)]
    [InlineData("breaks off", WebResult.ConnectionError)]
    [InlineData("claims too much", WebResult.ConnectionError)]
    [InlineData("nobody there", WebResult.ConnectionError)]
    [InlineData("no address", WebResult.ConnectionError)]
    public void A_failed_download_leaves_the_old_file_whole(string fault, WebResult expected)
    {
        string path = Path.Combine(folder, "rose.bundle");
        File.WriteAllText(path, "old");
        byte[] body = new byte[100_000];
        using var server = new FaultyServer(_ => fault switch
        {
            "status" => new(404, "not here"),
            "breaks off" => new(200, body) { BreakAfter = 99_000 },
            _ => new(200, body) { ClaimedLength = 200_000 },
        });
        string url = fault switch { "nobody there" => "http://127.0.0.1:1/", "no address" => "rose", _ => server.Url };
        using var request = new WebRequest("GET", url) { Receiver = new FileReceiver(path) };
        Complete(request.Send());
        Assert.Equal(expected, request.Result);
        Assert.NotNull(request.Error);
        Assert.Equal(["rose.bundle"], Directory.GetFiles(folder).Select(Path.GetFileName));
        Assert.Equal("old", File.ReadAllText(path));
    }

    [Fact]
    public void A_download_ends_also_when_its_folder_is_gone()
    {
        string below = Path.Combine(folder, "cleared");
        using var server = new FaultyServer(static _ => new(200, new byte[1000]) { StallAfter = 250 });
        using var request = new WebRequest("GET", server.Url) { Receiver = new FileReceiver(Path.Combine(below, "rose.bundle")) };
        var sent = request.Send();
        SpinWait.SpinUntil(() => request.DownloadedBytes == 250, 10_000);
        Directory.Delete(below, recursive: true);
        request.Abort();
        Complete(sent);
        Assert.Equal(WebResult.ConnectionError, request.Result);
    }

    [Fact]
    public void A_stalled_transfer_can_be_watched_and_aborted()
    {
        using var server = new FaultyServer(static _ => new(200, new byte[1000]) { StallAfter = 250 });
        using var request = new WebRequest("GET", server.Url);
        var sent = request.Send();
        SpinWait.SpinUntil(() => request.DownloadedBytes == 250, 10_000);
        Assert.Equal((false, 0.25f), (request.IsDone, request.Progress));
        request.Abort();
        Complete(sent);
        Assert.Equal((WebResult.ConnectionError, "Request aborted"), (request.Result, request.Error));
    }
}
