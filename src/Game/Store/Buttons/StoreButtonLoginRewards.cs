using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Store button for the login rewards: shows the next reward, or the time until it can be claimed. A tap opens the popup with all rewards.
public class StoreButtonLoginRewards : StoreButton
{
    readonly LoginRewardItem item = null!;
    readonly List<Label> titleText = [];
    readonly Label subtitleText = null!, welcomeBackText = null!, timeTillNextReward = null!;
    readonly Rectangle activeLayout = null!, claimedLayout = null!;
    readonly Badge badge = null!;

    /// Grey picture of the gift box, shown once the day's reward is claimed.
    readonly ImageLoader gift = null!;
    readonly SaturationController saturationController = null!;

    /// Whether the progress was requested after the countdown had ended. Only the server decides when the next reward can be claimed.
    bool hasRequestedProgress;

    static LoginRewardManager? Manager => Engine.Get<LoginRewardManager>();
    static UserLoginRewardData? Daily => Manager?.DailyRewardData;
    static bool IsClaimable => Daily is { IsClaimable: true };

    float Height => (IsClaimable ? activeLayout : claimedLayout).Height;

    public override Vector2 GetSize() => base.GetSize() with { Y = Height };

    public override void SetData(object? data)
    {
        base.SetData(data);
        hasRequestedProgress = false;
        foreach (var label in titleText) label.Text = StringConstants.LoginRewards.PopupTitle;
        subtitleText.Text = StringConstants.LoginRewards.FreeDailyReward;
        gift.SetData(Images.GetImage(LoginRewardGiftBox.Big));
        saturationController.Saturation = 0;
    }

    public override void Refresh()
    {
        base.Refresh();
        (activeLayout.Object.ActiveSelf, claimedLayout.Object.ActiveSelf) = (IsClaimable, !IsClaimable);
        int waiting = new[] { Daily, Manager?.MonthlyRewardData }.Count(static track => track is { IsClaimable: true });
        badge.Set(waiting, hideAtZero: true);
        badge.SetActive(waiting > 0);
        if (IsClaimable) item.SetData(Daily!.NextReward);
        welcomeBackText.Text = NUFManager.GetFlag(SaveKeys.NUFFlags.ClaimedDailyReward, false)
            ? StringConstants.LoginRewards.StoreButtonSubtitleWelcomeBack
            : StringConstants.LoginRewards.StoreButtonSubtitleWelcome;
        if (Object.Above<Container>() is { } list && list.IsValidIndex(Index) && list.GetRect(Index) is var row && row.Height != Height)
            list.ModifyRect(Index, new(row.Position, row.Size with { Y = Height }));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Polled, since both a claim and newly fetched progress can change it.
        if (activeLayout.Object.ActiveSelf != IsClaimable) SetDirty();
        if (IsClaimable) return;
        long seconds = Daily?.SecondsTillNextGift ?? 0;
        timeTillNextReward.Text = seconds > 0 ? TextFormat.GetTimeShort(seconds) : "--";
        if (seconds <= 0 && !hasRequestedProgress) _ = FetchProgress();
    }

    async Task FetchProgress()
    {
        hasRequestedProgress = true;
        if (Manager is { } manager) await manager.FetchProgress();
        if (!this.Exists()) return;
        hasRequestedProgress = Daily is not { SecondsTillNextGift: > 0 };
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        gift.Clear();
    }

    public override void OnPressedHandler() => Manager?.ShowPopup(StoreItemData);
}
