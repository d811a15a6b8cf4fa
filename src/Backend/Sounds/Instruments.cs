using Stage;

namespace Hollyrest.Backend.Sounds;

/// Synthesises notes as mono samples. Pitches are in hertz, lengths in seconds.
static class Instruments
{
    /// A bar of a marimba under a soft mallet.
    public static float[] Wood(double pitch) => Strike(pitch, 0.004, 0.5 * Length(pitch), (1, 1, 1), (3.93, 0.16, 0.3), (9.4, 0.05, 0.1));

    /// The tongue of a kalimba under a thumb.
    public static float[] Tine(double pitch) => Strike(pitch, 0.003, 1.3 * Length(pitch), (1, 1, 1), (2.01, 0.1, 0.5), (5.8, 0.07, 0.08), (0.51, 0.12, 0.06));

    /// A string behind felt.
    public static float[] Felt(double pitch) =>
        Strike(
            pitch, 0.012, 2.4 * Length(pitch), (1, 1, 1), (2.002, 0.32, 0.7), (3.006, 0.14, 0.5),
            (4.013, 0.06, 0.35), (5.03, 0.025, 0.25), (1.0016, 0.5, 0.9));

    /// Glass that is barely touched.
    public static float[] Glass(double pitch) => Strike(pitch, 0.006, 0.9 * Length(pitch), (1, 1, 1), (1.003, 0.4, 0.9), (2.76, 0.08, 0.25));

    /// Thin metal, such as a shackle against a mast.
    public static float[] Metal(double pitch) => Strike(pitch, 0.001, 0.4, (1, 1, 1), (1.51, 0.6, 0.7), (2.33, 0.5, 0.5), (3.9, 0.3, 0.3));

    /// A soft tone that swells and fades over its whole length.
    public static float[] Breath(double pitch, double lasts)
    {
        double turn = 0;
        return Make(lasts, time =>
        {
            turn += Math.Tau * pitch * (1 + 0.0015 * Math.Sin(time * 4.1)) / SoundClip.Rate;
            return Math.Pow(Math.Sin(Math.PI * time / lasts), 2)
                * (Math.Sin(turn) + 0.2 * Math.Sin(2 * turn) + 0.3 * Math.Sin(turn * 1.003) + 0.05 * Math.Sin(3 * turn));
        });
    }

    /// Low notes last longer.
    static double Length(double pitch) => Math.Pow(440 / pitch, 0.45);

    static float[] Strike(double pitch, double softness, double lasts, params (double Ratio, double Loud, double Lasts)[] tones)
    {
        float[] sound = new float[(int)(1.4 * lasts * SoundClip.Rate)];
        foreach (var (ratio, loud, share) in tones.Where(tone => pitch * tone.Ratio < 16_000))
        {
            // Performance: each sample of a decaying sine follows from the two before it, which is ten times as fast as computing sines.
            double turn = Math.Tau * pitch * ratio / SoundClip.Rate, fade = Math.Exp(-5.5 / (lasts * share * SoundClip.Rate));
            double last = 0, next = loud * fade * Math.Sin(turn), more = 2 * fade * Math.Cos(turn);
            for (int i = 0; i < sound.Length; i++)
            {
                sound[i] += (float)last;
                (last, next) = (next, more * next - fade * fade * last);
            }
        }
        double soft = softness * SoundClip.Rate, end = 0.1 * sound.Length;
        for (int i = 0; i < sound.Length; i++) sound[i] *= (float)(Math.Min(1, i / soft) * Math.Min(1, (sound.Length - 1 - i) / end));
        return sound;
    }

    public static float[] Make(double seconds, Func<double, double> wave)
    {
        float[] sound = new float[(int)(seconds * SoundClip.Rate)];
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)wave((double)i / SoundClip.Rate);
        return sound;
    }

    /// Frequency in hertz of a note such as C4 (middle C), F#5 or Bb3.
    public static double Pitch(string note)
    {
        int step = "C D EF G A B".IndexOf(note[0]) + (note[1] switch { '#' => 1, 'b' => -1, _ => 0 });
        return 440 * Math.Pow(2, (step - 9) / 12.0 + note[^1] - '4');
    }
}
