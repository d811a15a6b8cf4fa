using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public class ResultsTests : GameTest
{
    readonly SceneObject page;

    public ResultsTests()
    {
        Samples.FillAllManagers();
        page = Templates.Parse("""
            <Object>
              <With><UITarget target="ResultsLayout"/><Image color="paper"/></With>
              <ResultsLayoutAnimation scoreText="4.62" commentText="You won!" anchor="top stretch" margin="32 700 32 0">
                <Object field="shareButton" anchor="bottom" size="100 100" position="0 -160"><Button style="round" icon="ShareVariant"/></Object>
              </ResultsLayoutAnimation>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(2);
    }

    ResultsStarsBar Bar => page.Below<ResultsStarsBar>()!;
    EffectsLayerController Effects => EffectsLayerController.Controller!;

    static ProfileAnimationData Result(float score) => new() { ResultData = new() { Score = score } };

    [Theory]
    [InlineData(0, new float[] { 0, 0, 0, 0, 0 })]
    [InlineData(3.5f, new[] { 1, 1, 1, 0.5f, 0 })]
    [InlineData(5, new float[] { 1, 1, 1, 1, 1 })]
    public void Stars_show_the_score_at_once_and_after_they_have_filled(float score, float[] expected)
    {
        Bar.Set(score);
        Assert.Equal(expected, Bar.Stars.Select(static star => star.Amount));
        Bar.FillStars(score);
        Assert.Equal(new float[5], Bar.Stars.Select(static star => star.Amount));
        Frames(200);
        Assert.Equal(expected, Bar.Stars.Select(static star => star.Amount));
        Assert.All(Bar.Stars, static star => Assert.Equal(1, star.Object.LocalScale.X, 0.001f));
    }

    [Theory]
    [InlineData("3.2 stars", 3.2f)]
    [InlineData("4.6 stars", 4.6f)]
    [InlineData("5 stars", 5f)]
    public void A_result_is_revealed_and_leaves_the_screen_to_the_player(string name, float score)
    {
        bool isOver = false;
        Effects.PlayResultsAnimation(Result(score), () => isOver = true);
        AnimationSheet.Take(canvas.Layers.Canvas, name, static () => Frames(9));
        Frames(60 * 6);
        if (score == 5) TapAfterFiveStars();
        Assert.Equal((true, false), (isOver, Effects.IsAnimating));
        Assert.False(Effects.Object.Below<EffectsLayerScreenDim>()!.BlockInput);
        Assert.Equal(score >= 4 ? 1 : 0, page.Find("shareButton")!.LocalScale.X, 0.01f);
    }

    /// The celebration of five stars goes on and blocks input until the player taps.
    void TapAfterFiveStars()
    {
        Frames(60 * 20);
        Assert.True(Effects.IsAnimating);
        Assert.True(Effects.Object.Below<EffectsLayerScreenDim>()!.BlockInput);
        Finger.Tap(new System.Numerics.Vector2(375, 100));
        Frames(60);
    }

    /// Only scores above three stars have sounds, one for each star from the third on.
    [Theory]
    [InlineData(3f, new int[0])]
    [InlineData(3.2f, new[] { 3 })]
    [InlineData(4f, new[] { 3, 4 })]
    [InlineData(5f, new[] { 3, 4, 5 })]
    public void Good_stars_are_heard_as_they_fill(float score, int[] expected)
    {
        List<int> heard = [];
        foreach (var (star, sound) in new[] { (3, AudioEvent.OnCallScoreStarThree), (4, AudioEvent.OnCallScoreStarFour), (5, AudioEvent.OnCallScoreStarFive) })
            Bar.Listen(sound, () => heard.Add(star));
        Effects.PlayResultsAnimation(Result(score));
        Frames(60 * 6);
        Assert.Equal(expected, heard);
    }

    [Theory]
    [InlineData(4.6f)]
    [InlineData(5f)]
    public void What_a_garden_won_flies_home(float score)
    {
        var data = Result(score);
        data.Rewards = [new(Table.Currency, Currency.Coins, 100)];
        var flying = Effects.Object.Find("flyUpInstanceContainer")!.Children;
        int flown = 0, leftAtEnd = -1;
        Effects.PlayResultsAnimation(data, () => leftAtEnd = flying.Count);
        for (int i = 0; i < 900; i++)
        {
            Frames(1);
            flown = Math.Max(flown, flying.Count);
        }
        if (score == 5) TapAfterFiveStars();
        Assert.Equal((10, 0, false), (flown, leftAtEnd, Effects.IsAnimating));
    }

    [Fact]
    public void What_a_garden_won_counts_once_for_whoever_goes_on_meanwhile()
    {
        var data = Result(4.6f);
        data.Rewards = [new(Table.Currency, Currency.Diamonds, 100)];
        Effects.PlayResultsAnimation(data);
        Frames(60);
        EventManager.Invoke(EngineEvent.OnScreenChanging);
        page.ActiveSelf = false;
        var purse = Templates.Parse("""<Object><CurrencyButton target="currencyButton" raised="CurrencyButton"/></Object>""")!
            .Copy(canvas.Layers.Screens.Object).Below<CurrencyButton>()!;
        EventManager.Invoke(EngineEvent.OnScreenChanged);
        Frames(300);
        Assert.Equal(GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Diamonds), purse.DiamondCount);
    }

    [Fact]
    public void A_tap_shows_the_whole_result_at_once()
    {
        bool isOver = false;
        Effects.PlayResultsAnimation(Result(5), () => isOver = true);
        Frames(60);
        Finger.Tap(new System.Numerics.Vector2(375, 100));
        Frames(60);
        Assert.True(isOver);
        Assert.All(Bar.Stars, static star => Assert.Equal(1, star.Amount));
        Assert.Equal(1, page.Find("shareButton")!.LocalScale.X, 0.01f);
        Assert.False(Effects.Object.Below<EffectsLayerScreenDim>()!.BlockInput);
    }

    [Fact]
    public void A_title_flies_from_the_profiles_tab_to_its_place()
    {
        Templates.Parse("""
            <Object>
              <UITarget target="footerTab4" anchor="bottom right" size="150 140"/>
              <UITarget target="ProfileUserTitle" anchor="top" size="200 50" margin="0 300 0 0"/>
            </Object>
            """)!.Copy(canvas.Layers.Screens.Object);
        bool isOver = false;
        Effects.PlayTitleClaimAnimation(() => isOver = true);
        var banner = Effects.Object.Below<FlyUpBannerAnimation>()!.Object.Below<CanvasGroup>()!;
        var window = canvas.Layers.Rectangle.WorldArea;
        AnimationSheet.Take(canvas.Layers.Canvas, "title", () =>
        {
            Frames(6);
            Assert.InRange(banner.Rectangle.WorldArea.XMax, window.XMin, window.XMax);
        });
        Frames(120);
        Assert.Equal((true, false), (isOver, Effects.IsAnimating));
    }
}
