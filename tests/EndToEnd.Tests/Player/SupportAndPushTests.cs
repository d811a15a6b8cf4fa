using Aldervane;
using Aldervane.Analytics;
using Aldervane.Common.Providers;
using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Services;
using Stage;
using Verrow.Common.PushNotifications;

/// Contact between the player and the operator: support, push messages, consent and error reports.
public class SupportAndPushTests : PlayingTest, INotices
{
    static readonly HttpClient browser = new();

    readonly List<Notice> shown = [];

    Task<bool> INotices.IsAvailable() => Task.FromResult(true);
    Task INotices.Clear() => Task.CompletedTask;

    Task<bool> INotices.Show(Notice notice)
    {
        shown.Add(notice);
        return Task.FromResult(true);
    }

    static T Wait<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    [Fact]
    public void The_answer_to_a_question_shows_on_the_button_until_it_is_read()
    {
        UntilConnected();
        var support = Engine.Get<HelpshiftManager>()!;
        Uri? page = null;
        CanvasManager.Browse = address => page = address;
        support.FAQ();
        Until(() => page is not null);
        string text = Wait(browser.GetStringAsync(page));
        Assert.DoesNotContain("user", page!.Query);
        Assert.Contains($"user_id: {AuthServices.UserId}", text);

        string key = System.Web.HttpUtility.ParseQueryString(page.Query)["key"]!;
        var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["key"] = key, ["language"] = "en", ["text"] = "The shovel squeaks" });
        Assert.True(Wait(browser.PostAsync(page.GetLeftPart(UriPartial.Path), form)).IsSuccessStatusCode);
        Server.Controls.AnswerQuestion(AuthServices.UserId, "Oil it");
        Until(() => support.NotificationCount == 1);

        page = null;
        support.Help();
        Assert.Equal(0, support.NotificationCount);
        Until(() => page is not null);
        Assert.Contains("Oil it", Wait(browser.GetStringAsync(page)));
        support.UpdateNotificationCount();
        Frames(60);
        Assert.Equal(0, support.NotificationCount);
    }

    [Fact]
    public void The_notice_of_an_answer_leads_to_a_desk_that_speaks_the_players_language()
    {
        INotices.Current = this;
        LanguageSettingsHelper.HandleLanguageConfirmPopupAccept(Engine.Get<LocManager>()!.LanguageSettings.GetAvailableLanguages.ToList().IndexOf("de"));
        Until(static () => !Engine.IsRunning);
        Arrive();
        UntilConnected();
        Engine.Get<PushNotificationManager>()!.ShowNativePermissionsPopup();
        Uri? page = null;
        CanvasManager.Browse = address => page = address;
        Server.Controls.AnswerQuestion(AuthServices.UserId, "Öl hilft");
        Until(() => shown.Count == 1);
        shown[0].Clicked!();
        Until(() => page is not null);
        Assert.Contains("language=de", page!.Query);
    }

    [Fact]
    public void What_the_support_gives_is_there_at_once()
    {
        UntilConnected();
        int before = Coins;
        Server.Controls.Give(AuthServices.UserId, "1_2", 70);
        Until(() => Coins == before + 70);
        Server.Controls.Give(AuthServices.UserId, "1_2", -before);
        Until(static () => Coins == 70);
    }

    [Fact]
    public void A_message_leads_to_its_screen_and_a_broken_one_nowhere()
    {
        INotices.Current = this;
        UntilConnected();
        bool isHeard = false;
        Canvas.Listen<PushMessageEvent>(_ => isHeard = true);
        Assert.True(Server.Controls.Push(AuthServices.UserId, "Not allowed yet"));
        Until(() => isHeard);
        Frames(60);
        Assert.Empty(shown);
        Engine.Get<PushNotificationManager>()!.ShowNativePermissionsPopup();
        foreach (string? link in (string?[])["hollyrest://hollyrestapp/NoSuchScreen", "://", null]) Follow(link);
        Assert.True(Canvas.IsTopScreen(Screens.LandingScreen));
        Assert.NotEmpty(TakeErrors());
        // The link to the inbox leads to the player's own profile, even from that of a neighbour.
        Show<ProfileScreen>(Neighbour.All[7].Id);
        Follow("hollyrest://hollyrestapp/ProfileScreen?target=Inbox");
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false, IsViewingMyself: true, Inbox.Count: > 0 } profile
            && profile.Object.Below<InboxItemLayout>() is not null);
        Assert.False(Server.Controls.Push(AuthServices.UserId + 1, "Nobody there"));

        void Follow(string? link)
        {
            shown.Clear();
            Server.Controls.Push(AuthServices.UserId, "Look at this", link);
            Until(() => shown.Count == 1);
            Assert.Equal("Look at this", shown[0].Text);
            shown[0].Clicked!();
            Frames(30);
        }
    }

    [Fact]
    public void The_publisher_hears_whose_the_device_is()
    {
        UntilConnected();
        var other = new Device(() => Server);
        other.Create();
        int first = AuthServices.UserId, second = other.PlayerId;
        Links.Open($"hollyrest://account/recovery?s={Server.Controls.CreateRecoverySecret(second)}");
        Until(static () => !Engine.IsRunning);
        Arrive();
        UntilConnected();
        Assert.Equal(second, AuthServices.UserId);
        List<string?> Told() => [.. Server.Controls.ListEvents("sys.push_token_received").Select(static one => one.Player)];
        Until(() => { AnalyticsPackage.AnalyticsApi!.Flush(); return Told().Count >= 2; });
        Assert.Equal([$"{first}", $"{second}"], Told());
    }

    [Fact]
    public void A_message_is_followed_once_also_when_the_game_has_begun_anew()
    {
        INotices.Current = this;
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Arrive();
        UntilConnected();
        Engine.Get<PushNotificationManager>()!.ShowNativePermissionsPopup();
        int followed = 0;
        EventManager.AddListener(AnalyticsEvent.OnPushNotificationOpen, () => followed++);
        Server.Controls.Push(AuthServices.UserId, "Look at this");
        Until(() => shown.Count == 1);
        shown[0].Clicked!();
        Frames(30);
        Assert.Equal(1, followed);
    }

    [Fact]
    public void What_the_player_says_of_his_data_on_another_device_counts_here_too()
    {
        var settings = Engine.Get<SettingsManager>()!;
        settings.SetConsentGranted(true);
        End();
        Begin();
        Assert.True(Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
        InDatabase(static data => data.Run($"UPDATE Flags SET Text = 'False' WHERE Name = 'IsCPRAConsentGranted'"));
        // Opening the popup without an answer sets no consent.
        Canvas.OpenPopup<CPRAPopup>();
        Frames(30);
        AldervaneServiceFactory.GetService<IDataSharingConsentProvider>().TryTriggerRefresh();
        Until(static () => !Engine.Get<SettingsManager>()!.IsAdsConsentGranted);
    }

    [Fact]
    public void An_error_in_every_frame_is_on_the_servers_list_once_with_the_last_taps()
    {
        Tap("footerTab4");
        DebugMenu.DoCommand("throw", "300");
        Until(() => Server.Controls.ListErrors() is [{ Count: 300 }]);
        var report = Server.Controls.ListErrors()[0].Report;
        Assert.Contains(report.Before, static step => step.Type == "user" && step.Message.EndsWith($"on {Screens.LandingScreen}"));
        Assert.Equal(300, TakeErrors().Count);
        Assert.DoesNotContain(GlobalData.UserData!.Profile!.Name!, System.Text.Json.JsonSerializer.Serialize(report));
    }
}
