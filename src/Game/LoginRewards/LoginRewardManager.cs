using Kinloft.Common;
using Verrow.Common.LoginRewards;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows what the player gets for coming back, day after day. Without the feature it asks nobody, and there is nothing.
public class LoginRewardManager : Component
{
    /// The tutorial's flag of whoever has had one.
    public const string ClaimedDailyReward = "claimedDailyReward";

    bool checkForSecondRewardPopup;

    public UserLoginRewardData? DailyRewardData { get; internal set; }
    public UserLoginRewardData? MonthlyRewardData { get; internal set; }

    public override void OnCreate() => _ = FetchProgress();

    public async Task FetchProgress()
    {
        if (Configs.LoginRewards.UseGiftingTree) await this.Ask(LoginRewardServices.GetStatus, Take);
    }

    void Take(Response<UserLoginRewardsStatusDto> answer)
    {
        if (answer.Data?.ProgressStatus is not { } tracks) return;
        (DailyRewardData, MonthlyRewardData) = (Track(0), Track(1));
        if (DailyRewardData is { RewardTrackData.Progress: > 0 }) NUFManager.SaveFlag(ClaimedDailyReward, true);
        Engine.Get<StoreManager>()?.UpdateDailyRewardBadgeStatus();

        UserLoginRewardData? Track(int index) => tracks.ElementAtOrDefault(index) is { } track ? new(track, GlobalData.GameData?.RewardTracks[track.Progress?.TrackId ?? 0]) : null;
    }

    /// For whoever has just closed what showed a gift: trees and boxes of seeds among it have something of their own to show.
    public void TryShowNextRewardPopup()
    {
        if (!checkForSecondRewardPopup) return;
        checkForSecondRewardPopup = false;
        _ = Engine.Get<OTPManager>()?.UpdateTrees();
        _ = Engine.Get<NurtureSeedPackBoxManager>()?.TryOpenSeedPackBoxes();
    }

    public void ShowPopup(StoreItemData? item, float delay = 0, bool slowOpen = false)
    {
        if (DailyRewardData is { } daily && MonthlyRewardData is { } monthly) Engine.Get<CanvasManager>()?.PushPopup("LoginRewardPopup", new LoginRewardPopupData(daily, monthly, item, delay, slowOpen));
    }
}
