using System.Globalization;
using System.Net;
using System.Text;
using Aldervane.Torvane;

namespace Wendrel.Authorization;

/// Signs a tester in through the browser (OAuth implicit flow). The service redirects the browser to a listener on this machine, with the token in the URL
/// fragment. Only the browser sees the fragment, so a page of ours posts it back. Tokens are never logged.
public sealed class VessockOktaOAuth2 : IGenericAuth
{
    const string TokenKey = "VessockAccessToken", ExpiryKey = "VessockExpirationTime", TimeFormat = "yyyy-MM-dd HH:mm:ss.fff";

    /// Timeout in seconds for each of the browser's requests.
    const double TimeOutToWaitTasks = 60;

    HttpListener? listener;
    Ticket? saved;

    /// Token and expiry time in memory, loaded from the preferences on demand. A login replaces both at once.
    internal static Ticket Held { get; set; } = new("", "");

    internal static int Port { get; set; } = TorvaneSettings.VessockRedirectPort;

    static string RedirectAddress => $"http://{TorvaneSettings.VessockRedirectUri}:{Port}/";

    internal static string AccessToken
    {
        get
        {
            if (Held.Token.Length == 0) Held = Held with { Token = EncryptedPreferences.Get(TokenKey) };
            return Held.Token;
        }
    }

    internal static bool AccessTokenHasExpired
    {
        get
        {
            if (Held.Expiry.Length == 0) Held = Held with { Expiry = EncryptedPreferences.Get(ExpiryKey) };
            return Held.Expiry.Length > 0 && !(DateTime.TryParse(Held.Expiry, CultureInfo.InvariantCulture, out var end) && end > Now);
        }
    }

    static DateTime Now => Loop.UtcNow.ToLocalTime();

    public bool IsLoggedIn => AccessToken.Length > 0 && !AccessTokenHasExpired;

    public bool IsLoggedInSuccessful => Held is { Token.Length: > 0, Expiry.Length: > 0 };

    public string? GetAccessToken() => IsLoggedIn ? "Bearer " + AccessToken : null;

    public void LogOut()
    {
        listener?.Close();
        Preferences.Remove(TokenKey);
        Preferences.Remove(ExpiryKey);
        (Held, saved) = (new("", ""), null);
    }

    public void Update()
    {
        if (!IsLoggedInSuccessful || Held == saved) return;
        EncryptedPreferences.Set(TokenKey, Held.Token);
        EncryptedPreferences.Set(ExpiryKey, Held.Expiry);
        saved = Held;
    }

    /// Completes when the browser has been redirected back. The token follows in a second request.
    public async Task LogIn()
    {
        listener?.Close();
        var own = listener = new();
        // The prefix is localhost, so other machines can't connect.
        own.Prefixes.Add(RedirectAddress);
        Output.Info("Listening...");
        own.Start();
        string state = AuthorizationUtils.RandomDataBase64Url(32);
        CanvasManager.Browse(new(GetAuthorizationAddress(state)));
        var back = await Next(own, "Timeout interval elapsed to get context");
        if (back.Request.QueryString["error"] is { } error) throw new HttpRequestException($"OAuth authorization error: {error}");
        await Answer(back.Response, Page);
        _ = Receive(own, state);
    }

    static string GetAuthorizationAddress(string state) =>
        $"{TorvaneSettings.Instance?.VessockUrl}/oauth2/auth?redirect_uri={Uri.EscapeDataString(RedirectAddress)}"
        + $"&client_id={TorvaneSettings.Instance?.VessockClientId}"
        + $"&nonce={AuthorizationUtils.Nonce}&state={state}&response_type=token&code_challenge={AuthorizationUtils.CodeChallenge}"
        + $"&code_challenge_method={TorvaneSettings.VessockCodeChallengeMethod}&scope=openid";

    /// Waits for the browser's next request: the redirect, or the post of our own page. Other pages that are open in the browser can also send requests, which
    /// are rejected by their Origin header.
    static async Task<HttpListenerContext> Next(HttpListener listener, string tooLate)
    {
        try
        {
            var time = Pass();
            while (true)
            {
                var request = listener.GetContextAsync();
                if (await Task.WhenAny(request, time) != request) throw new HttpRequestException(tooLate);
                var context = await request;
                if (context.Request.Headers["Origin"] is not { } origin || $"{origin}/" == RedirectAddress) return context;
                context.Response.StatusCode = (int)HttpStatusCode.Forbidden;
                context.Response.Close();
            }
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
        {
            throw new HttpRequestException("The login was given up");
        }

        static async Task Pass() => await Wait.RealSeconds(TimeOutToWaitTasks);
    }

    static async Task Receive(HttpListener listener, string state)
    {
        try
        {
            var sent = await Next(listener, "Timeout interval elapsed to get response reading the new state");
            string? refusal = sent.Request.HasEntityBody ? Take(await Read(sent.Request), state) : "No client data was sent with the request";
            Output.Info(refusal ?? "Correct Access Token");
            await Answer(sent.Response, "");
        }
        catch (Exception exception) when (exception is HttpRequestException or HttpListenerException or ObjectDisposedException or IOException)
        {
            Output.Error(exception.Message);
        }
    }

    static async Task<string> Read(HttpListenerRequest request)
    {
        using var reader = new StreamReader(request.InputStream, request.ContentEncoding);
        return await reader.ReadToEndAsync();
    }

    /// Checks the address that the page has posted, and keeps its token. Returns an error message, or null on success.
    static string? Take(string address, string state)
    {
        System.Collections.Specialized.NameValueCollection given;
        try { given = AuthorizationUtils.ParseQueryString(address[(address.IndexOf('#') + 1)..]); }
        catch (FormatException) { return "States are different"; }
        if (given["state"] != state) return "States are different";
        Output.Info("States are equal");
        if (!int.TryParse(given["expires_in"], CultureInfo.InvariantCulture, out int seconds)) return "Error parsing token seconds";
        if (given["access_token"] is not { Length: > 0 } received) return "There is no token";
        string[] parts = received.Split('.');
        if (parts.Length != 3) return $"Access Token has different parts number than expected: {parts.Length}";
        if (parts.Take(2).Any(static part => !part.StartsWith("eyJ", StringComparison.Ordinal))) return "Parts startings is not the expected one";
        Held = new(received, Now.AddSeconds(seconds).ToString(TimeFormat, CultureInfo.InvariantCulture));
        return null;
    }

    static async Task Answer(HttpListenerResponse response, string page)
    {
        byte[] body = Encoding.UTF8.GetBytes(page);
        (response.StatusCode, response.ContentType, response.ContentLength64) = (200, "text/html; charset=utf-8", body.Length);
        await response.OutputStream.WriteAsync(body);
        response.Close();
    }

    /// Page that posts its own address back. The empty icon keeps the browser from requesting a favicon first, which would be taken for the post.
    static string Page => $$"""
        <!doctype html>
        <html lang="en">
        <meta charset="utf-8">
        <meta http-equiv="refresh" content="10;url={{WebUtility.HtmlEncode(TorvaneSettings.Instance?.VessockSignInPage)}}">
        <link rel="icon" href="data:,">
        <title>Signed in</title>
        <p>You are signed in, and can close this tab.</p>
        <script>fetch("/", { method: "POST", body: location.href });</script>
        </html>
        """;

    internal sealed record Ticket(string Token, string Expiry);
}
