using Stage;

namespace Hollyrest.Backend.Sounds;

/// Reverb: a feedback delay network of eight delay lines.
sealed class Reverb
{
    /// Lengths of the delay lines in frames. They have no common factors, so that no frequency stands out.
    static readonly int[] lengths = [1031, 1327, 1523, 1789, 2003, 2311, 2617, 2903];

    readonly float[][] ways = [.. lengths.Select(static length => new float[length])];
    readonly float[] heard = new float[lengths.Length], kept = new float[lengths.Length];
    readonly float[] back;
    int now;

    /// Takes the reverberation time in seconds, in which the echo loses 60 decibels.
    public Reverb(double lasts) => back = [.. lengths.Select(length => (float)Math.Pow(0.001, length / (lasts * SoundClip.Rate)))];

    public (float Left, float Right) Next(float left, float right)
    {
        float sum = 0;
        for (int i = 0; i < ways.Length; i++)
        {
            // Low-pass: walls absorb high frequencies first.
            heard[i] += 0.55f * (ways[i][now % lengths[i]] - heard[i]);
            sum += kept[i] = heard[i] * back[i];
        }
        for (int i = 0; i < ways.Length; i++) ways[i][now % lengths[i]] = (i % 2 == 0 ? left : right) + kept[i] - sum * 2 / ways.Length;
        now++;
        return (heard[0] + heard[2] - heard[4] + heard[6], heard[1] - heard[3] + heard[5] + heard[7]);
    }
}
