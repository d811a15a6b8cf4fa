using System.Numerics;
using Hollyrest;
using Stage;

public class EndlessOfferTests : GameTest
{
    const string Arrow = "<EndlessOfferArrow size='40 40' rotation='-90'><Box field='animTransform' color='leaf'/></EndlessOfferArrow>";

    public sealed class Steps : Panel
    {
        public readonly Container List = null!;
        readonly Layout row = null!;

        public override void SetData(object? data)
        {
            base.SetData(data);
            List.ChildLayout = new ListLayout();
            List.PushList((int[])data!, row);
            List.RefreshLayouts();
            Get<EndlessOfferPopupAnim>()!.Set(hasData: true, isOneColumn: true);
        }
    }

    public sealed class Step : Layout, IEndlessOfferItem
    {
        public int Sheens { get; private set; }
        public bool CanClaim => Index == 0;
        public void AnimateSheen() => Sheens++;
    }

    public EndlessOfferTests() : base(
        ("Steps", $"""
            <Steps size='600 1000'>
              <With><EndlessOfferPopupAnim arrowsOneColumnRoot='#one' arrowsTwoColumnRoot='#two'/></With>
              <row><Step size='600 200'/></row>
              <ScrollView><With><Mask/></With><Container field='list container' anchor='top stretch'/></ScrollView>
              <Object name='one'>{Arrow}{Arrow}</Object>
              <Object name='two' active='false'>{Arrow}</Object>
            </Steps>
            """),
        ("Padlock", "<EndlessOfferLock/>"))
    { }

    [Fact]
    public void Steps_rise_one_after_the_other_and_then_arrows_lead_the_eye()
    {
        var popup = canvas.OpenPopup("Steps", new[] { 1, 2, 3, 4 })!.Get<Steps>()!;
        float[] Places() => [.. Enumerable.Range(0, 4).Select(i => popup.List.GetRect(i).Y)];
        Assert.Equal([1024, 1024, 1024, 1024], Places());
        var arrow = popup.Object.Below<EndlessOfferArrow>()!;
        Vector3 from = arrow.AnimTransform.Object.Position - arrow.Object.Position;
        Assert.True(from.Y < -100 && MathF.Abs(from.X) < 1, $"The arrow comes from {from}");
        Frames(4, seconds: 0.1);
        Assert.True(Places() is [< 1000, .., 1024], string.Join(' ', Places()));
        Frames(10, seconds: 0.1);
        Assert.Equal([0, 200, 400, 600], Places());

        float largest = 0;
        for (int i = 0; i < 20; i++)
        {
            Frames(1, seconds: 0.1);
            largest = MathF.Max(largest, popup.Object.AllBelow<EndlessOfferArrow>().Max(static arrow => arrow.AnimTransform.Object.LocalScale.X));
        }
        Assert.Equal(1.3f, largest, 0.1f);
        Assert.Equal([1, 0, 0, 0], popup.List.Instances.Select(static step => ((Step)step!).Sheens));
    }

    [Fact]
    public void A_stone_that_was_scrolled_away_leaves_nothing_behind_and_comes_back_under_the_frog()
    {
        var popup = canvas.OpenPopup<EndlessOfferPopup>(((Func<object>)Samples.For(nameof(EndlessOfferPopup))[0].Data!)())!;
        Frames(30, seconds: 0.1);
        var (scroll, stones) = (popup.Below<ScrollView>()!, popup.Below<Container>()!);
        scroll.NormalizedPosition = default;
        Frames(80, seconds: 0.1);
        Assert.Null(stones.Instances.First());
        scroll.NormalizedPosition = new(0, 1);
        Frames(2);
        Assert.True(popup.Find("frog")!.SiblingIndex > stones.Instances.First()!.Object.SiblingIndex);
    }

    [Fact]
    public void Where_the_way_begins_again_only_its_next_stone_is_open()
    {
        // The window is high enough to show all steps.
        (canvas.Layers.Canvas.ReferenceSize, canvas.Layers.Canvas.OwnSize) = (new(750, 1900), (750, 1900));
        var popup = canvas.OpenPopup<EndlessOfferPopup>(((Func<object>)Samples.For(nameof(EndlessOfferPopup)).Single(static one => one.Name == "begins again").Data!)())!;
        Frames(30, seconds: 0.1);
        var stones = popup.Below<Container>()!.Instances.OfType<EndlessOfferItemLayout>().ToList();
        Assert.Equal([true, false, false, false, false], stones.Select(static stone => stone.CanClaim));
    }

    [Fact]
    public void An_offer_has_as_many_steps_as_rewards_and_a_single_one_can_be_bought_again()
    {
        var steps = new RewardTrackData();
        steps.Set(new RewardTrackCMSData { Rewards = [[new(1, 2, 50)]] });
        var offer = new EndlessOfferData(new() { Enabled = true, End = Tollmere.Time.Now + 600 }, steps, null);
        Assert.True(offer is { Count: 1, IsAvailable: true });
        Assert.False(EndlessOfferManager.ShouldCallStatusAgain(new() { Progress = new() }, rewardIndex: 0, isOnlyStep: true));
    }

    [Fact]
    public void A_padlock_springs_open_above_everything_and_is_gone()
    {
        var padlock = Templates.Create("Padlock", canvas.Layers.Screens.Object)!.Get<EndlessOfferLock>()!;
        padlock.UnlockSequence();
        Frames(2, seconds: 0.05);
        Assert.Same(canvas.Layers.Effects.RaisedObjects, padlock.Object.Parent);
        Frames(20, seconds: 0.1);
        Assert.Equal(0, padlock.Object.Below<CanvasGroup>()!.Alpha);
        padlock.Clear();
        Assert.Equal((1, new Vector3(0.65f)), (padlock.Object.Below<CanvasGroup>()!.Alpha, padlock.Object.LocalScale));
    }

    [Fact]
    public void A_banner_that_the_feed_passes_becomes_an_icon_beside_its_title()
    {
        const float Edge = 300;
        var feed = new SceneObject("feed", canvas.Layers.Screens.Object) { LocalPosition = new(0, -40, 0) }.Add<Image>().Rectangle;
        feed.Size = new(650, 800);
        var header = Templates.Create("FeedHeaderLayout", feed.Object)!.Get<FeedHeaderLayout>()!;
        (header.Rectangle.Size, header.Rectangle.AnchoredPosition) = (new(650, 100), new(0, Edge + 50));
        var bar = new SceneObject("bar", canvas.Layers.Screens.Object);
        var banner = Templates.Create("EndlessOfferBannerLayout", feed.Object)!.Rectangle!;
        banner.Size = new(610, 200);
        var moving = banner.Object.Find("moving")!.Rectangle!;

        for (int passed = 0; passed <= 300; passed += 4)
        {
            banner.AnchoredPosition = new(0, Edge - 100 + passed);
            banner.Object.Get<EndlessOfferBannerAnimation>()!.Follow(feed, header, bar, index: 1);
            Assert.Equal(float.Lerp(610, 118, MathF.Min(1, passed / 100f)), moving.Width, 0.1f);
            if (passed == 0) Assert.Equal((610, 1, 0), Shown());
        }
        Assert.Equal((118, 0, 1), Shown());
        Assert.Equal(new(104, 344), feed.ToLocal(moving.WorldArea.Center));

        (float Width, float Card, float Icon) Shown() => (moving.Width, Alpha("large"), Alpha("small"));
        float Alpha(string view) => moving.Object.Find(view)!.Get<CanvasGroup>()!.Alpha;
    }

    [Fact]
    public void What_only_an_offer_has_says_so_for_a_moment()
    {
        var tile = Templates.Create("EndlessOfferRewardLayout", canvas.Layers.Screens.Object)!;
        tile.Get<EndlessOfferRewardLayout>()!.SetData(new Tollmere.Transactions.LineItem(1, 9, 1));
        var tag = tile.Get<ExclusiveTagAnimation>()!;
        CanvasGroup star = tile.Find("star")!.Get<CanvasGroup>()!, word = tile.Find("word")!.Get<CanvasGroup>()!;
        float[] Shown() => [star.Alpha, word.Alpha];
        tag.Show(true);
        tag.Play();
        Assert.Equal([1, 0], Shown());
        Frames(16, seconds: 0.1);
        Assert.Equal([0, 1], Shown());
        Frames(20, seconds: 0.1);
        Assert.Equal([1, 0], Shown());
    }
}
