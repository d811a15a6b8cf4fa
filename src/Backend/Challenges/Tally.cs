namespace Hollyrest.Backend.Challenges;

/// Eight small counts in one number, a byte each: those of a whole garden are added up at once.
static class Tally
{
    const int Bits = 8, Most = 0xFF;
    const ulong OneEach = 0x0101010101010101;

    /// One for each of the lowest eight flags that is set.
    public static ulong Of(long flags)
    {
        ulong counts = 0;
        for (int i = 0; i < Bits; i++) counts |= (ulong)(flags >> i & 1) << (Bits * i);
        return counts;
    }

    public static int Get(ulong counts, int flag) => (int)(counts >> (Bits * flag)) & Most;

    /// What covers the counts of these flags.
    public static ulong Mask(long flags) => Of(flags) * Most;

    /// Together, as far as the mask covers them.
    public static int Sum(ulong counts, ulong mask = ulong.MaxValue) => (int)((counts & mask) * OneEach >> (Bits * (Bits - 1)));
}
