namespace Hollyrest;

/// Icon for the player's state in one challenge of a series.
public class SeriesProgressionBarMarker : Layout
{
    public enum IconState { None, Missed, Completed, Lived, NotLived }

    readonly SceneObject highlight = null!, missedIcon = null!, completedIcon = null!, livedIcon = null!, notLivedIcon = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        var state = data as IconState? ?? IconState.None;
        highlight.ActiveSelf = false;
        missedIcon.ActiveSelf = state == IconState.Missed;
        completedIcon.ActiveSelf = state == IconState.Completed;
        livedIcon.ActiveSelf = state == IconState.Lived;
        notLivedIcon.ActiveSelf = state == IconState.NotLived;
    }

    public void SetAsCurrent() => highlight.ActiveSelf = true;
}
