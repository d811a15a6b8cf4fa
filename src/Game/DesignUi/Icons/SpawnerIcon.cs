namespace Hollyrest;

/// Lies over a slot of the garden and tells what belongs there. A press chooses the slot.
public class SpawnerIcon : Layout
{
    const float DefaultIconSize = 50, ProgressPerSecond = 15, UnselectedAlpha = 0.8f;

    /// Extra room beside the icon: for the event token of an optional slot, and for the plus sign of a slot on which others can stand.
    const float RoomForToken = 20, RoomForSign = 30;

    readonly Box bgGradient = null!, subSpawnerIndicator = null!;
    readonly Ring loadingBar = null!;
    readonly ImageLoader categoryIcon = null!;
    readonly Image categoryPicture = null!;
    readonly SceneObject halo = null!;
    readonly Rectangle hitArea = null!, ground = null!;
    readonly CanvasGroup iconBG = null!, whiteOutline = null!;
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

    public DesignData? DesignData => design;
    public bool IsVisible => Animator.IsVisible;
    public bool IsSelected => GetSpawner() is { } mine && design!.SelectedSpawner == mine;
    public bool IsRequired => SpawnerUtilities.IsRequired(GetSpawner());
    public bool IsPreview => design?.EntryData.Previews.Contains(Index) == true;
    public bool IsPaidElsewhere => design?.IsPaidElsewhere(Index) == true;
    public bool IsBorrowed => design?.EntryData.Borrowed.Contains(Index) == true;

    /// Ids of the item in the slot and of the user whom it belongs to, or 0.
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
        float token = SpawnerUtilities.IsRequired(found) ? 0 : RoomForToken;
        Shape.Padding = new(token + (found.IsStackable ? RoomForSign : 0), token, 0, 0);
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

    // ---- appearance ----

    public override void Refresh()
    {
        base.Refresh();
        var found = GetSpawner();
        Object.ActiveSelf = found is not null;
        if (found is null) return;
        SetSelected(IsSelected);
        RefreshSelectedVisibility(GetVisibility());
        coopSpawnerIcon.Refresh();
    }

    /// Updates the colours: a selected icon is white with a coloured ring, and the others show by their colour whether the slot is required.
    public void SetSelected(bool selected)
    {
        var gradient = GameConstants.SpawnerGradients.For(IsRequired);
        bgGradient.Gradient = selected ? null : gradient;
        loadingBar.Color = gradient.Colors[^1];
        bool carriesRequired = GetSpawner()?.Children is [{ IsStacked: true } first, ..] && SpawnerUtilities.IsRequired(first);
        subSpawnerIndicator.Gradient = GameConstants.SpawnerGradients.For(carriesRequired);
        iconBG.Alpha = whiteOutline.Alpha = selected ? 1 : UnselectedAlpha;
        // The tutorial's light, unless another place is chosen.
        halo.ActiveSelf = IsPulsing && (selected || design?.SelectedSpawner is null);
        ShowCategory(selected);
    }

    /// Sets the size of the hit area. The drawn icon keeps its size.
    public void SetHitArea(float size)
    {
        hitArea.Size = new(size);
        ground.SizeDelta = Rectangle.Size - hitArea.Size;
    }

    void ShowCategory(bool selected = false)
    {
        string? own = GetPicture(selected);
        bool isMissing = string.IsNullOrEmpty(own);
        if ((isMissing ? GetPicture() : own) is { Length: > 0 } picture) categoryIcon.SetData(picture);
        categoryPicture.Color = selected && isMissing ? GameConstants.Colors.Green : Color.White;
    }

    /// Address of the category's picture, or null.
    string? GetPicture(bool selected = false)
    {
        if (GetSpawner()?.CategoryList is not [var category, ..]) return null;
        // Plants look different from climate to climate.
        int climate = StringConstants.PlantTypeIds.Contains(category.Id) ? ClimateUtils.GetClimateId(design!.ChallengeData.Climate) : 0;
        return CategoryIconUtils.GetIcon(category.Id, climate, selected) ?? CategoryIconUtils.GetIcon(category.Id, 0, selected);
    }

    public void SetSubSpawnerIndicator(bool visible) => subSpawnerIndicator.Object.ActiveSelf = visible;

    public void SetSpriteSize(float size) => categoryIcon.Rectangle.Size = new(size > 1 ? size : DefaultIconSize);

    public void SetBorderWidth(float bubbleSize, float borderWidth)
    {
        loadingBar.Rectangle.Size = new(bubbleSize + 2 * borderWidth);
        loadingBar.Thickness = borderWidth;
        coopSpawnerIcon.Place(bubbleSize / 2);
    }

    // ---- visibility ----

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

    /// Handles a press on the price tag or the lender's portrait. It selects the slot, but never removes the item, as a second press on the icon does.
    public void OnTagPressed() => OnPressed(userInput: !IsSelected);

    /// Plays the press. The slot is selected only for user input.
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
