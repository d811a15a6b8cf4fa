namespace Hollyrest;

/// Marketing pictures that show only the placed items: turns everything else into a green screen, or hides it.
public partial class SceneData
{
    static readonly Color green = Color.Parse("#00FF00");

    /// The shader multiplies this by the vertex colours of a mesh. It is bright enough to give full green with any of them.
    readonly MaterialOverride greenScreen = new(new("GreenScreen", Shader.Plain) { Color = new(0, 100, 0) });

    bool isGreenScreenOn, isBackgroundOff;

    public void ToggleGreenScreen()
    {
        isGreenScreenOn = !isGreenScreenOn;
        if (isGreenScreenOn) greenScreen.ApplyTo(Background);
        else greenScreen.Revert();
        ShowSky(!isGreenScreenOn, green);
    }

    public void ToggleBackground()
    {
        isBackgroundOff = !isBackgroundOff;
        foreach (var part in Background.ToArray()) part.Enabled = !isBackgroundOff;
        ShowSky(!isBackgroundOff, Color.Black);
    }

    internal IEnumerable<MeshRenderer> Background => Object.AllBelow<MeshRenderer>(inactive: true).Where(static part => part.Object.Above<Spawner>() is null);

    void ShowSky(bool isShown, Color instead)
    {
        (Camera.Clear, Camera.ClearColor) = (isShown ? CameraClear.Sky : CameraClear.Color, instead);
        GlobalData.RenderManager?.SetDirty();
    }
}
