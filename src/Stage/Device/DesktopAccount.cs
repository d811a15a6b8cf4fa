using System.Text;

namespace Stage;

/// Signs in to a provider that the game's server simulates, under a name that the player chooses. Only that name is stored, to sign in again after a restart.
public sealed class DesktopAccount(string provider) : IExternalAccount
{
    /// Request timeout in seconds. It is short because the start of the game may wait for it.
    const double TimeoutSeconds = 6;

    /// Returns the base URL of the simulated providers.
    public static Func<string> Server { get; set; } = static () => "";

    /// Asks for the player's name, given the provider and the name used last time. Returns null if the player declines.
    public static Func<string, string, Task<string?>> PromptForName { get; set; } =
        static (_, last) => Task.FromResult<string?>(last.Length > 0 ? last : Environment.UserName);

    public string? Token { get; private set; }
    public bool HasDeclined { get; private set; }

    string NameKey => $"account.{provider}";
    string SignedInKey => $"{NameKey}.signedIn";
    string Address => $"{Server()}/{provider}";

    public async Task<bool> Resume() => Token is not null || Preferences.Get(SignedInKey, false) && await SignIn(Preferences.Get(NameKey));

    public async Task<bool> SignIn()
    {
        if (Token is not null) return true;
        if (await PromptForName(provider, Preferences.Get(NameKey)) is { Length: > 0 } name) return await SignIn(name);
        HasDeclined = true;
        Output.Info($"Login with {provider} was canceled");
        return false;
    }

    async Task<bool> SignIn(string name)
    {
        HasDeclined = false;
        using var request = new WebRequest("POST", $"{Address}/sessions") { Body = Encoding.UTF8.GetBytes(name) };
        await request.Send(TimeoutSeconds);
        if (request.Result != WebResult.Success)
        {
            Output.Warn($"Error when logging in: {request.Error}");
            return false;
        }
        Token = request.Text;
        Preferences.Set(NameKey, name);
        Preferences.Set(SignedInKey, true);
        return true;
    }

    public void SignOut()
    {
        Token = null;
        Preferences.Set(SignedInKey, false);
    }

    public async Task<string> FetchProfile()
    {
        if (Token is null) return "";
        using var request = new WebRequest("GET", $"{Address}/me") { Headers = { ["Authorization"] = $"Bearer {Token}" } };
        await request.Send(TimeoutSeconds);
        return request.Result == WebResult.Success ? request.Text : "";
    }
}
