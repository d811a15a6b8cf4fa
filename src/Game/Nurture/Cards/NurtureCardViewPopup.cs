namespace Hollyrest;

/// Shows the card of a plant that was grown earlier, and lets the player trade its surplus seed packs.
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
