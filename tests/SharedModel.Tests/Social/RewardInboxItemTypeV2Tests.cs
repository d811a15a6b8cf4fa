using Kinloft.Common;

namespace SharedModel.Tests.Social;

public class RewardInboxItemTypeV2Tests
{
    [Fact]
    public void A_type_is_its_name()
    {
        Assert.True(new RewardInboxItemTypeV2("CommunityEvent") == RewardInboxItemTypeV2.CommunityEvent);
        Assert.True(new RewardInboxItemTypeV2("FromANewerServer") == new RewardInboxItemTypeV2("FromANewerServer"));
        Assert.False(new RewardInboxItemTypeV2("communityevent") == RewardInboxItemTypeV2.CommunityEvent);
        Assert.Equal(-1, new RewardInboxItemTypeV2().GetHashCode());
    }
}
