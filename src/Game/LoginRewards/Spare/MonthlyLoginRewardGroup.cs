using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Panel for the monthly present, with its contents, its progress and a button that opens it.
public class MonthlyLoginRewardGroup : Layout
{
    readonly Label title = null!;
    readonly Button selectButton = null!;
    readonly MonthlyLoginProgressBar progressBar = null!;
    readonly Row container = null!;
    readonly MonthlyLoginRewardItem itemLayout = null!;

    LoginRewardPopupData? data;

    /// The monthly present can be opened only after today's gift has been claimed.
    bool CanOpen => data is { Monthly.IsClaimable: true, Daily.IsClaimable: false };

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        progressBar.SetData(this.data.Monthly);
        CreateUtils.Fill(container, itemLayout, this.data.Monthly.RewardTrackData.GetRewards(0) ?? []);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        title.Text = string.Format(LoginRewards.ClaimRewardsToEarn, data.Monthly.RewardTrackData.MaxRequiredValue);
        selectButton.SetActive(CanOpen);
        progressBar.SetActive(!CanOpen && !data.Monthly.IsCompleted);
    }

    public void OnSelectPressed() => _ = Busy.While(selectButton, Open());

    async Task Open()
    {
        try
        {
            if (Engine.Get<LoginRewardManager>() is not { } manager || await manager.ClaimMonthly() is not { Count: > 0 } rewards) return;
            CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(new RewardInfoPopup.Data(LoginRewards.MonthlyRewardPopupTitle, "", rewards, Rewarded: true));
            if (this.Exists() && manager.MonthlyRewardData is { } monthly) SetData(data! with { Monthly = monthly });
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public void OnLayoutPressed()
    {
        var rewards = data?.Monthly.RewardTrackData.GetRewards(0) ?? [];
        CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(new RewardInfoPopup.Data(LoginRewards.ItemsInThisReward, "", rewards));
    }
}
