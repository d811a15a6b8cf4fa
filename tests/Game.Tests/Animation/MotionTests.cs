using System.Numerics;
using Hollyrest;
using Stage;

public class MotionTests : GameTest
{
    public MotionTests() : base(("GiftPopup", """
        <Panel style="sheet">
          <Object field="hero" size="200 200" anchor="top" position="0 150" Sizing.ignored="true"/>
        </Panel>
        """)) { }

    [Fact]
    public void A_sheet_rises_from_below_the_window_and_sinks_back_with_what_reaches_out_of_it()
    {
        canvas.OpenPopup("GiftPopup");
        var sheet = canvas.TopPopup!;
        var hero = sheet.Find("hero")!.Rectangle!;
        Assert.True(Top() <= 1, "it begins out of sight");
        Frames(80);
        Assert.Equal((0, 1), (sheet.Rectangle!.WorldArea.YMin, hero.Object.LocalScale.X));
        Assert.True(hero.WorldArea.YMax > sheet.Rectangle.WorldArea.YMax);
        canvas.CloseCurrentPopup();
        float last = Top();
        while (sheet.IsActive) (last, _) = (Top(), Step());
        Assert.InRange(last, -50, 60);

        float Top() => MathF.Max(sheet.Rectangle!.WorldArea.YMax, hero.WorldArea.YMax);
        static int Step() { Frames(1); return 0; }
    }

    [Fact]
    public void Cards_rise_one_after_the_other_to_wherever_they_belong_by_then()
    {
        var column = Templates.Parse("""
            <Column anchor="top stretch" spacing="10"><With><RisingCards/></With>
              <Object size="100 100"/><Object size="100 100"/><Object size="100 100"/>
            </Column>
            """)!.Copy(canvas.Layers.Screens.Object);
        Frames(4);
        float[] below = [.. column.Children.Select(static (card, i) => -Y(card) - i * 110)];
        Assert.True(below[0] > 0 && below[0] < below[1] && below[1] < below[2] && below[2] <= 24, string.Join(" ", below));
        column.Children[0].Rectangle!.Height = 300;
        Frames(60);
        Assert.Equal([0, -310, -420], column.Children.Select(Y));
        Frames(1);
        Assert.Equal(-310, Y(column.Children[1]));

        static float Y(SceneObject card) => card.Rectangle!.AnchoredPosition.Y + (1 - card.Rectangle.Pivot.Y) * card.Rectangle.Height;
    }
}
