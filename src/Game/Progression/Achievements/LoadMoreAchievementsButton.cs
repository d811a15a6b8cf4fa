namespace Hollyrest;

/// The last row of a list that has more.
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
