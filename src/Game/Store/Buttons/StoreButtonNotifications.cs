using System.Numerics;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Store button that offers a one-time reward for enabling notifications.
public class StoreButtonNotifications : Layout
{
    const float ScrollPadding = 30;
    const double CheckMarkSeconds = 2;

    readonly Label titleLabel = null!, subtitleLabel = null!;
    readonly List<Label> claimLabels = [];
    readonly LayoutPressHandler pressHandler = null!;
    readonly AutoScrollIntoView autoScroll = null!;
    readonly PillClaimAnimation pillClaimAnimation = null!;
    readonly Pill pricePill = null!;

    readonly Rectangle currencyRewardSource = null!;

    static PushNotificationManager? Notifications => Engine.Get<PushNotificationManager>();

    /// The reward, if the player has enabled notifications but hasn't claimed it yet.
    static AchievementItemData? Waiting => PushNotificationManager.FindReward() is { IsClaimable: true } reward ? reward : null;

    /// Whether the store shows this button. A player who agreed here but got no reward, for instance because of a lost response, can claim it here until the
    /// game ends; later it is among the achievements.
    public static bool ShouldShow => PushNotificationManager.HasReward || Notifications is { HasAgreedInStore: true } && Waiting is not null;

    public override void OnCreate()
    {
        pressHandler.OnPressed = OnPressedHandler;
        // If the response to a claim was lost, the updated achievements show that the reward was given.
        this.Listen(UIEvent.OnAchievementsUpdated, () => { if (PushNotificationManager.FindReward() is { IsFinished: true }) SetClaimed(true); });
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        titleLabel.Text = StringConstants.Settings.TurnOnNotifications;
        pricePill.Set(StringConstants.Yes.ToUpper(TextFormat.GetCurrentCulture()));
        SetClaimed(!ShouldShow);
    }

    public void SetClaimed(bool isClaimed)
    {
        pricePill.SetColor(isClaimed ? Colors.DisabledGrey : Styles.Get<Color>("leaf"));
        pillClaimAnimation.SetShadow();
        foreach (var label in claimLabels) label.Color = isClaimed ? Colors.DisabledGrey : Colors.TextDefaultDarkBlue;
        subtitleLabel.Text = isClaimed ? StringConstants.Notifications.NotificationRewardDimmed : StringConstants.Notifications.NotificationRewardActive;
    }

    public void OnPressedHandler()
    {
        if (InputManager.TouchCount > 1 || Notifications is null || !PushNotificationManager.HasReward && Waiting is null) return;
        if (!autoScroll.ObjectIsFullyVerticallyVisible()) autoScroll.ScrollIntoView(ScrollPadding);
        else if (Waiting is { } reward) _ = ClaimAchievement(reward);
        else TryNotifications(Notifications);
    }

    void TryNotifications(PushNotificationManager notifications)
    {
        notifications.OnChanged = granted =>
        {
            notifications.OnChanged = null;
            notifications.HasAgreedInStore |= granted;
            if (granted && PushNotificationManager.FindReward() is { } reward) _ = ClaimAchievement(reward);
        };
        notifications.ShowNativePermissionsPopup();
    }

    async Task ClaimAchievement(AchievementItemData achievement)
    {
        if (Engine.Get<AchievementsManager>() is not { } achievements || await achievements.ClaimAchievement(achievement) is not { } answer) return;
        await achievements.FetchAchievementProgress();
        if (!this.Exists() || !Engine.IsRunning) return;
        if (!answer.IsSuccess) AchievementsManager.HandleClaimError(answer);
        else if (StoreUtilities.ToLineItems(answer.Data?.InventoryStatus?.Adjustments?.Adjustments) is [var reward, ..] rewards)
        {
            ShowReward(reward);
            _ = RewardOpener.Open(rewards);
        }
    }

    void ShowReward(LineItem reward)
    {
        SetClaimed(true);
        pillClaimAnimation.AnimateCheckmarkInSequence().AppendWait(CheckMarkSeconds);
        EffectsLayerController.Controller?.PlayCurrencyAnimation([reward], new Vector3(currencyRewardSource.WorldArea.Center, 0));
    }

    public override void Clear()
    {
        base.Clear();
        pillClaimAnimation.Clear();
    }
}
