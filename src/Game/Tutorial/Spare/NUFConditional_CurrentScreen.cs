namespace Hollyrest;

public sealed class NUFConditional_CurrentScreen : NUFCondition
{
    string screen = "";

    public override void LoadData(Dictionary<string, object?> jsonData)
    {
        base.LoadData(jsonData);
        screen = jsonData.GetString("value");
    }

    public override bool TestCondition() => CanvasManager.Instance?.IsTopScreen(screen) == true;
}
