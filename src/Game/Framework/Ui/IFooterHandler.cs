namespace Hollyrest;

/// A screen that does something when its own footer tab is pressed again, such as scrolling to the top.
public interface IFooterHandler
{
    void OnFooterPressed();
}
