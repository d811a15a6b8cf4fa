using Hollyrest;
using Stage;
using Tollmere.Econ;

public class LeaderboardsTests : PlayingTest
{
    [Fact]
    public void Without_a_connection_the_player_reads_why_and_it_comes_by_itself()
    {
        int port = new Uri(Server.Address).Port;
        Server.Dispose();
        Canvas.Transition(nameof(LeaderboardsScreen));
        var notice = Canvas.Layers.Object.Below<ConnectionNotice>()!.Object.Below<CanvasGroup>()!;
        Until(() => notice.Alpha == 1);
        StartServer("server", port);
        Until(static () => Canvas.TopScreen!.AllBelow<LeaderboardItem>().Any()
            && Canvas.TopScreen!.AllBelow<ImageLoader>().Any(static picture => picture.HasImage));
        Until(() => notice.Alpha == 0);
        TakeErrors();
    }

    [Fact]
    public void A_leaderboard_whose_answer_was_lost_comes_by_itself_and_is_still_there_after_the_next_one()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "specific/");
        Show<LeaderboardsScreen>();
        var manager = Engine.Get<LeaderboardsManager>()!;
        Until(() => manager.ShouldRetry);
        Assert.Equal(-1, FindExperience());
        line.DropsResponsesOf = null;
        Until(() => !manager.ShouldRetry && FindExperience() >= 0);

        Show<ProfileScreen>(AuthServices.UserId);
        line.DropsResponsesOf = "specific/xp";
        Show<LeaderboardsScreen>();
        Until(() => manager.ShouldRetry);
        Frames(10);
        Assert.True(FindExperience() >= 0);
        TakeErrors();

        static int FindExperience() => Canvas.TopScreen!.Below<Container>()!.FindIndex<LeaderboardSectionData>(
            static board => board.Title == StringConstants.Leaderboards.TopExperience);
    }

    [Fact]
    public void The_best_gardens_are_kept_with_how_they_did_for_a_start_without_a_connection()
    {
        var best = Answer(Engine.Get<LeaderboardsManager>()!.GetTopLooks());
        Assert.NotEmpty(best);
        var kept = new SceneObject("next time").Add<LeaderboardsManager>().CachedTopLooks;
        Assert.Equal(best.Select(static one => (one.Top.EntryId, one.Top.ImageUrl)), kept.Select(static one => (one.Top.EntryId, one.Top.ImageUrl)));
        Assert.All(kept, static one => Assert.Equal(one.Top.EntryId, one.Entry!.EntryId));
    }

    [Fact]
    public void The_own_step_waits_at_the_edge_and_leads_there()
    {
        Server.Controls.Give(AuthServices.UserId, $"{Table.Currency}_{Currency.StoreXP}", 900);
        var screen = Show<LeaderboardsScreen>();
        LeaderboardItem? own = null;
        Until(() => (own = screen.Object.AllBelow<LeaderboardItem>().FirstOrDefault(IsOwn)) is not null);
        var boards = screen.Object.Below<Container>()!;
        boards.ScrollTo(boards.FindIndex<LeaderboardSectionData>(static board => board.UserItemData is not null));
        Until(static () => Canvas.TopScreen!.AllBelow<LeaderboardItem>().Any(static item => item.Pressed is not null));
        // Scrolling to the end of the list loads more entries.
        var list = own!.Object.Above<LeaderboardSection>()!.Object.Below<ScrollView>()!;
        list.SetToHorizontalPosition(list.Viewport.Width - list.Content.Width);
        Frames(1);
        own.OnPressed();
        Until(IsThere);
        screen.SetDirty();
        Frames(2);
        Assert.True(IsThere());

        bool IsThere() => screen.Object.AllBelow<LeaderboardItem>().Any(item => item.Pressed is null && item.Position == own.Position);

        static bool IsOwn(LeaderboardItem item) => item is { Pressed: not null, Position: > 100 };
    }

    [Fact]
    public void A_leaderboard_stays_where_it_was_scrolled_to_and_begins_anew_once_it_was_out_of_sight()
    {
        var page = Show<LeaderboardsScreen>().Object.Below<Container>()!;
        int board = -1;
        Until(() => (board = page.FindIndex<LeaderboardSectionData>(static one => one.Title == StringConstants.Leaderboards.TopStarScore)) >= 0);
        // A response that is still pending would refill the page.
        Until(static () => !IsCalling);
        page.SetTo(board);
        Frames(2);
        List()!.SetToHorizontalPosition(-1500);
        Canvas.TopScreen!.Get<LeaderboardsScreen>()!.SetDirty();
        Frames(2);
        Assert.Equal(-1500, List()!.Content.AnchoredPosition.X, 1f);
        page.SetTo(page.Count - 1);
        Until(() => List() is null);
        page.SetTo(board);
        Frames(2);
        Assert.Equal(0, List()!.Content.AnchoredPosition.X, 1f);

        ScrollView? List() => page.Instances.ElementAt(board)?.Object.Below<ScrollView>();
    }

    [Fact]
    public void The_board_of_trees_tells_where_they_grow()
    {
        ReachLevel(2);
        var list = Show<LeaderboardsScreen>().Object.Below<Container>()!;
        int trees = -1;
        Until(() => (trees = list.FindIndex<LeaderboardSectionData>(static board => board.Title.EndsWith("Trees planted"))) >= 0);
        list.ScrollTo(trees);
        // The list may be refilled at any moment, so the tap is repeated until the popup opens.
        Until(() =>
        {
            if (Canvas.TopPopup is null) (list.GetInstance(trees) as LeaderboardSection)?.OnInfoPressed();
            return Canvas.IsTopPopup<OneTreePlantedInfoPopup>();
        });
    }
}
