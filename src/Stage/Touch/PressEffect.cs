namespace Stage;

/// Press effect for the box behind a view: while a finger holds the view, the box is darker and casts no shadow.
public sealed class PressEffect(Component view)
{
    const double Seconds = 0.1;

    Box? box;
    Tween? easing;

    /// The box to use instead of the one on the view or on its first child.
    public Box? Given { get; set; }

    Box? Find(SceneObject view) => Given ?? view.Get<Box>() ?? (view.Children is [var lowest, ..] ? lowest.Get<Box>() : null);

    public void Show(bool held)
    {
        if (held) box = Find(view.Object);
        if (box.OrNull() is not { } ground) return;
        easing?.Kill();
        easing = Tweens.To(() => ground.Held, share => ground.Held = share, held ? 1 : 0, Seconds).With(view).Unscaled();
    }

    /// Ends the effect at once, without an animation.
    public void Cancel()
    {
        easing?.Kill();
        if (box.OrNull() is { } ground) ground.Held = 0;
        box = null;
    }
}
