using static Hollyrest.Backend.Sounds.Touches;
using static Hollyrest.Backend.Sounds.AnimalCalls;

namespace Hollyrest.Backend.Sounds;

/// Ambient loops for gardens, with more silence than sound.
static class AmbientLoops
{
    static StereoBuffer Silence => new(Weather.Round, isEndless: true);
    static StereoBuffer Outside => Silence.Spread(0.03, Weather.Air);

    /// Kent, a spring morning.
    public static StereoBuffer Birds() => Outside.RepeatRandomly(6, 0.12, Blackbird).RepeatRandomly(9, 0.035, Robin).RepeatRandomly(14, 0.03, Tit)
        .RepeatRandomly(16, 0.06, Dove).Place(0.25, 1.4).Spread(0.05, Weather.Wind).Spread(0.05, static () => Weather.Foliage(4200));

    /// Vermont in October, with a fire.
    public static StereoBuffer Embers() => Outside.RepeatRandomly(15, 0.035, Chickadee).Place(0.25, 1.4)
        .Spread(0.05, Weather.Wind).Spread(0.02, static () => Weather.Foliage(5200)).Add(Fire());

    /// Marrakesh before the sun goes down.
    public static StereoBuffer Courtyard() =>
        Outside.RepeatRandomly(9, 0.02, Tit).RepeatRandomly(11, 0.05, Dove).RepeatRandomly(3, 0.008, static random => Cricket(4650))
            .Place(0.35, 1.1).Add(Fountain(), 0.7);

    /// Sonora at first light.
    public static StereoBuffer Desert() => AddCrickets(Outside, 4350, 4520, 4810).RepeatRandomly(17, 0.06, Dove).Place(0.15, 1.6).Spread(0.05, Weather.Wind);

    /// Ubud after the rain.
    public static StereoBuffer Pond() => AddCrickets(Outside, 5900, 6240)
        .RepeatRandomly(2.3, 0.1, static random => Frog(random.Next(3) * 130 + 520))
        .RepeatRandomly(0.6, 0.05, static random => Drop(700 + 900 * random.NextDouble())).Place(0.3, 1.2)
        .Spread(0.025, Weather.Drizzle).Add(Fountain(), 0.4);

    /// Copenhagen at the blue hour.
    public static StereoBuffer Harbour() => Outside.RepeatRandomly(13, 0.04, Gull)
        .RepeatRandomly(2.8, 0.012, static random => Instruments.Metal(1500 + 500 * random.Next(3))).Place(0.4, 1.8).Spread(0.12, Weather.Waves)
        .Spread(0.08, Weather.Wind);

    public static StereoBuffer Fire() => Silence
        .RepeatRandomly(0.16, 0.25, static random => Snap(1200 + 3200 * random.NextDouble(), random.Next()))
        .RepeatRandomly(2.6, 0.6, static random => Snap(700 + 600 * random.NextDouble(), random.Next()))
        .Spread(0.004, Weather.Drizzle).Spread(0.02, Weather.Air);

    public static StereoBuffer Fountain() => Silence
        .RepeatRandomly(0.022, 0.05, static random => Drop(420 + 2200 * Math.Pow(random.NextDouble(), 2), 0.03 + 0.07 * random.NextDouble()))
        .Spread(0.015, Weather.Drizzle);

    /// Tubes that the wind moves now and then.
    public static StereoBuffer Chime()
    {
        double[] tubes = [.. new[] { "C6", "D6", "F6", "G6", "A6" }.Select(Instruments.Pitch)];
        return Silence.RepeatRandomly(1.9, 0.1, random => Instruments.Glass(tubes[random.Next(tubes.Length)])).Place(0.2, 1.4);
    }

    /// Bamboo that leans on its neighbours, knocks now and then, and rustles.
    public static StereoBuffer Canes() => Silence
        .RepeatRandomly(2.9, 0.12, static random => Knock(300 + 260 * random.NextDouble(), random.Next())).Place(0.2, 0.8)
        .Spread(0.05, static () => Weather.Foliage(4700));

    /// Adds a cricket for each pitch, with a rhythm and a stereo position of its own.
    static StereoBuffer AddCrickets(StereoBuffer buffer, params double[] pitches)
    {
        for (int i = 0; i < pitches.Length; i++)
            for (double at = 0.1 * i; at < buffer.Seconds - 0.3; at += 0.44 + 0.07 * i)
                buffer.Lay(Cricket(pitches[i]), at, 0.02 / (i + 1), 0.7 - 0.7 * i);
        return buffer;
    }
}
