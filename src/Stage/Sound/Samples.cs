using Raylib_cs;

namespace Stage;

/// What a sound is made of, 16 bits each, those of all channels in turn.
/// They lie outside the collector's memory, where every song that ends would leave a hole of ten megabytes.
sealed unsafe class Samples
{
    readonly short* first;
    readonly Weight weight;

    /// Those of a wave. They are ours from now on.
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
