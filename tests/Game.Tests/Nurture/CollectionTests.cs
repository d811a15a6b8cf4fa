using Hollyrest;
using Stage;

public class CollectionTests : ContentTest
{
    /// Tiles are pooled: when the list is laid out again, one whose plant is hidden may be reused for another plant.
    [Fact]
    public void A_tile_whose_plant_was_looked_at_elsewhere_shows_the_next_one()
    {
        var tile = Templates.Create(nameof(NurtureThumbnailLayout), canvas.Layers.Screens.Object)!.Get<NurtureThumbnailLayout>()!;
        tile.SetData(new NurtureThumbnailLayout.Data { NurtureData = new() });
        int pictures = Pictures();
        tile.ShowThumbnail(false);
        Assert.NotEqual(pictures, Pictures());
        tile.Clear();
        tile.SetData(new NurtureThumbnailLayout.Data { NurtureData = new() });
        Assert.Equal(pictures, Pictures());

        int Pictures() => tile.Object.AllBelow<ImageLoader>().Count();
    }

    [Fact]
    public void A_packet_is_pressed_as_a_part_of_its_tile()
    {
        var tile = Templates.Create(nameof(NurtureThumbnailLayout), canvas.Layers.Screens.Object)!.Get<NurtureThumbnailLayout>()!;
        tile.SetData(new NurtureThumbnailLayout.Data { NurtureData = new() });
        tile.Object.AllBelow<SeedPackImageLayout>(inactive: true).Single().Object.ActiveSelf = true;
        Assert.True(Pointers.CanTap(tile.Object.Below<Button>()!.Object));
    }
}
