namespace Hollyrest;

public static class MathUtils
{
    /// Keeps so many decimals and never promises more than there is: 4.999 is 4.99.
    public static float RoundDown(float f, int decimals)
    {
        // In binary 4.57 lies a little below itself.
        decimal step = 1;
        for (int i = 0; i < decimals; i++) step *= 10;
        return (float)(Math.Floor((decimal)f * step) / step);
    }
}
