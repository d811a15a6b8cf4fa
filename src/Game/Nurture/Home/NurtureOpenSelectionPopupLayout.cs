namespace Hollyrest;

/// Nothing is growing: tells what to do about it, and how many seeds there are.
public class NurtureOpenSelectionPopupLayout : Layout
{
    readonly Label text = null!, nurturesCount = null!;
    readonly SceneObject nurturesCountRoot = null!;

    public override void OnCreate() => this.Listen(GameEvent.SeedPackBoxClosed, SetDirty);

    public override void Refresh()
    {
        base.Refresh();
        text.Text = GetText();
        long seeds = NurtureUtils.GetNurturesInInventoryCount();
        nurturesCount.Text = $"x{seeds}";
        nurturesCountRoot.ActiveSelf = seeds > 0;
    }

    static string GetText() => NurtureUtils.CanStartNurture() ? StringConstants.NurseryPlantASeed : StringConstants.NurseryPlayChallengesToEarn;
}
