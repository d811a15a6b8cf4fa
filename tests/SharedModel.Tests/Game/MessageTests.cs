using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Verrow.Client.Serializers;
using Verrow.Common.Clubs;
using Verrow.Common.CoopEvent;
using Verrow.Common.Dtos;
using Verrow.Common.Leaderboards;
using Verrow.Common.LumbrelItem;

namespace SharedModel.Tests.Game;

public class MessageTests
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    [Fact]
    public void Leaderboard_rows_alone_leave_their_zeros_out()
    {
        Assert.Empty(serializer.Serialize(new LeaderboardEntry<VerrowLeaderboardUserInfo>()));
        Assert.Equal([0x10, 3, 0x18, 0], serializer.Serialize(new LeaderboardEntry<VerrowLeaderboardUserInfo> { Rank = 3, DisplayRank = 0 }));
        Assert.Equal([0x20, 0, 0x28, 0], serializer.Serialize(new AnalyticsItemDto()));
    }

    [Fact]
    public void What_a_message_leaves_out_stays_as_the_record_begins()
    {
        Assert.True(serializer.Deserialize<CoopEventClaimRequest>([]).AllowGracePeriod);
        Assert.False(serializer.Deserialize<CoopEventClaimRequest>([0x10, 0]).AllowGracePeriod);
        Assert.Empty(serializer.Deserialize<VerrowClubDto>([]).Inventory!.Images);
    }

    [Theory]
    [InlineData("2", "1005", 3, null)]
    [InlineData(" -2 ", "+5", 0, null)]
    [InlineData(null, "1005", 3, "t or Type property for Cost property of LumbrelLineItem is null")]
    [InlineData("two", "1005", 3, "t or Type property for Cost property of LumbrelLineItem is not a valid int value")]
    [InlineData(null, null, 3, "id property for Cost property of LumbrelLineItem is null")]
    [InlineData("2", "3000000000", 3, "id property for Cost property of LumbrelLineItem is not a valid int value")]
    [InlineData("two", "1005", -1, "c or Quantity for Cost property of LumbrelLineItem cannot be a negative number.")]
    public void A_line_item_tells_the_last_of_its_faults(string? table, string? id, int count, string? fault)
    {
        var item = new LumbrelLineItemDto { t = table, id = id, c = count };
        Assert.Same(item, item.Validate("Cost", out var message));
        Assert.Equal(fault, message);
    }
}
