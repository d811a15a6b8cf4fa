namespace Hollyrest;

/// What speaks against a choice in the shop, and what to do about it.
public class ShopSelectionWarningLayout : Layout<(string Primary, string Secondary)>
{
    readonly Label primaryLabel = null!, secondaryLabel = null!;

    protected override void Take((string Primary, string Secondary) warnings) => (primaryLabel.Text, secondaryLabel.Text) = warnings;
}
