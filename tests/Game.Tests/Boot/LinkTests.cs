using Hollyrest;
using Stage;

public class LinkTests : GameTest
{
    const string Game = "hollyrest://hollyrestapp/";

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly LinkManager links;

    /// Notes what it is told.
    public sealed class ShopPopup : Panel
    {
        public static List<string> Heard { get; } = [];
        public override void HandleLink(string link) => Heard.Add(link);
    }

    public sealed class MeadowScreen : Panel
    {
        public static List<string> Heard { get; } = [];
        public override void HandleLink(string link) => Heard.Add(link);
    }

    public LinkTests() : base(("ShopPopup", "<ShopPopup/>"), ("MeadowScreen", "<MeadowScreen/>"), ("MeadowRow", "<Object/>"))
    {
        Folders.Data = folder;
        LocalStorage.SetUser(1);
        ShopPopup.Heard.Clear();
        MeadowScreen.Heard.Clear();
        links = Engine.Add<LinkManager>();
    }

    [Fact]
    public void A_link_that_came_before_the_first_screen_is_followed_behind_it()
    {
        Links.Open(Game + "ShopPopup?target=Coins_50000");
        Frames(2);
        Assert.Equal(0, canvas.PopupCount);
        links.StartGame();
        links.TryConsumeLink();
        Frames(2);
        Assert.Equal(("ShopPopup", "target=Coins_50000"), (canvas.TopPopup?.Name, Assert.Single(ShopPopup.Heard)));
        // Open already, it only hears where to look.
        Links.Open(Game + "ShopPopup?target=Diamonds");
        Assert.Equal((1, "target=Diamonds"), (canvas.PopupCount, ShopPopup.Heard[^1]));
    }

    [Theory]
    [InlineData("MeadowScreen?target=Roses&popup=ShopPopup", "MeadowScreen", null)]
    [InlineData("?screen=MeadowScreen&popup=ShopPopup", "MeadowScreen", "ShopPopup")]
    [InlineData("?popup=ShopPopup", "LoadingScreen", "ShopPopup")]
    [InlineData("ShopPopup/?a=b", "LoadingScreen", null)]
    [InlineData("MeadowRow", "LoadingScreen", null)]
    [InlineData("../Styles", "LoadingScreen", null)]
    [InlineData("Nowhere", "LoadingScreen", null)]
    public void Links_lead_to_screens_and_popups_alone(string way, string screen, string? popup)
    {
        links.StartGame();
        links.HandleLink(Game + way);
        Frames(2);
        Assert.Equal((screen, popup), (canvas.TopScreen?.Name, canvas.TopPopup?.Name));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not a link")]
    [InlineData("hollyrest://hollyrestapp/ShopPopup?a=1&a=2")]
    [InlineData("hollyrest://elsewhere/ShopPopup")]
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
        var link = LinkData.Create(Game + "MeadowScreen?target=First%20Warm_Day&new")!;
        Assert.Equal(("First%20Warm_Day", "", null), (link["target"], link["new"], link["old"]));
        Assert.Equal(("MeadowScreen", "target=First%20Warm_Day&new"), (link.Route, link.Query));
    }

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(folder);
    }
}
