using System.Numerics;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Hands over a one-time reward, such as for allowing notifications or signing in.
public class IncentiveRewardsPopup : Panel<IncentiveRewardsPopupData>
{
    readonly Label titleLabel = null!, messageLabel = null!, earnedLabel = null!, pillLabel = null!;
    readonly Button claimPill = null!;

    /// The reward flies from here.
    readonly RewardPicture picture = null!;

    Vector3 Source => picture.Object.Position;

    bool IsAlive => this.Exists() && Engine.IsRunning;

    protected override void Take(IncentiveRewardsPopupData data)
    {
        (titleLabel.Text, messageLabel.Text, earnedLabel.Text, pillLabel.Text) =
            (data.TitleText, data.MessageText, data.EarnedText, data.PillText);
        if (data.Rewards is [var reward, ..]) picture.SetData(reward);
    }

    public override void OnEnable()
    {
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
        EventManager.Invoke(UIEvent.OnDisableWalletInput, this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        EventManager.Invoke(UIEvent.OnEnableWalletInput, this);
    }

    public void OnPillButtonPressed() => _ = Busy.While(claimPill, Claim());

    /// Completes after the reward animation, so that the button stays busy until then.
    Task Claim() => Shown switch
    {
        { AchievementItem: { } achievement } => ClaimAchievement(achievement),
        { Incentive: Incentives.EnabledNotifications or Incentives.FirstSignin } => FetchReward(),
        _ => Reject(),
    };

    static Task Reject()
    {
        EventManager.Invoke(NUFEvent.OptInNotificationRejected);
        return Task.CompletedTask;
    }

    async Task ClaimAchievement(AchievementItemData achievement)
    {
        if (Engine.Get<AchievementsManager>() is not { } achievements || await achievements.ClaimAchievement(achievement) is not { } answer || !IsAlive) return;
        await achievements.FetchAchievementProgress();
        if (!IsAlive) return;
        if (!answer.IsSuccess)
        {
            AchievementsManager.HandleClaimError(answer);
            // The error message is open above this popup, which closes after it.
            await Wait.While(() => IsAlive && CanvasManager.Instance is { ErrorPopupCount: > 0 });
            if (IsAlive) ClosePopup();
        }
        else if (StoreUtilities.ToLineItems(answer.Data?.InventoryStatus?.Adjustments?.Adjustments) is [var reward, ..] rewards)
        {
            await Fly((effects, landed) => effects.PlayCurrencyAnimation(reward, Source, landed, updateOtherCurrencies: true));
            await RewardOpener.Open(rewards);
        }
        else ClosePopup();
    }

    /// The server has already granted this reward, and fetching the wallet brings it into the game.
    async Task FetchReward()
    {
        var packed = RewardOpener.GetUnopened(GlobalData.UserData?.Inventory);
        bool isKnown = Engine.Get<UserManager>() is { } users && (await users.FetchWallet()).IsSuccess;
        if (!IsAlive) return;
        if (isKnown) await Fly((effects, landed) => effects.PlayCurrencyAnimation(Source, landed));
        else ClosePopup();
        await RewardOpener.OpenNew(GlobalData.UserData?.Inventory, packed);
    }

    async Task Fly(Action<EffectsLayerController, Action> play)
    {
        var landed = new TaskCompletionSource();
        if (EffectsLayerController.Controller is { } effects) play(effects, landed.SetResult);
        else landed.SetResult();
        await landed.Task;
        if (IsAlive) ClosePopup();
    }

    public void ClosePopup()
    {
        CloseOnceOnTop();
        EventManager.Invoke(UIEvent.OnIncentiveRewardsClosed);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
