namespace Hollyrest;

/// A few words about a seed pack that friends ask for or send, the pack, and whom it is about.
public abstract class SeedPackMessagePopup : Panel
{
    readonly Label titleText = null!, bodyText = null!;
    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly UserProfileGroup? friend;

    protected void Show(string title, string body, int nurtureId, ProfileData? about = null)
    {
        titleText.Text = title;
        Say(body);
        friend?.SetData(about);
        if (Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is not { } plant) return;
        seedPackGroup.SetData(plant);
        seedPackGroup.Refresh();
    }

    protected void Say(string body) => bodyText.Text = body;

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
        friend?.Clear();
    }
}
