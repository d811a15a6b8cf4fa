using Aldervane;
using Aldervane.Core;
using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere;

public class LinkTests : GameTest
{
    const string Game = "hollyrest://hollyrestapp/";

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LinkManager links;

    /// Panel that records the links it receives.
    public sealed class Listener : Panel
    {
        public static List<string> Heard { get; } = [];
        public override void HandleLink(string link) => Heard.Add(link);
    }

    public LinkTests() : base(
        ("CommonConfig", """<CommonConfig apiKey="garden" services="http://127.0.0.1:1"/>"""),
        ("SettingsPopup", "<Listener/>"), ("SignInPopup", "<Listener/>"), ("ForcedUpdatePopup", "<Listener/>"),
        ("NurseryScreen", "<Listener/>"), ("LoadingScreen", "<Listener/>"), ("ChallengeFeedScreen", "<Listener/>"))
    {
        Folders.Data = folder;
        LocalStorage.SetUser(1);
        Listener.Heard.Clear();
        // An invite link from an advertisement was saved in an earlier session.
        LocalStorage.SaveFlag(SaveKeys.Analytics.Filename, SaveKeys.Analytics.InviteLink, "https://hollyrest.example/?source=Paper");
        LocalStorage.SaveFlag(SaveKeys.Analytics.Filename, SaveKeys.Analytics.IsInviteLinkSaved, true);
        links = Engine.Add<LinkManager>();
    }

    [Fact]
    public void A_link_that_came_before_the_first_screen_is_followed_behind_it()
    {
        Links.Open(Game + "SettingsPopup?target=Coins_50000");
        Frames(2);
        Assert.Equal(0, canvas.PopupCount);
        links.StartGame();
        links.TryConsumeLink();
        Frames(2);
        Assert.Equal(("SettingsPopup", "target=Coins_50000"), (canvas.TopPopup?.Name, Assert.Single(Listener.Heard)));
        // A popup that is already open only receives the target. The trailing full stop is ignored: players copy links out of sentences.
        Links.Open(Game + "SettingsPopup?target=Diamonds.");
        Assert.Equal((1, "target=Diamonds"), (canvas.PopupCount, Listener.Heard[^1]));
    }

    [Theory]
    [InlineData("NurseryScreen?target=Roses&popup=SettingsPopup", "NurseryScreen", null)]
    [InlineData("?screen=NurseryScreen&popup=SettingsPopup", "NurseryScreen", "SettingsPopup")]
    [InlineData("?popup=SettingsPopup", "ChallengeFeedScreen", "SettingsPopup")]
    [InlineData("SignInPopup", "ChallengeFeedScreen", "SignInPopup")]
    [InlineData("SettingsPopup/?a=b", "ChallengeFeedScreen", null)]
    [InlineData("LoadingScreen", "ChallengeFeedScreen", null)]
    [InlineData("?screen=LoadingScreen", "ChallengeFeedScreen", null)]
    [InlineData("ForcedUpdatePopup", "ChallengeFeedScreen", null)]
    [InlineData("?popup=ForcedUpdatePopup", "ChallengeFeedScreen", null)]
    [InlineData("../Styles", "ChallengeFeedScreen", null)]
    public void Links_lead_to_what_is_meant_to_be_reached_and_nowhere_else(string way, string screen, string? popup)
    {
        canvas.StartGame();
        links.StartGame();
        links.HandleLink(Game + way);
        Frames(2);
        Assert.Equal((screen, popup), (canvas.TopScreen?.Name, canvas.TopPopup?.Name));
    }

    [Fact]
    public void The_publisher_hears_of_its_own_links_in_letters()
    {
        const string Link = "aldervanesdk://tryNotificationsApproval";
        CorrowinSdk.Start();
        string? heard = null;
        CorePackage.CoreApi!.OnDeepLinkRequested += link => heard = link.OriginalString;
        CorePackage.CoreApi.SetReadyForDeepLinks();
        links.HandleLink(Link);
        CorrowinSdk.End();
        Assert.Equal(Link, heard);
    }

    [Fact]
    public void A_screen_that_a_link_leads_to_has_nothing_above_it()
    {
        canvas.StartGame();
        links.StartGame();
        for (int i = 0; i < 2; i++) canvas.OpenPopup("SettingsPopup");
        links.HandleLink(Game + "NurseryScreen");
        Frames(2);
        Assert.Equal(("NurseryScreen", 0), (canvas.TopScreen?.Name, canvas.PopupCount));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not a link")]
    [InlineData("hollyrest://hollyrestapp/SettingsPopup?a=1&a=2")]
    [InlineData("hollyrest://elsewhere/SettingsPopup")]
    public void What_cant_be_followed_is_only_noted(string link)
    {
        links.StartGame();
        Links.Open(link);
        Frames(2);
        Assert.Equal((0, 1), (canvas.PopupCount, TakeErrors().Count));
    }

    [Fact]
    public void Parameters_are_taken_as_they_stand()
    {
        var link = LinkData.Create(Game + "NurseryScreen?target=First%20Warm_Day&new")!;
        Assert.Equal(("First%20Warm_Day", "", null), (link["target"], link["new"], link["old"]));
        Assert.Equal(("NurseryScreen", "target=First%20Warm_Day&new"), (link.Route, link.Query));
    }

    [Fact]
    public void Who_comes_by_an_advertisement_is_greeted_in_its_own_words_alone()
    {
        ConfigService.Config["welcomePopup"] = """[{"key":"paper","body":["Hello"],"layout":"SettingsPopup"}]""";
        var greeting = links.GetWelcomePopupData()!;
        Assert.Equal(("WelcomePopup", "", "Hello"), (greeting.Layout, greeting.Title, Assert.Single(greeting.Paragraphs)));
        ConfigService.Config.Remove("welcomePopup");
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
