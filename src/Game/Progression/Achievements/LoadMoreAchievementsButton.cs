namespace Hollyrest;

/// Last row of a shortened list, which shows the rest. Its data is the callback for a tap.
public class LoadMoreAchievementsButton : Layout
{
    Action? onButtonPress;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref onButtonPress);
    }

    public void OnLoadMorePressed() => onButtonPress?.Invoke();
}
