namespace Stage;

/// Base class of rows and columns.
public abstract class Strip : Arranger
{
    float spacing;
    bool stretch, even;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// Every child fills the row's height or the column's width.
    public bool Stretch { get => stretch; set => Set(ref stretch, value); }

    /// The children share the length in equal parts.
    public bool Even { get => even; set => Set(ref even, value); }

    private protected float TotalSpacing(List<Slot> slots) => Math.Max(0, slots.Count - 1) * spacing;

    /// Distributes the free space among the children according to their shares.
    private protected static void Share(Span<float> lengths, ReadOnlySpan<float> shares, float room)
    {
        float total = 0;
        foreach (float share in shares) total += share;
        if (total <= 0) return;
        foreach (float length in lengths) room -= length;
        for (int i = 0; i < lengths.Length; i++) lengths[i] = Math.Max(lengths[i], lengths[i] + room * shares[i] / total);
    }
}
