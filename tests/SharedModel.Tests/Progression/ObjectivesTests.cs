using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Kinloft.Common.Objectives;
using Verrow.Client.Serializers;

namespace SharedModel.Tests.Progression;

public class ObjectivesTests
{
    [Fact]
    public void An_objective_that_cant_be_read_spoils_none_of_the_others()
    {
        var serializer = new ProtobufSerializer(Serializers.Model);
        CommonServiceFactory.Register<ISerializer>(serializer);
        var sent = new ObjectivesDto
        {
            SerializedObjectives =
            [
                serializer.Serialize(new QuestGroupCompletedObjective { Group = "roses" }),
                [0xFF],
                [],
                serializer.Serialize(new CommodityObjective { RequiredValue = 5 }),
            ],
        };

        var read = serializer.Deserialize<ObjectivesDto>(serializer.Serialize(sent)).Objectives!;

        Type[] types = [typeof(QuestGroupCompletedObjective), typeof(UnknownObjective), typeof(UnknownObjective), typeof(CommodityObjective)];
        Assert.Equal(types, read.Select(one => one.GetType()));
        Assert.Equal([1, 0, 0, 5], read.Select(one => one.RequiredValue));
        Assert.Null(new ObjectivesDto().Objectives);
    }
}
