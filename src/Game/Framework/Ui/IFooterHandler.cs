namespace Hollyrest;

/// A screen that does something when its own footer tab is pressed again, such as scrolling to the top.
public interface IFooterHandler
{
    void OnFooterPressed();

    /// It lies over the screen from which it was opened, and answers for that one's tab.
    bool IsOverlay => false;
}
