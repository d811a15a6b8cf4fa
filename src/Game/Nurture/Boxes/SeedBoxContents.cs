namespace Hollyrest;

/// What is still in the box: packets that show how rare they are, and keep their plants to themselves.
public class SeedBoxContents : Layout
{
    /// The foremost comes last.
    readonly List<Box> packets = [];

    public void Show(IEnumerable<NurtureData> left)
    {
        NurtureData[] plants = [.. left.Take(packets.Count)];
        for (int i = 0; i < packets.Count; i++)
        {
            var packet = packets[^(i + 1)];
            packet.SetActive(i < plants.Length);
            if (i < plants.Length) packet.Gradient = RarityLook.Of(plants[i]).Paper;
        }
    }
}
