using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;

public class NeighbourProfileTests : PlayingTest
{
    static TitleTooltip? Shown => Canvas.TopScreen!.Below<TitleTooltip>();

    [Fact]
    public void What_somebodys_title_is_for_shows_until_it_is_tapped_again_or_something_opens()
    {
        Show<ProfileScreen>(Neighbour.All.First(static one => one.Level > 20).Id);
        Until(static () => Canvas.TopScreen!.Below<PendingBlocker>() is null);
        Tap("selectTitleButton");
        Until(static () => Shown is { FinishedAnimatingIn: true });
        Assert.Contains("Fair Judge", Shown!.Object.AllBelow<Label>().Select(static label => label.Text));
        Tap("selectTitleButton");
        Until(static () => Shown is null);
        Tap("selectTitleButton");
        Until(static () => Shown is not null);
        Canvas.Message("Hello", "", StringConstants.Ok);
        Until(static () => Shown is null);
    }
}
