namespace Stage;

/// An account that the player has with somebody else, such as a social network. It vouches for him, and knows a little of him.
public interface IOutsideAccount
{
    /// The one that he has with this provider.
    static Func<string, IOutsideAccount> With { get; set; } = static provider => new DesktopAccount(provider);

    /// Proves to servers who he is. Null while he isn't signed in.
    string? Token { get; }

    /// Signs in without asking where the player has done so before and never signed out.
    Task<bool> Resume();

    Task<bool> SignIn();

    /// He was asked to sign in, and said no.
    bool HasDeclined { get; }

    void SignOut();

    /// What the provider tells of him, as JSON. Empty when there is nothing to be had.
    Task<string> Describe();
}
