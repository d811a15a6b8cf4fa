namespace Stage;

sealed record TextStyle(Font Font, float Size)
{
    /// Text colour; null for the label's own.
    public Color? Color { get; init; }
    public bool IsItalic { get; init; }
    public bool IsUnderlined { get; init; }

    /// Distance above the baseline, in canvas units.
    public float Rise { get; init; }

    /// Added after every letter.
    public float Spacing { get; init; }

    /// Whether lines may not wrap within this part.
    public bool IsNonBreaking { get; init; }
    public string? Link { get; init; }

    /// Symbol that is drawn in place of the character.
    public Symbol? Symbol { get; init; }
}

/// A part of a text with one style, from Start to the start of the next span.
readonly record struct TextSpan(int Start, TextStyle Style);
