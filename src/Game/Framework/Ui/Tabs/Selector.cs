using System.Numerics;

namespace Hollyrest;

/// A row of tabs of which one is selected.
public class Selector : Layout
{
    public const int InvalidSelectedIndex = -1;
    const float IndicatorSeconds = 0.35f;

    readonly SimpleContainer container = null!;
    readonly SelectorTab tabTemplate = null!;

    /// Slides under the selected tab.
    readonly Rectangle? indicator;
    readonly ScrollAutoSelect? autoSelect;
    readonly List<SelectorTab> tabs = [];

    bool[] enabledTabs = [];
    Vector2 arrangedSize;
    Tween? indicatorTween;

    public int SelectedIndex { get; private set; } = InvalidSelectedIndex;
    public IReadOnlyList<SelectorTabData> TabDatas { get; private set; } = [];

    /// The tabs' views. Surplus ones are hidden when there are fewer entries than before.
    public IReadOnlyList<SelectorTab> Tabs => tabs;
    public int Count => tabs.Count;

    // ---- looks ----

    /// Font of the labels; without one they keep their own.
    public Font? Font { get; set; }
    public Font? SelectedFont { get; set; }

    public bool UseColoredSelectorIcons { get; set; }
    public bool DontSetSelectorIcon { get; set; }
    public bool ChangeLabelColorOnSelect { get; set; } = true;
    public bool ChangeIconColorOnSelect { get; set; } = true;
    public bool DarkenUnselected { get; set; } = true;
    public bool IsDark { get; set; }
    public Color UnselectedTabColor { get; set; } = GameConstants.Colors.DisabledGrey;

    public Color SelectedIconColor => DontSetSelectorIcon ? Color.Clear : UseColoredSelectorIcons ? Color.White : GameConstants.Colors.TextDefaultDarkBlue;

    // ---- behaviour ----

    public bool Interactable { get; set; } = true;
    public bool PlaySound { get; set; } = true;
    public Action<int>? OnTabPressed { get; set; }
    public Action<int>? OnLockedTabPressed { get; set; }
    public Predicate<SelectorTabData>? IsLocked { get; set; }

    public override void OnCreate() => this.Listen(GameEvent.OnPlayerLevelUp, OnPlayerLevelUp);

    /// Lays the tabs out again: the container may have been resized while they were disabled.
    public override void OnEnable() => Arrange();

    /// Lays the tabs out again when the container's size changes, which may be some frames after the window's.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (container.Rectangle.Size != arrangedSize) Arrange();
    }

    void Arrange()
    {
        container.Refresh();
        arrangedSize = container.Rectangle.Size;
        Set(SelectedIndex);
    }

    void OnPlayerLevelUp()
    {
        for (int i = 0; i < TabDatas.Count; i++) tabs[i].IsLevelLocked = SelectorUtils.IsLevelLocked(TabDatas[i]);
        SetDirty();
    }

    // ---- entries ----

    /// Takes a list of entries, or of keys.
    public override void SetData(object? data)
    {
        if (data is IReadOnlyList<SelectorTabData> entries) SetData(entries);
        else if (data is IReadOnlyList<string> labels) SetData(ToBasicData(labels));
        else SafeSet.LogTypeError([typeof(List<SelectorTabData>), typeof(List<string>)], data);
    }

    public void SetData(IReadOnlyList<SelectorTabData> entries)
    {
        TabDatas = entries;
        if (entries.Count == 0) return;
        enabledTabs = [.. entries.Select(static _ => true)];
        while (tabs.Count < entries.Count) tabs.Add(AddTab(tabs.Count));
        for (int i = 0; i < tabs.Count; i++)
        {
            tabs[i].SetActive(i < entries.Count);
            if (i < entries.Count) Fill(tabs[i], i);
        }
        container.Refresh();
    }

    public static List<SelectorTabData> ToBasicData(IEnumerable<string> labels, string? uiTargetPrefix = null, bool setDisplayName = false) =>
        [.. labels.Select(label => new SelectorTabData(label, setDisplayName ? label : null) { UiTargetPrefix = uiTargetPrefix })];

    SelectorTab AddTab(int index)
    {
        var tab = index == 0 ? tabTemplate : container.Rectangle.AddChild(tabTemplate);
        tab.Index = index;
        return tab;
    }

    void Fill(SelectorTab tab, int index)
    {
        var entry = TabDatas[index];
        SetLabel(tab, entry);
        (tab.Index, tab.OnPressed, tab.IsLevelLocked) = (index, HandleOnTabPressed, SelectorUtils.IsLevelLocked(entry));
        tab.SetBadge(0);
        SetTarget(tab, entry, index);
        tab.SetIcon(entry.Icon);
    }

    static void SetLabel(SelectorTab tab, SelectorTabData entry)
    {
        if (entry.ImageKeys.IsEmpty()) tab.SetLabel(entry.DisplayLabel, onlyLabel: true);
        else tab.SetLabelAndImage(entry.DisplayLabel, entry.ImageKeys);
    }

    static void SetTarget(SelectorTab tab, SelectorTabData entry, int index)
    {
        string? name = entry.UiTarget ?? (string.IsNullOrEmpty(entry.UiTargetPrefix) ? null : entry.UiTargetPrefix + index);
        if (name is null) return;
        if (tab.Object.Get<NUFTarget>() is { } target)
        {
            target.SetTarget(name);
            target.TooltipOffset = entry.TooltipOffset;
        }
        if (tab.Object.Get<NamedTargetTag>() is { } tag) tag.TargetName = name;
    }

    public SelectorTabData? this[int index]
    {
        get => IsValid(index) ? TabDatas[index] : null;
        set
        {
            if (value is null || !IsValid(index)) return;
            TabDatas = [.. TabDatas.Select((entry, i) => i == index ? value : entry)];
            SetLabel(tabs[index], value);
        }
    }

    public int FindIndex(string key)
    {
        for (int i = 0; i < TabDatas.Count; i++)
            if (TabDatas[i].Key == key) return i;
        return -1;
    }

    bool IsValid(int index) => index >= 0 && index < TabDatas.Count;

    public bool IsIndexLocked(int index) => IsValid(index) && IsLocked?.Invoke(TabDatas[index]) == true;

    // ---- selecting ----

    /// Selects a tab at once, without a sound or a callback.
    public void Set(int index)
    {
        if (!IsValid(index)) return;
        SelectedIndex = index;
        SetIndicator(index);
        Refresh();
    }

    /// Selects a tab as Set does, but slides the indicator there.
    public void MoveTo(int index)
    {
        if (!IsValid(index)) return;
        SelectedIndex = index;
        Refresh();
        MoveIndicator(index);
    }

    public void PressTab(int index) => HandleOnTabPressed(index);

    void HandleOnTabPressed(int index)
    {
        if (!Interactable || !IsValid(index)) return;
        if (IsIndexLocked(index))
        {
            OnLockedTabPressed?.Invoke(index);
            return;
        }
        EventManager.Invoke(NUFEvent.SelectorTabTapped);
        SelectedIndex = index;
        OnTabPressed?.Invoke(index);
        if (PlaySound) EventManager.Invoke(AudioEvent.OnSwitchScreen);
        Refresh();
        // Automatic selection pauses while the indicator slides: the list scrolls past other sections meanwhile, which would select their tabs.
        EnableAuto(false);
        MoveIndicator(index).OnKill(() => EnableAuto(true));
    }

    public void EnableAuto(bool enabled) => autoSelect.OrNull()?.ToggleEnabled(enabled);

    /// Slides the indicator to the tab. Without an indicator, returns a pause of the same length, since callers wait for its end.
    Tween MoveIndicator(int index)
    {
        KillTween();
        return indicatorTween = indicator is null
            ? new Sequence().AppendWait(IndicatorSeconds).With(this)
            : indicator.Object.SlideTo(GetIndicatorPosition(indicator, index), IndicatorSeconds).Ease(Ease.InOutQuad);
    }

    void SetIndicator(int index)
    {
        KillTween();
        if (indicator is not null) indicator.AnchoredPosition = GetIndicatorPosition(indicator, index);
    }

    Vector2 GetIndicatorPosition(Rectangle indicator, int index) =>
        indicator.AnchoredPosition with { X = Rectangle.ToLocal(tabs[index].Object.Position.AsVector2()).X };

    public void KillTween() => TweenUtils.SafeKill(indicatorTween);

    // ---- showing ----

    public override void Refresh()
    {
        base.Refresh();
        for (int i = 0; i < TabDatas.Count; i++) Show(tabs[i], TabDatas[i], i, isSelected: i == SelectedIndex);
    }

    void Show(SelectorTab tab, SelectorTabData entry, int index, bool isSelected)
    {
        tab.Label.SetColor(!ChangeLabelColorOnSelect ? entry.LabelColor : isSelected ? SelectedIconColor : UnselectedTabColor);
        if (Font is not null && tab.Label is not null) tab.Label.Font = isSelected ? SelectedFont ?? Font : Font;
        if (entry.Icon is null) return;
        if (ChangeIconColorOnSelect)
        {
            SetIcon(tab, isSelected ? GetSelectedIcon(entry) : entry.Icon, !isSelected && DarkenUnselected ? UnselectedTabColor : SelectedIconColor);
            tab.SetSelected(isSelected, entry.SelectedIcon, entry.SelectedShadowIcon);
        }
        if (index < enabledTabs.Length) tab.SetActive(enabledTabs[index]);
        if (entry.LockedIcon is not null && IsIndexLocked(index)) SetIcon(tab, entry.LockedIcon, UnselectedTabColor);
    }

    static void SetIcon(SelectorTab tab, string? kind, Color color)
    {
        if (tab.Icon is not null) (tab.Icon.Kind, tab.Icon.Color) = (kind ?? "", color);
    }

    public string? GetSelectedIcon(SelectorTabData entry) => DontSetSelectorIcon ? null : entry.SelectedIcon ?? entry.Icon;

    /// Shows or hides the tabs that have an icon.
    public void SetEnabledTabs(bool[] enabledTabs)
    {
        this.enabledTabs = enabledTabs;
        Refresh();
        container.Refresh();
    }

    public void ResizeTabsToLabels() => tabs.ForEach(static tab => tab.ResizeToLabel());

    /// Widens the hit areas of the tabs by the gaps between them, so that a tap beside a tab counts.
    public void ResizeButtons()
    {
        float free = LayoutUtils.GetExpandedSpaceAndPaddingSize(container.Rectangle, Axis.Horizontal, container.Children).Gap;
        tabs.ForEach(tab => tab.ResizeButton(free));
    }

    public void SetFixedLabelSize(float size) => tabs.ForEach(tab => tab.ForceTextSize(size));

    /// Puts the badges behind the last letter.
    public static void SetBadgeNextToLabel(SelectorTab tab, float distance)
    {
        if (tab.Label is not { PlainText: { Length: > 0 } text } label) return;
        var end = label.CaretAt(text.Length);
        var place = Vector3.Transform(new Vector3(end.XMax + distance, end.Center.Y, 0), label.Object.ToWorld);
        foreach (var badge in new[] { tab.Badge, tab.GradientBadge })
        {
            // Large numbers grow away from the label.
            badge?.RectTransform.Pivot = new(badge.Height / 2 / badge.RectTransform.Width, 0.5f);
            badge?.Object.Position = place;
        }
    }
}
