namespace Hollyrest;

/// Nothing is growing: tells what to do about it, and how many seeds there are.
public class NurtureOpenSelectionPopupLayout : Layout
{
    const int EmptyPot = 19743;

    readonly ImageLoader bannerImage = null!;
    readonly Label text = null!, nurturesCount = null!;
    readonly SceneObject nurturesCountRoot = null!;

    public override void OnCreate() => this.Listen(GameEvent.SeedPackBoxClosed, SetDirty);

    public override void Refresh()
    {
        base.Refresh();
        bannerImage.SetData(GameConstants.Images.GetImage(EmptyPot));
        text.Text = GetText();
        long seeds = NurtureUtils.GetNurturesInInventoryCount();
        nurturesCount.Text = $"x{seeds}";
        nurturesCountRoot.ActiveSelf = seeds > 0;
    }

    public override void Clear()
    {
        base.Clear();
        bannerImage.Clear();
    }

    static string GetText() => NurtureUtils.CanStartNurture() ? StringConstants.NurseryPlantASeed : StringConstants.NurseryPlayChallengesToEarn;
}
