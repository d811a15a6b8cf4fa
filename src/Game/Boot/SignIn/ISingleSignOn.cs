namespace Hollyrest;

/// A provider with whom players sign in, so that they find their gardens again on any device.
public interface ISingleSignOn
{
    /// Whether the player's account is tied to it.
    bool IsConnected { get; }

    /// Whether a login or logout is in progress.
    bool IsPending { get; }

    /// Whether the player has cancelled the login, which is no error.
    bool HasDeclined { get; }

    /// Another account may already have this sign-in; the game then has to begin anew with that one.
    Task<bool> Login(Action<bool>? callback = null);
    Task<bool> Logout(Action<bool>? callback = null);
}
