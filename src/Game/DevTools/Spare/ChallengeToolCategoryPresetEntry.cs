using System.Numerics;
using Tollmere.Scene.SpawnerAlignment;

namespace Hollyrest;

/// What new slots for a category of items begin with, for whoever builds gardens. A preset is written as markup.
public sealed class ChallengeCreatorToolDataStorage
{
    public List<ChallengeToolCategoryPresetEntry> CategoryPresets { get; set; } = [];

    public ChallengeToolCategoryPresetEntry? FindCategoryData(string categoryName) => CategoryPresets.Find(preset => preset.CategoryName == categoryName);
}

public sealed class ChallengeToolCategoryPresetEntry
{
    public string CategoryName { get; set; } = "";
    public Vector3 DefaultSpawnerSize { get; set; } = Vector3.One;
    public AlignPivot MyPivot { get; set; } = new();
    public AlignPivot TargetPivot { get; set; } = new();

    /// The item stands against the slot's own box.
    public bool SelfAlign { get; set; }

    public void ApplyPreset(Spawner spawner, bool setAlignment)
    {
        spawner.Size = DefaultSpawnerSize;
        if (!setAlignment) return;
        // Each slot has its own, which may be tuned later.
        spawner.MyPivot = MyPivot with { };
        spawner.TargetPivot = SelfAlign ? MyPivot with { } : TargetPivot with { };
        if (SelfAlign) spawner.AlignToOtherSpawner = spawner;
        else spawner.TargetPivot.SetAlignmentForFace();
    }
}
