namespace Aldervane;

public sealed record UserData(string? Username = null, string? Email = null, string? FirstName = null, string? LastName = null);

/// The name and e-mail address that the player has given to the game. They are kept in memory only.
public sealed class UserDataProvider
{
    UserData userData = new();

    public event Action<UserData>? OnUserDataChanged;

    public UserData GetUserData() => userData;

    public bool ExistsUserEmail() => !string.IsNullOrEmpty(userData.Email);

    public void UserDataChanged(string? userName, string? email, string? firstName, string? lastName)
    {
        userData = new(userName, email, firstName, lastName);
        OnUserDataChanged?.Invoke(userData);
    }
}
