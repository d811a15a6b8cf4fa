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

/// An animation that the frame loop plays by itself and removes once it has ended. Its settings can be chained:
/// `card.MoveTo(place, 0.4).Ease(Ease.OutBack).Then(Open)`.
public abstract class Tween
{
    internal const int Endless = -1;

    internal Ease Easing = Ease.Default;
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

    public Sequence? Sequence { get; internal set; }

    /// Speed factor: 2 is twice as fast. Within a sequence only the outermost sequence's counts.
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

    /// Stops the tween where it is. Of its callbacks only those for OnKill run.
    public void Kill()
    {
        if (dead) return;
        dead = true;
        RaiseKilled();
    }

    /// Waits until the tween is over and returns whether it completed: `await card.MoveTo(place, 0.4)`.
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

    /// Applies the tween's state at this progress; eases may exceed 0 and 1. If quiet, no callbacks run.
    protected abstract void Show(double progress, bool quiet);

    /// Moves the start and end values on by their difference, or back again, for Repeating.Incremental.
    internal abstract void Shift(int direction);

    /// Goes over to the next pass, or to the one before when an outer sequence runs backwards.
    private protected virtual void ChangePass(int direction) { }

    /// Returns to the start without running callbacks.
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

    internal virtual void RaiseKilled()
    {
        var killed = Killed;
        Killed = null;
        Call(killed);
    }

    internal void Advance(double seconds)
    {
        if (IsOwnerGone) { Kill(); return; }
        if (paused) return;
        // Tolerance for rounding errors: frames whose lengths add up to a time must reach it.
        const double Hair = 1e-9;
        double next = time + seconds * TimeScale;
        Seek(Math.Min(next + Hair, TotalDuration));
        if (IsComplete) Kill();
        else if (time == next + Hair) time = next;
    }

    /// Jumps to a time in seconds, and runs the callbacks on the way unless it is quiet.
    internal void Seek(double to, bool quiet = false)
    {
        if (dead) return;
        time = to;
        if (!begun)
        {
            if (to < Wait || quiet) return;
            begun = true;
            try { Begin(); }
            catch (Exception exception) { Fail(exception); }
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

    /// Finishes the current pass and changes to the next or the previous one.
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
        try { Show(Easing.At(share), quiet); }
        catch (Exception exception) { Fail(exception); }
    }

    /// Disables a tween that has thrown an exception. Its time goes on, so that code awaiting the end still continues.
    void Fail(Exception exception)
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
