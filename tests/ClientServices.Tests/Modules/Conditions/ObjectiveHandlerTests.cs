using Kinloft.Client.Services;
using Kinloft.Common.Objectives;

public class ObjectiveHandlerTests
{
    [Fact]
    public void An_objective_is_complete_once_its_value_is_reached()
    {
        IObjectiveHandler handler = new Pots(5);

        Assert.True(handler.IsComplete(new CommodityObjective { RequiredValue = 5 }));
        Assert.False(handler.IsComplete(new CommodityObjective { RequiredValue = 6 }));
        Assert.Throws<InvalidCastException>(() => handler.IsComplete(new QuestGroupCompletedObjective()));
        Assert.False(handler.TryLoadState().MoveNext());
    }

    [Fact]
    public void Only_handlers_that_know_the_state_see_it()
    {
        IActiveObjectiveHandler letters = new Letters(), newLetters = new NewLetters();
        var objective = new ActiveCommodityObjective();

        Assert.Equal(4, letters.ShouldTrack(objective, "seed", "se"));
        Assert.Equal(2, newLetters.ShouldTrack(objective, "seed", "se"));
        Assert.Equal(4, newLetters.ShouldTrack(objective, "seed"));
        Assert.Empty(newLetters.GetObjectiveStateChanges(objective, "seed", "se"));
    }

    class Pots(int owned) : ObjectiveHandler<CommodityObjective>
    {
        public override bool IsStateReady => true;
        public override int GetProgress(CommodityObjective objective) => owned;
    }

    class Letters : ActiveObjectiveHandler<ActiveCommodityObjective, string>
    {
        public override int ShouldTrack(ActiveCommodityObjective objective, string? evt) => evt!.Length;
    }

    class NewLetters : ActiveObjectiveHandler<ActiveCommodityObjective, string, string>
    {
        public override int ShouldTrack(ActiveCommodityObjective objective, string? evt, string? state) => evt!.Length - (state?.Length ?? 0);
    }
}
