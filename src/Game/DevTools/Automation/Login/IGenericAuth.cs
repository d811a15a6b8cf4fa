namespace Wendrel.Authorization;

/// Signs a tester in.
public interface IGenericAuth
{
    bool IsLoggedIn { get; }

    /// Whether it happened since the game started.
    bool IsLoggedInSuccessful { get; }

    string? GetAccessToken();
    Task LogIn();
    void LogOut();

    /// Called every frame.
    void Update();
}

/// Everybody asks the same one.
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
