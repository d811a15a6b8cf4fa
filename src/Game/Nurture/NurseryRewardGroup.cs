namespace Hollyrest;

/// One thing that can be had from a sprout: a picture and what it is.
public class NurseryRewardGroup : Layout
{
    readonly ImageLoader? imageLoader;
    readonly Image? image;
    readonly Label? titleLabel, descriptionLabel;

    NurseryRewardGroupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        imageLoader?.SetData(this.data.IconAddress);
        image?.Picture = this.data.IconSprite;
        titleLabel?.Text = this.data.Title;
        descriptionLabel?.Text = this.data.Description;
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader?.Clear();
    }
}
