using System.Globalization;

namespace Stage;

/// A point of a curve, with the slopes at which the curve comes in and goes out.
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// An animation curve: interpolates smoothly between keys, and stays level before the first and after the last.
public sealed class Curve
{
    readonly List<CurveKey> keys = [];

    public Curve(params IEnumerable<CurveKey> keys)
    {
        foreach (var key in keys) Add(key);
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    public float Duration => keys.Count == 0 ? 0 : keys[^1].Time;

    public void Add(float time, float value) => Add(new CurveKey(time, value));

    /// A key at the time of an older one takes its place.
    public void Add(CurveKey key)
    {
        int place = keys.FindIndex(other => other.Time >= key.Time);
        if (place < 0) keys.Add(key);
        else if (keys[place].Time == key.Time) keys[place] = key;
        else keys.Insert(place, key);
    }

    /// Keys separated by commas, each a time, a value and, if it isn't level there, its slope or both slopes: "0 0, 0.6 1.1, 1 1 -0.5".
    public static Curve Parse(string text)
    {
        return new(text.Split(',').Select(Key));

        static CurveKey Key(string text)
        {
            float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];
            return numbers switch
            {
                [var time, var value] => new(time, value),
                [var time, var value, var slope] => new(time, value, slope, slope),
                [var time, var value, var before, var after] => new(time, value, before, after),
                _ => throw Wrong(),
            };

            float Number(string part) => float.TryParse(part, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong();
            FormatException Wrong() => new($"\"{text.Trim()}\" is no key of a curve: write a time, a value and, if you like, slopes.");
        }
    }

    public float At(float time)
    {
        if (keys.Count == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Count; i++)
            if (time < keys[i].Time) return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between(in CurveKey a, in CurveKey b, float time)
    {
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent
             + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }
}
