using Hollyrest;
using Stage;

public class ItemInfoScrollTests : DesignTest
{
    [Fact]
    public void What_stands_in_a_garden_is_shown_in_its_order_without_gaps()
    {
        var strip = Templates.Create("ItemInfoScroll", canvas.Layers.Screens.Object)!.Get<ItemInfoScroll>()!;
        strip.Rectangle.Width = 686;
        Assert.Equal("daisy tulip", Show(Daisy, Tulip));
        Assert.Equal("oak daisy rose", Show(Oak, 0, Daisy, Rose));
        Assert.True(strip.IsVisible);
        strip.Object.Below<ToggleAlpha>()!.Set(false);
        Assert.Equal((false, 0f), (strip.IsVisible, strip.Object.Below<CanvasGroup>()!.Alpha));

        string Show(params int[] items)
        {
            strip.SetData(new EntryResultData { EntryId = $"{items.Length}", Items = [.. items] });
            Frames(2);
            var rows = strip.Object.AllBelow<ItemInfoLayout>().Where(static row => row.Object.IsActive);
            return string.Join(' ', rows.OrderBy(static row => row.Object.Position.X).Select(static row => row.Object.Below<Label>()!.Text));
        }
    }
}
