using Stage;

namespace Hollyrest.Backend.Sounds;

/// State variable filter: a band-pass and a low-pass, whose frequency may change with each sample.
sealed class StateVariableFilter
{
    double first, second, set, coefficient;

    /// Band-pass output. A smaller width gives a clearer pitch.
    public double Around(double input, double pitch, double width = 1) => width * Step(input, pitch, width).Middle;

    public double Below(double input, double pitch) => Step(input, pitch, 1.4).Low;

    (double Middle, double Low) Step(double input, double pitch, double width)
    {
        if (set != pitch) (set, coefficient) = (pitch, Math.Tan(Math.PI * Math.Min(pitch, 0.45 * SoundClip.Rate) / SoundClip.Rate));
        double share = 1 / (1 + coefficient * (coefficient + width)), rest = input - second;
        double middle = share * (first + coefficient * rest), low = second + coefficient * middle;
        (first, second) = (2 * middle - first, 2 * low - second);
        return (middle, low);
    }
}
