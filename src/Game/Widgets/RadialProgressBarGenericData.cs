namespace Hollyrest;

/// Data of a progress ring: its text, and its new and previous amounts from 0 to 1.
public sealed record RadialProgressBarGenericData(string LabelText, float ProgressAmount, float PreviousAmount, Color Color, bool UseGradient = false);
