using Hollyrest;
using Verrow.Common.CoopEvent;

public class CoopDataTests : GameTest
{
    [Fact]
    public void Teams_keep_their_places_and_those_without_members_are_empty()
    {
        var coop = new CoopData();
        coop.Set(new CoopProgressDto { Teams = [SampleTeam.Dto("1"), new() { Id = "2" }, SampleTeam.Dto("3"), SampleTeam.Dto("4")] });
        var (first, last) = (coop[0], coop[2]);
        Assert.Equal(["1", null, "3"], coop.Teams.Select(static team => team?.Id));
        coop.Set(new CoopProgressDto { Teams = [SampleTeam.Dto("1", theirs: 5), SampleTeam.Dto("2"), new()] });
        Assert.Same(first, coop[0]);
        Assert.Null(coop[2]);
        coop.Set(new CoopProgressDto { Teams = [SampleTeam.Dto("1"), SampleTeam.Dto("2"), SampleTeam.Dto("3")] });
        Assert.NotSame(last, coop[2]);
        Assert.True(coop is { TeamsAreFull: true, HasAnyProgress: false });
    }

    [Fact]
    public void Help_counts_once_whatever_comes_first()
    {
        var team = SampleTeam.Make("once", mine: 3, theirs: 10);
        Assert.Equal((GlobalData.UserId, SampleTeam.Partner), (team.MyUserProfile!.UserId, team.MyPartnerProfile!.UserId));
        var added = new CoopProgressEvent { UserId = SampleTeam.Partner, TeamId = "once", Amount = 4, Total = 14 };
        team.AddProgress(added);
        team.AddProgress(added);
        Assert.Equal(17, team.Progress);
        // A server may leave out the new total of an event.
        team.Help(2);
        Assert.Equal((19, 16), (team.Progress, team.PartnerUser!.Progress));
        team.AddProgress(new() { UserId = 5, Amount = 9 });
        Assert.Equal(19, team.Progress);
    }

    [Fact]
    public void An_answer_that_another_has_overtaken_takes_nothing_back()
    {
        var team = SampleTeam.Make("late", mine: 3, theirs: 4);
        team.Update(SampleTeam.Dto("late", mine: 10, theirs: 4, taken: 1));
        team.Help(2);
        team.Update(SampleTeam.Dto("late", mine: 5, theirs: 4));
        Assert.Equal((10, 6, 16, 1), (team.MyUser!.Progress, team.PartnerUser!.Progress, team.Progress, team.Level));
    }

    [Fact]
    public void What_a_partner_adds_while_the_game_is_closed_is_news_until_it_was_shown()
    {
        SampleTeam.Make("news", theirs: 10);
        var later = SampleTeam.Make("news", theirs: 25);
        Assert.Equal((true, 10), (later.HasPendingPartnerPopupTokens, later.LastPartnerProgressFeed));
        later.SaveLastProgressPopup();
        Assert.False(later.HasPendingPartnerPopupTokens);
        Assert.Equal((25, 10), (SampleTeam.Make("news", theirs: 25).LastPartnerProgressPopup, SampleTeam.Make("news", theirs: 25).LastPartnerProgressFeed));
    }
}
