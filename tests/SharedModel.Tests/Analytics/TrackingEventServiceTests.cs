using Kinloft.Common.Analytics;

namespace SharedModel.Tests.Analytics;

public class TrackingEventServiceTests
{
    class Planted : AnalyticsEvent
    {
        public override string EventName => "planted";
        public override void ToEventSpec(Dictionary<string, object?> values) => values["user"] = UserId;
    }

    class RosePlanted : Planted;

    [Fact]
    public void Whoever_asks_for_a_class_hears_of_those_that_derive_from_it()
    {
        var heard = new List<string>();
        var service = new TrackingEventService();
        service.Subscribe<Planted>(_ => heard.Add("planted"));
        service.Subscribe<RosePlanted>(_ =>
        {
            heard.Add("rose");
            service.Subscribe<RosePlanted>(_ => heard.Add("late"));
        });

        new TrackingEventService().Publish(new Planted());
        new TrackingEventService().Publish(new RosePlanted());

        Assert.Equal(["planted", "planted", "rose", "late"], heard);
    }
}
