using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// The next gift for coming back, or how long it takes until then. A tap shows all of them.
public class StoreButtonLoginRewards : StoreButton
{
    readonly LoginRewardItem item = null!;
    readonly List<Label> titleText = [];
    readonly Label subtitleText = null!, welcomeBackText = null!, timeTillNextReward = null!;
    readonly Rectangle activeLayout = null!, claimedLayout = null!;
    readonly Badge badge = null!;

    /// Grey once the day's gift is taken.
    readonly ImageLoader gift = null!;
    readonly SaturationController saturationController = null!;

    /// The server says when the next one is there, and is asked once for each time.
    bool hasAsked;

    static LoginRewardManager? Manager => Engine.Get<LoginRewardManager>();
    static UserLoginRewardData? Daily => Manager?.DailyRewardData;
    static bool IsClaimable => Daily is { IsClaimable: true };

    float Height => (IsClaimable ? activeLayout : claimedLayout).Height;

    public override Vector2 GetSize() => base.GetSize() with { Y = Height };

    public override void SetData(object? data)
    {
        base.SetData(data);
        hasAsked = false;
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
        // Claiming and asking may cross.
        if (activeLayout.Object.ActiveSelf != IsClaimable) SetDirty();
        if (IsClaimable) return;
        long seconds = Daily?.SecondsTillNextGift ?? 0;
        timeTillNextReward.Text = seconds > 0 ? TextFormat.GetTimeShort(seconds) : "--";
        if (seconds <= 0 && !hasAsked) _ = FetchProgress();
    }

    async Task FetchProgress()
    {
        hasAsked = true;
        if (Manager is { } manager) await manager.FetchProgress();
        if (!this.Exists()) return;
        hasAsked = Daily is not { SecondsTillNextGift: > 0 };
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        gift.Clear();
    }

    public override void OnPressedHandler() => Manager?.ShowPopup(StoreItemData);
}
