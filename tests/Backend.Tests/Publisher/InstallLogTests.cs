using System.Net;
using System.Net.Http.Json;

/// Install reports for advertisers. Any program on this machine can send them, so the server rejects those that no game could have sent.
public class InstallLogTests : ServerTest
{
    static readonly HttpClient http = new();

    HttpStatusCode Tell(object told) =>
        http.PostAsJsonAsync($"{Server.Address}/publisher/installs", told, TestContext.Current.CancellationToken).Result.StatusCode;

    [Theory]
    [InlineData("7", HttpStatusCode.OK, 1)]
    [InlineData(null, HttpStatusCode.OK, 1)]
    [InlineData("long", HttpStatusCode.BadRequest, 0)]
    public void Only_what_a_game_could_have_told_is_kept(string? install, HttpStatusCode answer, int kept)
    {
        if (install == "long") install = new('7', 5000);
        Assert.Equal(answer, Tell(new { call = "start", session = new { context_install = install }, parameters = new { app = "garden" } }));
        Assert.Equal(kept, Server.Controls.ListInstalls().Count);
    }
}
