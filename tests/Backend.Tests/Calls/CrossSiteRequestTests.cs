using System.Net;
using System.Text;
using Hollyrest.Backend.Calls;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Routing.Patterns;
using HttpMethod = System.Net.Http.HttpMethod;

/// Cross-site requests: a web page in the player's browser must not be able to use the local server.
public class CrossSiteRequestTests : ServerTest
{
    const string Page = "https://evil.example";

    static readonly HttpClient browser = new();

    IEndpointRouteBuilder routes = null!;

    protected override void AddRoutes(IEndpointRouteBuilder server) => routes = server;

    int Port => new Uri(Server.Address).Port;

    HttpResponseMessage Send(HttpMethod method, string route, HttpContent? body = null, string? origin = null, string? host = null)
    {
        var request = new HttpRequestMessage(method, $"{Server.Address}/{route}") { Content = body };
        if (origin is not null) request.Headers.Add("Origin", origin);
        request.Headers.Host = host;
        return browser.Send(request, TestContext.Current.CancellationToken);
    }

    [Theory]
    [InlineData(Page, null, false)]
    [InlineData("null", null, false)]
    [InlineData("http://127.0.0.1:1", null, false)]
    [InlineData(null, "evil.example", false)]
    [InlineData("http://evil.example", "evil.example", false)]
    [InlineData("http://localhost", "localhost", true)]
    [InlineData(null, null, true)]
    public void Only_the_servers_own_pages_may_call_it(string? origin, string? host, bool isLetIn)
    {
        if (host is not null) (origin, host) = (origin is null ? null : $"{origin}:{Port}", $"{host}:{Port}");
        var answer = Send(HttpMethod.Post, "publisher/sessions", new StringContent("\"a\""), origin, host);
        Assert.Equal(
            (isLetIn ? HttpStatusCode.NoContent : HttpStatusCode.Forbidden, isLetIn ? 1 : 0), (answer.StatusCode, Server.Controls.CountSessions().All));
    }

    /// DNS rebinding: the page's host name resolves to this machine, so its scripts could read every response. They sign in with the token of the linked
    /// account.
    [Fact]
    public async Task No_page_gets_into_a_linked_account()
    {
        using var said = Send(HttpMethod.Post, "providers/Facebook/sessions", new StringContent("Anna"));
        string token = await said.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        Assert.Null(NewGuest().Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { FacebookAccessToken = token }).Error);

        var stranger = new Device(() => Server);
        var login = stranger.Sign(HttpMethod.Post, "me/sessions", new UserLoginRequest { SsoType = SsoType.Facebook, SsoToken = token });
        stranger.Send(() =>
        {
            var request = login();
            request.Headers.Host = $"evil.example:{Port}";
            return request;
        });
        Assert.Equal(HttpStatusCode.Forbidden, stranger.Status);
        stranger.Enter(Device.Read<Response<UserLoginResponse>>(stranger.Send(login)));
    }

    /// Browsers send no Origin header with a plain GET, so GET routes without a signature must not change anything.
    [Fact]
    public void Whoever_only_looks_changes_nothing()
    {
        NewGuest();
        var open = routes.DataSources.SelectMany(static source => source.Endpoints).OfType<RouteEndpoint>().Where(static one =>
            one.Metadata.GetMetadata<SignedCall>() is null && one.Metadata.GetMetadata<HttpMethodMetadata>()?.HttpMethods.Contains("GET") == true).ToList();
        Assert.Contains(open, static one => one.RoutePattern.RawText == "publisher/support/");
        long before = Server.Data.Changes;
        foreach (var one in open) Send(HttpMethod.Get, Fill(one.RoutePattern)).Dispose();
        Assert.Equal(before, Server.Data.Changes);
    }

    static string Fill(RoutePattern route) => string.Join('/', route.PathSegments.Select(static segment => string.Concat(segment.Parts.Select(static part =>
        part is RoutePatternLiteralPart literal ? literal.Content : part is RoutePatternParameterPart { Name: "provider" } ? "Facebook" : "1"))));
}
