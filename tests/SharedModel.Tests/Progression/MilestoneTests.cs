using Kinloft.Common;

namespace SharedModel.Tests.Progression;

public class MilestoneTests
{
    record Reward(int Value) : ICumulativeMilestone, IDiscreteMilestone
    {
        public int GetMilestoneValue() => Value;
    }

    static readonly Reward[] steps = [new(10), new(20), new(30)];
    static readonly Reward[] places = [new(60), new(10), new(30)];

    [Theory]
    [InlineData(5, 0, null, 10)]
    [InlineData(29, 1, 10, 20)]
    [InlineData(30, 2, 20, 30)]
    [InlineData(60, 3, 30, null)]
    public void Steps_are_reached_by_their_sum(int value, int reached, int? last, int? next)
    {
        Assert.Equal(steps[..reached], steps.GetAllReachedDiscreteMilestones(value));
        Assert.Equal(last, steps.GetLastReachedDiscreteMilestone(value)?.Value);
        Assert.Equal(next, steps.GetNextDiscreteMilestone(value)?.Value);
        Assert.Equal(steps[1..], steps.GetNewReachedDiscreteMilestones(10, 60));
    }

    [Fact]
    public void Places_count_in_their_own_order()
    {
        Assert.Equal([10, 30, 60], places.GetOrderedCumulativeMilestones().Select(place => place.Value));
        Assert.Equal(30, places.GetLastReachedCumulativeMilestone(45)?.Value);
        Assert.Null(places.GetNextCumulativeMilestone(60));
        Assert.Equal([30], places.GetNewReachedCumulativeMilestones(10, 59).Select(place => place.Value));
        Assert.Equal(2, places.GetNewReachedCumulativeMilestones(null, 30).Count);
        Assert.Equal(60, places.GetMaxValueFromCumulativeMilestones());
        Assert.Equal(-5, new[] { new Reward(-5) }.GetMaxValueFromCumulativeMilestones());
    }

    [Fact]
    public void One_kind_becomes_the_other()
    {
        Assert.Equal([10, 30, 60], steps.ToCumulativeMilestones((_, threshold) => threshold)!);
        Assert.Equal([10, 20, 30], places.ToDiscreteMilestones((_, step) => step)!);
        Assert.Null(Array.Empty<Reward>().ToCumulativeMilestones((_, threshold) => threshold));
    }
}
