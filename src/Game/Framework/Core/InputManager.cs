using System.Numerics;

namespace Hollyrest;

/// Turns keys and gestures into InputEvents, and raises the frame rate while something scrolls.
public class InputManager : Component
{
    const int DefaultFrameRate = 30, ScrollingFrameRate = 60;
    const int FingersOfSwipe = 3;

    /// Least movement of each finger in one frame that counts as a swipe, in pixels squared.
    const float MinSwipeDistanceSquared = 600;

    bool inputConsumed;

    public enum DragDirection { Up, Down, Right, Left }

    /// Requests the higher frame rate, for movements that would look jerky at the lower one. Set it in every frame of the movement, such as a view that scrolls
    /// or a popup that opens.
    public static bool IsScrolling { get; set; }

    public static bool IsTouching => TouchCount > 0;
    public static int TouchCount => Pointers.Held.Count;

    public static void OnBackPressed() => EventManager.Invoke(InputEvent.OnBackPressed);
    public static void OnDebugPressed() => EventManager.Invoke(InputEvent.OnDebugPressed);

    public static DragDirection GetPointerDragDirection(PointerEvent e)
    {
        var way = e.Position - e.PressPosition;
        return MathF.Abs(way.X) > MathF.Abs(way.Y)
            ? way.X > 0 ? DragDirection.Right : DragDirection.Left
            : way.Y > 0 ? DragDirection.Up : DragDirection.Down;
    }

    public override void OnUpdate()
    {
        if (!IsTouching) inputConsumed = false;
        if (Keyboard.IsPressedThisFrame(Key.Escape)) OnBackPressed();
        if (!BuildSettings.IsDebugBuild) return;
        if (Keyboard.IsPressedThisFrame(Key.BackQuote) || Keyboard.IsPressedThisFrame(Key.Semicolon) || Keyboard.IsPressedThisFrame(Key.F1)) OnDebugPressed();
        if (IsThreeFingerSwipe()) OnDebugPressed();
    }

    public override void OnLateUpdate()
    {
        Engine.FrameRate = IsScrolling ? ScrollingFrameRate : DefaultFrameRate;
        IsScrolling = false;
    }

    /// Detects a three-finger swipe. Reports it only once until all fingers are lifted.
    bool IsThreeFingerSwipe() =>
        !inputConsumed && TouchCount >= FingersOfSwipe
            && (inputConsumed = Pointers.Held.All(static finger => finger.Delta.LengthSquared() >= MinSwipeDistanceSquared));
}
