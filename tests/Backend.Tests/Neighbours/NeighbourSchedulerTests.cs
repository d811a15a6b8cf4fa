using Hollyrest.Backend.Calls;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;

public class NeighbourSchedulerTests : ServerTest
{
    const string Harvest = "bring honey", Answer = "say yes";

    int jars, answers;

    protected override void AddRoutes(IEndpointRouteBuilder server)
    {
        server.Scheduler.Add(Harvest, (_, _) => jars++);
        server.Scheduler.Add(Answer, (_, _) => answers++);
        server.Post("bees", static call =>
        {
            NeighbourScheduler.Plan(call, Harvest, Neighbour.All[0].Id, after: TimeSpan.FromDays(30));
            return Response.Success();
        });
        server.Post("question", static call =>
        {
            NeighbourScheduler.Plan(call, Answer, Neighbour.All[0].Id, after: TimeSpan.Zero);
            return Response.Success();
        });
    }

    [Fact]
    public void Whoever_was_away_for_days_is_answered_before_he_hears_of_them()
    {
        var guest = NewGuest();
        Assert.Null(guest.Post<StringResponse>("bees", null).Error);
        Server.Clock.Offset += TimeSpan.FromDays(6);
        Assert.Null(guest.Post<StringResponse>("question", null).Error);
        Assert.True(Server.NeighbourScheduler.RunNextAction(guest.PlayerId));
        Assert.Equal((1, 0), (answers, jars));
    }

    [Fact]
    public void What_is_planned_too_far_ahead_happens_after_four_days_and_not_at_the_next_start()
    {
        var guest = NewGuest();
        Assert.Null(guest.Post<StringResponse>("bees", null).Error);
        Assert.Equal(0, JarsAfter(TimeSpan.FromDays(3)));
        Assert.Equal(1, JarsAfter(TimeSpan.FromDays(1)));

        int JarsAfter(TimeSpan time)
        {
            Server.Clock.Offset += time;
            Assert.Null(guest.Post<OpenResponse>("device/open", new OpenRequest()).Error);
            while (Server.NeighbourScheduler.RunNextAction(guest.PlayerId)) { }
            return jars;
        }
    }
}
