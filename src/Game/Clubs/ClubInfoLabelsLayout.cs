namespace Hollyrest;

/// Something that one should know about clubs.
public class ClubInfoLabelsLayout : Layout
{
    readonly Label descriptionLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        descriptionLabel.Text = data as string ?? "";
    }
}
