namespace Hollyrest;

/// Reads and changes single bits of category masks.
public static class MaskHelper
{
    public static bool GetBit(long mask, byte bitIndex) => IsValidBitIndex(bitIndex) && (mask >> bitIndex & 1) != 0;

    public static long SetBit(long mask, byte bitIndex, bool value) =>
        !IsValidBitIndex(bitIndex) ? mask : value ? mask | 1L << bitIndex : mask & ~(1L << bitIndex);

    public static long Compare(long mask1, long mask2) => mask1 & mask2;

    /// A shift by 64 or more bits would wrap around to the first ones.
    static bool IsValidBitIndex(byte index)
    {
        if (index >= 64) Output.Error("ulong/UInt64 only has 64 bits, called bit index outside of range 0~63 : " + index);
        return index < 64;
    }
}
