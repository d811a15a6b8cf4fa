using Hollyrest;
using Stage;

public class FeedHorizontalScrollTests : ChallengeTest
{
    [Fact]
    public void A_long_row_of_challenges_is_read_as_one_comes_to_its_end()
    {
        Write("assets", "path, localized DEFAULT 0", "id, path", "1, 'garden'");
        Content.Assets = new("assets", "assets", AssetData.Columns);
        for (int i = 0; i < 150; i++) Add(-1, 1);
        var row = Templates.Create("FeedHorizontalScroll", canvas.Layers.Screens.Object)!.Get<FeedHorizontalScroll>()!;
        row.Rectangle.Width = 686;
        var cards = row.Object.Below<Container>()!;
        var all = Content.Challenges.GetSelectStream($"id < 900");

        row.SetData(all);
        Frames(2);
        Assert.Equal(100, cards.Count);
        cards.Content.AnchoredPosition += new System.Numerics.Vector2(-cards.ContentSize.X + 1500, 0);
        Frames(2);
        Assert.Equal(150, cards.Count);
        Content.Challenges.CloseStream(all);
    }
}
