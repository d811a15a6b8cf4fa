namespace Hollyrest;

/// Where one asks for seed packs, for those who look among their friends.
public class NurtureRequestExplanationPopup : Panel
{
    public void OnGoPressed() => EventManager.Invoke(InputEvent.OnFooterPressed, "NurseryScreen");
}
