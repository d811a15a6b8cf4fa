namespace Hollyrest;

/// How many gardens a step takes.
public class SeasonPassRequiredLayout : Layout<int>
{
    readonly Label requiredLabel = null!;

    protected override void Take(int count) => requiredLabel.Text = $"{count}";
}
