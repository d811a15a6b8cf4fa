namespace Hollyrest;

/// A provider with whom players sign in, so that they find their gardens again on any device.
public interface ISingleSignOn
{
    /// Whether the player's account is tied to it.
    bool IsConnected { get; }

    /// It waits for the player, or for the server.
    bool IsPending { get; }

    /// The player didn't want to sign in after all: nothing has failed.
    bool HasDeclined { get; }

    /// Another account may already have this sign-in; the game then has to begin anew with that one.
    Task<bool> Login(Action<bool>? callback = null);
    Task<bool> Logout(Action<bool>? callback = null);
}
