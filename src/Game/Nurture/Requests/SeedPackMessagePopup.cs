namespace Hollyrest;

/// Base of the popups about requested and sent seed packs: a title, a text, the pack, and the friend concerned.
public abstract class SeedPackMessagePopup : Panel
{
    readonly Label titleText = null!, bodyText = null!;
    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly UserProfileGroup? friend;

    protected void Show(string title, string body, int nurtureId, ProfileData? about = null)
    {
        titleText.Text = title;
        SetBody(body);
        friend?.SetData(about);
        if (Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is not { } plant) return;
        seedPackGroup.SetData(plant);
        seedPackGroup.Refresh();
    }

    protected void SetBody(string body) => bodyText.Text = body;

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
        friend?.Clear();
    }
}
