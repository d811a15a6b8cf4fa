using System.Numerics;
using Tollmere.Scene.SpawnerAlignment;

namespace Hollyrest;

/// A slot of a garden: which kinds of items it takes, how large they may be, and where they stand.
public partial class Spawner : Component
{
    Bounds? instanceBounds;

    // ---- set by the garden's scene ----

    /// Categories that the slot takes, by id or by name. If there are none, every item fits.
    public List<int> CategoryFilterIds { get; set; } = [];
    public List<string> CategoryFilterNames { get; set; } = [];

    public SpawnerType SpawnerType { get; set; }

    /// Width, height and depth in metres. Items can exceed them along axes without a size limit.
    public Vector3 Size { get; set; } = Vector3.One;
    public bool SizeLimitX { get; set; }
    public bool SizeLimitY { get; set; }
    public bool SizeLimitZ { get; set; }

    /// From the middle of the slot to its icon.
    public Vector3 IconOffset { get; set; }

    public bool DisableShadowCasting { get; set; }

    /// Slot that this one is aligned with, so that a face of each touches the other. A slot that refers to itself aligns its item with its own box.
    public Spawner? AlignToOtherSpawner { get; set; }
    public AlignPivot MyPivot { get; set; } = new();
    public AlignPivot TargetPivot { get; set; } = new();
    public SpawnerBoundLogic BoundLogic { get; set; }

    /// Offsets that are added after the alignment: in metres, along the slot's own axes or the world's, and in degrees.
    public Vector3 AlignmentPositionOffset { get; set; }
    public Vector3 AlignmentRotationOffset { get; set; }
    public bool UseWorldPositionOffset { get; set; }

    /// Name of the child object that marks where other items can stand on an item.
    public string StackDimName { get; set; } = "stackdim";

    // ---- relations to other slots ----

    /// Index in SceneData.Spawners, by which designs store the item; -1 for members of a group.
    public int SpawnerIndex { get; internal set; } = -1;

    /// Slot of the group that this one belongs to, if any.
    public Spawner? GroupController { get; internal set; }

    /// Slots that are aligned with this one.
    public List<Spawner> Children { get; internal set; } = [];

    /// Position before any alignment.
    public Vector3 OriginalPosition { get; private set; }

    public List<CategoryData> CategoryList { get; private set; } = [];

    /// Category mask: an item fits if it has a bit in common with it.
    public long FilterMask { get; private set; }

    /// Module that places the items. SpawnerType determines its class.
    public SpawnerSubModule SpawnerSubModule { get => field ??= FindModule(); set; } = null!;

    // ---- current item ----

    public SceneObject? Instance { get => field.OrNull(); internal set; }
    public List<SceneObject> AdditionalInstances { get; internal set; } = [];

    /// Anchor for stacked items: on the item in this slot, and on the item below it.
    public SceneObject? StackDim { get => field.OrNull(); private set; }
    /// <inheritdoc cref="StackDim"/>
    public SceneObject? FoundAnchorTarget { get => field.OrNull(); internal set; }

    /// Raised when an item starts loading, and after each change of this slot or of one that it is aligned with.
    public event Action? OnSpawnerUpdate;

    public bool IsLinkedInGroup => GroupController.Exists();
    public bool IsGroupSpawner => SpawnerSubModule is GroupSpawner;
    public bool AlignToSelf => AlignToOtherSpawner == this;
    public bool AlignToOther => AlignToOtherSpawner.Exists() && !AlignToSelf;

    public bool IsStacked => AlignToOther && MyPivot.Face == Face.Bottom && TargetPivot.Face == Face.Top;
    public bool IsStackable => Children.Exists(static child => child.IsStacked);

    /// Whether the slot is stacked on another one that is still empty.
    public bool IsFloating => IsStacked && AlignToOtherSpawner!.Instance is null;

    public bool ShowIcon => !IsLinkedInGroup && !IsFloating;
    public bool UseSizeLimit => SizeLimitX || SizeLimitY || SizeLimitZ || IsStacked;

    public Bounds InstanceBounds => Instance is null ? SpawnerAlignmentUtils.GetSpawnerBounds(this) : instanceBounds ??= SpawnerAlignmentUtils.GetBounds(this);
    public IEnumerable<MeshRenderer> Renderers => Object.AllBelow<MeshRenderer>(inactive: true);

    public override void OnCreate()
    {
        MigrateCategories();
        OriginalPosition = Object.Position;
        if (IsGroupSpawner) CheckGroupForSizeLimits();
        RefreshCategoryMask();
        this.Listen(DesignEvent.OnSpawnerAnimationComplete, OnSpawnerAnimationComplete);
    }

    public override void OnDestroy() => Hold(null);

    SpawnerSubModule FindModule()
    {
        var wanted = SpawnerUtilities.ModuleTypes[SpawnerType];
        var there = Object.Components.OfType<SpawnerSubModule>().ToLookup(module => module.GetType() == wanted);
        foreach (var wrong in there[false].Concat(there[true].Skip(1))) wrong.Destroy();
        var module = there[true].FirstOrDefault() ?? (SpawnerSubModule)Object.Add((Component)Activator.CreateInstance(wanted)!);
        module.SpawnerParent = this;
        return module;
    }

    /// The tightest limits of all members are those of the group.
    void CheckGroupForSizeLimits()
    {
        foreach (var member in ((GroupSpawner)SpawnerSubModule).Members)
        {
            var tighter = Vector3.Min(Size, member.Size);
            Size = new(member.SizeLimitX ? tighter.X : Size.X, member.SizeLimitY ? tighter.Y : Size.Y, member.SizeLimitZ ? tighter.Z : Size.Z);
            (SizeLimitX, SizeLimitY, SizeLimitZ) = (SizeLimitX || member.SizeLimitX, SizeLimitY || member.SizeLimitY, SizeLimitZ || member.SizeLimitZ);
        }
    }

    // ---- categories ----

    /// Gardens that name their categories get the ids, and the other way round.
    public void MigrateCategories()
    {
        try
        {
            if (CategoryFilterIds.Count == 0 && CategoryFilterNames.Count > 0) SpawnerUtilities.MigrateFilterNamesToIds(this);
            if (CategoryFilterNames.Count == 0) SpawnerUtilities.MigrateIdsToNames(this);
        }
        catch (InvalidDataException exception)
        {
            Log.LogException(exception);
            CategoryFilterIds = [CategoryUtils.DefaultCategoryId];
        }
    }

    public void RefreshCategoryMask()
    {
        CategoryList = SpawnerUtilities.GetCategories(this);
        if (CategoryList.Count < CategoryFilterIds.Count)
            Output.Error($"{this} asks for a category that content doesn't have: {string.Join(", ", CategoryFilterIds)}");
        FilterMask = CategoryFilterIds.Count == 0 ? long.MaxValue : CategoryList.Aggregate(0L, static (mask, category) => mask | category.FilterMask);
    }

    // ---- alignment ----

    /// Realigns the slot and its item, then all slots that are aligned with it.
    public void UpdateSpawner()
    {
        UpdateAlignment();
        Instance?.ActiveSelf = !IsFloating;
        OnSpawnerUpdate?.Invoke();
        foreach (var child in Children) child.UpdateSpawner();
    }

    void UpdateAlignment()
    {
        if (AlignToSelf) SpawnerAlignmentUtils.RealignToSelf(this, MyPivot, TargetPivot);
        if (!AlignToOther) return;
        var target = AlignToOtherSpawner!;
        SpawnerAlignmentUtils.RealignToTargetSpawner(this, target, MyPivot, TargetPivot);
        if (IsStacked && target.Instance is { } below) FoundAnchorTarget = StackDimOf(below);
        if (FoundAnchorTarget is { } anchor) SpawnerAlignmentUtils.RealignToTargetSpawnerAnchor(this, target, anchor);
    }

    void OnSpawnerAnimationComplete(object? spawner)
    {
        if (spawner is not null && spawner == AlignToOtherSpawner) UpdateAlignment();
    }

    SceneObject? StackDimOf(SceneObject item) => item.Children.FirstOrDefault(child => child.Name == StackDimName && child.Exists());
}
