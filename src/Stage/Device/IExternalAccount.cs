namespace Stage;

/// The player's account with an external provider, such as a social network, which is used to sign in.
public interface IExternalAccount
{
    /// Creates the account for a provider, by its name.
    static Func<string, IExternalAccount> With { get; set; } = static provider => new DesktopAccount(provider);

    /// Access token by which servers verify the player; null while signed out.
    string? Token { get; }

    /// Signs in silently if the player has signed in before and never signed out.
    Task<bool> Resume();

    Task<bool> SignIn();

    /// Whether the player declined the last request to sign in.
    bool HasDeclined { get; }

    void SignOut();

    /// Returns the player's profile from the provider as JSON, or an empty string if there is none.
    Task<string> FetchProfile();
}
