namespace Aldervane.Torvane;

public enum TorvaneCommandStatus { Waiting, Running, Success, Failure }

/// Kinds of commands. Stored tests contain the numbers, so they must not change.
public enum TorvaneCommandType
{
    AwaitObjectActive = 1,
    AwaitObjectInactive,
    ClickElement,
    ClickTextElement,
    PopulateInputField,
    Wait,
    AwaitObjectStationary,
    ExecuteTest,
    BeginDrag,
    Drop,
    CheatCommand,
    ClickNativeTextElement,
    ClickNativeCloseOverlay,
    DragSlider,
    ClickWidget,
    ClickTextWidget,
    PopulateNguiInputField,
    CustomObjectCommand,
    CustomMethodCommand,
    AssertCommand,
    DragToPosition,
    ValidateText,
    TakeScreenShot,
    PublishVariable,
}
