namespace Stage;

/// Groups that sounds are heard through, and moods that set their volumes. It is written as a template, such as MasterMixer.xml.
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

    /// Those inside others too.
    public IEnumerable<MixerGroup> AllGroups => groups.SelectMany(static group => group.WithInner);

    public MixerSnapshot? FindSnapshot(string name) => Snapshots.Find(one => one.Name == name);

    /// Sets the volume that a group has under this name, in decibels; false when none has.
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

/// A mood of the mixer. Groups that it doesn't name have their own volume.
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
