using Stage;

namespace Hollyrest.Backend.Sounds;

/// Reverb: a feedback delay network of eight delay lines.
sealed class Reverb
{
    /// Lengths of the delay lines in frames. They have no common factors, so that no frequency stands out.
    static readonly int[] delayLengths = [1031, 1327, 1523, 1789, 2003, 2311, 2617, 2903];

    readonly float[][] ways = [.. delayLengths.Select(static length => new float[length])];
    readonly float[] damped = new float[delayLengths.Length], kept = new float[delayLengths.Length];
    readonly float[] back;
    int now;

    /// Takes the reverberation time in seconds, in which the echo loses 60 decibels.
    public Reverb(double lasts) => back = [.. delayLengths.Select(length => (float)Math.Pow(0.001, length / (lasts * SoundClip.Rate)))];

    public (float Left, float Right) Next(float left, float right)
    {
        float sum = 0;
        for (int i = 0; i < ways.Length; i++)
        {
            // Low-pass: walls absorb high frequencies first.
            damped[i] += 0.55f * (ways[i][now % delayLengths[i]] - damped[i]);
            sum += kept[i] = damped[i] * back[i];
        }
        for (int i = 0; i < ways.Length; i++) ways[i][now % delayLengths[i]] = (i % 2 == 0 ? left : right) + kept[i] - sum * 2 / ways.Length;
        now++;
        return (damped[0] + damped[2] - damped[4] + damped[6], damped[1] - damped[3] + damped[5] + damped[7]);
    }
}
