using Hollyrest;
using Stage;

public class GiftWindowTests : GameTest
{
    [Fact]
    public void The_week_lies_below_the_tree_or_beside_it_whatever_becomes_of_the_window()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        foreach (var (width, height, isBeside) in new[] { (750, 1624, false), (1600, 900, true), (480, 640, false), (1200, 900, true), (650, 1400, false) })
        {
            canvas.Layers.Canvas.OwnSize = (width, height);
            Frames(30);
            Rect window = popup.Rectangle.WorldArea, tree = popup.GiftTree.Rectangle.WorldArea;
            Assert.All(popup.Items.Select(static item => item.Rectangle.WorldArea), day =>
            {
                Assert.True(isBeside ? day.XMin > tree.XMax : day.YMax < tree.YMin, $"{day} lies over the tree at {tree}");
                Assert.True(window.Contains(day.Position) && window.Contains(day.Position + day.Size), $"{day} reaches out of {window}");
            });
        }
    }
}
