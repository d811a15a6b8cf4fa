using System.Numerics;
using Hollyrest;
using Stage;

public class EndlessOfferTests : GameTest
{
    const string Arrow = "<EndlessOfferArrow size='40 40'><Box field='animTransform' color='leaf'/></EndlessOfferArrow>";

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
        ("Padlock", "<EndlessOfferLock/>")) { }

    [Fact]
    public void Steps_rise_one_after_the_other_and_then_arrows_lead_the_eye()
    {
        var popup = canvas.OpenPopup("Steps", new[] { 1, 2, 3, 4 })!.Get<Steps>()!;
        float[] Places() => [.. Enumerable.Range(0, 4).Select(i => popup.List.GetRect(i).Y)];
        Assert.Equal([1024, 1024, 1024, 1024], Places());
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
}
