namespace Stage;

/// What a view stands on: while a finger holds the view it is darker, and throws no shadow.
public sealed class HeldGround(Component view)
{
    const double Seconds = 0.1;

    Box? box;
    Tween? easing;

    /// Instead of the box on the view, or on what lies lowest in it.
    public Box? Given { get; set; }

    Box? Find(SceneObject view) => Given ?? view.Get<Box>() ?? (view.Children is [var lowest, ..] ? lowest.Get<Box>() : null);

    public void Show(bool held)
    {
        if (held) box = Find(view.Object);
        if (box.OrNull() is not { } ground) return;
        easing?.Kill();
        easing = Tweens.To(() => ground.Held, share => ground.Held = share, held ? 1 : 0, Seconds).With(view).Unscaled();
    }

    /// At once.
    public void LetGo()
    {
        easing?.Kill();
        if (box.OrNull() is { } ground) ground.Held = 0;
        box = null;
    }
}
