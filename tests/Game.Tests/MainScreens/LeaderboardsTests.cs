using Hollyrest;
using Stage;
using Tollmere.Econ;

public class LeaderboardsTests : PlayingTest
{
    [Fact]
    public void The_own_step_waits_at_the_edge_and_leads_there()
    {
        Server.Controls.Give(AuthServices.UserId, $"{Table.Currency}_{Currency.StoreXP}", 900);
        var screen = Show<LeaderboardsScreen>();
        LeaderboardItem? own = null;
        Until(() => (own = screen.Object.AllBelow<LeaderboardItem>().FirstOrDefault(static item => item is { Pressed: not null, Position: > 100 })) is not null);
        screen.Object.Below<Container>()!.ScrollTo(screen.Object.Below<Container>()!.FindIndex<LeaderboardSectionData>(static board => board.UserItemData is not null));
        Until(static () => Canvas.TopScreen!.AllBelow<LeaderboardItem>().Any(static item => item.Pressed is not null));
        own!.OnPressed();
        Until(() => screen.Object.AllBelow<LeaderboardItem>().Any(item => item.Pressed is null && item.Position == own.Position));
    }
}
