using Raylib_cs;

namespace Stage;

/// Audio samples of 16 bits, with interleaved channels. They are in native memory, because on the managed heap every song that ends would leave a hole of ten
/// megabytes.
sealed unsafe class Samples
{
    readonly short* first;
    readonly Weight weight;

    /// Takes over the wave's memory, and frees it in the end.
    public Samples(Wave wave)
    {
        first = (short*)wave.Data;
        Count = (int)(wave.SampleCount * wave.Channels);
        weight = new((long)Count * sizeof(short));
    }

    public Samples(ReadOnlySpan<short> samples)
        : this(new Wave { Data = Raylib.MemAlloc((uint)samples.Length * sizeof(short)), SampleCount = (uint)samples.Length, Channels = 1 }) =>
        samples.CopyTo(new(first, Count));

    ~Samples()
    {
        Raylib.MemFree(first);
        weight.Dispose();
    }

    public int Count { get; }

    public void Copy(int from, Span<short> to)
    {
        new ReadOnlySpan<short>(first, Count).Slice(from, to.Length).CopyTo(to);
        GC.KeepAlive(this);
    }
}
