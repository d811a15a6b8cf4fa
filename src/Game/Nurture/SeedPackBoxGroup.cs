using Tollmere.Transactions;

namespace Hollyrest;

/// A box of seed packets: its picture, its name, and how many are in it.
public class SeedPackBoxGroup : Layout
{
    readonly ImageLoader? image;
    readonly Label? title;
    readonly NurtureCardCountBadge? seedPackBoxBadge;

    LineItem reward;

    /// Address of a picture to show in place of the box's own.
    public string? Picture { get; set; }

    public override void OnCreate() => seedPackBoxBadge.SetActive(false);

    public override void SetData(object? data)
    {
        base.SetData(data);
        image?.ImageSize = 0;
        if (data is not null) SafeSet.CheckType(data, out reward);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (GlobalData.GameData?.SeedPackBoxes[reward.id] is not { } box) return;
        seedPackBoxBadge?.SetBox(reward);
        title?.Text = box.DisplayName;
        image?.SetData(Picture ?? AssetManager.GetPath(box.BoxImageId));
    }

    public override void Clear()
    {
        base.Clear();
        seedPackBoxBadge.SetActive(false);
        Picture = null;
        image?.Clear();
    }
}
