using System.Numerics;
using Tollmere.Scene.SpawnerAlignment;

namespace Hollyrest;

/// Presets for new slots by category of items, for tools that build gardens.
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

    /// Aligns the item with its own slot instead of another one.
    public bool SelfAlign { get; set; }

    public void ApplyPreset(Spawner spawner, bool setAlignment)
    {
        spawner.Size = DefaultSpawnerSize;
        if (!setAlignment) return;
        // Copies the pivots, so that later changes to the slot don't change the preset.
        spawner.MyPivot = MyPivot with { };
        spawner.TargetPivot = SelfAlign ? MyPivot with { } : TargetPivot with { };
        if (SelfAlign) spawner.AlignToOtherSpawner = spawner;
        else spawner.TargetPivot.SetAlignmentForFace();
    }
}
