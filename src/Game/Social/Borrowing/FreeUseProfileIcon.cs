namespace Hollyrest;

/// Overlapping faces of several players, with their number.
public class FreeUseProfileIcon : Layout
{
    /// In z-order: the last icon is on top, and shows the first player.
    readonly List<UserProfileGroup> icons = [];
    readonly Label? counterLabel;
    readonly SceneObject? counterGroup;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not List<ProfileData> { Count: > 0 } owners) return;
        for (int i = 0; i < icons.Count; i++)
        {
            icons[^(i + 1)].SetActive(i < owners.Count);
            if (i < owners.Count) icons[^(i + 1)].SetData(owners[i]);
        }
        counterLabel?.Text = TextFormat.ClubProfileCounter(owners.Count);
        counterGroup?.ActiveSelf = owners.Count > 1;
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var icon in icons) icon.Clear();
    }
}
