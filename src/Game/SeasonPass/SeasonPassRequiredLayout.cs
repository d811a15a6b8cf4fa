using System.Globalization;

namespace Hollyrest;

/// How many gardens a step takes.
public class SeasonPassRequiredLayout : Layout
{
    readonly Label requiredLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is int count) requiredLabel.Text = count.ToString(CultureInfo.CurrentCulture);
    }
}
