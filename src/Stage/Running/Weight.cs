namespace Stage;

/// Tells the garbage collector about native memory, such as a picture's pixels, for as long as its owner lives. Without this pressure it runs too rarely, and
/// thousands of pictures pile up.
sealed class Weight : IDisposable
{
    long bytes;

    public Weight(long bytes)
    {
        this.bytes = bytes;
        if (bytes > 0) GC.AddMemoryPressure(bytes);
    }

    ~Weight() => Dispose();

    public void Dispose()
    {
        if (Interlocked.Exchange(ref bytes, 0) is > 0 and var gone) GC.RemoveMemoryPressure(gone);
        GC.SuppressFinalize(this);
    }
}
