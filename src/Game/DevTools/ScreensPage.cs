namespace Hollyrest;

/// Opens the screens that it shows.
public class ScreensPage : Layout
{
    public void OpenList() => Open(nameof(TrialList));
    public void OpenSheet() => Open("TrialSheet");
    public void OpenPopup() => Open("TrialPopup");

    static void Open(string name) => CanvasManager.Instance?.OpenPopup(name);
}
