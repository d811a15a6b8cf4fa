using Corrowin.CustomerSupport;
using Corrowin.CustomerSupport.Services;
using Kinloft.Common;
using Verrow.Client;

namespace Hollyrest;

/// Opens the support pages, sends details about the player to support, and counts unread replies.
public class HelpshiftManager : Component
{
    /// Type names of custom fields in the support desk: a line of text, and a boolean.
    const string Line = "sl", Flag = "b";

    static ICustomerSupportService? Support => CustomerSupportPackage.CustomerSupportApi;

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

    public override void OnStart()
    {
        if (Support is not { } support) return;
        support.OnPageRequested += OpenPage;
        support.SetOnAuthTokenRequested(static (_, answer) => FetchAuthToken(answer));
        support.SetLanguage(GlobalData.FullLanguageCode[..2]);
        support.AddCustomField("user_id", Line, $"{GlobalData.UserId}");
        support.AddCustomField("country_code", Line, Machine.Country.ThreeLetterISORegionName);
        support.AddCustomField("loyal_payer", Flag, "false");
        foreach (var (name, fact) in AppDeviceInfo.GetInfoDictionary()) support.AddCustomMetadata(name, fact);
        support.AddCustomMetadata("UserName", GlobalData.UserData?.Profile?.Name ?? "");
        support.AddCustomMetadata("App Version", Product.Version);
        support.AddCustomMetadata("player_level", $"{GlobalData.Level}");
        UpdateNotificationCount();
    }

    public override void OnDestroy() => Support?.OnPageRequested -= OpenPage;

    public void UpdateNotificationCount() => NotificationCount = Support?.GetPendingNotificationsCount(count => NotificationCount = count) ?? 0;

    public void FAQ() => Go(static support => support.ShowHelp());
    public void Help() => Go(static support => support.StartSupportConversation());

    void Go(Action<ICustomerSupportService> where)
    {
        NotificationCount = 0;
        if (Support is { } support) where(support);
    }

    static void OpenPage(string address) => CanvasManager.Instance?.OpenWebView(address);

    /// Fetches the token that proves the player's identity to the support desk.
    static async void FetchAuthToken(Action<string?> answer) => answer((await KinloftAPI.Get<StringResponse>("support/key")).Data?.Value);
}
