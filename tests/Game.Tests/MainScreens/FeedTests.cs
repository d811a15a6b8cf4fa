using Hollyrest;
using Stage;

public sealed class FeedTests : PlayingTest
{
    static ChallengeLayout Card => Canvas.TopScreen!.AllBelow<ChallengeLayout>().MinBy(static card => card.Index)!;
    static bool IsOpen => Card.Object.Below<ChallengeCardSwapAnimation>()!.IsOpen;

    static void Unfold()
    {
        Card.OnPressed();
        Until(static () => IsOpen && !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
    }

    [Theory]
    [InlineData("card")]
    [InlineData("enterButton")]
    public void A_tap_unfolds_a_card_and_the_next_one_enters(string place)
    {
        float closed = Card.Rectangle.Height;
        var target = place == "card" ? Card.Object.Below<LayoutPressHandler>()!.Object : Card.Object.Below<ChallengeEnterButton>()!.Object;
        Finger.Tap(target);
        Until(static () => IsOpen && !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
        Assert.True(Card.Rectangle.Height > closed + 100);
        Finger.Tap(target);
        Until(static () => Engine.Get<DesignManager>()!.DesignData is not null);
    }

    [Fact]
    public void The_picture_of_a_card_grows_over_the_feed_and_the_garden_opens_behind_it()
    {
        Unfold();
        Until(static () => Card.Object.Below<ImageLoader>()!.Picture is not null);
        Tap(Card.Object.Below<ChallengeEnterButton>()!);
        Until(static () => IsDoorwayOpen);
        Assert.True(Canvas.IsTopScreen(Screens.LandingScreen));
        Until(static () => Canvas.IsTopScreen<DesignScreen>());
        Assert.True(IsDoorwayOpen);
        Until(static () => !IsDoorwayOpen);
    }

    static bool IsDoorwayOpen => Canvas.Layers.ZoomTransition.Object.ActiveSelf;

    /// The open card is higher than the visible part of the feed.
    [Fact]
    public void The_way_into_an_open_card_stands_above_the_footer()
    {
        Engine.Get<UserManager>()!.AddChallenge($"{AuthServices.UserId}_challenges_{Card.ChallengeId}");
        EventManager.Invoke(GameEvent.OnDesignSubmitted);
        var (canvas, usual) = (Canvas.Layers.Canvas, Canvas.Layers.Canvas.ReferenceSize);
        (canvas.ReferenceSize, canvas.OwnSize) = (new(750, 1250), (750, 1250));
        Frames(60);
        Unfold();
        var feed = ChallengeFeedScroller.Container!;
        Assert.True(feed.GetRect(Card.Index).YMax > feed.ViewSize.Y - ScreenFrame.FooterHeight);
        Until(() => feed.GetRect(Card.Index).YMax < feed.ViewRect.YMax - ScreenFrame.FooterHeight);
        Card.OnCloseButtonPressed();
        Until(static () => !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);

        // The button also stays clear of a tutorial tooltip that points at one of the tabs.
        var lesson = TooltipManager.LoadTemplate("", Canvas.Layers.Tutorial.Rectangle)!;
        lesson.SetData(new TooltipData { Title = "Over there", Text = "There is something to see.", UiTarget = Canvas.FindUITarget("footerTab4"), Follow = true });
        Frames(60);
        Unfold();
        Until(() => !Card.Object.Below<ChallengeEnterButton>()!.Rectangle.WorldArea.Overlaps(lesson.Area));
        lesson.Object.Destroy();
        (canvas.ReferenceSize, canvas.OwnSize) = (usual, null);
    }

    /// The layout must be the same after the flip animation and after a refresh, which shows an open card without animation.
    [Fact]
    public void An_open_card_lies_over_its_picture_and_has_the_bar_of_the_series()
    {
        ReachLevel(15);
        DismissLevelUps();
        var feed = ChallengeFeedScroller.Container!;
        int index = feed.FindIndex<ChallengeData>(static challenge => challenge.HasSeries);
        feed.ScrollTo(index);
        Frames(120);
        var card = (ChallengeLayout)feed.GetInstance(index)!;
        var (info, picture, bar) = (card.Object.Find("infoCard")!, card.Object.Find("imageCard")!, card.Object.Below<SeriesProgressionBar>()!.Object);
        SceneObject[] parts = [info, picture, bar, info.Find("heading")!, info.Below<ChallengeEnterButton>()!.Object];
        var closed = Places();
        Assert.True(picture.Holds(bar) && picture.SiblingIndex > info.SiblingIndex);

        card.OnPressed();
        Frames(5);
        // A second tap during the flip animation doesn't enter the challenge.
        card.OnPressed();
        Until(static () => !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
        Frames(120);
        Assert.False(DesignManager.IsInsideChallenge);
        Assert.True(info.Holds(bar) && info.SiblingIndex > picture.SiblingIndex);
        // The button that leads to the series doesn't cover the card's own button.
        var way = Canvas.TopScreen!.Below<SeriesAvailableButton>()!;
        Assert.True(way.HasPendingSeries);
        Assert.False(way.Rectangle.WorldArea.Overlaps(info.Below<ChallengeEnterButton>()!.Rectangle.WorldArea));
        Assert.Equal(bar.Rectangle!.WorldArea.YMax, info.Rectangle!.WorldArea.YMax, 0.5);
        Assert.Equal(card.Rectangle.WorldArea.YMin, info.Rectangle!.WorldArea.YMin, 0.5);
        var open = Places();
        card.SetData(card.Data);
        card.Refresh();
        Assert.Equal(open, Places());

        card.OnCloseButtonPressed();
        Until(static () => !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
        Frames(120);
        Assert.True(picture.Holds(bar));
        Assert.Equal(closed, Places());

        // Left edge, distance below the upper edge of the card, width and height of each part, rounded.
        List<System.Numerics.Vector4> Places() => [.. parts.Select(part => part.Rectangle!.WorldArea is var area
            ? new System.Numerics.Vector4(MathF.Round(area.XMin), MathF.Round(card.Rectangle.WorldArea.YMax - area.YMax), MathF.Round(area.Width), MathF.Round(area.Height))
            : default)];
    }

    [Fact]
    public void Opening_a_card_closes_the_one_before_although_it_has_scrolled_out_of_sight()
    {
        Unfold();
        var (first, feed) = (Card, ChallengeFeedScroller.Container!);
        int last = feed.Count - 1 - feed.Instances.Reverse().TakeWhile(static one => one is not ChallengeLayout).Count();
        Assert.NotEqual(first.Index, last);
        feed.ScrollTo(last);
        Frames(120);
        var other = (ChallengeLayout)feed.GetInstance(last)!;
        Assert.True(first.Object.Below<ChallengeCardSwapAnimation>()!.IsOpen);
        other.OnPressed();
        Frames(5);
        Assert.False(first.Object.Below<ChallengeCardSwapAnimation>()!.IsOpen);
        Assert.True(other.Object.Below<ChallengeCardSwapAnimation>()!.IsOpen);
    }

    [Fact]
    public void The_title_stays_while_the_feed_is_pulled_down_and_the_flower_turns_below_it()
    {
        var feed = ChallengeFeedScroller.Container!;
        var before = feed.CurrentHeader!.Rectangle.WorldArea;
        feed.Content.AnchoredPosition = new(0, -150);
        Frames(2);
        Assert.Equal(before, feed.CurrentHeader!.Rectangle.WorldArea);
        Assert.True(feed.Object.Below<ScrollPulldownRefresher>()!.Rectangle.WorldArea.YMax <= before.YMin);
    }

    [Fact]
    public void What_is_read_below_an_open_card_stays_where_it_is_when_the_feed_is_filled_again()
    {
        Unfold();
        var (first, feed) = (Card, ChallengeFeedScroller.Container!);
        int last = feed.Count - 1;
        feed.ScrollTo(last);
        Frames(120);
        Assert.False(feed.Overlaps(first.Index));
        var place = feed.GetRect(last);
        Canvas.TopScreen!.Get<ChallengeFeedScreen>()!.SetDirty();
        Frames(5);
        Assert.Equal(place.Y, feed.GetRect(last).Y, 0.1);
        Assert.True(feed.Overlaps(last));
        feed.ScrollTo(first.Index);
        Frames(120);
        Assert.True(IsOpen);
    }

    [Fact]
    public void A_card_that_a_lesson_has_lifted_out_of_the_feed_unfolds_there_and_is_the_way_in()
    {
        var (card, animation) = (Canvas.FindUITarget($"challenge{Card.ChallengeId}")!.Object, Card.Object.Below<ChallengeCardSwapAnimation>()!);
        TutorialHighlight.RaiseUI(card, freezeScroll: true);
        float closed = card.Rectangle!.Height;
        Finger.Tap(card);
        Until(() => animation.IsOpen && !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
        Assert.True(card.Rectangle.Height > closed + 100);
        Finger.Tap(card);
        Until(static () => Engine.Get<DesignManager>()!.DesignData is not null);
    }

    [Fact]
    public void Whoever_taps_again_and_again_without_a_line_enters_once()
    {
        int entered = 0;
        Unfold();
        EventManager.AddListener(NUFEvent.ChallengeEnterPressed, () => entered++);
        Machine.NetworkOverride = Reachability.None;
        for (int tap = 0; tap < 4; tap++)
        {
            Card.OnPressed();
            Frames(10);
        }
        Machine.NetworkOverride = null;
        Until(static () => DesignManager.IsInsideChallenge);
        Frames(200);
        Assert.Equal(1, entered);
        TakeErrors();
    }

    static void Go(string screen)
    {
        Canvas.ClearScreenStack();
        Canvas.Transition(screen);
        Frames(5);
    }

    [Fact]
    public void Who_has_gone_elsewhere_meanwhile_is_not_called_back_into_a_garden()
    {
        Unfold();
        Machine.NetworkOverride = Reachability.None;
        Card.OnPressed();
        Go("VotePreScreen");
        Machine.NetworkOverride = null;
        Frames(300);
        Assert.True(Canvas.IsTopScreen<VotePreScreen>());
        TakeErrors();
    }

    [Fact]
    public void A_garden_that_was_given_up_while_it_loaded_keeps_nobody_from_the_next_try()
    {
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = PackageCreator.ConvertAssetToPath(GlobalData.GameData!.Challenges[Card.ChallengeId]!.Scene!);
        Unfold();
        Card.OnPressed();
        Until(() => line.DelaysResponseOnce is null);
        Go("VotePreScreen");
        Go(Screens.LandingScreen);
        Assert.True(IsOpen);
        Card.OnPressed();
        line.LetGo();
        Until(static () => DesignManager.IsInsideChallenge);
    }

    [Fact]
    public void A_garden_that_arrives_late_takes_its_card_with_it()
    {
        int challenge = Card.ChallengeId;
        Engine.Get<UserManager>()!.AddChallenge($"{AuthServices.UserId}_challenges_{challenge}");
        EventManager.Invoke(GameEvent.OnDesignSubmitted);
        Frames(5);
        Assert.NotEqual(challenge, Card.ChallengeId);
    }

    /// The third garden of the tutorial is judged after two hours, whatever its challenge says.
    [Fact]
    public void Gardens_of_the_tutorial_tell_when_they_are_judged()
    {
        var entry = new EntryResultData().Set(new() { EntryId = "1_challenges_1383", SubmittedAt = Loop.UtcNow.AddMinutes(-30) });
        Assert.Matches("^Results in 1 h (29|30) m$", TextFormat.ToDesignButtonTimeLabel(entry).Replace('\u00A0', ' '));
    }
}
