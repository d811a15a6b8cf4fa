using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// The garden that is being designed, with an icon over each of its slots. It fills the whole window, and frames the garden where nothing covers it.
public partial class DesignView : Panel
{
    readonly Image renderImage = null!;
    readonly SpawnerIcon icon = null!;
    readonly PriceTag priceTag = null!;
    readonly FreeUseSpawnerIcon lenderIcon = null!;
    readonly Rectangle frame = null!, iconsLayer = null!, priceTagLayer = null!, freeUseIconLayer = null!;
    readonly ToggleAlpha iconsAlpha = null!, priceTagAlpha = null!, freeUseIconAlpha = null!, tokenAlpha = null!;
    readonly DesignViewCoopAnimator coopAnimator = null!;
    readonly RectSeparator separator = null!;

    /// Overlay areas that icons and price tags keep clear of: the progress indicator, and the currencies.
    readonly List<Shape> additionalShapes = [], currencyShapes = [];

    /// Blocks input to the garden after submission.
    public readonly InteractionBlocker InteractionBlocker = null!;

    /// Room above the icons: at least the height of the header, and the gap below a tutorial hint.
    const float Header = 150, HintGap = 16;

    DesignData? design;
    Routine? icons;
    Tween? framing;
    Vector3 coveredMargins;
    SpawnerIcon? lastTutorialIcon;

    /// Whether items or the tutorial's target have changed, so that icons and tags have to be placed again on the next frame.
    bool isPlacementDirty;

    /// Icons by slot index. They are reused for every garden, so there may be more than this one has slots.
    public List<SpawnerIcon> Icons { get; } = [];
    public IconViewState ViewState { get; private set; }

    public Camera? ChallengeCamera => design?.SceneData.Camera;

    /// Icon that the tutorial asks the player to press, if any.
    SpawnerIcon? TutorialIcon => Icons.Find(static icon => icon.IsPulsing && icon.GetVisibility());

    IEnumerable<SpawnerIcon> ActiveIcons => Icons.Where(static icon => icon.Object.ActiveSelf);

    public override void OnCreate()
    {
        Get<InputRect>()!.OnClick = OnViewportPressed;
        this.Listen(DesignEvent.OnViewPressed, state => ChangeView((IconViewState)state!));
        this.Listen(DesignEvent.OnUndoOrRedo, OnStepped);
        this.Listen(SceneEvent.OnItemLoaded, () => isPlacementDirty = true);
        this.Listen(DesignEvent.OnSpawnerAnimationComplete, () => isPlacementDirty = true);
        this.Listen(EngineEvent.OnQualityChanged, Rebuild);
        this.Listen(SceneEvent.OnUpdateAnimationFreeze, Rebuild);
    }

    /// Repeats the layout, since RectSeparator ignores icons that are inactive.
    public override void OnEnable() => Rebuild();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        SetIcons();
        coopAnimator.SetData(design);
        GlobalData.RenderManager?.SetUpRenderImage(renderImage);
        GlobalData.RenderManager?.Scene = design.SceneData;
        Rebuild();
        ShowIcons(true);
        EventManager.Invoke(DesignEvent.OnChallengeEntered);
        EventManager.Invoke(AnalyticsEvent.OnChallengeEntered, design);
    }

    public override void Open()
    {
        ViewState = IconViewState.ShowUnfilled;
        foreach (var one in Icons)
        {
            one.ViewState = ViewState;
            one.SetVisibility(false);
        }
        InteractionBlocker.Enable(false);
        coopAnimator.Initialize();
        Play(PlayEntryAnimation());
    }

    public override void Refresh()
    {
        base.Refresh();
        Icons.ForEach(static icon => icon.Refresh());
        Arrange();
    }

    /// Places icons and tags again. Their visibility is left to the animations, which show and hide them one after the other.
    void Arrange()
    {
        isPlacementDirty = false;
        coopAnimator.Refresh();
        if (ChallengeCamera is { } camera) PlaceIcons(camera);
    }

    /// Follows the tutorial's target, which the ground highlight marks.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (TutorialIcon != lastTutorialIcon)
        {
            (lastTutorialIcon, isPlacementDirty) = (TutorialIcon, true);
            foreach (var one in ActiveIcons) one.SetSelected(one.IsSelected);
        }
        if (isPlacementDirty) Arrange();
    }

    public override void Clear()
    {
        base.Clear();
        design = null;
        Icons.ForEach(static icon => icon.Clear());
        coopAnimator.Clear();
        GlobalData.RenderManager?.Scene = null;
    }

    /// Fades the icons, the price tags, the friends' faces and the tokens away, or lets them show.
    public void ShowIcons(bool shown)
    {
        iconsAlpha.Play(shown);
        priceTagAlpha.Play(shown);
        freeUseIconAlpha.Play(shown);
        tokenAlpha.Play(shown);
    }

    /// Flashes the slot that an undo or redo has selected.
    void OnStepped()
    {
        Refresh();
        light.Flash();
        Icons.Find(static icon => icon.IsSelected)?.Flash();
    }

    // ---- framing ----

    /// Frames the garden clear of the covered margins: right (X), bottom (Y) and top (Z). The camera moves there over the given seconds.
    public void SetFrame(Vector3 covered, double seconds = 0)
    {
        TweenUtils.SafeKill(framing);
        if (seconds > 0) framing = Tweens.To(() => this.coveredMargins, Frame, covered, seconds).Ease(Ease.InOutCubic).With(this);
        else Frame(covered);
    }

    void Frame(Vector3 covered)
    {
        this.coveredMargins = covered;
        // Screens reach beyond the upper edge, where phones have a camera.
        float beyond = GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0;
        (frame.OffsetMin, frame.OffsetMax) = (new(0, covered.Y), new(-covered.X, -beyond));
        // Icons and tags stay below a tutorial hint.
        iconsLayer.OffsetMax = priceTagLayer.OffsetMax = freeUseIconLayer.OffsetMax = new(0, -MathF.Max(Header, covered.Z - beyond + HintGap));
        Rebuild();
    }

    /// Frames the garden anew, and puts the icons where their slots are then.
    public void Rebuild()
    {
        if (design is null || ChallengeCamera is not { } camera) return;
        var (window, picture, places) = (Window, frame.WorldArea, iconsLayer.WorldArea);
        design.SceneData.Framing = new(new(picture.Position / window, picture.Size / window),
            new((places.Position - picture.Position) / picture.Size, places.Size / picture.Size));
        renderImage.Object.ActiveSelf = GlobalData.RenderManager?.IsFrozen == true;
        // The render image is as large as the window, while this view extends above it.
        var own = Rectangle.Area;
        (renderImage.Rectangle.OffsetMin, renderImage.Rectangle.OffsetMax) =
            (Rectangle.ToLocal(Vector2.Zero) - own.Position, Rectangle.ToLocal(window) - own.Position - own.Size);
        GlobalData.RenderManager?.SetDirty();
        PlaceIcons(camera);
    }

    static Vector2 Window => new(Machine.ScreenWidth, Machine.ScreenHeight);

    public void MakeIcons(int number)
    {
        while (Icons.Count < number)
        {
            var (one, tag) = (CreateUtils.AddChild(iconsLayer, icon), CreateUtils.AddChild(priceTagLayer, priceTag));
            one.Index = tag.Index = Icons.Count;
            one.PriceTag = tag;
            one.LenderIcon = CreateUtils.AddChild(freeUseIconLayer, lenderIcon);
            Icons.Add(one);
        }
    }

    /// Fills and places the icons ahead of time, so that the frame in which the screen opens has less to do.
    public void PrepareIcons(DesignData next)
    {
        design = next;
        SetIcons();
        if (ChallengeCamera is { } camera) PlaceIcons(camera);
        design = null;
    }

    void SetIcons()
    {
        MakeIcons(design!.SceneData.Spawners.Count);
        foreach (var one in Icons)
        {
            one.SetData(design);
            one.PriceTag!.Object.ActiveSelf = one.Object.ActiveSelf;
            one.PriceTag.Object.Name = $"PriceTag_{one.GetSpawner()?.Name}";
            one.PriceTag.SetData(one);
            one.LenderIcon!.Object.Name = $"FreeUseIcon_{one.GetSpawner()?.Name}";
            one.LenderIcon.SetData(one);
        }
    }

    // ---- icon visibility ----

    void ChangeView(IconViewState state)
    {
        ViewState = state;
        Icons.ForEach(icon => icon.ViewState = state);
        Play(UpdateVisibility());
        Arrange();
    }

    void Play(IEnumerator next)
    {
        icons?.Stop();
        icons = Run(next);
    }

    IEnumerator UpdateVisibility()
    {
        foreach (var one in ActiveIcons)
            if (one.UpdateVisibility()) yield return Wait.Seconds(GameConstants.Anim.BubbleShowHideWaitTime);
    }

    IEnumerator PlayEntryAnimation()
    {
        bool any = false;
        foreach (var one in ActiveIcons)
        {
            if (!one.PlayEntryAnimation()) continue;
            any = true;
            yield return Wait.Seconds(GameConstants.Anim.BubbleEntryWaitTime);
        }
        for (int i = 0; i < 2 && !any; i++) yield return null;
        EventManager.Invoke(DesignEvent.OnPlayEntryAnimationCompleted, this);
    }

    // ---- presses on the garden ----

    /// A point of the window, as fractions from the lower left.
    public void OnViewportPressed(Vector2 position)
    {
        if (ChallengeCamera is not { } camera || InteractionBlocker.IsBlocking) return;
        if (FindIconAt(position * Window) is { } coming)
        {
            coming.OnPressed();
            return;
        }
        var slot = GardenHitTest.Find(camera, position * new Vector2(camera.Size.Width, camera.Size.Height));
        bool isGround = slot is null or { SpawnerSubModule: MaterialReplacementSpawner };
        if (isGround && TutorialIcon is not null && FindTutorialIconAt(camera, position * Window) is { } taught) taught.OnPressed();
        else EventManager.Invoke(DesignEvent.OnSpawnerPressed, slot);
    }

    /// Finds the slot whose ground was pressed during a tutorial step: the highlighted one, or else another empty required slot.
    SpawnerIcon? FindTutorialIconAt(Camera camera, Vector2 at)
    {
        var point = iconsLayer.ToLocal(at);
        return ActiveIcons.Where(icon => icon.GetVisibility() && (icon.IsPulsing || icon is { IsRequired: true, ItemId: 0 })
            && SlotHighlight.IsOnGround(icon.GetSpawner(), point, GetIconsLayerProjection(camera))).MaxBy(static icon => icon.IsPulsing);
    }

    /// Finds the icon nearest to a press. An icon that is still growing has its full hit area already.
    SpawnerIcon? FindIconAt(Vector2 at)
    {
        if (!iconsAlpha.IsOpen) return null;
        var point = iconsLayer.ToLocal(at);
        return ActiveIcons.Where(icon => icon.GetVisibility() && Away(icon) < icon.Rectangle.Width / 2).MinBy(Away);

        float Away(SpawnerIcon icon) => Vector2.Distance(point, icon.Rectangle.LocalPosition);
    }
}
