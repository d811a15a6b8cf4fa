namespace Hollyrest;

/// Shows one of the rewards for sharing a sprout.
public class NurseryRewardGroup : Layout<NurseryRewardGroupData>
{
    readonly ImageLoader? imageLoader;
    readonly Image? image;
    readonly Label? titleLabel, descriptionLabel;

    protected override void Take(NurseryRewardGroupData data)
    {
        imageLoader?.SetData(data.IconAddress);
        image?.Picture = data.IconSprite;
        titleLabel?.Text = data.Title;
        descriptionLabel?.Text = data.Description;
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader?.Clear();
    }
}
