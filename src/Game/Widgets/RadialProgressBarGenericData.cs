namespace Hollyrest;

/// What a ring shows: words, and how full it becomes from how full it was.
public sealed record RadialProgressBarGenericData(string LabelText, float ProgressAmount, float PreviousAmount, Color Color, bool UseGradient = false);
