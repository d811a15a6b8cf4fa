using Hollyrest;
using Stage;

public class TopLooksTests : GameTest
{
    [Fact]
    public void Gardens_that_are_shown_anew_begin_with_the_first_also_while_a_page_turns()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Samples.FillAllManagers();
        object? looks = Samples.For(nameof(TopLooksSection))[0].Data;
        var section = Templates.Create(nameof(TopLooksSection), canvas.Layers.Screens.Object)!;
        section.Get<TopLooksSection>()!.SetData(looks);
        Frames(60 * 5 + 20);
        var pages = section.Below<ScrollView>()!.Content;
        Assert.NotEqual(0, pages.AnchoredPosition.X);
        section.Get<TopLooksSection>()!.SetData(looks);
        Frames(60);
        Assert.Equal(0, pages.AnchoredPosition.X);
    }
}
