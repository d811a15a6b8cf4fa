using Tollmere.Econ;

namespace Hollyrest;

/// A boost for growing plants. The badge says how many there are already.
public class StoreButtonNurtureBoost : StoreButton
{
    readonly RewardPicture picture = null!;
    readonly Badge heldBadge = null!;
    readonly Label nameLabel = null!;
    readonly SceneObject plusIcon = null!;

    /// The one of its kind moves behind the picture.
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;

    /// How many the player has.
    public int Held => GlobalData.UserData?.Inventory?.GetCount(Rewards.FirstOrDefault()) ?? 0;

    public override void OnCreate()
    {
        base.OnCreate();
        this.Listen(GameEvent.OnCurrencyRewardAnimationEnded, SetDirty);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        var boost = Rewards.FirstOrDefault();
        picture.SetData(boost);
        StoreGroup?.MorePictures = [picture.SaturationController];
        sproutBoost.SetActive(boost.id == Currency.BoostSprout);
        newPlantBoost.SetActive(boost.id == Currency.GuaranteeNew);
    }

    /// The button counts up by itself what was bought here.
    public override void Refresh()
    {
        base.Refresh();
        if (StoreItemData is { IsClaimed: false }) nameLabel.Color = NurtureBoostLayout.GetColor(Rewards.FirstOrDefault());
        plusIcon.ActiveSelf = Held < 1;
        if (!IsAnimating) heldBadge.Set(Held, hideAtZero: false);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        sproutBoost.SetActive(false);
        newPlantBoost.SetActive(false);
    }
}
