namespace Corrowin.HelpshiftX.HelpshiftPlatform;

/// Logs the player in to the help desk, with a token from the game if the help desk requires proof of identity.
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

    /// Logs the player in again with a name and an e-mail address for the help desk. Both are dropped when a player logs in or out.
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

    /// Runs the action once the login has succeeded or failed, because players can get help without being identified.
    public void RunAfterLogin(Action show)
    {
        if (IsLoggedIn || fetchToken is null || userId is null) show();
        else
        {
            waiting = show;
            RequestToken();
        }
    }

    /// Fetches a token and logs in. A stale response, after another login or a logout, is ignored.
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

    /// Discards a rejected login. The next request for help fetches a new token.
    public void OnAuthenticationFailed(string reason)
    {
        XKWLogger.LogWarning($"[Helpshift X] Error authenticating user: {reason}");
        IsLoggedIn = false;
    }
}
