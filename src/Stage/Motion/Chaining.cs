namespace Stage;

/// What can be said about a tween, one word after the other.
public static class Chaining
{
    extension<T>(T tween) where T : Tween
    {
        public T Ease(Ease ease) { tween.Pace = ease; return tween; }

        public T Delay(double seconds) { tween.Wait = seconds; return tween; }

        /// Plays so many times in all; without a number it never ends.
        public T Repeat(int times = Tween.Endless, Repeating how = Repeating.Restart)
        {
            (tween.Passes, tween.Repeating) = (times < 0 ? Tween.Endless : Math.Max(1, times), how);
            return tween;
        }

        public T Speed(double timeScale) { tween.TimeScale = timeScale; return tween; }

        /// Goes on when game time is slowed or stands still.
        public T Unscaled() { tween.IsUnscaled = true; return tween; }

        /// Waits for Play.
        public T Paused() { tween.Pause(); return tween; }

        /// The tween is killed once this component or object is destroyed, or by Tweens.Kill.
        public T With(object owner) { tween.Owner = owner; return tween; }

        public T OnStart(Action call) { tween.Started += call; return tween; }
        public T OnUpdate(Action call) { tween.Updated += call; return tween; }

        /// Runs at the end, reached or jumped to; not after a kill.
        public T Then(Action? call) { tween.Completed += call; return tween; }

        /// Runs when the tween is gone, whichever way it ended.
        public T OnKill(Action call) { tween.Killed += call; return tween; }
    }
}
