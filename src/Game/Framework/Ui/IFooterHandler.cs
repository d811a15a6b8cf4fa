namespace Hollyrest;

/// A screen that does something when its own footer tab is pressed again, such as scrolling to the top.
public interface IFooterHandler
{
    void OnFooterPressed();

    /// Whether the screen is an overlay of the one it was opened from, and handles that screen's footer tab.
    bool IsOverlay => false;
}
