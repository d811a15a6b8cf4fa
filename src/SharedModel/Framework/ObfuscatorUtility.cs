namespace Kinloft.Common;

/// Keeps files, bodies and numbers from being read at a glance. This is no encryption.
public static class ObfuscatorUtility
{
    /// Client, server and shipped content must agree on it.
    public const byte OrValue = 0x6B;

    static readonly long obfuscationValue = Random.Shared.NextInt64(long.MinValue, long.MaxValue);

    /// Its own inverse, for pieces of any size.
    public static void Obfuscate(Span<byte> bytes)
    {
        foreach (ref var value in bytes) value = Obfuscate(value);
    }

    public static void Obfuscate(byte[] array, int offset, int count)
    {
        if (count > 0) Obfuscate(array.AsSpan(offset, count));
    }

    /// Leaves the original as it is.
    public static byte[] ObfuscatedCopy(ReadOnlySpan<byte> bytes)
    {
        byte[] copy = [.. bytes];
        Obfuscate(copy);
        return copy;
    }

    public static byte Obfuscate(byte value) => (byte)(value ^ OrValue);

    /// The result means nothing to another process.
    public static long ObfuscateValue(long value) => value ^ obfuscationValue;
    public static long UnobfuscateValue(long value) => value ^ obfuscationValue;

    /// Hides the value in the whole part and fills the fraction with noise.
    public static double ObfuscateValue(int value)
    {
        var noise = Random.Shared.NextDouble();
        return (value ^ OrValue) + (value < 0 ? -noise : noise);
    }

    public static int UnobfuscateValue(double value) => (int)value ^ OrValue;
}
