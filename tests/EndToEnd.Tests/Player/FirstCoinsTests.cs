using Hollyrest;
using Stage;

/// A player's first coins, where a setting has a tutorial lesson hand them over.
public sealed class FirstCoinsTests : PlayingTest
{
    [Fact]
    public void They_come_however_many_answers_are_lost()
    {
        using var before = Server;
        StartServer("patient").Controls.SetSetting("delay_nuf_currency_grant_to_nuf3", "true");
        Folders.Data += " of somebody new";
        using var line = BeginOnBadLine();
        Assert.Equal(0, Coins);
        line.DropsResponsesOf = "initialize/currency";
        NUFParse.ParseContent(LocalStorage.ParseJsonDictionary("""{"type": "NUFInitialCommoditiesPopup"}"""))!.ActivateContent();
        int lost = 0;
        Until(() => (lost += TakeErrors().Count(static error => error.Contains("initialize/currency"))) > 3);

        line.DropsResponsesOf = null;
        Until(static () => Canvas.IsTopPopup<InitialCommoditiesPopup>());
        Tap("Take it");
        Until(static () => Canvas.PopupCount == 0);
        Assert.Equal(35_000, Coins);
        TakeErrors();
    }
}
