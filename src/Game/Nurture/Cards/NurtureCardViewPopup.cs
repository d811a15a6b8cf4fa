namespace Hollyrest;

/// The card of a plant that was grown some time. Seed packs that are left over can be traded here.
public class NurtureCardViewPopup : NurtureCardPopup
{
    readonly NurtureSeedPackExchangeLayout nurtureSeedPackExchangeLayout = null!;

    NurtureCardViewPopupAnim Anim => Get<NurtureCardViewPopupAnim>()!;

    public override void Refresh()
    {
        base.Refresh();
        if (PopupData?.NurtureData is not { } plant) return;
        nurtureSeedPackExchangeLayout.SetActive(plant.GetSeedPackCount() > 0);
        if (plant.GetSeedPackCount() > 0) nurtureSeedPackExchangeLayout.SetData(plant);
        ItemInfoButton.ShowBadge(true);
    }

    protected override void OnPinLoaded() => Anim.OnPinLoaded();

    /// Back into its window.
    public override void OnClosePressed()
    {
        Anim.ShouldAnimatePinBack = true;
        base.OnClosePressed();
    }

    public override bool OnBackPressed()
    {
        Anim.ShouldAnimatePinBack = true;
        return base.OnBackPressed();
    }
}
