namespace Hollyrest;

/// The name of a season pass on a shiny background. Taps are up to the button around it.
public class SeasonPassShinyButton : Layout<SeasonPassData>
{
    readonly Label label = null!;

    /// Whether the background fades out on both sides, so that nobody takes it for a button.
    public bool IsRibbon { get; set; }

    protected override void Take(SeasonPassData seasonPass)
    {
        label.Text = seasonPass.IsNewUserPass ? StringConstants.SeasonPass.ShinyButtonLabelNewUser : StringConstants.SeasonPass.ShinyButtonLabel;
        var (box, colors) = (Get<Box>()!, Styles.Get<Gradient>(seasonPass.IsNewUserPass ? "welcome" : "golden"));
        box.Gradient = IsRibbon ? ToRibbon(colors.Colors[0]) : colors;
        if (IsRibbon) box.Shadows = [];
        label.Color = Styles.Get<Color>(seasonPass.IsNewUserPass ? "welcomeInk" : "goldInk");
    }

    static Gradient ToRibbon(Color color) => new([color.WithAlpha(0), color, color, color.WithAlpha(0)], Angle: 90);
}
