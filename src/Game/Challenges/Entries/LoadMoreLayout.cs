namespace Hollyrest;

/// Button at the end of a list that shows more of it.
public class LoadMoreLayout : Layout
{
    Action? onLoadMore;

    public override void SetData(object? data)
    {
        base.SetData(data);
        onLoadMore = data as Action;
    }

    public void OnLoadMoreButtonPressed() => onLoadMore?.Invoke();
}
