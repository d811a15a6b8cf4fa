namespace Hollyrest;

/// The pass by its name.
public class SeasonPassShinyButton : Layout<SeasonPassData>
{
    readonly Label label = null!;

    protected override void Take(SeasonPassData seasonPass)
    {
        label.Text = seasonPass.IsNewUserPass ? StringConstants.SeasonPass.ShinyButtonLabelNewUser : StringConstants.SeasonPass.ShinyButtonLabel;
        Get<Box>()!.Gradient = Styles.Get<Gradient>(seasonPass.IsNewUserPass ? "welcome" : "golden");
        label.Color = Styles.Get<Color>(seasonPass.IsNewUserPass ? "welcomeInk" : "goldInk");
    }
}
