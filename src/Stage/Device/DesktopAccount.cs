using System.Text;

namespace Stage;

/// On a desktop a server plays the provider, and the player says by which name he is known there. No more than that name is kept here.
public sealed class DesktopAccount(string provider) : IOutsideAccount
{
    /// Seconds. The game may be waiting with the whole start.
    const double Patience = 6;

    /// Where the providers are played.
    public static Func<string> Server { get; set; } = static () => "";

    /// Puts the question, with the provider and the name of last time. Null when the player doesn't want to.
    public static Func<string, string, Task<string?>> AskPlayer { get; set; } =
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
        if (await AskPlayer(provider, Preferences.Get(NameKey)) is { Length: > 0 } name) return await SignIn(name);
        HasDeclined = true;
        Output.Info($"Login with {provider} was canceled");
        return false;
    }

    async Task<bool> SignIn(string name)
    {
        HasDeclined = false;
        using var request = new WebRequest("POST", $"{Address}/sessions") { Body = Encoding.UTF8.GetBytes(name) };
        await request.Send(Patience);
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

    public async Task<string> Describe()
    {
        if (Token is null) return "";
        using var request = new WebRequest("GET", $"{Address}/me") { Headers = { ["Authorization"] = $"Bearer {Token}" } };
        await request.Send(Patience);
        return request.Result == WebResult.Success ? request.Text : "";
    }
}
