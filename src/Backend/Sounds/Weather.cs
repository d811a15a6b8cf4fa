namespace Hollyrest.Backend.Sounds;

/// Filters that turn white noise into continuous outdoor sounds, for <see cref="StereoBuffer.Spread"/>.
static class Weather
{
    /// Length of the ambient loops in seconds, after which the gusts of wind repeat.
    public const double Round = 32;

    /// Strength of the wind at a time in seconds, from 0 to 1. The kind selects a pattern of gusts.
    static double Gust(double time, int kind)
    {
        double turn = Math.Tau * time / Round;
        return 0.5 + 0.22 * Math.Sin(turn * 2 + kind) + 0.17 * Math.Sin(turn * 3 + 2.4 * kind) + 0.11 * Math.Sin(turn * 7 + kind * kind);
    }

    public static Func<double, double, double> Wind()
    {
        var (low, high) = (new StateVariableFilter(), new StateVariableFilter());
        return (noise, time) =>
        {
            double gust = Gust(time, 1);
            return gust * low.Around(noise, 180 + 260 * gust, 0.9) + 0.25 * gust * gust * high.Around(noise, 500 + 900 * gust, 0.7);
        };
    }

    /// Leaves on their trees, or dry ones on the ground.
    public static Func<double, double, double> Foliage(double pitch)
    {
        var leaves = new StateVariableFilter();
        double stir = 0;
        return (noise, time) =>
        {
            double gust = Gust(time, 1);
            stir = Math.Abs(noise) > 0.9994 - 0.0016 * gust ? 1 : stir * 0.9988;
            return leaves.Around(noise, pitch, 1.1) * gust * gust * (0.35 + stir);
        };
    }

    /// Quiet background noise. Without it, the other sounds seem to be recorded in a studio.
    public static Func<double, double, double> Air()
    {
        var low = new StateVariableFilter();
        return (noise, _) => low.Around(noise, 300, 1.4);
    }

    /// Small waves against stone or wood.
    public static Func<double, double, double> Waves()
    {
        var water = new StateVariableFilter();
        return (noise, time) =>
        {
            double wave = Math.Pow(Gust(5 * time, 2), 2);
            return wave * water.Around(noise, 300 + 500 * wave, 0.8);
        };
    }

    /// Fine drops, too many to be heard one by one.
    public static Func<double, double, double> Drizzle()
    {
        var leaves = new StateVariableFilter();
        double drop = 0;
        return (noise, _) =>
        {
            drop = Math.Abs(noise) > 0.997 ? 1 : drop * 0.993;
            return leaves.Around(noise, 3400, 1.3) * (0.12 + drop);
        };
    }
}
