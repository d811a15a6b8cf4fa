using System.Collections;
using System.Globalization;

namespace Hollyrest;

/// Chooses and saves the graphics quality, from 0 (lowest) to 5. During the tutorial, a low frame rate reduces it by one step at a time.
public class QualitySettingsManager : Component
{
    public const int MaxQualitySetting = Quality.Highest;

    /// Saved per device, not per player.
    const string Flag = "dynamicQualityIndex";
    const int Samples = 30, DefaultFPS = 30;

    /// Render scales by quality, as fractions of the window's resolution.
    static readonly float[] resolutions = [0.6f, 0.6f, 0.7f, 0.8f, 1, 1];

    /// Frames of each of the last seconds.
    readonly List<int> fpsValues = new(Samples);
    int frameCount, lastMedian;

    /// Performance sample for the analytics, sent every 30 seconds.
    public sealed record AnalyticsData(IReadOnlyList<int> FpsValues, bool IsAutoAdjusting, int QualityIndex);

    public int QualityIndex { get; private set; }

    public bool IsAutoQualityEnabled { get; private set; } = true;
    public bool IsAutoResolutionEnabled { get; private set; }

    /// Whether the quality is reduced automatically. This happens only during the tutorial, because a sudden change of the garden's look would annoy players
    /// later.
    bool IsAuto => IsAutoQualityEnabled && !NUFManager.IsOver && GameConstants.Configs.AutoQualityEnabled;

    static int MinQualitySetting => Math.Clamp(GameConstants.Configs.MinQualitySetting, 0, MaxQualitySetting);

    static int Saved => LocalStorage.GetGlobalFlag(Flag, MaxQualitySetting);

    /// Applies the saved quality before this manager exists, because the loading screen already shows a garden.
    public static void Restore() => Quality.Level = Saved;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, () => Run(Monitor()));
        AddTools();
        MigrateSavedQuality();
    }

    /// Migration: older versions saved the quality per player.
    static void MigrateSavedQuality()
    {
        const string before = SaveKeys.Paths.PlayerSettingsFilename;
        if (!VersionManager.ShouldMigrate("1.20.01") || LocalStorage.GlobalFlags.ContainsKey(Flag) || !LocalStorage.FlagExists(before, Flag)) return;
        LocalStorage.SaveGlobalFlag(Flag, LocalStorage.GetFlag(before, Flag, MaxQualitySetting));
        LocalStorage.DeleteFlag(before, Flag);
    }

    public override void OnUpdate() => frameCount++;

    /// Applies the quality that the server prescribes for the player's device, or the saved one if the index is 0.
    public void SetDefaultQuality(int index)
    {
        IsAutoQualityEnabled = index < 1;
        SetQuality(index >= 1 ? index : Math.Clamp(Saved, MinQualitySetting, MaxQualitySetting));
    }

    public void SetQuality(int index)
    {
        Quality.Level = QualityIndex = Math.Clamp(index, 0, MaxQualitySetting);
        UpdateQualitySettings();
        LocalStorage.SaveGlobalFlag(Flag, QualityIndex);
    }

    void UpdateQualitySettings()
    {
        SetResolution(IsAutoResolutionEnabled ? resolutions[QualityIndex] : 1);
        EventManager.Invoke(EngineEvent.OnQualityChanged, QualityIndex);
    }

    static void SetResolution(float scale)
    {
        scale = Math.Clamp(scale, resolutions[0], 1);
        if (Quality.RenderScale == scale) return;
        Quality.RenderScale = scale;
        EventManager.Invoke(EngineEvent.OnResolutionChanged, scale);
    }

    IEnumerator Monitor()
    {
        for (frameCount = 0; ; frameCount = 0)
        {
            yield return Wait.RealSeconds(1);
            // A window that nobody sees has fewer frames.
            if (!Engine.IsRunning || Loop.IsPaused) continue;
            fpsValues.Add(frameCount);
            if (fpsValues.Count < Samples) continue;
            EventManager.Invoke(AnalyticsEvent.OnPerformanceSample, new AnalyticsData([.. fpsValues], IsAuto, QualityIndex));
            AutoAdjust();
            fpsValues.Clear();
        }
    }

    /// Of the seconds since the last report.
    int MedianFPS => fpsValues.Count == 0 ? DefaultFPS : fpsValues.Order().ElementAt(fpsValues.Count / 2);

    void AutoAdjust()
    {
        if (!IsAuto) return;
        lastMedian = MedianFPS;
        if (lastMedian < GameConstants.Configs.MinFPSThreshold) SetQuality(Math.Max(QualityIndex - 1, MinQualitySetting));
    }

    void AddTools()
    {
        DebugMenu.AddLabel("System/Quality/Last Framerate", () => $"{lastMedian}");
        DebugMenu.AddLabel("System/Quality/Current Quality", () => $"{QualityIndex} {Quality.LevelName}");
        DebugMenu.AddLabel("System/Quality/Render Scale", static () => string.Create(CultureInfo.InvariantCulture, $"{Quality.RenderScale:0.0}"));
        DebugMenu.AddLabel("System/Quality/Current AA", static () => $"{Window.SamplesPerPixel}");
        DebugMenu.AddLabel("System/Quality/Current Vsync Level", static () => $"{Quality.VerticalSync}");
        DebugMenu.AddLabel("System/Quality/Render Texture", static () => $"RTexture: {GlobalData.RenderManager?.IsFrozen}");
        DebugMenu.AddButton("System/Quality/Print current median", () => Log.LogChannel($"{MedianFPS}"));
        DebugMenu.AddButton("System/Quality/Auto Adjust", AutoAdjust);
        DebugMenu.AddButton("System/Quality/Increase Quality +1", () => Step(1));
        DebugMenu.AddButton("System/Quality/Decrease Quality -1", () => Step(-1));
        DebugMenu.AddLabel("System/Quality/Auto Quality", () => $"{IsAutoQualityEnabled}");
        DebugMenu.AddLabel("System/Quality/Auto Resolution", () => $"{IsAutoResolutionEnabled}");
        DebugMenu.AddButton("System/Quality/Toggle Dynamic Quality", () => IsAutoQualityEnabled = !IsAutoQualityEnabled);
        DebugMenu.AddButton("System/Quality/Toggle Auto Resolution", () =>
        {
            IsAutoResolutionEnabled = !IsAutoResolutionEnabled;
            UpdateQualitySettings();
        });
        DebugMenu.AddButton("System/Quality/Increase Render +0.1", () => Scale(0.1f));
        DebugMenu.AddButton("System/Quality/Decrease Render -0.1", () => Scale(-0.1f));
        DebugMenu.AddButton("System/Quality/Toggle Render Texture", static () => GlobalData.RenderManager?.SetFrozen(!GlobalData.RenderManager.IsFrozen));
        DebugMenu.AddButton("System/Quality/Toggle Vsync", static () => Quality.VerticalSync = (Quality.VerticalSync + 1) % 3);

        void Step(int by)
        {
            IsAutoQualityEnabled = false;
            SetQuality(QualityIndex + by);
            Log.LogChannel($"Set Quality {QualityIndex}");
        }

        void Scale(float by)
        {
            IsAutoResolutionEnabled = false;
            SetResolution(Quality.RenderScale + by);
            Log.LogChannel($"Set Resolution {Quality.RenderScale:0.0}");
        }
    }
}
