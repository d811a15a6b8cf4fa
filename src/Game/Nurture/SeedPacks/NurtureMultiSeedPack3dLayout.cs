using System.Numerics;

namespace Hollyrest;

/// Shows up to nine seed packs of an opened box in a grid, the rarest first.
public class NurtureMultiSeedPack3dLayout : Layout
{
    public new sealed record Data(NurtureSeedPack3dView View, List<int> NurtureIds);

    const int MaxPacks = 9;
    const double ShowSeconds = 0.5, FlightDelay = 0.5;

    /// Scales of the packets in rows of two and in rows of three.
    const float TwoColumnScale = 0.56f, ThreeColumnScale = 0.4f;

    static readonly Vector2 threeColumnLabelSize = new(218, 380);

    readonly List<Row> rows = [];
    readonly NurtureSeedPack3dLayout seedPackLayout = null!;
    readonly Label seedPacksRecivedText = null!;

    readonly List<(NurtureSeedPack3dLayout Labels, NurtureSeedPack3d Packet)> packs = [];
    Data? data;

    CanvasGroup Group => Get<CanvasGroup>()!;
    bool HasThreeColumns => packs.Count > 4;

    public override void SetData(object? data)
    {
        base.SetData(data);
        Forget();
        if (!CheckData(data, ref this.data)) return;
        if (this.data.NurtureIds.Count > 1) Build(this.data);
        seedPacksRecivedText.Text = SafeSet.Format(StringConstants.YouReceivedSeedPacks, "amount", $"{this.data.NurtureIds.Count}") ?? "";
        Group.Alpha = 0;
    }

    void Build(Data data)
    {
        NurtureData[] plants = [.. data.NurtureIds.Select(static id => Engine.Get<NurtureManager>()?.GetNurtureData(id)).OfType<NurtureData>()
            .OrderByDescending(static plant => plant.CMSData?.RarityId ?? 0).Take(MaxPacks)];
        int columns = plants.Length > 4 ? 3 : 2;
        foreach (var plant in plants)
        {
            var labels = CreateUtils.AddChild(rows[packs.Count / columns], seedPackLayout);
            if (columns == 3) labels.Rectangle.Size = threeColumnLabelSize;
            labels.SetData(plant.Id);
            labels.Refresh();
            var packet = new NurtureSeedPack3d(data.View.Stage);
            packet.SetData(plant);
            packs.Add((labels, packet));
        }
    }

    public Sequence ShowSequence()
    {
        var showing = new Sequence().Insert(0, Group.FadeTo(1, ShowSeconds)).Insert(0, Place);
        foreach (var (i, (labels, packet)) in packs.Index())
            showing.Insert(0, packet.Object.ScaleTo(HasThreeColumns ? ThreeColumnScale : TwoColumnScale, ShowSeconds).Ease(Ease.OutBack))
                .Insert(0, labels.Show())
                .Insert(i, () => packet.Paper.GetOrAdd<Idle>().Turn = new Vector3(3, 8, 2));
        return showing;
    }

    /// Layout pass: moves the packets to their places among the labels, which the rows have to lay out first.
    void Place()
    {
        foreach (var (labels, packet) in packs) packet.Object.Position = data!.View.ToWorld(labels.PacketPlace.WorldArea.Center);
    }

    /// Returns the animation in which the packets fly to the nursery's tab, the last one first.
    public Sequence HideSequence()
    {
        var hiding = new Sequence().Insert(0, Group.FadeTo(0, ShowSeconds));
        foreach (var (labels, _) in packs) hiding.Insert(0, labels.Hide());
        for (int i = 0; i < packs.Count; i++)
        {
            var packet = packs[^(i + 1)].Packet;
            if (data?.View.FlyToNursery(packet.Object, height: (i + 1) * 0.1f) is not { } flight) continue;
            hiding.Insert(i * FlightDelay, flight).Insert(i * FlightDelay, () => packet.Paper.Get<Idle>()?.Enabled = false);
        }
        return hiding;
    }

    public override void Clear()
    {
        base.Clear();
        Forget();
    }

    void Forget()
    {
        foreach (var (labels, packet) in packs)
        {
            labels.Object.DestroyNow();
            packet.Destroy();
        }
        packs.Clear();
    }
}
