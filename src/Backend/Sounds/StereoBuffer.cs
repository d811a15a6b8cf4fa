using Stage;

namespace Hollyrest.Backend.Sounds;

/// Stereo buffer in which sounds are mixed. An endless one is a loop: a sound that runs over its end continues at its start, so that there is no audible seam.
sealed class StereoBuffer(double seconds = 0, bool isEndless = false)
{
    /// Peak limit in decibels.
    const double MaxPeakDecibels = -4.5;

    const int LoudnessWindow = SoundClip.Rate / 10, End = SoundClip.Rate / 100;

    /// Step of the volume curve in <see cref="LimitPeaks"/>, in frames, and the number of neighbouring steps on each side by which it is smoothed.
    const int Part = SoundClip.Rate / 50, SmoothingRadius = 5;

    /// Warm-up in frames: effects on an endless buffer run for this long before their output counts, so that the loop has no seam.
    const int WarmUpFrames = 3 * SoundClip.Rate;

    readonly Random random = new(1);
    float[] left = new float[(int)(seconds * SoundClip.Rate)], right = new float[(int)(seconds * SoundClip.Rate)];

    public double Seconds => (double)left.Length / SoundClip.Rate;

    /// Mixes in a mono sound at a time in seconds. Its stereo position goes from -1 (left) to 1 (right).
    public StereoBuffer Lay(float[] sound, double at = 0, double loud = 1, double side = 0)
    {
        int from = (int)(at * SoundClip.Rate);
        if (!isEndless && from + sound.Length > left.Length)
        {
            Array.Resize(ref left, from + sound.Length);
            Array.Resize(ref right, from + sound.Length);
        }
        float toLeft = (float)(loud * Math.Sqrt((1 - side) / 2)), toRight = (float)(loud * Math.Sqrt((1 + side) / 2));
        for (int i = 0; i < sound.Length; i++)
        {
            int frame = (from + i) % left.Length;
            left[frame] += sound[i] * toLeft;
            right[frame] += sound[i] * toRight;
        }
        return this;
    }

    /// Mixes in another buffer from the start. On an endless buffer, it mustn't be longer than this one.
    public StereoBuffer Add(StereoBuffer other, double loud = 1)
    {
        Lay(other.left, 0, loud, -1);
        return Lay(other.right, 0, loud, 1);
    }

    /// Repeats a sound with random timing, volume and stereo position. The pause is the average interval in seconds.
    public StereoBuffer RepeatRandomly(double pause, double loud, Func<Random, float[]> make)
    {
        double length = Seconds;
        for (double at = random.NextDouble() * pause; at < length; at += pause * (0.4 + 1.2 * random.NextDouble()))
            Lay(make(random), at, loud * (0.4 + 0.6 * random.NextDouble()), 1.6 * random.NextDouble() - 0.8);
        return this;
    }

    /// Adds a continuous sound, such as wind, that is filtered from white noise. Each channel has its own noise.
    public StereoBuffer Spread(double loud, Func<Func<double, double, double>> make)
    {
        foreach (float[] channel in (float[][])[left, right])
        {
            double[] noise = new double[channel.Length];
            for (int i = 0; i < noise.Length; i++) noise[i] = 2 * random.NextDouble() - 1;
            var next = make();
            for (int i = -Math.Min(WarmUpFrames, noise.Length); i < noise.Length; i++)
            {
                int frame = (i + noise.Length) % noise.Length;
                double made = next(noise[frame], (double)frame / SoundClip.Rate);
                if (i >= 0) channel[i] += (float)(made * loud);
            }
        }
        return this;
    }

    /// Adds reverb. The echo is its volume, compared with the dry sound; the length is in seconds.
    public StereoBuffer Place(double echo = 0.12, double lasts = 0.7)
    {
        if (!isEndless)
        {
            Array.Resize(ref left, left.Length + (int)(lasts * SoundClip.Rate));
            Array.Resize(ref right, left.Length);
        }
        var room = new Reverb(lasts);
        float[] drySide = [.. left], otherSide = [.. right];
        for (int i = isEndless ? -Math.Min(WarmUpFrames, left.Length) : 0; i < left.Length; i++)
        {
            int frame = (i + left.Length) % left.Length;
            var (fromLeft, fromRight) = room.Next(drySide[frame], otherSide[frame]);
            if (i < 0) continue;
            left[i] += (float)echo * fromLeft;
            right[i] += (float)echo * fromRight;
        }
        return this;
    }

    /// Limiter for endless buffers: turns down what exceeds the average level by more than the given number of decibels. Quiet parts stay audible, and loud
    /// ones don't cover other sounds.
    public StereoBuffer LimitPeaks(double above)
    {
        double average = Math.Sqrt(left.Concat(right).Average(static sample => (double)sample * sample)), limit = ToGain(above) * average;
        double[] gains = [.. Enumerable.Repeat(1.0, left.Length / Part)];
        for (int i = 0; i < left.Length; i++)
        {
            int part = (int)((long)i * gains.Length / left.Length);
            gains[part] = Math.Min(gains[part], limit / Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        }
        gains = Around(Enumerable.Min);
        gains = Around(Enumerable.Average);
        for (int i = 0; i < left.Length; i++)
        {
            double at = (double)i * gains.Length / left.Length + gains.Length - 0.5;
            float gain = (float)double.Lerp(gains[(int)at % gains.Length], gains[((int)at + 1) % gains.Length], at % 1);
            left[i] *= gain;
            right[i] *= gain;
        }
        return this;

        double[] Around(Func<IEnumerable<double>, double> choose) =>
            [.. gains.Select((_, i) =>
                choose(Enumerable.Range(i + gains.Length - SmoothingRadius, 2 * SmoothingRadius + 1).Select(near => gains[near % gains.Length])))];
    }

    /// Renders the buffer as a clip. Its loudest moment has the given level in decibels, within the peak limit.
    public SoundClip Finish(string name, double loud)
    {
        double gain = Math.Min(ToGain(loud) / MeasureLoudness(), ToGain(MaxPeakDecibels) / Math.Max(Peak(left), Peak(right)));
        // Silence at the end is cut off.
        int length = isEndless ? left.Length : Math.Min(left.Length, End + Math.Max(LastAbove(left), LastAbove(right)));
        foreach (float[] channel in (float[][])[left, right])
            for (int i = 0; i < length; i++) channel[i] *= (float)(isEndless ? gain : gain * Math.Min(1, (double)(length - 1 - i) / End));
        return new(name, left.AsSpan(0, length), right.AsSpan(0, length));

        int LastAbove(float[] channel) => Array.FindLastIndex(channel, sample => Math.Abs(sample) * gain > ToGain(-80));
        static float Peak(float[] channel) => channel.Max(Math.Abs);
    }

    double MeasureLoudness()
    {
        double loudest = 0;
        for (int from = 0; from < left.Length; from += LoudnessWindow)
        {
            double power = 0;
            for (int i = from; i < Math.Min(from + LoudnessWindow, left.Length); i++) power += left[i] * left[i] + right[i] * right[i];
            loudest = Math.Max(loudest, power / 2 / LoudnessWindow);
        }
        return Math.Sqrt(loudest);
    }

    static double ToGain(double decibels) => Math.Pow(10, decibels / 20);
}
