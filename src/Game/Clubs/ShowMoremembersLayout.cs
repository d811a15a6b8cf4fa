namespace Hollyrest;

/// Button below the first members of a club that shows the others.
public class ShowMoremembersLayout : Layout
{
    Action? show;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref show);
    }

    public void OnPressed() => show?.Invoke();
}
