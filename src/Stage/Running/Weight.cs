namespace Stage;

/// Memory that the collector can't see, such as a picture's pixels. It counts for as long as its owner is held:
/// otherwise the collector would find little to do and let thousands of pictures pile up.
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
