using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Objectives;

public sealed class ObjectiveServiceTests : PlayerTest
{
    static readonly CommodityObjective fivePots = new() { Id = "own", CommodityKey = "pots", RequiredValue = 5 };
    static readonly ActiveCommodityObjective threeCoins = new() { Id = "gain", CommodityKey = "coins", RequiredValue = 3 };

    readonly ObjectiveService objectives = new();
    readonly Quest quest = new();

    public ObjectiveServiceTests()
    {
        objectives.RegisterKinloftHandlers();
        objectives.RegisterKinloftHandlers();
        objectives.RegisterObjectiveTracker(quest);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 4)]
    [InlineData(null, null)]
    public void What_is_not_known_is_neither_done_nor_undone(bool? verdict, int? pots)
    {
        if (pots is { } count) Inventory.UpdateEntireInventoryLocally(Owned(("pots", count)));
        Assert.Equal((verdict, pots), (objectives.TryEvaluateObjectiveComplete(fivePots), objectives.TryGetObjectiveProgress(fivePots)));
        Assert.Equal(verdict, objectives.TryEvaluateObjectivesComplete([fivePots]));
        Assert.False(objectives.TryEvaluateObjectivesComplete([fivePots, new UnknownObjective()]));

        bool? answer = null;
        objectives.EvaluateObjectiveComplete(fivePots, complete => answer = complete, loadState: false);
        Until(() => answer is not null, 0.1);
        Assert.Equal(verdict == true, answer);
    }

    [Fact]
    public void Who_waits_for_the_state_gets_the_answer_once_it_is_there()
    {
        Dictionary<string, int>? progress = null;
        objectives.GetObjectivesProgress([fivePots, new UnknownObjective { Id = "?" }], all => progress = all, loadState: false);
        Inventory.UpdateEntireInventoryLocally(Owned(("pots", 4)));
        Until(() => progress is not null, 0.1);
        Assert.Equal(new() { ["own"] = 4, ["?"] = 0 }, progress);
    }

    [Fact]
    public void Each_gain_counts_once_and_a_loss_takes_nothing_back()
    {
        Answers["POST inventory/adjust"] = body => Response.Success(new InventoryTransactionResponse
        {
            Inventory = Owned(("coins", 13)),
            Adjustments = new() { Adjustments = [new() { CommodityKey = "coins", Quantity = Read<CommodityCreditRequest>(body).Quantity }] },
        });
        Inventory.UpdateEntireInventoryLocally(Owned(("coins", 10), ("pots", 1)));
        Assert.Empty(quest.Gains);

        Inventory.AdjustInventoryLocally("coins", 2);
        Inventory.AdjustInventoryLocally("coins", -1);
        Inventory.AdjustInventoryLocally("pots", 5);
        Assert.Equal([2], quest.Gains);

        NetworkService.QueueNetworkRequest(Inventory.AdjustInventory("coins", 3, null, null, NetworkRequestPriority.High, partOfInventoryBatch: false));
        Until(() => quest.Gains.Count > 1);
        UntilQuiet();
        Assert.Equal([2, 3], quest.Gains);
    }

    sealed class Quest : IObjectiveTracker, IObjectiveContainer
    {
        public List<int> Gains { get; } = [];

        public string Key => "quest";
        public IEnumerable<Objective> Objectives => [fivePots, threeCoins];

        public IEnumerable<IObjectiveContainer> GetContainersWithObjectives<T>() where T : Objective => [this];
        public void TrackObjectiveProgress<T>(IReadOnlyList<ObjectiveUpdate> updates) where T : Objective =>
            Gains.AddRange(updates.Select(update => update.Amount));
        public void OnObjectiveChange<T>() where T : Objective { }
        public object? GetObjectivesState(string context) => null;
    }
}
