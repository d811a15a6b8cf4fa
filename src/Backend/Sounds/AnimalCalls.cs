using static Hollyrest.Backend.Sounds.Instruments;

namespace Hollyrest.Backend.Sounds;

/// Synthesises the voices of birds, crickets and frogs.
static class AnimalCalls
{
    /// A whistle that glides from point to point. Each point has a time in seconds, a frequency in hertz and a volume.
    public static float[] Whistle(params (double At, double Pitch, double Loud)[] way)
    {
        double turn = 0;
        int next = 1;
        return Make(way[^1].At, time =>
        {
            while (next < way.Length - 1 && time >= way[next].At) next++;
            var (from, to) = (way[next - 1], way[next]);
            double part = Math.Clamp((time - from.At) / (to.At - from.At), 0, 1), eased = part * part * (3 - 2 * part);
            turn += Math.Tau * from.Pitch * Math.Pow(to.Pitch / from.Pitch, eased) / Stage.SoundClip.Rate;
            return (from.Loud + (to.Loud - from.Loud) * eased) * (Math.Sin(turn) + 0.06 * Math.Sin(2 * turn));
        });
    }

    /// Notes one after the other, each with a pitch where it begins and one where it ends.
    static float[] Sing(double pause, params (double Lasts, double From, double To)[] notes)
    {
        var way = new List<(double, double, double)>();
        double at = 0;
        foreach (var (lasts, from, to) in notes)
        {
            way.AddRange([
                (at, from, 0), (at + 0.2 * lasts, from + 0.2 * (to - from), 1),
                (at + 0.7 * lasts, from + 0.75 * (to - from), 0.8), (at + lasts, to, 0),
            ]);
            at += lasts + pause;
        }
        return Whistle([.. way]);
    }

    public static float[] Blackbird(Random random)
    {
        double[] tones = [1650, 1850, 2080, 2200, 2470, 2770];
        return Sing(0.035, [.. Enumerable.Range(0, random.Next(4, 7)).Select(i =>
        {
            double tone = tones[random.Next(tones.Length)];
            return (0.1 + 0.16 * random.NextDouble(), tone, tone * (0.86 + 0.3 * random.NextDouble()));
        }), (0.05, 3900, 4600), (0.04, 4700, 3600), (0.05, 4100, 5000)]);
    }

    public static float[] Robin(Random random) => Sing(0.012, [.. Enumerable.Range(0, random.Next(7, 13)).Select(i =>
    {
        double tone = 5600 - 260 * i + 900 * random.NextDouble();
        return (0.05 + 0.07 * random.NextDouble(), tone, tone * (0.8 + 0.3 * random.NextDouble()));
    })]);

    public static float[] Tit(Random random)
    {
        double tone = 4100 + 300 * random.NextDouble();
        return Sing(0.045,
            [.. Enumerable.Repeat(((double, double, double)[])[(0.09, tone, tone * 0.97), (0.13, tone * 0.76, tone * 0.74)], random.Next(3, 6))
                .SelectMany(static pair => pair)]);
    }

    public static float[] Chickadee(Random random) => Sing(0.06, (0.42, 3850 + 60 * random.NextDouble(), 3800), (0.46, 3320, 3290));

    public static float[] Dove(Random random)
    {
        double tone = 455 + 30 * random.NextDouble();
        return Sing(
            0.09, (0.24, tone, tone * 0.98), (0.5, tone * 1.12, tone * 1.05),
            (0.42, tone * 1.02, tone * 0.98), (0.2, tone, tone), (0.26, tone * 1.01, tone * 0.95));
    }

    public static float[] Gull(Random random)
    {
        double tone = 1050 + 150 * random.NextDouble();
        return Sing(0.1, [(0.5, tone, tone * 1.25), .. Enumerable.Range(0, random.Next(2, 5)).Select(i => (0.22, tone * 1.3, tone * 0.95))]);
    }

    /// A few strokes of a wing, so fast that they are one tone.
    public static float[] Cricket(double pitch, int strokes = 3) => Make(strokes * 0.034, time =>
        Math.Sin(Math.Tau * pitch * time) * Math.Pow(Math.Sin(Math.PI * (time / 0.034 % 1)), 2) * (0.6 + 0.4 * time / (strokes * 0.034)));

    public static float[] Frog(double pitch, double lasts = 0.18)
    {
        var throat = new StateVariableFilter();
        return Make(lasts,
            time => throat.Around(Math.Pow(0.5 + 0.5 * Math.Sin(Math.Tau * 62 * time), 6) * Math.Sin(Math.Tau * pitch * time), pitch, 0.6)
                * Math.Sin(Math.PI * time / lasts) * 3);
    }
}
