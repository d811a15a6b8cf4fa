using System.Net;
using System.Net.NetworkInformation;
using Aldervane.Torvane;
using Hollyrest;
using Stage;
using Wendrel.Authorization;

/// Tests the OAuth login of the automation tools. The test plays both the browser and the authorisation server.
public sealed class LoginTests : StageTest
{
    const string Token = "eyJhbGci.eyJzdWIi.c2lnbmF0dXJl";

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly HttpClient browser = new();
    readonly List<string> log = [];
    readonly VessockOktaOAuth2 agent = new();

    public LoginTests()
    {
        ClaimMainThread();
        Folders.Data = folder;
        using var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        free.Start();
        VessockOktaOAuth2.Port = ((IPEndPoint)free.LocalEndpoint).Port;
        var before = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            lock (log) log.Add($"{text} {exception}");
            before(kind, text, exception);
        };
    }

    static string Home => $"http://localhost:{VessockOktaOAuth2.Port}/";

    /// Steps frames of zero length, because the browser and the server need real time.
    static void Until(Func<bool> condition) => StepUntil(condition, seconds: 0);

    /// Logs in. The function receives the state of the request and returns the fragment of the redirect URL.
    void SignIn(Func<string, string> bring)
    {
        CanvasManager.Browse = page =>
        {
            var asked = System.Web.HttpUtility.ParseQueryString(page.Query);
            Assert.Equal((Home, "token", "S256"), (asked["redirect_uri"], asked["response_type"], asked["code_challenge_method"]));
            _ = Task.Run(async () =>
            {
                await SendFromElsewhere();
                Assert.Contains("location.href", await browser.GetStringAsync(Home));
                await SendFromElsewhere();
                await browser.PostAsync(Home, new StringContent($"{Home}#{bring(asked["state"]!)}"));
            });
        };
        var login = agent.LogIn();
        Until(() => login.IsCompleted);
        login.GetAwaiter().GetResult();
    }

    /// A request from another origin is refused and doesn't disturb the login.
    async Task SendFromElsewhere()
    {
        var request = new HttpRequestMessage(HttpMethod.Post, Home) { Content = new StringContent("nonsense") };
        request.Headers.Add("Origin", "https://evil.example");
        Assert.Equal(HttpStatusCode.Forbidden, (await browser.SendAsync(request)).StatusCode);
    }

    [Fact]
    public void Whoever_signs_in_has_a_token_until_it_expires_and_also_after_a_restart()
    {
        SignIn(static state => $"access_token={Token}&token_type=bearer&expires_in=3600&state={state}");
        Until(() => agent.IsLoggedInSuccessful);
        Assert.Equal("Bearer " + Token, agent.GetAccessToken());
        agent.Update();

        VessockOktaOAuth2.Held = new("", "");
        Assert.Equal("Bearer " + Token, agent.GetAccessToken());
        Assert.DoesNotContain(Directory.GetFiles(folder), static file => File.ReadAllText(file).Contains("eyJ"));
        lock (log) Assert.DoesNotContain(log, static line => line.Contains("eyJ"));

        Frames(1, seconds: 3600);
        Assert.Null(agent.GetAccessToken());
        Assert.Throws<HttpRequestException>(AuthorizationHandler.GetAccessToken);
    }

    [Theory]
    [InlineData("access_token=a.b.c&expires_in=60&state={0}x", "States are different")]
    [InlineData("access_token=a.b.c&expires_in=60&state=x&note=state%3D{0}", "States are different")]
    [InlineData("expires_in=60&state=", "States are different")]
    [InlineData("access_token=eyJ.eyJ&expires_in=60&state={0}", "Access Token has different parts number than expected: 2")]
    [InlineData("access_token=eyJ.a.b&expires_in=60&state={0}", "Parts startings is not the expected one")]
    [InlineData("access_token=eyJ.eyJ.b&expires_in=soon&state={0}", "Error parsing token seconds")]
    public void What_the_service_cant_have_sent_is_refused(string sent, string why)
    {
        SignIn(state => string.Format(sent, state));
        Until(() => { lock (log) return log.Exists(line => line.StartsWith(why)); });
        Assert.False(agent.IsLoggedIn);
    }

    [Fact]
    public void Only_this_machine_reaches_the_login_which_ends_when_nobody_comes_or_the_service_refuses()
    {
        CanvasManager.Browse = static _ => { };
        var nobody = agent.LogIn();
        var ears = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Where(static one => one.Port == VessockOktaOAuth2.Port).ToList();
        Assert.NotEmpty(ears);
        Assert.All(ears, static one => Assert.True(IPAddress.IsLoopback(one.Address)));
        Frames(70, seconds: 1);
        Assert.Equal("Timeout interval elapsed to get context", Assert.Throws<HttpRequestException>(nobody.GetAwaiter().GetResult).Message);

        // A new login can start after one that has timed out.
        CanvasManager.Browse = _ => Task.Run(() => browser.GetAsync(Home + "?error=access_denied"));
        var refused = agent.LogIn();
        Until(() => refused.IsCompleted);
        Assert.Equal("OAuth authorization error: access_denied", Assert.Throws<HttpRequestException>(refused.GetAwaiter().GetResult).Message);
    }

    [Fact]
    public void Queries_are_read_as_the_service_writes_them()
    {
        var read = AuthorizationUtils.ParseQueryString("? a =1&b= 2 &a=3");
        Assert.Equal(("1,3", "2"), (read["a"], read["b"]));
        Assert.Equal("-_8", AuthorizationUtils.Base64UrlEncodeNoPadding([251, 255]));
    }

    public override void Dispose()
    {
        agent.LogOut();
        browser.Dispose();
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
