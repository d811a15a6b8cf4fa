namespace Aldervane;

/// The player's id in the game. It is saved, so that the next start knows it before the player signs in.
public sealed class UserIdProvider(ICorrowinPlayerPrefs playerPrefs)
{
    const string UserIdPrefKey = "AldervaneProfile.UserId";

    public string? UserId { get; private set; } = playerPrefs.GetString(UserIdPrefKey, null);

    public event Action<string?>? OnUserIdChanged;

    public void UserIdChanged(string? userId)
    {
        playerPrefs.SetOrDelete(UserIdPrefKey, UserId = userId);
        OnUserIdChanged?.Invoke(userId);
    }
}
