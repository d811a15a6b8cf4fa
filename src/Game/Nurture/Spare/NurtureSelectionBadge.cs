namespace Hollyrest;

/// Button for the selection of seed packs, hidden until the tutorial is over.
public class NurtureSelectionBadge : Layout
{
    readonly ImageLoader image = null!;
    readonly Label text = null!;

    /// Takes the address of its picture.
    public override void SetData(object? data)
    {
        base.SetData(data);
        Object.ActiveSelf = NUFManager.IsOver;
        image.SetData(data);
        text.Text = StringConstants.MySeeds;
    }

    public void OnPressed() => NurtureSelectionManager.OpenSelectionPopup(NurtureSelectionManager.InvalidSelectionId);

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
