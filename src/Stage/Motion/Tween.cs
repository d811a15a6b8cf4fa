using System.Runtime.CompilerServices;

namespace Stage;

public enum Repeating
{
    /// Every pass starts where the first one did.
    Restart,
    /// Every other pass runs backwards.
    Yoyo,
    /// Every pass starts where the last one ended and goes as far again.
    Incremental,
}

/// A change that takes its time. It plays by itself from the next frame on, and is gone once it has ended.
/// What can be set on it stands in Chaining: `card.MoveTo(place, 0.4).Ease(Ease.OutBack).Then(Open)`.
public abstract class Tween
{
    internal const int Endless = -1;

    internal Ease Pace = Ease.Default;
    internal double Wait;
    internal int Passes = 1;
    internal Repeating Repeating;
    internal bool IsUnscaled;
    internal object? Owner;
    internal Action? Started, Updated, Completed, Killed;

    double time;
    int pass;
    bool begun, paused, dead, broken;

    protected Tween() => Tweens.Add(this);

    /// Seconds of one pass.
    public double Duration { get; protected set; }

    /// Seconds with the delay and all passes; infinite for an endless tween.
    public double TotalDuration => Wait + (Duration == 0 ? 0 : Passes == Endless ? double.PositiveInfinity : Duration * Passes);

    /// The sequence that plays this tween, if one does.
    public Sequence? Sequence { get; internal set; }

    /// Twice as fast at 2. In a sequence only the outermost one counts.
    public double TimeScale { get; set; } = 1;

    /// From its creation until it has ended or was killed.
    public bool IsActive => !dead && (Sequence?.IsActive ?? true);
    public bool IsPlaying => IsActive && !paused && (Sequence?.IsPlaying ?? true);
    public bool IsComplete { get; private set; }

    public void Play() => paused = false;
    public void Pause() => paused = true;

    /// Jumps to the end and runs every callback that is still due. An endless tween ends with the pass it is in.
    public void Complete()
    {
        if (!IsActive) return;
        if (Passes == Endless) Passes = pass + 1;
        Seek(TotalDuration);
        Kill();
    }

    /// Stops where it is; of the callbacks only those for a kill run.
    public void Kill()
    {
        if (dead) return;
        dead = true;
        TellKilled();
    }

    /// Whether the tween came to its end, once it is over: `await card.MoveTo(place, 0.4)`.
    public Task<bool> Ended()
    {
        if (!IsActive) return Task.FromResult(IsComplete);
        var ended = new TaskCompletionSource<bool>();
        Completed += () => ended.TrySetResult(true);
        Killed += () => ended.TrySetResult(IsComplete);
        return ended.Task;
    }

    public TaskAwaiter<bool> GetAwaiter() => Ended().GetAwaiter();

    internal bool IsOwnerGone => Owner is SceneObject { IsDestroyed: true } or Component { IsDestroyed: true };

    /// Reads what the tween starts from.
    protected abstract void Begin();

    /// Shows the tween at a share of its way. A quiet one runs no callbacks.
    protected abstract void Show(double progress, bool quiet);

    /// Moves start and end on by the way between them, or back again.
    internal abstract void Shift(int direction);

    /// Goes over to the next pass, or to the one before when an outer sequence runs backwards.
    private protected virtual void ChangePass(int direction) { }

    /// Back to where it began, without a word.
    internal void Rewind()
    {
        if (!begun || dead) return;
        for (; pass > 0; pass--)
            if (Repeating == Repeating.Incremental) Shift(-1);
        (time, IsComplete) = (0, false);
        ShowStart();
    }

    private protected virtual void ShowStart() => ShowPass(0, quiet: true);

    internal void Join(Sequence sequence) => (Sequence, time, begun, paused) = (sequence, 0, false, false);

    internal virtual void TellKilled()
    {
        var killed = Killed;
        Killed = null;
        Call(killed);
    }

    internal void Advance(double seconds)
    {
        if (IsOwnerGone) { Kill(); return; }
        if (paused) return;
        // A hair ahead, so that frames whose lengths add up to a time do reach it.
        const double Hair = 1e-9;
        double next = time + seconds * TimeScale;
        Seek(Math.Min(next + Hair, TotalDuration));
        if (IsComplete) Kill();
        else if (time == next + Hair) time = next;
    }

    /// Goes to a time after the start and runs what lies on the way.
    internal void Seek(double to, bool quiet = false)
    {
        if (dead) return;
        time = to;
        if (!begun)
        {
            if (to < Wait || quiet) return;
            begun = true;
            try { Begin(); }
            catch (Exception exception) { Break(exception); }
            Call(Started);
        }
        bool isEnd = to >= TotalDuration;
        double played = Math.Max(0, to - Wait);
        int target = isEnd ? LastPass : PassAt(played);
        while (pass != target && time == to && !dead) Turn(Math.Sign(target - pass), quiet);
        if (time != to || dead) return;
        ShowPass(isEnd ? 1 : Duration > 0 ? Math.Clamp(played / Duration - pass, 0, 1) : 0, quiet);
        if (time != to || dead) return;
        if (!quiet) Call(Updated);
        Finish(isEnd, quiet);
    }

    void Finish(bool complete, bool quiet)
    {
        if (IsComplete == complete || dead) return;
        IsComplete = complete;
        if (!complete || quiet) return;
        Call(Completed);
    }

    int LastPass => Passes != Endless ? Passes - 1 : Duration > 0 ? int.MaxValue : 0;

    int PassAt(double played) => Duration > 0 ? (int)Math.Min(played / Duration, LastPass) : 0;

    /// Ends the current pass at the side where the neighbouring one begins.
    void Turn(int direction, bool quiet)
    {
        ShowPass(direction > 0 ? 1 : 0, quiet);
        pass += direction;
        if (Repeating == Repeating.Incremental) Shift(direction);
        if (Repeating != Repeating.Yoyo) ChangePass(direction);
    }

    void ShowPass(double share, bool quiet)
    {
        if (Repeating == Repeating.Yoyo && pass % 2 == 1) share = 1 - share;
        if (broken) return;
        try { Show(Pace.At(share), quiet); }
        catch (Exception exception) { Break(exception); }
    }

    /// Shows nothing any more but keeps its time, so that whoever waits for the end isn't left waiting.
    void Break(Exception exception)
    {
        broken = true;
        Output.Exception(exception, $"A tween{(Owner is null ? "" : $" of {Owner}")} failed: {exception.Message}");
    }

    /// A failing callback must not stop the others.
    private protected static void Call(Action? callback)
    {
        if (callback is null) return;
        try { callback(); }
        catch (Exception exception) { Output.Exception(exception, $"A tween's callback failed: {exception.Message}"); }
    }
}
