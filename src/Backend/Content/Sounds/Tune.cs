using Stage;

namespace Hollyrest.Backend.Content;

/// Notes that sound one after the other, or together, and die away: the way everything in the game says yes.
sealed class Tune
{
    readonly List<(double At, Func<double, double> Wave, double Lasts)> notes = [];

    /// A wooden bar that is struck, by its pitch in half steps from the middle A.
    public Tune Bar(double pitch, double at = 0, double loud = 0.5, double lasts = 0.9) => Add(at, lasts, time =>
    {
        double turn = Math.Tau * 440 * Math.Pow(2, pitch / 12) * time;
        return loud * (Math.Sin(turn) * Math.Exp(-6 * time / lasts) + 0.25 * Math.Sin(turn * 3.93) * Math.Exp(-26 * time / lasts) + 0.1 * Math.Sin(turn * 9.2) * Math.Exp(-70 * time / lasts));
    });

    /// One bar after the other.
    public Tune Run(double apart, params ReadOnlySpan<double> pitches)
    {
        foreach (double pitch in pitches) Bar(pitch, notes.Count * apart, 0.4);
        return this;
    }

    /// Several at once.
    public Tune Chord(double at, params ReadOnlySpan<double> pitches)
    {
        foreach (double pitch in pitches) Bar(pitch, at, 0.8 / pitches.Length, 1.6);
        return this;
    }

    /// A drop that falls into water: its bubble rises in pitch.
    public Tune Drip(double pitch, double at = 0, double loud = 0.5) => Add(at, 0.25, time =>
        loud * Math.Sin(Math.Tau * 440 * Math.Pow(2, pitch / 12) * (time + 3.2 * time * time)) * Math.Exp(-22 * time) * Math.Min(1, time * 400));

    /// Something dry and soft: leaves, paper, a page.
    public Tune Rustle(double at = 0, double lasts = 0.2, double loud = 0.3, double bright = 0.5)
    {
        var random = new Random(notes.Count + 1);
        double low = 0, last = 0;
        return Add(at, lasts, time =>
        {
            double noise = random.NextDouble() * 2 - 1;
            low += (noise - low) * bright;
            double high = low - last;
            last = low;
            return loud * high * Math.Sin(Math.PI * time / lasts);
        });
    }

    public Tune Add(double at, double lasts, Func<double, double> wave)
    {
        notes.Add((at, wave, lasts));
        return this;
    }

    public SoundClip Play(string name) => new(name, notes.Max(static note => note.At + note.Lasts), time =>
        Math.Tanh(notes.Where(note => time >= note.At && time < note.At + note.Lasts).Sum(note => note.Wave(time - note.At))));
}
