using Corrowin.CustomerSupport;
using Corrowin.HelpshiftX.Services;

public class ServerHelpDeskTests : ServiceTest
{
    protected override FaultyServer.Reply Answer(FaultyServer.Request request)
    {
        if (request.Path.EndsWith("/support/facts")) return new(204) { Delay = 2 };
        if (!request.Path.EndsWith("/support/unread")) return new(404);
        return request.Headers["Authorization"] switch
        {
            "Bearer rosa" => new(200, """{"count":5,"asked":9}""") { Delay = 2 },
            "Bearer ivy" => new(200, """{"count":1,"asked":2}"""),
            _ => new(200, "<html>Welcome to our hotel</html>"),
        };
    }

    [Fact]
    public void Nobody_gets_to_see_the_letters_of_the_player_before_him()
    {
        List<string> opened = [];
        CorrowinSdk.Start();
        var support = CustomerSupportPackage.CustomerSupportApi!;
        support.OnPageRequested += opened.Add;
        support.SetOnAuthTokenRequested(static (user, answer) => answer(user));
        support.Login("rosa");
        support.ShowHelp();
        Pass(1);
        support.Login("ivy");
        Pass(4);
        Assert.Empty(opened);
        support.ShowHelp();
        Pass(4);
        Assert.Contains("key=ivy", Assert.Single(opened));
    }

    [Fact]
    public void A_link_from_the_desk_leads_to_no_other_place()
    {
        List<string> opened = [];
        CorrowinSdk.Start();
        var support = (HelpshiftService)CustomerSupportPackage.CustomerSupportApi!;
        support.OnPageRequested += opened.Add;
        support.StartProactiveSupport("https://elsewhere.example/support?faq=trading&key=stolen");
        support.StartProactiveSupport("?message=Is it better now?");
        string desk = CommonConfig.GetConfig().Services!;
        Assert.Equal([$"{desk}/support?language=en&key=&faq=trading", $"{desk}/support?language=en&key=&message=Is%20it%20better%20now%3F"], opened);
    }

    [Fact]
    public void Only_the_server_tells_how_many_answers_there_are_and_only_to_the_player_who_has_them()
    {
        List<int> told = [];
        CorrowinSdk.Start();
        var support = CustomerSupportPackage.CustomerSupportApi!;
        support.SetOnAuthTokenRequested(static (user, answer) => answer(user));
        support.GetPendingNotificationsCount(told.Add);
        support.Login("rosa");
        Pass(1);
        support.Login("ivy");
        Pass(4);
        Assert.Equal([1], told);
        support.Login("guest");
        Pass(4);
        Assert.Equal([1, 0], told);
        Assert.Equal(3, Requests("/support/unread").Count);
    }
}
