namespace Hollyrest;

/// A line of text about clubs, with an icon.
public class ClubInfoLabelsLayout : Layout
{
    readonly Label descriptionLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        descriptionLabel.Text = data as string ?? "";
    }
}
