using System.Numerics;

namespace Hollyrest.Backend.Challenges;

/// Twelve small counts in one number: those of a whole garden are added up at once. None may pass 31.
static class Tally
{
    const int Bits = 5, Most = (1 << Bits) - 1;

    /// One for each flag that is set.
    public static long Of(long flags)
    {
        long counts = 0;
        for (; flags != 0; flags &= flags - 1) counts += 1L << (Bits * BitOperations.TrailingZeroCount(flags));
        return counts;
    }

    public static int Get(long counts, int flag) => (int)(counts >> (Bits * flag)) & Most;

    /// Together, for these flags.
    public static int Count(long counts, long flags)
    {
        int sum = 0;
        for (; flags != 0; flags &= flags - 1) sum += Get(counts, BitOperations.TrailingZeroCount(flags));
        return sum;
    }
}
