using System.Collections;
using System.Globalization;

namespace Hollyrest;

/// Chooses how much the graphics card has to do, from 0, the least, to 5, and keeps it. Where frames come too slowly, it goes down a step.
public class QualitySettingsManager : Component
{
    public const int MaxQualitySetting = Quality.Highest;

    /// All players of a device have the same.
    const string Flag = "dynamicQualityIndex";
    const int Samples = 30, UsualFPS = 30;

    /// Of the window's pixels, by quality.
    static readonly float[] resolutions = [0.6f, 0.6f, 0.7f, 0.8f, 1, 1];

    /// Frames of each of the last seconds.
    readonly List<int> fpsValues = new(Samples);
    int frameCount, lastMedian;

    /// What the analytics hear every half minute.
    public sealed record AnalyticsData(IReadOnlyList<int> FpsValues, bool IsAutoAdjusting, int QualityIndex);

    public int QualityIndex { get; private set; }

    public bool IsAutoQualityEnabled { get; private set; } = true;
    public bool IsAutoResolutionEnabled { get; private set; }

    /// Only while the player gets to know the game: later a garden that suddenly looks different would annoy.
    bool IsAuto => IsAutoQualityEnabled && !NUFManager.IsOver && GameConstants.Configs.QualityAndFeature;

    static int MinQualitySetting => Math.Clamp(GameConstants.Configs.MinQualitySetting, 0, MaxQualitySetting);

    static int Saved => LocalStorage.GetGlobalFlag(Flag, MaxQualitySetting);

    /// The loading screen has a garden already, long before there is a manager.
    public static void Restore() => Quality.Level = Saved;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, () => Run(Monitor()));
        AddTools();
        TakeOver();
    }

    /// Before this version, the quality was each player's own.
    static void TakeOver()
    {
        const string before = SaveKeys.Paths.PlayerSettingsFilename;
        if (!VersionManager.ShouldMigrate("1.20.01") || LocalStorage.GlobalFlags.ContainsKey(Flag) || !LocalStorage.FlagExists(before, Flag)) return;
        LocalStorage.SaveGlobalFlag(Flag, LocalStorage.GetFlag(before, Flag, MaxQualitySetting));
        LocalStorage.DeleteFlag(before, Flag);
    }

    public override void OnUpdate() => frameCount++;

    /// What the server says of the player's device is fixed; 0 leaves it to the game.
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
    int MedianFPS => fpsValues.Count == 0 ? UsualFPS : fpsValues.Order().ElementAt(fpsValues.Count / 2);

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
        DebugMenu.AddLabel("System/Quality/Current AA", static () => $"{Window.Smoothing}");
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
