namespace Hollyrest;

/// Warning about a selection in the shop: the reason, and what to do about it.
public class ShopSelectionWarningLayout : Layout<(string Primary, string Secondary)>
{
    readonly Label primaryLabel = null!, secondaryLabel = null!;

    protected override void Take((string Primary, string Secondary) warnings) => (primaryLabel.Text, secondaryLabel.Text) = warnings;
}
