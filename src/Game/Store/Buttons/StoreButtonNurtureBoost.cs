using Tollmere.Econ;

namespace Hollyrest;

/// Store button for a boost for growing plants. Its badge shows how many the player owns.
public class StoreButtonNurtureBoost : StoreButton
{
    readonly RewardPicture picture = null!;
    readonly Badge heldBadge = null!;
    readonly Label nameLabel = null!;
    readonly SceneObject plusIcon = null!;

    /// Background animations, of which only the one for this boost is shown.
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;

    /// How many of these boosts the player owns.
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
        StoreGroup?.RuntimePictures = [picture.SaturationController];
        sproutBoost.SetActive(boost.id == Currency.BoostSprout);
        newPlantBoost.SetActive(boost.id == Currency.GuaranteeNew);
    }

    /// During a purchase, the animation counts up the badge itself.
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
