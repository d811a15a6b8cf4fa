using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// Shows the growing plant in the nursery, with the button that grows it. A tap on the plant opens its popup.
public class NurtureProgressLayout : Layout
{
    readonly NurtureGrowButton button = null!;
    readonly NurtureStageGroup stageGroup = null!;
    readonly NurtureProgressBar progressBar = null!;
    readonly Badge badge = null!;
    readonly NurtureSproutBadge? sproutBadge;
    readonly NUFTarget? nufTarget;
    readonly Graphic? background;
    readonly Button showProgress = null!;

    NurtureData? plant;

    static NurtureManager? Manager => Engine.Get<NurtureManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnNurtureProgressChanged, changed => { if ((changed as NurtureProgressDto)?.Id == plant?.Id) SetDirty(); });
        this.Listen(GameEvent.OnGameConfigChanged, SetDirty);
    }

    /// Takes the guid of a planting.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType<string>(data, out var guid)) return;
        plant = Manager?.GetNurtureData(guid!);
        if (plant is null) return;
        button.SetData(new NurtureGrowButton.Data { LookEnabled = CanGrow, OnPressed = OnPressed });
        showProgress.Interactable = GameConstants.Configs.Nurture.NurtureVersion3;
        stageGroup.SetData(plant);
        progressBar.SetData(plant);
        if (!GameConstants.Configs.Nurture.CollectionEnabled) sproutBadge?.SetData(Manager?.ShareableSproutData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (plant is not { HasProgress: true }) return;
        stageGroup.Refresh();
        progressBar.Refresh();
        sproutBadge?.Refresh();
        RefreshBadgeAndButton(plant);
        EffectsLayerController.Controller?.NurtureVideoController?.PrepareNextVideo(plant);
        background.SetActive(GameConstants.Configs.Nurture.CollectionEnabled && !NUFManager.IsActive("NUFNurture"));
    }

    void RefreshBadgeAndButton(NurtureData plant)
    {
        bool canGrow = CanGrow();
        badge.Set(canGrow ? 1 : 0, hideAtZero: false);
        badge.SetActive(canGrow && !GameConstants.Configs.Nurture.NurtureVersion3);
        button.SetCostOf(plant);
        button.Refresh();
    }

    public bool CanGrow() => plant is not null && NurtureUtils.CanGrow(plant.Guid);

    public void OnPressed()
    {
        EventManager.Invoke(GameEvent.OnNurtureProgressPressed, plant);
        EventManager.Invoke(NUFEvent.OnNurtureProgressPressed);
    }

    public void ShowNurtureProgressPopup()
    {
        if (plant is null) return;
        var collection = Manager?.GetCollectionData(plant.CMSData?.CollectionId ?? 0);
        NurtureManager.ShowNurtureProgressPopup(plant, isNew: false, growthAnimationPending: false, collection);
    }

    public void SetTarget(string target) => nufTarget?.SetTarget(target);

    public override void Clear()
    {
        base.Clear();
        progressBar.Clear();
        stageGroup.Clear();
        sproutBadge?.Clear();
    }
}
