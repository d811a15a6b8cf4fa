namespace Aldervane;

/// By which id the game knows its player. It is known from the start once there was one.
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
