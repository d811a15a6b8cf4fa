using System.Buffers.Binary;

namespace Kinloft.Common;

public static class RandomExtensions
{
    /// Every value in [min, max) is equally likely; client and server draw the same from the same seed.
    public static long Next(this Random random, long min, long max)
    {
        if (max <= min) throw new ArgumentOutOfRangeException(nameof(max), "max must be > min!");

        var range = (ulong)(max - min);
        var limit = ulong.MaxValue - (ulong.MaxValue % range + 1) % range;
        var bytes = new byte[sizeof(ulong)];
        ulong value;
        do
        {
            random.NextBytes(bytes);
            value = BinaryPrimitives.ReadUInt64LittleEndian(bytes);
        }
        while (value > limit);

        return (long)(value % range) + min;
    }
}
