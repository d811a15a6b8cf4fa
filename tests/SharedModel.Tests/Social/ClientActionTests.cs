using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.PlayerXp.Actions;
using Kinloft.Common.Quests.Offline;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Social;

public class ClientActionTests
{
    const string Common = "0A027831" + "10E807" + "1D00002040";

    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    /// Fields of the base class are written twice: inside the field of the subtype, and again after it.
    public static TheoryData<ClientAction, string> Actions => new()
    {
        { new ClientAction(), Common },
        { new PlayerXpMigrateAction(), "9AEA300C" + Common + Common },
        { new ActivateQuestsClientAction { Keys = ["q"] }, "D2EA3010" + Common + "AA060171" + Common },
    };

    [Theory, MemberData(nameof(Actions))]
    public void Each_kind_travels_under_a_field_of_its_own(ClientAction action, string bytes)
    {
        (action.Id, action.Timestamp, action.SecondsSinceSessionStart) = ("x1", 1000, 2.5f);

        Assert.Equal(bytes, Convert.ToHexString(serializer.Serialize(action)));
    }

    [Fact]
    public void A_mixed_report_arrives_in_order_with_every_kind_intact()
    {
        ClientAction[] actions =
        [
            new TransactionClientAction { Adjustments = [new() { CommodityKey = "coins", Quantity = -5 }] },
            new ClientAction(),
            new ClaimQuestMilestoneClientAction { Key = "q", MilestoneKey = "m" },
        ];
        var read = serializer.Deserialize<ClientActionsRequest>(serializer.Serialize(new ClientActionsRequest { ClientActions = [.. actions] })).ClientActions!;

        Assert.Equal(actions.Select(action => (action.GetType(), action.Id)), read.Select(action => (action.GetType(), action.Id)));
        Assert.Equal(-5, ((TransactionClientAction)read[0]).Adjustments!.Single().Quantity);
        Assert.Equal("m", ((ClaimQuestMilestoneClientAction)read[2]).MilestoneKey);
    }

    [Fact]
    public void An_action_without_an_id_gets_one()
    {
        Assert.Matches("^[0-9a-f]{32}$", serializer.Deserialize<ClientAction>([]).Id);
        Assert.NotEqual(new ClientAction().Id, new ClientAction().Id);
    }
}
