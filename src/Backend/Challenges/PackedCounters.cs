namespace Hollyrest.Backend.Challenges;

/// Packs eight counters into a single number, a byte each, so that one addition adds them all.
static class PackedCounters
{
    const int Bits = 8, MaxCount = 0xFF;
    const ulong OneEach = 0x0101010101010101;

    /// Counters for the lowest eight flags: 1 for each that is set.
    public static ulong Of(long flags)
    {
        ulong counts = 0;
        for (int i = 0; i < Bits; i++) counts |= (ulong)(flags >> i & 1) << (Bits * i);
        return counts;
    }

    public static int Get(ulong counts, int flag) => (int)(counts >> (Bits * flag)) & MaxCount;

    /// Mask that covers the counters of these flags.
    public static ulong Mask(long flags) => Of(flags) * MaxCount;

    /// Sum of the counters that the mask covers.
    public static int Sum(ulong counts, ulong mask = ulong.MaxValue) => (int)((counts & mask) * OneEach >> (Bits * (Bits - 1)));
}
