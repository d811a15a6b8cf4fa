namespace Hollyrest;

/// Row that says why a list is empty, and what the player can do about it.
public class NurseryWarningLayout : Layout
{
    readonly Label primaryLabel = null!, secondaryLabel = null!;

    /// Takes a tuple of the title's localisation key and the hint's text.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not (string key, string hint)) return;
        primaryLabel.Text = Loc.Get(key);
        secondaryLabel.Text = hint;
        secondaryLabel.SetActive(hint.Length > 0);
    }
}
