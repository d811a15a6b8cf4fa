namespace Hollyrest;

/// The pass by its name.
public class SeasonPassShinyButton : Layout<SeasonPassData>
{
    readonly Label label = null!;

    /// Where a tap does nothing, it fades out to both sides, and nobody takes it for a button.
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
