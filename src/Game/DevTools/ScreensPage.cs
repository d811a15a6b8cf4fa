namespace Hollyrest;

/// Opens the screens that it shows.
public class ScreensPage : Layout
{
    public void OpenList() => Open(nameof(SampleList));
    public void OpenSheet() => Open("SampleSheet");
    public void OpenPopup() => Open("SamplePopup");

    static void Open(string name) => CanvasManager.Instance?.OpenPopup(name);
}
