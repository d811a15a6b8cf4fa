using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One reward of an endless offer with its amount, on a stone or on the offer's banner.
public class EndlessOfferRewardLayout : Layout
{
    const float Large = 1.6f, LargeTokenScale = 1.3f, BannerImageSize = 90, PillPadding = 24;
    const int IconSize = 18;

    /// Amounts from which numbers are shortened, beside other rewards and beside other amounts, and the number of rewards from which words are shortened, too.
    const int MinShortenedAmount = 10_000, MinShortenedAmountOfSeveral = 1000, MinRewardsForShortText = 3;

    readonly Rectangle picture = null!;
    readonly ImageLoader rewardImage = null!;
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;
    readonly NurtureCardCountBadge seedPackBoxBadge = null!;
    readonly ItemRewardBadge itemRewardBadge = null!;
    readonly SceneObject rewardTextRoot = null!;
    readonly Label rewardText = null!;

    LineItem reward;

    bool HasAmountText => !reward.IsItem() && !reward.IsSeedPackBox();

    /// An item that can be had nowhere else.
    public bool IsExclusive =>
        reward.IsItem() && GlobalData.GameData?.Items[reward.id] is { } item && item.IsEndlessOfferExclusive() && item.IsFromActiveEndlessOffer();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref reward)) return;
        reward = LineItemUtils.UpdateVisualReward(reward);
        rewardImage.SetData(GetImagePath());
        rewardImage.Object.LocalScale = System.Numerics.Vector3.One;
        StopBoosts();
        seedPackBoxBadge.SetBox(reward);
        itemRewardBadge.SetActive(false);
        rewardTextRoot.ActiveSelf = HasAmountText;
        Get<ExclusiveTagAnimation>()!.Show(IsExclusive);
    }

    string? GetImagePath() => reward switch
    {
        { t: Table.Currency, id: Currency.Coins } => GameConstants.Images.GetImage(GameConstants.Images.CoinsNoPaddingId),
        { t: Table.Currency, id: Currency.Diamonds } => reward.GetCurrency()?.ImageSmall,
        _ => reward.GetLineItemImage(),
    };

    /// Text and size depend on the number of rewards, so this is called after all of them were added.
    public override void Refresh()
    {
        base.Refresh();
        var stone = Object.Above<EndlessOfferItemLayout>();
        int things = Object.Parent!.Children.Count;
        rewardText.Text = GetText(things, stone?.AmountCount ?? 0);
        picture.Size = new(stone is null ? BannerImageSize : GetImageSize(things));
        float text = MathF.Min(rewardText.PreferredWidth, rewardText.Get<Sizing>()?.MaxWidth ?? float.MaxValue);
        Rectangle.Width = MathF.Max(picture.Width, HasAmountText ? text + PillPadding : 0);
    }

    float GetImageSize(int things) => (reward, things) switch
    {
        ({ t: Table.Currency, id: Currency.Trees or Currency.BoostSprout }, 1) => 100,
        ({ t: Table.Currency, id: Currency.Coins }, _) or ({ t: Table.Currency, id: Currency.Diamonds }, > 1) => 120,
        (_, 1) => 150,
        (_, 2) when !reward.IsCoopToken() => 120,
        _ => 90,
    };

    string GetText(int things, int amounts) => reward switch
    {
        { t: Table.Currency, id: Currency.Trees } => things < MinRewardsForShortText
            ? StringConstants.EndlessOffers.PlantATree
            : StringConstants.EndlessOffers.RealTree,
        { t: Table.Currency, id: Currency.BoostSprout or Currency.GuaranteeNew } => StringConstants.EndlessOffers.Boost,
        _ => TextFormat.ToCurrencyLabelWithSizedIcon(
            reward, IconSize, allShorten: things > 1 && reward.c >= MinShortenedAmount || amounts > 1 && reward.c >= MinShortenedAmountOfSeveral),
    };

    public void PlayExclusiveTag() => Get<ExclusiveTagAnimation>()!.Play();

    void StopBoosts()
    {
        sproutBoost.SetActive(false);
        newPlantBoost.SetActive(false);
    }

    /// Pops the reward. Boosts also show their effect, and items the number that is added.
    public Sequence AnimateClaimed() => new Sequence().Insert(0, () =>
        {
            AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke();
            sproutBoost.SetActive(reward.IsSproutBoost());
            newPlantBoost.SetActive(reward.IsGuaranteeNewBoost());
            itemRewardBadge.SetActive(reward.IsItem());
            if (reward.IsItem()) itemRewardBadge.SetData(reward);
        })
        .Append(rewardImage.Object.ScaleTo(reward.IsCoopToken() ? LargeTokenScale : Large, 0.3).Ease(Ease.OutSine))
        .Append(rewardImage.Object.ScaleTo(1, 0.5).Ease(Ease.OutBounce));

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
        StopBoosts();
    }
}
