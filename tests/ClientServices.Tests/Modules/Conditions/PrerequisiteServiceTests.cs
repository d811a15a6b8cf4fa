using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Prerequisites;

public class PrerequisiteServiceTests : PlayerTest
{
    static readonly Prerequisite fiveCoins = new CommodityOwnedPrerequisite { CommodityKey = "coins", Quantity = 5 };
    static readonly Prerequisite sixCoins = new CommodityOwnedPrerequisite { CommodityKey = "coins", Quantity = 6 };
    static readonly Prerequisite unknown = new UnknownPrerequisite(), both = new AndPrerequisite();

    static PrerequisiteService Service => CommonServiceFactory.GetService<PrerequisiteService>();

    [Fact]
    public void All_have_to_be_met()
    {
        Assert.Null(Service.TryEvaluatePrerequisites([fiveCoins]));
        Assert.False(Service.TryEvaluatePrerequisites([fiveCoins, unknown]));

        Inventory.UpdateEntireInventoryLocally(Owned(("coins", 5)));

        Assert.True(Service.TryEvaluatePrerequisites([]));
        Assert.True(Service.TryEvaluatePrerequisites([fiveCoins]));
        Assert.False(Service.TryEvaluatePrerequisites([fiveCoins, sixCoins]));
        Assert.DoesNotContain("registered handler", Log);
        Assert.False(Service.TryEvaluatePrerequisites([fiveCoins, both]));
        Assert.Contains("Prerequisite of type AndPrerequisite does not have a registered handler", Log);
    }

    [Fact]
    public void What_is_missing_is_waited_for_and_then_asked_for()
    {
        int refreshes = 0;
        Answers["GET inventory/me/inventory"] = _ =>
        {
            refreshes++;
            return Response.Success(Owned(("coins", 5)));
        };
        var verdicts = new List<bool>();

        Service.EvaluatePrerequisites([fiveCoins], verdicts.Add, loadState: false);
        Until(() => verdicts.Count == 1, secondsAFrame: 0.5);
        Assert.Equal(0, refreshes);
        Service.EvaluatePrerequisites([fiveCoins, fiveCoins], verdicts.Add);
        Until(() => verdicts.Count == 2, secondsAFrame: 0.5);
        Service.EvaluatePrerequisites([fiveCoins, sixCoins], verdicts.Add);

        Assert.Equal([false, true, false], verdicts);
        Assert.Equal(1, refreshes);
    }
}
