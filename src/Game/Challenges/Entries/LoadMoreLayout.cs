namespace Hollyrest;

/// Ends a list of which there is more.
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
