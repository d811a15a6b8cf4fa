using System.Diagnostics.CodeAnalysis;

namespace Stage;

/// Tweens, waits and callbacks on one time line. More may be added while it plays.
public sealed class Sequence : Tween
{
    const double NotStarted = -1;

    /// Sorted by start.
    readonly List<Entry> entries = [];
    double shown = NotStarted, lastAddedStart;

    public Sequence() => Easing = Stage.Ease.Linear;

    public Sequence Append(Tween? tween) => Insert(Duration, tween);
    public Sequence Append(Action call) => Insert(Duration, call);

    public Sequence AppendWait(double seconds)
    {
        lastAddedStart = Duration;
        Duration += seconds;
        return this;
    }

    /// Adds a tween that starts together with the one added last.
    public Sequence Join(Tween? tween) => Insert(lastAddedStart, tween);

    /// Adds a tween at a time. One that is over, or in a sequence already, is left out.
    public Sequence Insert(double at, Tween? tween)
    {
        if (!CanAdd(tween)) return this;
        Place(new(at, tween.TotalDuration, tween, null));
        tween.Join(this);
        return this;
    }

    public Sequence Insert(double at, Action call)
    {
        Place(new(at, 0, null, call));
        return this;
    }

    /// Adds a pause at the start; everything else moves back.
    public Sequence PrependWait(double seconds)
    {
        for (int i = 0; i < entries.Count; i++) entries[i] = entries[i] with { Start = entries[i].Start + seconds };
        (Duration, lastAddedStart) = (Duration + seconds, 0);
        return this;
    }

    bool CanAdd([NotNullWhen(true)] Tween? tween)
    {
        if (tween is not { IsActive: true, Sequence: null } || tween == this) return false;
        if (tween.Passes == Endless)
        {
            Output.Warn("An endless tween can't stand in a sequence: it plays once there.");
            tween.Passes = 1;
        }
        return true;
    }

    void Place(Entry entry)
    {
        int place = entries.FindIndex(other => other.Start > entry.Start);
        entries.Insert(place < 0 ? entries.Count : place, entry);
        lastAddedStart = entry.Start;
        Duration = Math.Max(Duration, entry.End);
    }

    protected override void Begin() { }

    protected override void Show(double progress, bool quiet)
    {
        double place = Duration * Math.Clamp(progress, 0, 1);
        // Advances from one start or end of an entry to the next, so that entries run in order even within one long frame.
        while (place > shown && IsActive) Forward(Math.Min(place, NextBoundary()), quiet);
        if (place < shown) Back(place, quiet);
    }

    double NextBoundary()
    {
        double next = double.PositiveInfinity;
        foreach (var entry in entries)
        {
            if (entry.Start > shown) return Math.Min(next, entry.Start);
            if (entry.End > shown) next = Math.Min(next, entry.End);
        }
        return next;
    }

    void Forward(double to, bool quiet)
    {
        double from = shown;
        shown = to;
        for (int i = 0; i < entries.Count && entries[i].Start <= to; i++)
        {
            var entry = entries[i];
            if (entry.Start <= from && entry.End <= from) continue;
            if (entry.Tween is { } tween) Play(tween, to >= entry.End ? entry.Length : to - entry.Start, quiet);
            else if (!quiet) Call(entry.Callback);
            // A callback may have completed or killed the sequence.
            if (shown != to || !IsActive) return;
        }
    }

    void Back(double to, bool quiet)
    {
        double from = shown;
        shown = to;
        for (int i = entries.Count - 1; i >= 0 && shown == to && IsActive; i--)
        {
            var entry = entries[i];
            if (entry.Start >= from || entry.End < to) continue;
            if (entry.Tween is { } tween) Play(tween, Math.Max(to - entry.Start, 0), quiet);
            else if (!quiet) Call(entry.Callback);
        }
    }

    static void Play(Tween tween, double to, bool quiet)
    {
        if (!tween.IsOwnerGone) tween.Seek(to, quiet);
    }

    private protected override void ChangePass(int direction)
    {
        if (direction > 0) { ShowStart(); return; }
        foreach (var entry in entries) entry.Tween?.Seek(entry.Length, quiet: true);
        shown = Duration;
    }

    /// Resets the sequence to before its start, so that callbacks at time 0 run again.
    private protected override void ShowStart()
    {
        for (int i = entries.Count - 1; i >= 0; i--) entries[i].Tween?.Rewind();
        shown = NotStarted;
    }

    internal override void Shift(int direction)
    {
        foreach (var entry in entries) entry.Tween?.Shift(direction);
    }

    internal override void RaiseKilled()
    {
        base.RaiseKilled();
        for (int i = 0; i < entries.Count; i++) entries[i].Tween?.RaiseKilled();
    }

    readonly record struct Entry(double Start, double Length, Tween? Tween, Action? Callback)
    {
        public double End => Start + Length;
    }
}
