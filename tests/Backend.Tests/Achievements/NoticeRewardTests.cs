using Verrow.Common.Achievements;
using Verrow.Common.Inventory;
using Verrow.Common.Notifications;

public class NoticeRewardTests : ServerTest
{
    [Fact]
    public void The_first_yes_to_notices_is_paid_once()
    {
        var guest = NewGuest();
        Assert.NotNull(Claim().Error);
        for (int i = 0; i < 2; i++)
            Assert.Null(
                guest.Post<VerrowInventoryResponse>("verrow-notifications/enable", new NotificationsRequest { ReferenceType = "SettingsPopup" }).Error);
        Assert.True(Claim().Data!.ProgressStatus!.IsFinished);
        Assert.NotNull(Claim().Error);

        Kinloft.Common.Response<AchievementRewardsResponse> Claim() =>
            guest.Post<AchievementRewardsResponse>("achievements/claim", new AchievementRewardsRequest { AchievementId = "1005" });
    }
}
