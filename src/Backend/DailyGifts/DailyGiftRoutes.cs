using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Stage;
using Verrow.Common;
using Verrow.Common.Infrastructure;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.DailyGifts;

/// Routes for the daily gift, and for the big present after thirty of them.
static class DailyGiftRoutes
{
    public static void MapDailyGifts(this IEndpointRouteBuilder server)
    {
        GiftCalendar.Prepare(server.Data);
        server.Get("login-rewards/status",
            static call =>
                Response.Success(new UserLoginRewardsStatusDto { ProgressStatus = [new GiftCalendar(call).Daily, new GiftCalendar(call).Monthly] }));
        server.Post<UserLoginRewardsClaimRequest>("login-rewards/claim", Claim);
        if (!Product.IsDebugBuild) return;

        server.Post<TrackProgressAdjustRequest>("login-rewards/debug-set", static (call, request) =>
        {
            var gifts = new GiftCalendar(call);
            if (request.TrackIds?.Contains(RewardTrack.DailyGifts.Id) == true) gifts.ReplaceGifts(request.Progress, gifts.GiftsTowardsPresent);
            if (request.TrackIds?.Contains(RewardTrack.BigPresent.Id) == true) gifts.ReplaceGifts(gifts.GiftsThisWeek, request.Progress);
            return Response.Success(new UserLoginRewardsStatusDto { ProgressStatus = [gifts.Daily, gifts.Monthly] });
        });
        server.Post<TrackSetDateRequest>("login-rewards/debug-set/date", MoveDate);
    }

    static Response<UserLoginRewardsAdjustDateResponse> MoveDate(Call call, TrackSetDateRequest request)
    {
        var gifts = new GiftCalendar(call);
        bool isDaily = request.TrackId == RewardTrack.DailyGifts.Id;
        if (!isDaily && request.TrackId != RewardTrack.BigPresent.Id) return VerrowErrors.LoginRewards.TrackNotPartOfLoginRewards;
        var latest = gifts.Move(isDaily, TimeSpan.FromSeconds(request.SecondsOffset));
        return new UserLoginRewardsAdjustDateResponse { ProgressStatus = (isDaily ? gifts.Daily : gifts.Monthly).Progress, ModifiedDate = latest };
    }

    static Response<UserLoginRewardsClaimResponse> Claim(Call call, UserLoginRewardsClaimRequest request)
    {
        var gifts = new GiftCalendar(call);
        bool isDaily = request.TrackId == RewardTrack.DailyGifts.Id;
        if (!isDaily && request.TrackId != RewardTrack.BigPresent.Id) return VerrowErrors.LoginRewards.TrackNotPartOfLoginRewards;
        var status = isDaily ? gifts.Daily : gifts.Monthly;
        int next = status.Progress!.NextReward;
        if (request.RewardIndex < next) return VerrowErrors.RewardsTrack.RewardAlreadyClaimed;
        if (!status.Claimable) return VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked;
        if (request.RewardIndex > next) return VerrowErrors.RewardsTrack.InvalidRewardIndex;

        var change = Holdings.Of(call).Change(
            new(isDaily ? VerrowLedgerEntryType.GiftingTreeDailyReward : VerrowLedgerEntryType.GiftingTree30DayLoginReward),
            (isDaily ? RewardTrack.DailyGifts : RewardTrack.BigPresent).Steps[next].Rewards);
        if (change is not { Data: { } given }) return change.Error!;
        if (isDaily)
        {
            gifts.Fetch();
            AchievementTracker.Advance(call, AchievementTypes.DailyGiftCollections);
        }
        else gifts.Open();
        status = isDaily ? gifts.Daily : gifts.Monthly;
        return new UserLoginRewardsClaimResponse { Progress = status.Progress, InventoryStatus = given.ToInventoryResponse(), Status = status };
    }
}
