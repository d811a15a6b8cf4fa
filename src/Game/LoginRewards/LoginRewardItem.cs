using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Card of one day's reward, with pictures of the first two things. A tap lists all of them, or shows a tooltip if there is only one.
public class LoginRewardItem : Layout
{
    const int MaxRewardsDisplayed = 2, SeventhDayIndex = 6;
    const int IconSize = 18;
    const double BadgeLeadSeconds = 0.2, TwinkleDelay = 0.4, BannerRepeatDelay = 7, BannerLeadSeconds = 0.25;
    const float FadedAlpha = 0.5f, PlusSpacing = 34, Overlap = -50, SideMargin = 8;

    static readonly Curve pop = Curve.Parse("0 1, 0.3 1.16, 0.62 0.96, 1 1"), checkPop = Curve.Parse("0 0, 0.4 1.4, 0.7 0.9, 1 1");

    readonly CanvasGroup fadeGroup = null!, bannerFadeGroup = null!;
    readonly Label bannerText = null!, cost = null!;
    readonly Box bg = null!, banner = null!;
    readonly SceneObject checkMark = null!, animationTransform = null!, pictures = null!;

    /// Plus sign between the two things of the seventh day.
    readonly SceneObject plus = null!;
    readonly Row subItemContainer = null!;
    readonly LoginRewardSubItem subItem = null!;
    readonly SimpleTooltip? tooltip;
    readonly Particles diamondParticles = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;

    /// Effects on the banner of tomorrow's card.
    readonly RepeatingLightSheenAnimation bannerLightSheen = null!;
    readonly Particles bannerTwinkle = null!;

    Sequence? bannerSparkle;
    LoginRewardItemData? data;
    IReadOnlyList<Shadow> shadows = [];

    public SceneObject CheckMark => checkMark;
    public Vector3 Middle => new(Rectangle.WorldArea.Center, 0);
    public int DataIndex => data?.Index ?? -1;
    public LoginRewardItemData? LoginRewardItemData => data;

    public override void OnCreate()
    {
        shadows = bg.Shadows;
        // The card in the store has no press handler: the store's button takes the tap.
        Get<LayoutPressHandler>()?.OnPressed = OnPressed;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        cost.Text = GetCostText(this.data);
        CreateUtils.Fill(subItemContainer, subItem,
            this.data.Rewards.Take(MaxRewardsDisplayed).Select(reward => new LoginRewardSubItem.Data(this.data.Index, reward, this.data.IsComplete)));
        animationTransform.LocalScale = Vector3.One;
        ArrangePictures(this.data);
    }

    void ArrangePictures(LoginRewardItemData day)
    {
        plus.ActiveSelf = day is { Rewards.Count: > 1, Index: SeventhDayIndex };
        subItemContainer.Spacing = plus.ActiveSelf ? PlusSpacing : Overlap;
        int count = Math.Min(day.Rewards.Count, MaxRewardsDisplayed);
        float width = count * subItem.Rectangle.Width + (count - 1) * subItemContainer.Spacing;
        pictures.LocalScale = new(MathF.Min(1, (Rectangle.Width - 2 * SideMargin) / width));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        bannerText.Text = data.IsTomorrow ? StringConstants.LoginRewards.ClaimTomorrow : string.Format(StringConstants.LoginRewards.ClaimDay, data.Day);
        banner.Color = Styles.Get<Color>(data.IsComplete ? "leaf" : "ink");
        bg.Shadows = data.IsComplete ? [] : shadows;
        checkMark.ActiveSelf = data.IsComplete;
        // The last day is wider than the others.
        lightSheen.CalculateStartAndEndPoints();
        bannerLightSheen.CalculateStartAndEndPoints();
        fadeGroup.Alpha = data.IsComplete || !data.IsReachable ? FadedAlpha : 1;
        bannerFadeGroup.Alpha = data.IsComplete || data.IsReachable ? 1 : FadedAlpha;
    }

    /// Whether the day has diamonds that can still be claimed.
    bool HasClaimableDiamonds => data is { IsComplete: false, IsReachable: true } && data.Rewards.Exists(LineItemUtils.IsDiamonds);

    public void Shine()
    {
        if (HasClaimableDiamonds) lightSheen.PlayOnce();
    }

    public void Sparkle()
    {
        if (HasClaimableDiamonds) diamondParticles.Play();
    }

    /// Repeats a light and twinkling stars on the card's banner.
    public void StartLoopingBannerSheenSequence()
    {
        TweenUtils.SafeKill(bannerSparkle);
        bannerSparkle = new Sequence().With(this).Insert(0, bannerLightSheen.PlayOnce)
            .Insert(TwinkleDelay, bannerTwinkle.Play).AppendWait(BannerRepeatDelay).Repeat();
    }

    /// Registers the card under a name by which effects raise it above the dimmed screen.
    public void RegisterAs(string target)
    {
        var raiserTarget = Get<EffectsLayerContentRaiserTarget>()!;
        raiserTarget.Target = target;
        raiserTarget.RegisterTarget();
    }

    /// Returns the amount of the first currency. The popup's last day lists all rewards, as do days without a currency.
    string GetCostText(LoginRewardItemData day)
    {
        var amount = day.Rewards.Find(static reward => reward.IsCurrency());
        return amount.IsDefault || day.IsLast && tooltip is not null
            ? TextFormat.ToLabelWithIconAndCategory(day.Rewards, IconSize, " + ")
            : TextFormat.ToCurrencyLabelWithSizedIcon(amount, IconSize);
    }

    public void OnPressed()
    {
        if (data is null) return;
        if (data.Rewards.Count > 1)
            CanvasManager.Instance?.OpenPopup<RewardInfoPopup>(new RewardInfoPopup.Data(StringConstants.LoginRewards.ItemsInThisReward, "", data.Rewards));
        else if (tooltip is not null)
        {
            Object.SiblingIndex = Object.Parent!.Children.Count - 1;
            tooltip.SetLabel(data.IsComplete ? StringConstants.LoginRewards.RewardClaimed : StringConstants.LoginRewards.CheckTomorrow);
            if (tooltip.IsVisible) tooltip.Hide();
            else tooltip.ShowHide();
        }
    }

    public Sequence ClaimedSequence(float duration)
    {
        data = data! with { IsComplete = true, IsTomorrow = false };
        var sequence = new Sequence().Insert(0, () =>
        {
            checkMark.ActiveSelf = true;
            checkMark.LocalScale = default;
        })
            .Insert(0, banner.ColorTo(Styles.Get<Color>("leaf"), duration)).Insert(0, Tweens.Run(1f, 0, duration, FadeShadow))
            .Insert(0, Follow(animationTransform, pop, duration)).Insert(duration * 0.5, Follow(checkMark, checkPop, duration));
        foreach (var picture in Object.AllBelow<LoginRewardSubItem>().Where(static one => one.IsItem))
            sequence.Insert(duration - BadgeLeadSeconds, picture.AnimateBadge(duration));
        return sequence;

        void FadeShadow(float left) => bg.Shadows = [.. shadows.Select(shadow => shadow with { Color = shadow.Color.WithAlpha(left * shadow.Color.A) })];
    }

    public Sequence SetTomorrowSequence() => new Sequence().Insert(0, () =>
    {
        if (data is not { IsReachable: true }) return;
        data = data with { IsTomorrow = true };
        Refresh();
    }).Insert(0, Follow(animationTransform, pop, 1)).Insert(1 - BannerLeadSeconds, () =>
    {
        if (data is { IsTomorrow: true }) StartLoopingBannerSheenSequence();
    });

    public Tween FadeSequence() => fadeGroup.FadeTo(FadedAlpha, 1);

    internal static Tween Pop(SceneObject item, float seconds) => Follow(item, pop, seconds);

    static Tween Follow(SceneObject item, Curve scale, float seconds) => Tweens.Run(0f, 1, seconds, time => item.LocalScale = new(scale.At(time)));

    public override void OnDisable() => TweenUtils.SafeKill(bannerSparkle);

    public override void Clear()
    {
        base.Clear();
        RectTransformUtilities.DestroyChildren(subItemContainer.Rectangle);
    }
}
