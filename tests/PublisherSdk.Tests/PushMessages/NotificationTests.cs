using Aldervane.Core;
using Aldervane.Notification;
using Aldervane.Notification.Api.Public;

public class NotificationTests : SdkTest, IPushMessages
{
    readonly List<string> heard = [];

    public event Action<string>? TokenReceived, TokenFailed, Received, Opened;

    static INotificationApi Api => NotificationPackage.NotificationApi!;

    INotificationApi Start()
    {
        IPushMessages.Current = this;
        CorrowinSdk.Start();
        Frames(1);
        Api.SetOnPushTokenReceived(token => heard.Add($"token {token}"));
        Api.SetOnPushTokenRetrieveError(error => heard.Add($"error {error}"));
        Api.SetOnPushNotificationStatusChanged(status => heard.Add($"status {status}"));
        Api.SetOnNotificationReceived((_, message) => heard.Add($"received {message["id"]}"));
        Api.SetOnNotificationOpen((_, message) => heard.Add($"opened {message["id"]}"));
        return Api;
    }

    string Take()
    {
        string all = string.Join(',', heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void What_comes_before_the_game_is_ready_is_heard_then_and_what_is_broken_never()
    {
        var api = Start();
        foreach (int id in (int[])[1, 2])
        {
            Received!($$"""{"id":{{id}}}""");
            Opened!($$"""{"id":{{id}}}""");
        }
        Assert.Empty(heard);
        api.SetReadyForNotificationCallbacks();
        Assert.Equal("opened 2,received 1,received 2", Take());

        foreach (string broken in (string[])["", "{", "[1]", "7"]) Received!(broken);
        api.SetOnNotificationReceived((_, message) => heard.Add($"too {message["id"]}"));
        // The first listener throws, because the message has no id.
        Received!("{}");
        Received!("""{"id":3}""");
        Assert.Equal("received 3,too 3", Take());
        Assert.Equal(4, TakeErrors().Count);
    }

    [Fact]
    public void A_token_is_news_once_a_run_and_known_from_the_next_start_on()
    {
        var api = Start();
        foreach (string token in (string[])["", "a", "a", "b"]) TokenReceived!(token);
        TokenFailed!("no service");
        Assert.Equal(("token a,token b,error no service", "b"), (Take(), api.GetPushToken()));
        api = Start();
        Assert.Equal("b", api.GetPushToken());
        TokenReceived!("b");
        Assert.Equal("token b", Take());
        CorrowinSdk.End();
        Assert.Null(TokenReceived);
    }

    [Fact]
    public void A_link_asks_for_the_permission()
    {
        Start();
        CorePackage.CoreApi!.SetReadyForDeepLinks();
        CorePackage.CoreApi.NotifyDeeplink("aldervanesdk://tryNotificationsApproval?now");
        Assert.Empty(heard);
        CorePackage.CoreApi.NotifyDeeplink("aldervanesdk://tryNotificationsApproval");
        Loop.SetFocused(false);
        Loop.SetFocused(true);
        Assert.Equal("status True", Take());
    }

    public override void Dispose()
    {
        base.Dispose();
        IPushMessages.Current = new DesktopPushMessages();
    }
}
