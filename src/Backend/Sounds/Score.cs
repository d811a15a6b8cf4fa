using static Hollyrest.Backend.Sounds.Instruments;

namespace Hollyrest.Backend.Sounds;

/// A piece of music that loops without a gap. In its notes, "|" separates bars, whose notes share the time evenly; "." is a rest, and "+" joins notes that
/// sound together.
sealed class Score(double beatsPerMinute, int beats, int bars)
{
    readonly StereoBuffer buffer = new(60 / beatsPerMinute * beats * bars, isEndless: true);
    readonly Random random = new(bars);

    double Bar => 60 / beatsPerMinute * beats;

    public Score Play(Func<double, float[]> instrument, double loud, string notes, double side = 0)
    {
        var known = new Dictionary<string, float[]>();
        string[] written = notes.Split('|');
        // A short part is repeated.
        for (int bar = 0; bar < bars; bar++)
        {
            string[] steps = written[bar % written.Length].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            for (int i = 0; i < steps.Length; i++)
                foreach (string note in steps[i].Split('+').Where(static note => note != "."))
                {
                    if (!known.TryGetValue(note, out var sound)) known[note] = sound = instrument(Pitch(note));
                    // Timing and volume vary slightly, as if played by hand.
                    buffer.Lay(
                        sound, (bar + (double)i / steps.Length) * Bar + 0.012 * random.NextDouble(),
                        loud * (i == 0 ? 1 : 0.65 + 0.25 * random.NextDouble()), side);
                }
        }
        return this;
    }

    /// Plays each bar's chord as an arpeggio. The order consists of the chord's notes by number, from 1 for the lowest.
    public Score Roll(Func<double, float[]> instrument, double loud, string order, string chords, double side = 0)
    {
        return Play(instrument, loud, string.Join('|', chords.Split('|').Select(RollOne)), side);

        string RollOne(string chord)
        {
            string[] notes = chord.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            return string.Join(' ', order.Split(' ').Select(step => step == "." ? step : notes[step[0] - '1']));
        }
    }

    public StereoBuffer AddReverb(double echo) => buffer.Place(echo, 1.8).LimitPeaks(above: 13);
}
