namespace Hollyrest;

/// Nothing to show here, and what to do about it.
public class NurseryWarningLayout : Layout
{
    readonly Label primaryLabel = null!, secondaryLabel = null!;

    /// Takes a text's key, and a text.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not (string key, string hint)) return;
        primaryLabel.Text = Loc.Get(key);
        secondaryLabel.Text = hint;
        secondaryLabel.SetActive(hint.Length > 0);
    }
}
