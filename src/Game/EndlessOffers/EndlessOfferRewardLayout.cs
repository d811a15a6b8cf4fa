using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things on a stone, or on the banner of its offer, which says how much of it there is.
public class EndlessOfferRewardLayout : Layout
{
    const float Large = 1.6f, LargeToken = 1.3f;

    /// Beside others, larger amounts are shortened. Three things leave no room for many words.
    const int Many = 10_000, ManyOfSeveral = 1000, Crowd = 3;

    readonly ImageLoader rewardImage = null!;
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;
    readonly NurtureCardCountBadge seedPackBoxBadge = null!;
    readonly ItemRewardBadge itemRewardBadge = null!;

    readonly SceneObject? rewardTextRoot;
    readonly Label? rewardText;

    LineItem reward;

    /// An item that can be had nowhere else.
    public bool IsExclusive =>
        reward.IsItem() && GlobalData.GameData?.Items[reward.id] is { } item && item.IsEndlessOfferExclusive() && item.IsFromActiveEndlessOffer();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref reward)) return;
        reward = LineItemUtils.UpdateVisualReward(reward);
        rewardImage.SetData(reward.GetHeapImage());
        rewardImage.Object.LocalScale = System.Numerics.Vector3.One;
        StopBoosts();
        seedPackBoxBadge.SetBox(reward);
        itemRewardBadge.SetActive(false);
        rewardTextRoot.SafeSetActive(!reward.IsItem() && !reward.IsSeedPackBox());
        Get<ExclusiveTagAnimation>()!.Show(IsExclusive);
    }

    public override void Refresh()
    {
        base.Refresh();
        rewardText?.Text = GetText(reward, things: Object.Parent!.Children.Count);
    }

    /// <param name="things">So many there are with it.</param>
    /// <param name="amounts">So many of them are amounts that are written beside each other.</param>
    public static string GetText(LineItem reward, int things, int amounts = 0) => reward switch
    {
        { t: Table.Currency, id: Currency.Trees } => things < Crowd ? StringConstants.EndlessOffers.PlantATree : StringConstants.EndlessOffers.RealTree,
        { t: Table.Currency, id: Currency.BoostSprout or Currency.GuaranteeNew } => StringConstants.EndlessOffers.Boost,
        { t: Table.SeedPackBox } => GlobalData.GameData?.SeedPackBoxes[reward.id]?.ShortenedName ?? "",
        { t: Table.Item } => TextFormat.Times(reward.c, GlobalData.GameData?.Items.GetLocalized(reward.id)?.Name ?? ""),
        _ when things > 1 && reward.c >= Many || amounts > 1 && reward.c >= ManyOfSeveral => TextFormat.CurrencyFormat(reward.c, allShorten: true),
        _ => TextFormat.CurrencyFormatLong(reward.c),
    };

    public void TellExclusive() => Get<ExclusiveTagAnimation>()!.Play();

    void StopBoosts()
    {
        sproutBoost.SetActive(false);
        newPlantBoost.SetActive(false);
    }

    /// Boosts show what they do, and items how many there are more.
    public Sequence AnimateClaimed() => new Sequence().Insert(0, () =>
        {
            AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke();
            sproutBoost.SetActive(reward.IsSproutBoost());
            newPlantBoost.SetActive(reward.IsGuaranteeNewBoost());
            itemRewardBadge.SetActive(reward.IsItem());
            if (reward.IsItem()) itemRewardBadge.SetData(reward);
        })
        .Append(rewardImage.Object.ScaleTo(reward.IsCoopToken() ? LargeToken : Large, 0.3).Ease(Ease.OutSine)).Append(rewardImage.Object.ScaleTo(1, 0.5).Ease(Ease.OutBounce));

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
        StopBoosts();
    }
}
