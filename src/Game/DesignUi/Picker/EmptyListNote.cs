namespace Hollyrest;

/// Says why there is nothing to choose from, and what to do about it.
public class EmptyListNote : Layout
{
    readonly Label title = null!, hint = null!;

    /// Takes both texts.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (SafeSet.CheckType(data, out (string Title, string Hint) texts)) (title.Text, hint.Text) = texts;
    }
}
