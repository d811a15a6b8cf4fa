using System.Buffers.Binary;
using System.Numerics;

namespace Kinloft.Common;

/// Mersenne Twister (MT19937): random numbers that are the same on client and server for the same seed. NextBytes uses a whole 32-bit output for each byte;
/// changing that would change the results of existing seeds.
public class MersenneTwister : Random
{
    const int Length = 624;
    const int Middle = 397;

    readonly uint[] state = new uint[Length];
    int position = Length;

    public MersenneTwister(uint seed)
    {
        state[0] = seed;
        for (var i = 1; i < Length; i++) state[i] = 1812433253 * (state[i - 1] ^ (state[i - 1] >> 30)) + (uint)i;
    }

    public override int Next() => Next(0, int.MaxValue);

    public override int Next(int maxValue) => Next(0, maxValue);

    public override int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(minValue, maxValue);
        return minValue == 0 && maxValue == int.MaxValue ? DrawBelowMaximum() : (int)(minValue + DrawBelow((uint)(maxValue - (long)minValue)));
    }

    public override double NextDouble() => Draw() / 4294967296.0;

    protected override double Sample() => NextDouble();

    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    public override void NextBytes(Span<byte> buffer)
    {
        foreach (ref var place in buffer) place = (byte)Draw();
    }

    int DrawBelowMaximum()
    {
        int value;
        do
            value = (int)(Draw() >> 1);
        while (value == int.MaxValue);
        return value;
    }

    uint DrawBelow(uint count)
    {
        if (count == 1) return 0;
        var bits = BitOperations.Log2(count - 1) + 1;
        uint value;
        do
            value = DrawBits(bits);
        while (value >= count);
        return value;
    }

    uint DrawBits(int bits)
    {
        Span<byte> word = stackalloc byte[4];
        NextBytes(word);
        return BinaryPrimitives.ReadUInt32LittleEndian(word) >> (32 - bits);
    }

    uint Draw()
    {
        if (position == Length) Twist();
        var value = state[position++];
        value ^= value >> 11;
        value ^= (value << 7) & 0x9D2C5680;
        value ^= (value << 15) & 0xEFC60000;
        return value ^ (value >> 18);
    }

    void Twist()
    {
        for (var i = 0; i < Length; i++)
        {
            var joined = (state[i] & 0x80000000) | (state[(i + 1) % Length] & 0x7FFFFFFF);
            state[i] = state[(i + Middle) % Length] ^ (joined >> 1) ^ ((joined & 1) * 0x9908B0DF);
        }
        position = 0;
    }
}
