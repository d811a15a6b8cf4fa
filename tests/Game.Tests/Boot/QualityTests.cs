using Hollyrest;
using Kinloft.Client.Config;
using Stage;

public class QualityTests : GameTest
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly QualitySettingsManager quality;

    public QualityTests()
    {
        Folders.Data = folder.FullName;
        quality = Engine.Add<QualitySettingsManager>();
    }

    /// Steps frames for some seconds at a constant frame rate.
    void Play(int seconds, int frames)
    {
        for (int i = 0; i < seconds * frames; i++) Frames(1, 1.0 / frames);
    }

    [Theory]
    [InlineData(0, 5, "a new device begins with the best")]
    [InlineData(2, 2, "the server knows the device")]
    public void The_first_quality_suits_the_device(int known, int expected, string why)
    {
        quality.SetDefaultQuality(known);
        Assert.True(quality.QualityIndex == expected, why);
        Assert.Equal((expected, known == 0), (GlobalData.CurrentQualityIndex, quality.IsAutoQualityEnabled));
    }

    [Fact]
    public void Where_frames_come_slowly_quality_goes_down_step_by_step_and_stays_there()
    {
        NUFManager.SetDisableNUF(false);
        quality.SetDefaultQuality(0);
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        Play(seconds: 35, frames: 20);
        Assert.Equal(5, quality.QualityIndex);
        Play(seconds: 35, frames: 10);
        Assert.Equal(4, quality.QualityIndex);
        Play(seconds: 120, frames: 10);
        Assert.Equal(3, quality.QualityIndex);

        quality.SetQuality(-2);
        Assert.Equal(0, Quality.Level);
        quality.SetDefaultQuality(0);
        Assert.Equal(3, quality.QualityIndex);
    }

    [Fact]
    public void A_minimized_window_is_no_slow_device()
    {
        quality.SetDefaultQuality(0);
        EventManager.Invoke(EngineEvent.OnGameLoaded);
        Loop.SetPaused(true);
        Play(seconds: 120, frames: 10);
        Assert.Equal(5, quality.QualityIndex);
    }

    public override void Dispose()
    {
        base.Dispose();
        NUFManager.SetDisableNUF(true);
        Quality.Level = Quality.Highest;
        folder.Delete(recursive: true);
    }
}
