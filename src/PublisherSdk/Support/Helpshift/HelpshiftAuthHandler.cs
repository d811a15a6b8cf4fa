namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// Tells the help desk who the player is. Where that has to be proved, the game fetches a token.
sealed class HelpshiftAuthHandler(IHelpDesk desk, bool needsToken, Action onLogin, Action onLogout)
{
    Action<string, Action<string?>>? fetchToken;
    Action? waiting;
    string? userId, userName, userEmail;
    int request;

    public bool IsLoggedIn { get; private set; }

    public void SetOnAuthTokenRequested(Action<string, Action<string?>> handler)
    {
        fetchToken = handler;
        if (!IsLoggedIn) RequestToken();
    }

    public void Login(string newUserId)
    {
        Logout();
        userId = newUserId;
        RequestToken();
    }

    public void Logout()
    {
        request++;
        (userId, userName, userEmail, waiting) = (null, null, null, null);
        if (IsLoggedIn) desk.Logout();
        IsLoggedIn = false;
        onLogout();
    }

    /// How he wants to be called, and written to, at the desk. The next player begins without.
    public void AddUserInfo(string name, string email)
    {
        if (userId is not { } id)
        {
            XKWLogger.LogError("Error executing login: nobody plays whose name this could be.");
            return;
        }
        var show = waiting;
        Logout();
        (userId, userName, userEmail, waiting) = (id, name, email, show);
        RequestToken();
    }

    /// Whoever needs help gets there also when nobody can tell who he is.
    public void WhenKnown(Action show)
    {
        if (IsLoggedIn || fetchToken is null || userId is null) show();
        else
        {
            waiting = show;
            RequestToken();
        }
    }

    /// An answer that comes after another login, or after the player has left, is nobody's.
    public void RequestToken()
    {
        if (string.IsNullOrEmpty(userId) || needsToken && fetchToken is null) return;
        var (asked, id) = (++request, userId);
        if (!needsToken)
        {
            Take("");
            return;
        }
        try { fetchToken!(id, Take); }
        catch (Exception exception)
        {
            XKWLogger.LogException(exception, message: $"Error requesting Auth token: {exception.Message}");
            Take(null);
        }

        void Take(string? token)
        {
            if (asked != request) return;
            request++;
            if (token is not null && (token.Length > 0 || !needsToken))
            {
                IsLoggedIn = true;
                desk.Login(id, token, userName, userEmail);
                onLogin();
            }
            else XKWLogger.LogWarning("Received null Auth token.");
            var show = waiting;
            waiting = null;
            show?.Invoke();
        }
    }

    /// The next who asks for something gets a new one.
    public void OnAuthenticationFailed(string reason)
    {
        XKWLogger.LogWarning($"[Helpshift X] Error authenticating user: {reason}");
        IsLoggedIn = false;
    }
}
