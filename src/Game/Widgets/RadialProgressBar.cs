namespace Hollyrest;

/// A ring that fills clockwise.
public class RadialProgressBar : Layout
{
    readonly Image fillBar = null!;

    /// Round end of the filled part, rotated along with it.
    readonly Rectangle? endCap;

    public void Fill(float amount)
    {
        fillBar.Enabled = amount > 0;
        fillBar.FillAmount = amount;
        Turn(endCap, fillBar);
    }

    internal static void Turn(Rectangle? endCap, Image fill)
    {
        endCap.SetActive(fill.FillAmount > 0);
        endCap?.Object.LocalAngles = new(0, 0, fill.FillAmount * -360);
    }
}
