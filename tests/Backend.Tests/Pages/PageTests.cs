using System.Net;
using Hollyrest.Backend.Content;

public class PageTests : ServerTest
{
    static readonly HttpClient browser = new();

    [Fact]
    public async Task Pages_speak_the_players_language()
    {
        string page = await browser.GetStringAsync($"{Server.Address}/pages/help?language=deDE", TestContext.Current.CancellationToken);
        Assert.Contains("Wo sind meine Ergebnisse?", WebUtility.HtmlDecode(page));
        Assert.Equal(HttpStatusCode.NotFound, (await browser.GetAsync($"{Server.Address}/pages/secrets", TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public async Task Every_sponsor_has_a_page()
    {
        foreach (var sponsor in Sponsor.All)
            Assert.Contains(
                $"<title>{WebUtility.HtmlEncode(sponsor.Title)}</title>",
                await browser.GetStringAsync($"{Server.Address}/pages/{sponsor.Page}", TestContext.Current.CancellationToken));
    }

    [Fact]
    public async Task A_plant_has_a_page_in_the_language_that_its_name_is_in()
    {
        string page = WebUtility.HtmlDecode(
            await browser.GetStringAsync($"{Server.Address}/pages/plants/search?q=Sternmagnolie", TestContext.Current.CancellationToken));
        Assert.Contains("Magnolia stellata", page);
        Assert.Contains("Blüht: März bis April", page);
        Assert.Contains("Klimazonen: ", page);
        Assert.Equal(HttpStatusCode.NotFound,
            (await browser.GetAsync($"{Server.Address}/pages/plants/search?q=bench", TestContext.Current.CancellationToken)).StatusCode);
    }
}
