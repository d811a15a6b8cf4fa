namespace Hollyrest;

/// Stands for some seconds where something was taken away, and brings it back.
public class PutBackButton : Layout
{
    const double Stays = 6, GrowSeconds = 0.3;

    TakenItem? taken;
    Sequence? leaving;

    /// Null while there is nothing to bring back.
    public Spawner? Place => Object.ActiveSelf ? taken?.Spawner : null;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref taken)) return;
        Object.ActiveSelf = true;
        Object.LocalScale = default;
        Tweens.Kill(Object);
        Object.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack);
        TweenUtils.SafeKill(leaving);
        leaving = Tweens.After(Stays, Clear).With(this);
    }

    /// Something else stands there by now.
    public override void Refresh()
    {
        base.Refresh();
        if (taken?.Spawner is { PackageKey: not null }) Clear();
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(leaving);
        (taken, Object.ActiveSelf) = (null, false);
    }

    public void OnPressed()
    {
        var back = taken;
        Clear();
        back?.PutBack();
    }
}
