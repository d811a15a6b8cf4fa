namespace Stage;

/// Settings of a tween, such as its ease, delay and callbacks, as methods that can be chained.
public static class TweenExtensions
{
    extension<T>(T tween) where T : Tween
    {
        public T Ease(Ease ease) { tween.Easing = ease; return tween; }

        public T Delay(double seconds) { tween.Wait = seconds; return tween; }

        /// Plays so many times in all; without a number it never ends.
        public T Repeat(int times = Tween.Endless, Repeating how = Repeating.Restart)
        {
            (tween.Passes, tween.Repeating) = (times < 0 ? Tween.Endless : Math.Max(1, times), how);
            return tween;
        }

        public T Speed(double timeScale) { tween.TimeScale = timeScale; return tween; }

        /// Ignores the time scale, so that the tween also plays while the game is slowed or paused.
        public T Unscaled() { tween.IsUnscaled = true; return tween; }

        public T Paused() { tween.Pause(); return tween; }

        /// The tween is killed once this component or object is destroyed, or by Tweens.Kill.
        public T With(object owner) { tween.Owner = owner; return tween; }

        public T OnStart(Action call) { tween.Started += call; return tween; }
        public T OnUpdate(Action call) { tween.Updated += call; return tween; }

        /// Runs when the tween completes, also by Complete, but not when it is killed.
        public T Then(Action? call) { tween.Completed += call; return tween; }

        /// Runs when the tween is removed, whether it was completed or killed. A tween in a sequence is removed together with the sequence.
        public T OnKill(Action call) { tween.Killed += call; return tween; }
    }
}
