namespace Kinloft.Common;

/// XOR obfuscation for files, the bodies of requests and responses, and numbers in memory. This is no encryption.
public static class ObfuscatorUtility
{
    /// XOR key. Client, server and shipped content must use the same one.
    public const byte OrValue = 0x6B;

    static readonly long obfuscationValue = Random.Shared.NextInt64(long.MinValue, long.MaxValue);

    /// A second call restores the original bytes. Data can be processed in chunks of any size.
    public static void Obfuscate(Span<byte> bytes)
    {
        foreach (ref var value in bytes) value = Obfuscate(value);
    }

    public static void Obfuscate(byte[] array, int offset, int count)
    {
        if (count > 0) Obfuscate(array.AsSpan(offset, count));
    }

    public static byte[] ObfuscatedCopy(ReadOnlySpan<byte> bytes)
    {
        byte[] copy = [.. bytes];
        Obfuscate(copy);
        return copy;
    }

    public static byte Obfuscate(byte value) => (byte)(value ^ OrValue);

    /// The key differs in every process, so the result must not be saved or sent.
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
