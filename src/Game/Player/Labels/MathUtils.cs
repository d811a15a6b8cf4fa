namespace Hollyrest;

public static class MathUtils
{
    /// Rounds down to this many decimals, so that a label never promises more than there is: 4.999 becomes 4.99.
    public static float RoundDown(float f, int decimals)
    {
        // Floating point: 0.53 is stored as slightly less and would become 0.52, so the calculation uses decimals.
        decimal step = 1;
        for (int i = 0; i < decimals; i++) step *= 10;
        return (float)(Math.Floor((decimal)f * step) / step);
    }
}
