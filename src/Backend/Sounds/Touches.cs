using static Hollyrest.Backend.Sounds.Instruments;

namespace Hollyrest.Backend.Sounds;

/// Synthesises short sounds of hands, leaves and water (Foley).
static class Touches
{
    /// A knock on wood. Smaller pieces of wood have a higher pitch.
    public static float[] Knock(double pitch = 420, int seed = 1)
    {
        var random = new Random(seed);
        var skin = new StateVariableFilter();
        return Make(0.16, time =>
        {
            double body = Math.Sin(Math.Tau * pitch * time) * Math.Exp(-48 * time)
                + 0.5 * Math.Sin(Math.Tau * pitch * 2.41 * time) * Math.Exp(-75 * time)
                + 0.22 * Math.Sin(Math.Tau * pitch * 4.3 * time) * Math.Exp(-130 * time);
            double touch = skin.Below(random.NextDouble() * 2 - 1, 2600) * Math.Exp(-260 * time);
            return (body + 0.7 * touch) * Math.Min(1, time / 0.0012);
        });
    }

    /// Leaves that are stroked, or paper: many small cracks, dense in the middle.
    public static float[] Leaves(double lasts = 0.22, double pitch = 4200, int seed = 1)
    {
        var random = new Random(seed);
        var (leaf, hand) = (new StateVariableFilter(), new StateVariableFilter());
        double crack = 0;
        return Make(lasts, time =>
        {
            double part = time / lasts, press = Math.Pow(Math.Sin(Math.PI * Math.Pow(part, 0.7)), 2);
            crack = random.NextDouble() < 0.012 * press ? random.NextDouble() : crack * 0.985;
            double noise = random.NextDouble() * 2 - 1;
            return press * (leaf.Around(noise * (0.25 + 2.2 * crack), pitch * (0.85 + 0.4 * part), 0.55) + 0.12 * hand.Around(noise, 900, 1.2));
        });
    }

    /// A drop that falls into water: the bubble that it leaves rises in pitch.
    public static float[] Drop(double pitch = 900, double lasts = 0.16)
    {
        double turn = 0;
        return Make(lasts, time =>
        {
            turn += Math.Tau * pitch * (1 + 2.2 * time * time / lasts / lasts + 0.25 * time / lasts) / Stage.SoundClip.Rate;
            return Math.Sin(turn) * Math.Exp(-6.5 * time / lasts) * Math.Min(1, time / 0.003) * Math.Min(1, 12 * (1 - time / lasts));
        });
    }

    /// A twig or an ember that snaps.
    public static float[] Snap(double pitch, int seed)
    {
        var random = new Random(seed);
        var wood = new StateVariableFilter();
        return Make(0.05, time => wood.Around((random.NextDouble() * 2 - 1) * Math.Exp(-170 * time), pitch, 0.5) * Math.Min(1, time / 0.0005));
    }

    /// Fired clay, set down gently.
    public static float[] Clay(double pitch = 780) => Make(0.3, time =>
        (Math.Sin(Math.Tau * pitch * time) * Math.Exp(-22 * time) + 0.6 * Math.Sin(Math.Tau * pitch * 1.83 * time) * Math.Exp(-34 * time)
            + 0.3 * Math.Sin(Math.Tau * pitch * 3.1 * time) * Math.Exp(-60 * time)) * Math.Min(1, time / 0.001));
}
