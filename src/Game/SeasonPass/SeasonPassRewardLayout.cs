using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A step of a season pass: the number of gardens that it requires, and its reward, which a tap claims.
public class SeasonPassRewardLayout : Layout
{
    public sealed record LayoutData(SeasonPassPopup Popup, SeasonPassData Pass, int TrackIndex, int TierIndex)
    {
        public RewardTrackData Track => Pass[TrackIndex];
        public LineItem Reward => Track.GetRewards(TierIndex)?.FirstOrDefault() ?? default;
        public bool RequirePayment => TrackIndex == SeasonPassData.PaidTrack && !Pass.IsPaid;
        public Vector2 Size => new(TrackIndex == SeasonPassData.PaidTrack ? 277 : 240, Reward.IsItem() ? 354 : 300);
    }

    const float FreeColumnX = 32, PaidColumnX = 441, Corner = 36;

    /// Width of a tag that the progress marker covers, in canvas units.
    const float CoveredFreeTagWidth = 22, CoveredPaidTagWidth = 48;

    const float MoneyScale = 1.12f;

    readonly LayoutPressHandler layoutPressHandler = null!;
    readonly Label nameLabel = null!, nameLabelSmall = null!, requiredLabel = null!, itemCountLabel = null!;
    readonly Box card = null!, claimedOverlay = null!, niche = null!, requiredTag = null!, itemCount = null!;
    readonly Pill valuePill = null!;
    readonly ItemTag itemTag = null!;
    readonly ImageLoader image = null!, flower = null!;
    readonly NurtureCardCountBadge seedPackBoxBadge = null!;
    readonly UITarget uiTarget = null!;
    readonly SeasonPassRewardLayoutAnimation layoutAnimation = null!;

    IReadOnlyList<Shadow> shadows = [];
    LayoutData? layoutData;
    bool isClaiming, hasFlower;

    public int TrackIndex => layoutData!.TrackIndex;
    public LineItem Reward => layoutData!.Reward;
    public int RequiredCount => layoutData!.Track.GetRequired(layoutData.TierIndex);
    public bool IsClaimed => layoutData!.Track.GetIsClaimed(layoutData.TierIndex);
    public bool IsClaimable => layoutData!.Pass.IsActive && layoutData.Track.GetIsTierClaimable(layoutData.TierIndex);
    public bool IsLocked => layoutData!.Track.GetIsLocked(layoutData.TierIndex) || layoutData.RequirePayment;

    bool IsCurrentStep => layoutData!.Pass.Progress == RequiredCount && RequiredCount < layoutData.Pass.MaxProgress;

    /// Distance from the upper edge of the list, in canvas units.
    public float Top => -Rectangle.AnchoredPosition.Y;

    public override void OnCreate()
    {
        layoutPressHandler.OnPressed = OnPressed;
        shadows = card.Shadows;
    }

    public static float GetColumnX(int track) => track == SeasonPassData.PaidTrack ? PaidColumnX : FreeColumnX;

    public void Place(float top)
    {
        Rectangle.AnchoredPosition = new(GetColumnX(TrackIndex), -top);
        Rectangle.Size = layoutData!.Size;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref layoutData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (layoutData is null) return;
        SetReward(layoutData.Reward);
        // Steps of the paid track stand out until the pass is bought.
        nameLabel.Bold = layoutData.RequirePayment;
        card.Shadows = layoutData.RequirePayment ? shadows : [];
        SetTag();
        uiTarget.SetTarget(IsClaimable && !IsLocked ? "claimableSeasonPassReward" : "");
        layoutAnimation.Set(IsClaimed, IsClaimable, IsLocked, layoutData.Reward);
        if (Engine.Get<SeasonPassManager>()?.TakePendingAnimation(layoutData.Pass.PassType, TrackIndex, layoutData.TierIndex) == true)
            layoutAnimation.PlayClaimAnimation(layoutData);
    }

    void SetReward(LineItem reward)
    {
        if (!reward.IsDefault && !reward.IsCurrency() && !reward.IsItem() && !reward.IsSeedPackBox())
        {
            Log.LogError($"unknown reward {reward}");
            Clear();
            return;
        }
        var item = reward.IsItem() ? GlobalData.GameData?.Items.GetLocalized(reward.id) : null;
        var box = reward.IsSeedPackBox() ? GlobalData.GameData?.SeedPackBoxes.GetLocalized(reward.id) : null;
        nameLabel.Text = item?.Name ?? box?.DisplayName ?? GetCurrencyText(reward, "\n");
        nameLabelSmall.Text = item?.Name ?? box?.ShortenedName ?? GetCurrencyText(reward, " ");
        image.SetData(reward.GetLineItemImage());
        image.Object.LocalScale = new(reward.IsCoins() || reward.IsDiamonds() ? MoneyScale : 1);
        nameLabel.Color = Styles.Get<Color>(IsClaimed ? "quiet" : "ink");
        valuePill.SetActive(item is not null);
        if (item is not null) valuePill.Set(string.Format(StringConstants.Errors.CurrencyValue, TextFormat.ToLabel(item.Costs)));
        itemTag.SetData(item);
        // The tag covers the upper corners, which aren't rounded then.
        card.Radius = claimedOverlay.Radius = itemTag.Object.ActiveSelf ? new(0, 0, Corner, Corner) : new(Corner);
        itemCountLabel.Text = TextFormat.CurrencyFormat(reward.c);
        seedPackBoxBadge.SetActive(box is not null);
        if (box is not null) seedPackBoxBadge.SetData(new NurtureCardCountBadge.Data { Count = box.SeedPackQty });
        bool isPaidTrack = TrackIndex == SeasonPassData.PaidTrack;
        card.OutlineWidth = isPaidTrack ? 4 : 0;
        niche.SetActive(item is not null);
        niche.Gradient = Styles.Get<Gradient>(isPaidTrack ? "goldStepLight" : "stepLight");
    }

    static string GetCurrencyText(LineItem reward, string between) =>
        reward.IsTrees() ? TextFormat.ToPlantTreesText(reward.c)
        : reward.IsCurrency() ? $"{TextFormat.ToCurrencyValue(reward)}{between}{TextFormat.ToCurrencyName(reward)}"
        : "";

    /// Places the tag with the required number of gardens between the card and the vine.
    void SetTag()
    {
        bool isRight = TrackIndex == SeasonPassData.PaidTrack;
        string number = $"{RequiredCount}";
        string sign = IsClaimed ? Icons.checkmarkThick : layoutData!.RequirePayment ? Icons.padlock : "";
        requiredLabel.Text = sign.Length == 0 ? number : isRight ? $"{sign} {number}" : $"{number} {sign}";
        requiredTag.Color = layoutData!.Pass.Progress >= RequiredCount ? Styles.Get<Color>("stepReached") : Colors.TextDefaultDarkBlue;
        // The side towards the vine has no rounded corners.
        requiredTag.Radius = isRight ? new(0, 24, 24, 0) : new(24, 0, 0, 24);
        var place = requiredTag.Rectangle;
        float covered = !IsCurrentStep ? 0 : isRight ? CoveredPaidTagWidth : CoveredFreeTagWidth;
        (requiredLabel.Rectangle.OffsetMin, requiredLabel.Rectangle.OffsetMax) = (new(isRight ? covered : 0, 0), new(isRight ? 0 : -covered, 0));
        place.Width = MathF.Max(requiredLabel.PreferredWidth, 40) + 36 + covered;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(isRight ? 0 : 1, 1);
        place.AnchoredPosition = new(isRight ? -45 : 21, -14);
        // Badges with amounts go into the opposite corner.
        foreach (var count in (Rectangle[])[seedPackBoxBadge.Rectangle, itemCount.Rectangle])
        {
            count.AnchorMin = count.AnchorMax = count.Pivot = new(isRight ? 1 : 0, 1);
            count.AnchoredPosition = count.AnchoredPosition with { X = isRight ? -14 : 14 };
        }
        var on = flower.Rectangle;
        (on.AnchorMin, on.AnchorMax) = (place.AnchorMin, place.AnchorMax);
        on.AnchoredPosition = new(isRight ? -58 : 54, -24);
    }

    /// Opens the flower beside the step once the vine has reached it.
    public void SetFlower(bool isOpen)
    {
        if (isOpen == hasFlower) return;
        hasFlower = isOpen;
        if (isOpen) flower.SetData(layoutData!.Pass.CMSData.FlowerImage);
        flower.Object.ScaleTo(isOpen ? 1 : 0, 0.5).Ease(Ease.OutBack);
    }

    // ---- claiming ----

    void OnPressed()
    {
        if (layoutData is not { } step) return;
        if (step.Pass.IsExpired) step.Popup.ShowWarning(StringConstants.SeasonPass.EndedMessage);
        else if (step.Track.GetIsLocked(step.TierIndex)) step.Popup.ShowWarning(StringConstants.SeasonPass.CompleteMoreChallengesMessage);
        else if (IsClaimed) step.Popup.ShowWarning(StringConstants.SeasonPass.AlreadyClaimedMessage);
        else if (step.RequirePayment) SeasonPassManager.ShowActivatePopup(step.Pass);
        else if (IsClaimable) _ = TryClaimReward();
        else
        {
            step.Popup.ScrollToClaimable(TrackIndex);
            step.Popup.ShowWarning(StringConstants.SeasonPass.ClaimPrevious);
        }
    }

    public async Task<bool> TryClaimReward()
    {
        if (isClaiming || layoutData is not { } step || Engine.Get<SeasonPassManager>() is not { } passes) return false;
        isClaiming = true;
        try { return await passes.TryClaimReward(step.Pass, step.TrackIndex, step.TierIndex); }
        finally
        {
            isClaiming = false;
            EventManager.Invoke(NUFEvent.RewardClaimed);
        }
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        layoutAnimation.Clear();
        uiTarget.SetTarget("");
    }
}
