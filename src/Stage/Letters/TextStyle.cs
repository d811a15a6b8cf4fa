namespace Stage;

/// How a stretch of a text looks.
sealed record TextStyle(Font Font, float Size)
{
    /// Null is the label's own.
    public Color? Color { get; init; }
    public bool IsItalic { get; init; }
    public bool IsUnderlined { get; init; }

    /// How far the letters stand above the line.
    public float Rise { get; init; }

    /// Added after every letter.
    public float Spacing { get; init; }

    /// Lines don't end in it.
    public bool IsUnbroken { get; init; }
    public string? Link { get; init; }

    /// What stands in place of the letter.
    public Symbol? Symbol { get; init; }
}

/// Letters from Start to the next span's that share a style.
readonly record struct TextSpan(int Start, TextStyle Style);
