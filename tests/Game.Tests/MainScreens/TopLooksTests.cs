using System.Numerics;
using Hollyrest;
using Stage;

public class TopLooksTests : GameTest
{
    [Fact]
    public void A_quick_swipe_turns_one_page_and_from_the_last_one_they_turn_back()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Samples.FillAllManagers();
        var section = Templates.Create(nameof(TopLooksSection), canvas.Layers.Screens.Object)!;
        section.Get<TopLooksSection>()!.SetData(Samples.For(nameof(TopLooksSection))[0].Data);
        Frames(10);
        var pages = section.Find("pages")!.Get<ScrollView>()!.Content;
        var middle = Finger.Middle(section);
        foreach (int page in (int[])[1, 2])
        {
            // The drag ends nearer to the current page than to the next, so only its speed turns the page.
            Finger.Drag(middle, middle - new Vector2(120, 0), frames: 5);
            Frames(60);
            Assert.Equal(page, Page());
        }
        Frames(60 * 6);
        Assert.Equal(1, Page());

        float Page() => MathF.Round(-pages.AnchoredPosition.X / (section.Below<TopLooksItem>()!.Rectangle.Width + 24), 2);
    }

    [Fact]
    public void Gardens_that_are_shown_anew_begin_with_the_first_also_while_a_page_turns()
    {
        ImageLoader.Request = static (_, address, _) => SamplePictures.Load(address);
        Samples.FillAllManagers();
        var looks = (List<TopLooksItemData>)Samples.For(nameof(TopLooksSection))[0].Data!;
        var section = Templates.Create(nameof(TopLooksSection), canvas.Layers.Screens.Object)!;
        section.Get<TopLooksSection>()!.SetData(looks);
        Frames(60 * 5 + 20);
        var pages = section.Find("pages")!.Get<ScrollView>()!.Content;
        Assert.NotEqual(0, pages.AnchoredPosition.X);
        section.Get<TopLooksSection>()!.SetData(looks.ToList());
        Frames(60);
        Assert.Equal(0, pages.AnchoredPosition.X);
    }
}
