namespace Hollyrest;

public class SelectorTab : Component
{
    readonly Icon? selectedIcon, selectedShadowIcon;
    readonly ToggleAnimation? selectedIconAnimation;
    readonly Rectangle? labelImageRoot;
    readonly List<ImageLoader> imageLoaders = [];
    readonly LayoutPressHandler? pressHandler;

    /// The hit area, which may be wider than the tab.
    readonly Rectangle? button;
    readonly RectTransformOffsetter? recOffsetter;

    public Label? Label { get; set; }
    public Icon? Icon { get; set; }

    /// Counts what waits behind the tab. Only one of the two shows.
    public Badge? Badge { get; set; }
    /// <inheritdoc cref="Badge"/>
    public GradientBadge? GradientBadge { get; set; }

    /// Between pictures and text.
    public float Spacing { get; set; } = 15;

    public int Index { get; set; }

    /// Whether the player's level is too low for the tab. Its badge is hidden then, unless a SimpleBadge shows it.
    public bool IsLevelLocked { get; set; }

    public Action<int>? OnPressed { get; set; }

    public override void OnCreate()
    {
        if (pressHandler is not null) pressHandler.OnPressed = () => OnPressed?.Invoke(Index);
    }

    public void SetInteraction(bool interactable) => pressHandler?.SetInteraction(interactable);

    public void SetIcon(string? kind)
    {
        if (Icon is not null) Icon.Kind = kind ?? "";
        foreach (var overlay in pressHandler?.SelectedGraphics ?? [])
            if (overlay?.Get<Icon>() is { } shape) shape.Kind = kind ?? "";
    }

    public void SetLabel(string? text, bool onlyLabel)
    {
        if (Label is not null)
        {
            Label.SetActive(true);
            (Label.Text, Label.Align) = (text ?? "", Alignment.Center);
            NamedTargetTag.Set(this, "selectortab_" + text?.ToLowerInvariant());
        }
        if (onlyLabel) labelImageRoot.SetActive(false);
        recOffsetter?.Refresh();
    }

    public void SetLabelAndImage(string? text, List<string> imageKeys)
    {
        SetLabel(text, onlyLabel: false);
        if (Label is not null) Label.Align = Alignment.Left;
        SetImages(imageKeys, onlyImage: false);
    }

    public void SetImages(List<string> imageKeys, bool onlyImage)
    {
        if (onlyImage) Label.SetActive(false);
        if (labelImageRoot is null || imageLoaders.Count == 0) return;
        labelImageRoot.SetActive(true);
        for (int i = 0; i < imageLoaders.Count; i++)
        {
            imageLoaders[i].SetActive(i < imageKeys.Count);
            if (i < imageKeys.Count) imageLoaders[i].SetData(imageKeys[i]);
        }
    }

    public void SetBadge(int counter) => Show(Badge, counter, hideAtZero: false, instead: GradientBadge);
    public void SetGradientBadge(int counter) => Show(GradientBadge, counter, hideAtZero: true, instead: Badge);

    void Show(Badge? badge, int counter, bool hideAtZero, Badge? instead)
    {
        if (badge is null) return;
        badge.Set(counter, hideAtZero);
        badge.SetActive(counter != 0 && !IsLevelLocked);
        instead.SetActive(false);
    }

    public void SetBadge(string? textIcon)
    {
        Badge?.Set(textIcon, hideAtEmpty: true);
        Badge.SetActive(!string.IsNullOrEmpty(textIcon) && !IsLevelLocked);
    }

    public void SetBadgeColor(Color color) => Badge?.SetColor(color);

    public void SetSelected(bool selected, string? icon, string? shadowIcon)
    {
        if (selectedIcon is not null) selectedIcon.Kind = icon ?? "";
        if (selectedShadowIcon is not null) selectedShadowIcon.Kind = shadowIcon ?? "";
        if (selectedIconAnimation is not null && selectedIconAnimation.IsOpen != selected) selectedIconAnimation.Play(selected);
    }

    /// Makes the tab as wide as its pictures and its text.
    public void ResizeToLabel()
    {
        if (Label is null) return;
        float width = TmpUtils.SetWidth(Label), left = 0;
        if (labelImageRoot is { Object.ActiveSelf: true })
        {
            width += labelImageRoot.Width;
            left = labelImageRoot.Width + Spacing;
        }
        Label.Rectangle.AnchoredPosition = new(left, 0);
        Rectangle.Width = width;
        recOffsetter?.Refresh();
    }

    /// Lets the tab be pressed beyond its own edges.
    public void ResizeButton(float addedWidth) => button?.SetWidth(Rectangle.Width + addedWidth);

    public void ForceTextSize(float size)
    {
        if (Label is not null) TmpUtils.ForceFontSize(Label, size);
    }
}
