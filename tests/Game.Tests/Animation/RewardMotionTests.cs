using System.Numerics;
using Hollyrest;
using Stage;

/// Tests animations of rewards that are earned or claimed.
public class RewardMotionTests : StageTest
{
    readonly Canvas canvas;

    public RewardMotionTests() => canvas = Canvas.Create();

    T Make<T>(string markup) where T : Component => Templates.Parse(markup)!.Copy(canvas.Object).Below<T>(inactive: true)!;

    [Fact]
    public void A_claimed_pill_shows_its_check_mark_and_is_as_it_was()
    {
        var claim = Make<PillClaimAnimation>("""
            <PillClaimAnimation firstSequenceDuration="0.1" secondSequenceDuration="0.2"
                thirdSequenceDelay="0.1" thirdSequenceDuration="0.2" fourthSequenceDuration="0.3">
              <Box field="pillTransform shadow"><With><ProceduralImageShadow effectColor="#FF4400FF" effectDistance="0 -4" softness="14"/></With></Box>
              <Label field="labelTransform labelCanvasGroup" text="Claim"><With><CanvasGroup/></With></Label>
              <Icon field="checkTransform checkCanvasGroup" kind="Check"><With><CanvasGroup/></With></Icon>
            </PillClaimAnimation>
            """);
        string Look() => string.Join(' ', claim.Object.Children.Select(static one =>
        {
            var shadow = one.Get<ProceduralImageShadow>();
            return $"{one.LocalScale:0.00} {one.Get<CanvasGroup>()?.Alpha:0.00} {shadow?.EffectColor} {shadow?.Softness}";
        }));
        claim.Clear();
        string before = Look();
        Assert.Equal(1.9, claim.FullSequence().TotalDuration, 0.001);
        Frames(60);
        Assert.Equal((1, 0), (claim.Object.Find("checkTransform")!.Get<CanvasGroup>()!.Alpha, claim.Object.Find("labelTransform")!.Get<CanvasGroup>()!.Alpha));
        Assert.Equal(Color.Parse("#FF4400AA"), claim.Object.Below<ProceduralImageShadow>()!.EffectColor);
        Frames(60);
        claim.Object.Find("checkTransform")!.LocalScale = Vector3.Zero;
        Assert.Equal(before, Look());
    }

    [Fact]
    public void A_purse_counts_up_in_steps_and_loses_nothing_when_more_comes_in()
    {
        var page = Templates.Create("MotionPage", canvas.Object)!;
        var (count, purse) = (page.Below<CurrencyButtonAnimation>()!, page.Below<MotionPageCurrencyCounts>()!);
        count.NumberOfIncreases = 4;
        List<long> shown = [];
        count.CoinNumberSequence(103);
        for (int frame = 0; frame < 70; frame++)
        {
            shown.Add(purse.CoinCount);
            Frames(1);
        }
        Assert.Equal([1000, 1025, 1050, 1075, 1103], shown.Distinct());
        count.CoinSequence(100);
        Frames(20);
        count.CoinSequence(47);
        Frames(200);
        Assert.Equal(1250, purse.CoinCount);
        Assert.Equal("iconContainer", page.Find("animatedIconTransform")!.Parent!.Name);
        count.CoinNumberSequence(-250);
        Frames(70);
        Assert.Equal(1000, purse.CoinCount);
    }

    [Fact]
    public void The_daily_reward_closes_up_in_its_list_and_opens_again()
    {
        var scroll = Templates.Parse("<ScrollView size='600 1000'><Container anchor='top stretch'/></ScrollView>")!.Copy(canvas.Object);
        var list = scroll.Below<Container>()!;
        list.PushList("ab", Templates.Parse("""
            <Layout name="reward" size="600 300">
              <With>
                <DailyRewardCollapseAnimation duration="0.5" storeButtonDailyReward="#reward" activeLayout="#active" claimedLayout="#claimed">
                  <transformingContent><DailyRewardRTPair activeRT="#gift" claimedRT="#small"/></transformingContent>
                </DailyRewardCollapseAnimation>
              </With>
              <Object name="active" size="600 300"/>
              <Object name="claimed" size="600 100"><Object name="small" size="40 40" position="-200 0"/></Object>
              <Image name="gift" size="200 200" position="0 20"/>
              <Image field="appearingContent"><With><CanvasGroup/></With></Image>
            </Layout>
            """)!.Get<Layout>());
        Loop.Step();
        var row = list.GetInstance(0)!.Object;
        var (collapse, gift) = (row.Get<DailyRewardCollapseAnimation>()!, row.Find("gift")!);
        var open = RTState.Of(gift.Rectangle!);
        collapse.Play();
        Frames(10);
        collapse.Set(false);
        Assert.True(collapse.IsAnimating);
        Frames(40);
        Assert.Equal((new(-200, 0, 0), new Vector2(40), 100, 1),
            (gift.LocalPosition, gift.Rectangle!.Size, list.GetRect(1).Y, row.Below<CanvasGroup>()!.Alpha));
        // The second Play reverses the first before it has ended.
        collapse.Play();
        Frames(10);
        collapse.Play();
        Frames(60);
        Assert.Equal((100, 400), (list.GetRect(1).Y, list.Size));
        collapse.Set(false);
        Assert.Equal((open, 300, 600), (RTState.Of(gift.Rectangle!), list.GetRect(1).Y, list.Size));
    }

    [Fact]
    public void A_notice_comes_once_and_leaves_by_itself_but_waits_for_the_tutorial()
    {
        var notice = Make<CurrencyEarnedNotificationAnimation>("""
            <CurrencyEarnedNotificationAnimation positionAnim="#place" colorAnim="#color" scaleAnim="#scale" delayAfterOpenColorScale="1">
              <Object name="in" position="0 80"/><Object name="out"/>
              <ToggleTransformAnim name="place" open="#in" close="#out"/>
              <ToggleScaleAnim name="scale" open="2 2 2" close="1 1 1">
                <Image name="color" field="rectTransform"><With><ToggleColorAnim graphic="#color" open="#00FF00" close="#FFFFFF"/></With></Image>
              </ToggleScaleAnim>
            </CurrencyEarnedNotificationAnimation>
            """);
        int left = 0;
        notice.Set(false);
        notice.OnCloseAnimationStart = () => left++;
        notice.Play();
        Frames(60);
        notice.Play();
        Assert.Equal((new(0, 80), true, Color.Parse("#00FF00")), (notice.GetOffsetPosition(), notice.IsOpen, notice.Object.Find("color")!.Get<Image>()!.Color));
        Frames(180);
        Assert.Equal((Vector2.Zero, false, 1), (notice.GetOffsetPosition(), notice.IsAnimating, left));
        CurrencyEarnedNotificationAnimation.IsNUF = static () => true;
        notice.Play();
        Frames(240);
        Assert.Equal((new(0, 80), false), (notice.GetOffsetPosition(), notice.IsAnimating));
        notice.CleanUpNuf();
        Frames(60);
        Assert.Equal(Vector2.Zero, notice.GetOffsetPosition());
    }

    [Fact]
    public void Texts_roll_over_and_the_newest_always_shows_in_the_end()
    {
        var roll = Make<TextRolloverAnimation>("""
            <TextRolloverAnimation runtime="0.5" slideInOffset="40">
              <Object field="transformToAnimate" position="0 7"><Label field="defaultLabel" text="1"/><Label field="slideLabel"/></Object>
            </TextRolloverAnimation>
            """);
        var moved = roll.Object.Find("transformToAnimate")!.Rectangle!;
        Label shown = roll.Object.Find("defaultLabel")!.Get<Label>()!, leaving = roll.Object.Find("slideLabel")!.Get<Label>()!;
        roll.PlayTextRollover("2");
        Assert.Equal(("2", "1", 47), (shown.Text, leaving.Text, moved.AnchoredPosition.Y));
        Frames(40);
        Assert.Equal(7, moved.AnchoredPosition.Y);
        roll.PlayTextRollover("3", 1);
        Frames(10);
        Assert.Equal("2", shown.Text);
        roll.Object.ActiveSelf = false;
        Assert.Equal("3", shown.Text);
        roll.PlayTextRollover("4");
        Assert.Equal(("4", 7), (shown.Text, moved.AnchoredPosition.Y));
    }

    [Fact]
    public void Dots_follow_whatever_the_label_says()
    {
        var dots = Make<TextEllipsisAnimation>("<TextEllipsisAnimation delayInMs='100'><Label field='label' text='Saving'/></TextEllipsisAnimation>");
        var label = dots.Object.Below<Label>()!;
        var seen = new List<string>();
        for (int i = 0; i < 6; i++)
        {
            dots.Play();
            seen.Add(label.Text);
            Frames(7);
        }
        Assert.Equal(["Saving.", "Saving..", "Saving...", "Saving", "Saving", "Saving."], seen);
        label.Text = "Sending";
        Frames(1);
        Assert.StartsWith("Sending.", label.Text);
        dots.Stop();
        Assert.Equal("Sending", label.Text);
    }
}
