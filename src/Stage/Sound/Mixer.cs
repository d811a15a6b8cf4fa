namespace Stage;

/// Audio mixer: groups that set the volume of sounds, and snapshots of these volumes. It is described by a template, such as MasterMixer.xml.
public sealed class Mixer
{
    List<MixerGroup> groups = [];

    public List<MixerGroup> Groups
    {
        get => groups;
        set
        {
            groups = value;
            foreach (var group in AllGroups) group.Mixer = this;
        }
    }

    public List<MixerSnapshot> Snapshots { get; set; } = [];

    /// Includes nested groups.
    public IEnumerable<MixerGroup> AllGroups => groups.SelectMany(static group => group.SelfAndNested);

    public MixerSnapshot? FindSnapshot(string name) => Snapshots.Find(one => one.Name == name);

    /// Sets the additional volume, in decibels, of the groups with this parameter name. Returns false if there are none.
    public bool SetParameter(string parameter, float decibels)
    {
        bool found = false;
        foreach (var group in AllGroups.Where(group => group.Parameter == parameter)) (group.Trim, found) = (decibels, true);
        return found;
    }

    public void TransitionTo(MixerSnapshot snapshot, double seconds)
    {
        foreach (var group in AllGroups) group.FadeTo(snapshot.Levels.Find(level => level.Group == group.Name)?.Volume ?? group.Volume, seconds);
    }
}

/// A named set of group volumes. Groups that it doesn't list get their own volume.
public sealed class MixerSnapshot
{
    public string Name { get; set; } = "";
    public List<MixerLevel> Levels { get; set; } = [];
}

public sealed class MixerLevel
{
    public string Group { get; set; } = "";
    public float Volume { get; set; }
}
