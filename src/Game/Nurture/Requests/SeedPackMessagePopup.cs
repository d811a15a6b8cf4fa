namespace Hollyrest;

/// A few words about a seed pack that friends ask for or send, and the pack.
public abstract class SeedPackMessagePopup : Panel
{
    readonly Label titleText = null!, bodyText = null!;
    readonly NurtureSeedPackGroup? seedPackGroup;

    protected void Show(string title, string body, int nurtureId = 0)
    {
        (titleText.Text, bodyText.Text) = (title, body);
        if (nurtureId <= 0 || Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is not { } plant) return;
        seedPackGroup?.SetData(plant);
        seedPackGroup?.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        seedPackGroup?.Clear();
    }
}
