namespace Wendrel.Authorization;

/// A method by which testers sign in to the automation service.
public interface IGenericAuth
{
    bool IsLoggedIn { get; }

    /// Whether a token and its expiry time are in memory, even if they have expired.
    bool IsLoggedInSuccessful { get; }

    string? GetAccessToken();
    Task LogIn();
    void LogOut();

    /// Called every frame.
    void Update();
}

/// Shared instance of a login method, created on first use.
public static class AuthFacade<T> where T : IGenericAuth, new()
{
    static T? instance;

    public static T GetInstance() => instance ??= new();

    public static bool IsLoggedIn => GetInstance().IsLoggedIn;
    public static bool IsLoggedInSuccessful => GetInstance().IsLoggedInSuccessful;
    public static string? GetAccessToken() => GetInstance().GetAccessToken();
    public static Task LogIn() => GetInstance().LogIn();
    public static void LogOut() => GetInstance().LogOut();
    public static void Update() => GetInstance().Update();
}
