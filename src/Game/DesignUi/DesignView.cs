using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// The garden that is being designed, with an icon over each of its slots. It fills the whole window, and frames the garden where nothing covers it.
public class DesignView : Panel
{
    const float SmallestBubble = 1, UsualBubble = 90;

    /// One tag on another hides what something costs, which is worse than half an icon.
    const float TagsMatter = 4;

    static readonly Vector2 TagSize = new(176, 60);

    /// From the middle of an icon, the best first.
    static readonly Vector2[] TagPlaces = [new(0, 75), new(50, 85), new(-50, 85), new(0, 0), new(0, -75), new(110, 0), new(-110, 0), new(90, 50), new(-90, 50), new(90, -50), new(-90, -50)];

    readonly Image renderImage = null!;
    readonly SpawnerIcon icon = null!;
    readonly PriceTag priceTag = null!;
    readonly FreeUseSpawnerIcon lenderIcon = null!;
    readonly Rectangle frame = null!, iconsLayer = null!, priceTagLayer = null!;
    readonly ToggleAlpha iconsAlpha = null!, priceTagAlpha = null!;
    readonly RectSeparator separator = null!;

    /// What else lies over the garden and mustn't be covered.
    readonly List<Shape> additionalShapes = [];

    /// After the garden is handed in, nothing can be changed.
    public readonly InteractionBlocker InteractionBlocker = null!;

    DesignData? design;
    Routine? icons;
    Tween? framing;
    Vector2 covered;

    /// By the slots' numbers; there may be more than this garden needs.
    public List<SpawnerIcon> Icons { get; } = [];
    public IconViewState ViewState { get; private set; }

    public Camera? ChallengeCamera => design?.SceneData.Camera;

    IEnumerable<SpawnerIcon> ActiveIcons => Icons.Where(static icon => icon.Object.ActiveSelf);

    public override void OnCreate()
    {
        Get<InputRect>()!.OnClick = OnViewportPressed;
        this.Listen(DesignEvent.OnViewPressed, state => ChangeView((IconViewState)state!));
        this.Listen(EngineEvent.OnQualityChanged, Rebuild);
        this.Listen(SceneEvent.OnUpdateAnimationFreeze, Rebuild);
    }

    /// Only icons that show push each other apart.
    public override void OnEnable() => Rebuild();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref design)) return;
        SetIcons();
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
        Play(PlayEntryAnimation());
    }

    public override void Refresh()
    {
        base.Refresh();
        Icons.ForEach(static icon => icon.Refresh());
        if (design is not null) PlaceTags();
    }

    public override void Clear()
    {
        base.Clear();
        design = null;
        Icons.ForEach(static icon => icon.Clear());
        GlobalData.RenderManager?.Scene = null;
    }

    /// Fades the icons and the price tags away, or lets them show.
    public void ShowIcons(bool shown)
    {
        iconsAlpha.Play(shown);
        priceTagAlpha.Play(shown);
    }

    // ---- where everything is ----

    /// Leaves so much free on the right and below for what covers the garden. The camera takes its time to follow.
    public void SetFrame(Vector2 covered, double seconds = 0)
    {
        TweenUtils.SafeKill(framing);
        if (seconds > 0) framing = Tweens.To(() => this.covered, Frame, covered, seconds).Ease(Ease.InOutCubic).With(this);
        else Frame(covered);
    }

    void Frame(Vector2 covered)
    {
        this.covered = covered;
        // Screens reach beyond the upper edge, where phones have a camera.
        (frame.OffsetMin, frame.OffsetMax) = (new(0, covered.Y), new(-covered.X, -(GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0)));
        Rebuild();
    }

    /// Frames the garden anew, and puts the icons where their slots are then.
    public void Rebuild()
    {
        if (design is null || ChallengeCamera is not { } camera) return;
        var (window, picture, places) = (Window, frame.WorldArea, iconsLayer.WorldArea);
        design.SceneData.Composition = new(new(picture.Position / window, picture.Size / window), new((places.Position - picture.Position) / picture.Size, places.Size / picture.Size));
        renderImage.Object.ActiveSelf = GlobalData.RenderManager?.IsFrozen == true;
        GlobalData.RenderManager?.SetDirty();
        PlaceIcons(camera);
    }

    static Vector2 Window => new(Machine.ScreenWidth, Machine.ScreenHeight);

    void SetIcons()
    {
        while (Icons.Count < design!.SceneData.Spawners.Count)
        {
            var (one, tag) = (CreateUtils.AddChild(iconsLayer, icon), CreateUtils.AddChild(priceTagLayer, priceTag));
            one.Index = tag.Index = Icons.Count;
            one.PriceTag = tag;
            one.LenderIcon = CreateUtils.AddChild(iconsLayer, lenderIcon);
            Icons.Add(one);
        }
        foreach (var one in Icons)
        {
            one.SetData(design);
            one.PriceTag!.Object.ActiveSelf = one.Object.ActiveSelf;
            one.PriceTag.Object.Name = $"PriceTag_{one.GetSpawner()?.Name}";
            one.PriceTag.SetData(one);
            one.LenderIcon!.SetData(one);
        }
    }

    void PlaceIcons(Camera camera)
    {
        separator.Shapes.Clear();
        foreach (var one in ActiveIcons)
        {
            var spawner = one.GetSpawner()!;
            one.SetSubSpawnerIndicator(spawner.IsStackable);
            SetSize(one, spawner);
            var at = camera.ToScreen(spawner.Object.Position + new Vector3(0, spawner.Size.Y / 2, 0) + spawner.IconOffset);
            // Nothing pushes icons apart that lie on the same point, as those of a table and its chairs do.
            one.Object.Position = new(at.AsVector2() / new Vector2(camera.Size.Width, camera.Size.Height) * Window + new Vector2(one.Index * 0.01f, 0), 0);
            separator.Shapes.Add(one.Shape);
        }
        separator.Shapes.AddRange(additionalShapes);
        separator.Separate();
        foreach (var one in ActiveIcons) one.LenderIcon!.Object.Position = one.Object.Position;
        PlaceTags();
    }

    /// Above its thing, which stays in sight, or wherever else near it a tag covers the least of the icons that show, and of the other tags.
    void PlaceTags()
    {
        var room = Vector2.Max(Vector2.Zero, (new Vector2(priceTagLayer.Width, priceTagLayer.Height) - TagSize) / 2);
        List<Rect> taken = [.. ActiveIcons.Where(static icon => icon.GetVisibility()).Select(static icon => icon.Shape).Concat(additionalShapes).Select(static shape => Around(shape.RectTransform.LocalPosition, shape.RectTransform.Size))];
        List<Rect> tags = [];
        foreach (var one in ActiveIcons)
        {
            Vector2 place = one.Rectangle.LocalPosition;
            var best = TagPlaces.Select(way => Around(Vector2.Clamp(place + way, -room, room), TagSize))
                .MinBy(tag => taken.Sum(other => Shared(tag, other)) + TagsMatter * tags.Sum(other => Shared(tag, other)));
            one.PriceTag!.Rectangle.LocalPosition = best.Center;
            if (one.IsPreview) tags.Add(best);
        }
    }

    static Rect Around(Vector2 centre, Vector2 size) => new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);

    static float Shared(Rect a, Rect b) => MathF.Max(0, MathF.Min(a.XMax, b.XMax) - MathF.Max(a.X, b.X)) * MathF.Max(0, MathF.Min(a.YMax, b.YMax) - MathF.Max(a.Y, b.Y));

    static void SetSize(SpawnerIcon icon, Spawner spawner)
    {
        if (spawner.CategoryList is not [var category, ..]) return;
        float bubble = category.BubbleSize > SmallestBubble ? category.BubbleSize : UsualBubble;
        icon.Rectangle.Size = new(bubble);
        icon.SetSpriteSize(category.IconSize);
        icon.SetBorderWidth(bubble, category.BorderWidth);
    }

    // ---- which icons show ----

    void ChangeView(IconViewState state)
    {
        ViewState = state;
        Icons.ForEach(icon => icon.ViewState = state);
        Play(UpdateVisibility());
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

    // ---- pressing the garden itself ----

    /// A point of the window, as fractions from the lower left.
    public void OnViewportPressed(Vector2 position)
    {
        if (ChallengeCamera is not { } camera || InteractionBlocker.IsBlocking) return;
        if (FindComing(position * Window) is { } coming) coming.OnPressed();
        else EventManager.Invoke(DesignEvent.OnSpawnerPressed, Fingertip.Find(camera, position * new Vector2(camera.Size.Width, camera.Size.Height)));
    }

    /// An icon that still grows is pressed where it is going to be.
    SpawnerIcon? FindComing(Vector2 at) => iconsAlpha.IsOpen ? ActiveIcons.FirstOrDefault(icon => icon.GetVisibility() && Vector2.Distance(iconsLayer.ToLocal(at), icon.Rectangle.LocalPosition) < icon.Rectangle.Width / 2) : null;
}
