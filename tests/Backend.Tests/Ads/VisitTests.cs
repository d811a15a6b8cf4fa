using Hollyrest.Backend.Content;
using Verrow.Common.Ads;

public class VisitTests : ServerTest
{
    [Fact]
    public void Neighbours_show_gardens_in_which_nothing_is_missing()
    {
        var guest = NewGuest();
        List<VisitResponse> visits = [.. Enumerable.Range(0, 20).Select(_ => guest.Get<VisitResponse>("ads/visit").Data!)];
        Assert.All(visits, static visit => Assert.DoesNotContain("2_0", visit.Garden!.Items!));
        Assert.All(visits, static visit => Assert.True(visit.Garden!.Score >= 4 && visit.Neighbour!.Id > 0));
        Assert.True(visits.DistinctBy(static visit => visit.Garden!.EntryId).Count() > 10);
    }

    [Fact]
    public void Every_garden_has_something_to_say_in_every_language()
    {
        foreach (var setting in Setting.All)
            for (int line = 0; line < 3; line++)
                Assert.All(SharedModel.GameText.Languages, language => Assert.InRange(Words.Of("visit " + setting.Garden, line)[language].Length, 15, 110));
    }
}
