using Tollmere.Transactions;

namespace Hollyrest;

/// Hands over rewards one at a time. Coins and diamonds fly to the purse before the next one shows.
public class RewardsPopup : Panel
{
    const double HalfSlideSeconds = 0.25;

    /// Distance by which pictures slide in and out, in canvas units.
    const float SlideDistance = 320;

    readonly Label titleLabel = null!, subtitleLabel = null!, rewardLabel = null!, familyLabel = null!;
    readonly Label buttonLabel = null!;
    readonly Button claimButton = null!;
    readonly RewardPicture picture = null!;

    /// Texts about the current reward.
    readonly CanvasGroup names = null!;

    readonly Dots steps = null!;

    RewardPopupData? data;
    int itemIndex;

    public Action? OnClose { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        itemIndex = 0;
        SetUncollectedRewards(this.data.Rewards);
        (titleLabel.Text, subtitleLabel.Text, buttonLabel.Text) = (this.data.TitleText, this.data.SubtitleText, this.data.ButtonText);
        ShowItem();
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

    /// Excludes rewards that haven't flown yet from the displayed balance, although the player already owns them.
    void SetUncollectedRewards(IReadOnlyCollection<LineItem> rewards) => FlyUpAnimationController.Controller?.SetUncollectedRewards(this, rewards);

    public void OnContinueButtonPressed()
    {
        claimButton.Interactable = false;
        SetUncollectedRewards([.. data?.Rewards.Skip(itemIndex + 1) ?? []]);
        if (data?.Rewards.ElementAtOrDefault(itemIndex) is { } reward && reward.IsCoinsOrDiamonds())
            EffectsLayerController.Controller?.PlayCurrencyAnimation(reward, picture.Object.Position, Continue, updateOtherCurrencies: true);
        else Continue();
    }

    void Continue()
    {
        if (++itemIndex >= data?.Rewards.Count)
        {
            CloseOnceOnTop();
            return;
        }
        // A single picture serves all rewards: it slides out to the left and comes back in from the right.
        Slide(-SlideDistance, 0, Ease.InSine).Then(() =>
        {
            ShowItem();
            PlacePicture(SlideDistance);
            Slide(0, 1, Ease.OutSine);
        });
    }

    Sequence Slide(float x, float scale, Ease ease) => new Sequence()
        .Insert(0, picture.Object.SlideToX(x, HalfSlideSeconds).Ease(ease))
        .Insert(0, picture.ScaleTo(scale, HalfSlideSeconds).Ease(ease))
        .Insert(0, names.FadeTo(scale, HalfSlideSeconds));

    void PlacePicture(float x) => picture.Rectangle.AnchoredPosition = picture.Rectangle.AnchoredPosition with { X = x };

    void ShowItem()
    {
        claimButton.Interactable = true;
        (steps.Count, steps.Current) = (data?.Rewards.Count ?? 0, itemIndex);
        steps.SetActive(steps.Count > 1);
        if (data?.Rewards.ElementAtOrDefault(itemIndex) is not { } reward) return;
        picture.SetData(reward);
        rewardLabel.Text = reward.IsCurrency()
            ? $"{TextFormat.GetCurrencyIcon(reward.id)}{GameConstants.Icons.nbsp}{TextFormat.ToCurrencyLabelWithName(reward)}"
            : reward.IsItem() ? TextFormat.ToRewardName(reward)
            : "";
        familyLabel.SetActive(reward.IsItem());
    }

    /// If the popup closes early, the displayed balance includes the remaining rewards at once.
    public override void Close()
    {
        SetUncollectedRewards([]);
        EventManager.Invoke(GameEvent.SyncWithInventory);
        OnClose?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        OnClose = null;
        picture.Clear();
        (picture.Object.LocalScale, names.Alpha) = (System.Numerics.Vector3.One, 1);
        PlacePicture(0);
    }
}
