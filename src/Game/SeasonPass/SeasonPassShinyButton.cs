namespace Hollyrest;

/// The pass by its name, as a button. With a padlock as long as somebody could buy it.
public class SeasonPassShinyButton : Layout<SeasonPassData>
{
    readonly Label label = null!;
    readonly Icon? padlock;

    protected override void Take(SeasonPassData seasonPass)
    {
        label.Text = seasonPass.IsNewUserPass ? StringConstants.SeasonPass.ShinyButtonLabelNewUser : StringConstants.SeasonPass.ShinyButtonLabel;
        Get<Box>()!.Gradient = Styles.Get<Gradient>(seasonPass.IsNewUserPass ? "welcome" : "golden");
        label.Color = Styles.Get<Color>(seasonPass.IsNewUserPass ? "welcomeInk" : "goldInk");
        padlock?.Color = label.Color;
        SetPaid(seasonPass.IsPaid);
    }

    public void SetPaid(bool isPaid) => padlock?.Kind = isPaid ? "CheckBold" : "Lock";
}
