namespace Hollyrest;

/// Explains collections to the player, once.
public class WelcomeCollectionsPopup : Panel
{
    readonly ImageLoader imageLoader = null!, seedPackIcon = null!;
    readonly Label seedPackText = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        imageLoader.SetData(GameConstants.Images.GetImage(GameConstants.Images.WelcomeBundleId));
        seedPackIcon.SetData(GameConstants.Images.GetImage(GameConstants.Images.DefaultSeedPackId));
        seedPackText.Text = GameConstants.Configs.Nurture.NurtureVersion3 ? StringConstants.Nurture.EarnSeeds : StringConstants.Nurture.GrowUniquePlants;
    }

    public void OnContinuePressed() => base.OnClosePressed();

    /// The popup can only be left with its button.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;
}
