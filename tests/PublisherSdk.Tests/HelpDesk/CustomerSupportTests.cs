using Corrowin.CustomerSupport;
using Corrowin.CustomerSupport.Services;
using Corrowin.HelpshiftX.Services;

public class CustomerSupportTests : SdkTest, IHelpDesk
{
    readonly List<string> heard = [];
    readonly List<(string User, Action<string?> Answer)> asked = [];

    public event Action<string, IReadOnlyDictionary<string, object?>>? EventRaised;
    public event Action<string>? AuthenticationFailed;

    void IHelpDesk.Install(string appId, string domain, IReadOnlyDictionary<string, object?> settings) { }
    void IHelpDesk.Login(string userId, string token, string? name, string? email) => heard.Add($"login {userId} {token} {name}".Trim());
    void IHelpDesk.Logout() => heard.Add("logout");
    void IHelpDesk.SetLanguage(string languageCode) { }
    void IHelpDesk.RegisterPushToken(string token) { }
    void IHelpDesk.ShowFaq(string? id, IReadOnlyDictionary<string, object?> facts) => heard.Add($"faq {string.Join(' ', facts.Keys)}");
    void IHelpDesk.ShowFaqSection(string id, IReadOnlyDictionary<string, object?> facts) { }
    void IHelpDesk.FollowLink(string link, IReadOnlyDictionary<string, object?> facts) { }
    void IHelpDesk.ShowConversation(string? message, IReadOnlyDictionary<string, object?> facts) => heard.Add("conversation");
    void IHelpDesk.RequestUnreadMessageCount() => heard.Add("count");

    ICustomerSupportService Start(bool isProofWanted = true)
    {
        IHelpDesk.Current = this;
        if (isProofWanted) Connect("http://127.0.0.1:1", ("HelpshiftConfig", """<HelpshiftConfig enableUserVerification="true"/>"""));
        CorrowinSdk.Start();
        Frames(1);
        var api = CustomerSupportPackage.CustomerSupportApi!;
        api.SetOnAuthTokenRequested((user, answer) => asked.Add((user, answer)));
        return api;
    }

    string Take()
    {
        string all = string.Join(',', heard);
        heard.Clear();
        return all;
    }

    static void SetUserId(string? id) => AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged(id);

    [Fact]
    public void Nobody_comes_to_the_desk_as_somebody_who_has_left()
    {
        var api = Start();
        SetUserId("1");
        SetUserId("2");
        asked[0].Answer("late");
        Assert.Empty(heard);
        asked[1].Answer("b");
        asked[1].Answer("again");
        Assert.Equal("login 2 b", Take());

        SetUserId(null);
        asked[1].Answer("b");
        api.ShowHelp();
        Assert.Equal("logout,faq ", Take());
    }

    [Fact]
    public void A_page_is_for_the_player_who_asked_for_it()
    {
        var api = (HelpshiftService)Start();
        SetUserId("1");
        api.ShowHelp();
        SetUserId("2");
        asked[^1].Answer("b");
        Assert.Equal("login 2 b", Take());

        AuthenticationFailed!("INVALID_AUTH_TOKEN");
        api.ShowHelp();
        api.AddUserInfo("Rosa", "rosa@example.com");
        asked[^1].Answer("c");
        Assert.Equal("login 2 c Rosa,faq customMetadata", Take());
    }

    [Fact]
    public void Where_nobody_wants_proof_the_player_is_known_at_once()
    {
        var api = Start(isProofWanted: false);
        SetUserId("1");
        api.ShowHelp();
        HelpshiftService.TrackUserRejectedResolution();
        Assert.Equal("login 1,faq customMetadata", Take());
        Assert.Empty(asked);
    }

    [Fact]
    public void Whoever_wants_help_gets_it_once_it_is_known_who_he_is_or_that_nobody_can_tell()
    {
        var api = Start();
        SetUserId("1");
        api.ShowHelp();
        Assert.Empty(heard);
        asked[^1].Answer("a");
        Assert.Equal("login 1 a,faq customMetadata", Take());
        AuthenticationFailed!("INVALID_AUTH_TOKEN");
        api.StartSupportConversation();
        asked[^1].Answer(null);
        Assert.Equal("conversation", Take());
        api.SetOnAuthTokenRequested(static (_, _) => throw new InvalidOperationException("no network"));
        api.ShowHelp();
        Assert.Equal("faq customMetadata", Take());
        Assert.Equal(2, TakeErrors().Count);
    }

    [Fact]
    public void The_number_of_answers_comes_later_than_the_last_one_that_was_known()
    {
        var api = Start();
        int told = -1;
        SetUserId("1");
        Assert.Equal(0, api.GetPendingNotificationsCount(count => told = count));
        asked[^1].Answer("a");
        Assert.Equal("login 1 a,count", Take());
        EventRaised!("receivedUnreadMessageCount", new Dictionary<string, object?> { ["count"] = "3" });
        EventRaised("receivedUnreadMessageCount", new Dictionary<string, object?> { ["count"] = "many" });
        Assert.Equal((3, 3), (told, api.GetPendingNotificationsCount()));
        // The unread messages were for the previous player.
        SetUserId("2");
        Assert.Equal((0, 0), (told, api.GetPendingNotificationsCount()));
    }

    [Fact]
    public void A_name_given_to_the_desk_goes_with_its_player()
    {
        var api = (HelpshiftService)Start();
        SetUserId("1");
        api.AddUserInfo("Rosa", "rosa@example.com");
        asked[^1].Answer("a");
        SetUserId("2");
        asked[^1].Answer("b");
        Assert.Equal("login 1 a Rosa,logout,login 2 b", Take());
    }

    [Theory]
    [InlineData("""customerSupportSite="https://help.example/" helpshiftWebAppId="g&amp;h" """,
        "https://help.example/customer-support/?userId=7&appId=g%26h&lang=de", "&faqId=a%2Fb")]
    [InlineData("""helpCentreSite="https://help.example" helpshiftProductName="garden game" """, "https://help.example/hc/de/garden%20game/", "faq/a%2Fb")]
    public void The_publishers_pages_take_the_desks_place_where_they_are_set_up(string settings, string page, string faq)
    {
        List<string> opened = [];
        Preferences.Set("Corrowin.PlayerProfile.GdprConsent", 1);
        Connect("http://127.0.0.1:1", ("HelpshiftConfig", $"<HelpshiftConfig {settings}/>"));
        CorrowinSdk.Start();
        var api = (HelpshiftService)CustomerSupportPackage.CustomerSupportApi!;
        api.OnPageRequested += opened.Add;
        api.SetOnAuthTokenRequested(static (_, answer) => answer("t"));
        api.SetLanguage("de");
        api.Login("7");
        api.ShowHelp();
        api.ShowFAQ("a/b");
        Assert.Equal([page, page + faq], opened);
    }

    public override void Dispose()
    {
        base.Dispose();
        IHelpDesk.Current = null;
    }
}
