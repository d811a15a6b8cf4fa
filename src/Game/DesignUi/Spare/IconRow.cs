namespace Hollyrest;

/// A few small pictures beside each other: as many as there are places for.
public class IconRow : Layout
{
    readonly List<ImageLoader> icons = [];

    /// Takes the list of the pictures' addresses.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out List<string?>? addresses)) return;
        var present = addresses?.OfType<string>().ToList() ?? [];
        for (int i = 0; i < icons.Count; i++)
        {
            icons[i].SetActive(i < present.Count);
            icons[i].SetData(present.Get(i));
        }
    }

    public override void Clear()
    {
        base.Clear();
        icons.ForEach(static icon => icon.Clear());
    }
}
