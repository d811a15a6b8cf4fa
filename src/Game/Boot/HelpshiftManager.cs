namespace Hollyrest;

/// Leads the player to those who help, and knows whether they have answered.
public class HelpshiftManager : Component
{
    /// Unread answers.
    public int NotificationCount
    {
        get;
        set
        {
            field = Math.Max(0, value);
            EventManager.Invoke(UIEvent.OnHelpshiftNotificationCountUpdated);
        }
    }

    public void FAQ() => Open("help");
    public void Help() => Open("support");

    /// Whoever answers wants to know who asks, and with which game.
    void Open(string page)
    {
        NotificationCount = 0;
        string facts = string.Join('&', AppDeviceInfo.GetInfoDictionary().Append(new("user_id", $"{GlobalData.UserId}")).Select(static fact => $"{fact.Key}={Uri.EscapeDataString(fact.Value)}"));
        Engine.Get<CanvasManager>()?.OpenWebView($"{GameConstants.Configs.Page(page)}&{facts}");
    }
}
