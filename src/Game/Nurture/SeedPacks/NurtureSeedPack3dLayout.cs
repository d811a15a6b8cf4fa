namespace Hollyrest;

/// One seed pack in the grid of an opened box: its labels, and a badge if it is new or a duplicate.
public class NurtureSeedPack3dLayout : Layout
{
    readonly NurtureSeedPack3dGroup seedPackGroup = null!;
    readonly NewSeedPackBadge newSeedPackBadge = null!;
    readonly SeedPackDuplicateBadge seedPackDuplicateBadge = null!;

    NurtureData? plant;

    /// Area on whose centre the 3D packet is placed.
    public readonly Rectangle PacketPlace = null!;

    /// Takes the plant's id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out int id)) return;
        plant = Engine.Get<NurtureManager>()?.GetNurtureData(id);
        seedPackDuplicateBadge.SetData(plant);
        seedPackGroup.SetData(id);
        newSeedPackBadge.Hide();
    }

    public override void Refresh()
    {
        base.Refresh();
        seedPackGroup.Refresh();
    }

    public Sequence Show()
    {
        var showing = new Sequence();
        if (plant is null) return showing;
        if (NurtureUtils.IsNurtureNew(plant.Id)) showing.Insert(0, newSeedPackBadge.PopInSequence());
        if (plant.GetSeedPackCount() > 1) showing.Insert(0, seedPackDuplicateBadge.Show());
        return showing;
    }

    public Sequence Hide() => new Sequence().Insert(0, newSeedPackBadge.HideSequence()).Insert(0, seedPackDuplicateBadge.Hide(0.2f, 0.3f));
}
