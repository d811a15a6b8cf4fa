namespace Hollyrest;

/// Lies over a slot of the garden and tells what belongs there. A press chooses the slot.
public class SpawnerIcon : Layout
{
    const float UsualIconSize = 50, ProgressPerSecond = 15;

    /// How large icons are drawn: what is talked about, what the garden can't do without, before and while something else is chosen, the others, and dots.
    const float Loud = 1.05f, Required = 0.8f, Waiting = 0.62f, Optional = 0.55f, Dot = 0.2f;

    readonly Box bgGradient = null!, subSpawnerIndicator = null!;
    readonly Ring loadingBar = null!;
    readonly ImageLoader categoryIcon = null!;
    readonly SceneObject mark = null!, halo = null!;
    readonly Rectangle reach = null!, ground = null!;
    readonly CoopSpawnerIcon coopSpawnerIcon = null!;

    DesignData? design;
    Spawner? spawner;

    public PriceTag? PriceTag { get; set; }
    public FreeUseSpawnerIcon? LenderIcon { get; set; }
    public IconViewState ViewState { get; set; }
    public CoopSpawnerIconAnimation Token => coopSpawnerIcon.Animation;
    public Shape Shape => field ??= Get<Shape>()!;
    SpawnerIconAnim Animator => field ??= Get<SpawnerIconAnim>()!;

    /// The tutorial wants this one to be pressed.
    public bool IsPulsing { get; private set; }

    /// Chosen, or in a lesson while nothing else is.
    public bool IsTalkedAbout => IsSelected || IsPulsing && design?.SelectedSpawner is null;

    public DesignData? DesignData => design;
    public bool IsVisible => Animator.IsVisible;
    public bool IsSelected => GetSpawner() is { } mine && design!.SelectedSpawner == mine;
    public bool IsRequired => SpawnerUtilities.IsRequired(GetSpawner());
    public bool IsPreview => design?.EntryData.Previews.Contains(Index) == true;
    public bool IsPaidElsewhere => design?.IsPaidElsewhere(Index) == true;
    public bool IsBorrowed => design?.EntryData.Borrowed.Contains(Index) == true;

    /// What stands in the slot, and whose it is.
    public int ItemId => design?.EntryData.Items.Get(Index) ?? 0;
    public int UserId => design?.EntryData.Users.Get(Index) ?? 0;

    public bool IsLoadingAsset => GetSpawner() is { IsLoading: true };
    public bool AssetLoadingFinished => !IsLoadingAsset;

    /// Null beyond the garden's last slot.
    public Spawner? GetSpawner() => design?.SceneData.Spawners.Get(Index);

    public override void OnDestroy() => Follow(null);

    public override void SetData(object? data)
    {
        if (data is not null && data == design) return;
        base.SetData(data);
        CheckData(data, ref design);
        var found = GetSpawner();
        Follow(found);
        Object.ActiveSelf = found is not null;
        if (found is null) return;
        Object.Name = found.Name;
        ShowCategory();
        if (found.CategoryList is [var category, ..] && GetPicture() is null) Output.Warn($"Failed to get icon of id: {category.Id}");
        coopSpawnerIcon.SetData(found);
        Get<NUFTarget>()?.SetTarget($"spawnerIcon{found.SpawnerIndex}");
    }

    void Follow(Spawner? next)
    {
        spawner?.OnSpawnerUpdate -= OnSpawnerUpdate;
        spawner = next;
        spawner?.OnSpawnerUpdate += OnSpawnerUpdate;
    }

    public override void Clear()
    {
        base.Clear();
        SetVisibility(false);
        PriceTag?.Clear();
        LenderIcon?.Clear();
        coopSpawnerIcon.Clear();
        Follow(null);
        design = null;
    }

    // ---- how it looks ----

    public override void Refresh()
    {
        base.Refresh();
        var found = GetSpawner();
        Object.ActiveSelf = found is not null;
        if (found is null) return;
        loadingBar.Color = GameConstants.SpawnerGradients.For(IsRequired).Colors[^1];
        bool carriesRequired = found.Children is [{ IsStacked: true } first, ..] && SpawnerUtilities.IsRequired(first);
        subSpawnerIndicator.Gradient = GameConstants.SpawnerGradients.For(carriesRequired);
        coopSpawnerIcon.Refresh();
        RefreshSelectedVisibility(GetVisibility());
    }

    /// While one place is talked about, the others are dots; those that the garden can't do without keep their picture as long as there is no lesson.
    public void SetVoice(bool isLesson, bool isChoosing)
    {
        float size = IsTalkedAbout ? Loud : IsPulsing ? Required : isLesson ? Dot : isChoosing ? IsRequired ? Waiting : Dot : IsRequired ? Required : Optional;
        // White, with a picture in the slot's colour.
        bool isDot = size == Dot, isPale = isDot || !IsTalkedAbout && !IsRequired;
        mark.LocalScale = new(size);
        halo.ActiveSelf = IsPulsing && IsTalkedAbout;
        categoryIcon.Object.ActiveSelf = !isDot;
        bgGradient.Gradient = isPale ? null : GameConstants.SpawnerGradients.For(IsRequired);
        if (!isDot) ShowCategory(isPale);
        coopSpawnerIcon.Place(Rectangle.Height / 2 * size, isDot);
        // Others keep their distance from what is drawn, not from what a finger finds.
        float saved = Rectangle.Height * (size - 1) / 2;
        Shape.Padding = new(saved, 0, saved, 0);
    }

    /// How large the place is that a finger finds. What is drawn there stays as large as it is.
    public void SetReach(float size)
    {
        reach.Size = new(size);
        ground.SizeDelta = Rectangle.Size - reach.Size;
    }

    void ShowCategory(bool selected = false)
    {
        if (GetPicture(selected) is { } picture) categoryIcon.SetData(picture);
    }

    /// Of what belongs there.
    public string? GetPicture(bool selected = false)
    {
        if (GetSpawner()?.CategoryList is not [var category, ..]) return null;
        // Plants look different from climate to climate.
        int climate = category.Organic ? ClimateUtils.GetClimateId(design!.ChallengeData.Climate) : 0;
        return CategoryIconUtils.GetIcon(category.Id, climate, selected) ?? CategoryIconUtils.GetIcon(category.Id, 0, selected);
    }

    public void SetSubSpawnerIndicator(bool visible) => subSpawnerIndicator.Object.ActiveSelf = visible;

    public void SetSpriteSize(float size) => categoryIcon.Rectangle.Size = new(size > 1 ? size : UsualIconSize);

    public void SetBorderWidth(float bubbleSize, float borderWidth)
    {
        loadingBar.Rectangle.Size = new(bubbleSize + 2 * borderWidth);
        loadingBar.Thickness = borderWidth;
    }

    // ---- when it shows ----

    public bool GetVisibility() => GetSpawner() is { ShowIcon: true } slot && ViewState switch
    {
        IconViewState.ShowNone => false,
        IconViewState.ShowAll => true,
        _ => slot.Instance is null || slot.IsLoading && IsSelected,
    };

    /// True when the icon begins to show or to hide.
    public bool UpdateVisibility()
    {
        if (GetSpawner() is null) return false;
        bool visible = GetVisibility();
        UpdateAdditionalIcons();
        if (visible == IsVisible) return false;
        Animator.PlayVisibility(visible);
        EventManager.Invoke(DesignEvent.OnIconVisibilityChanged, this);
        return true;
    }

    /// <inheritdoc cref="UpdateVisibility"/>
    public bool PlayEntryAnimation()
    {
        if (GetSpawner() is null || GetVisibility() is var visible && visible == IsVisible) return false;
        Animator.PlayEntry(visible);
        UpdateAdditionalIcons();
        return true;
    }

    /// At once.
    public void SetVisibility(bool visible)
    {
        Animator.SetVisibility(visible);
        UpdateAdditionalIcons();
    }

    public void RefreshSelectedVisibility(bool visible)
    {
        if (Object.IsActive && visible != IsVisible) Animator.RefreshVisibility(visible);
        UpdateAdditionalIcons();
    }

    void OnSpawnerUpdate() => RefreshSelectedVisibility(GetVisibility());

    public void UpdateAdditionalIcons()
    {
        if (GetSpawner() is null) return;
        PriceTag?.UpdatePriceTag();
        LenderIcon?.UpdateFreeUseSpawnerIcon();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (GetSpawner() is not { } slot) return;
        float wanted = slot.IsLoading ? slot.Progress : IsSelected ? 1 : 0, way = wanted - loadingBar.FillAmount, step = ProgressPerSecond * Loop.Delta;
        loadingBar.FillAmount = !slot.IsLoading || way < step ? wanted : loadingBar.FillAmount + step;
    }

    public void Flash() => Animator.PlaySelect();

    // ---- pressing ----

    public void SetSpawnerIconPulsing(bool pulsing) => IsPulsing = pulsing;

    public void OnPressed() => OnPressed(userInput: true);

    /// On what hangs at the thing that stands there. It chooses the place, and never takes the thing away, as a second press on the place does.
    public void OnSignPressed() => OnPressed(userInput: !IsSelected);

    /// Without a user, the icon only shows that it was pressed.
    public void OnPressed(bool userInput)
    {
        if (GetSpawner() is not { IsFloating: false } slot) return;
        bool wasPulsing = IsPulsing;
        EventManager.Invoke(InputEvent.OnButtonPressed, this);
        if (userInput) EventManager.Invoke(DesignEvent.OnSpawnerPressed, slot);
        EventManager.Invoke(AudioEvent.OnSpawnerPressed);
        Animator.PlaySelect();
        if (!wasPulsing) return;
        EventManager.Invoke(NUFEvent.PulsingSpawnerSelected);
        IsPulsing = false;
    }
}
